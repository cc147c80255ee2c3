#pragma once

#include <memory>

#include "engine/Forward.h"

namespace Engine {

/// Makes the nodes and components of a plan, with every field set. No hook has run on them.
std::unique_ptr<Node> BuildTemplate(NodePlan& root);

}  // namespace Engine
