#pragma once

// The classes of this layer that other headers only name, and those of the layers below.

#include "core/Forward.h"

namespace Vessil::Data {
struct MasterTables;
class ResourceManager;
}  // namespace Vessil::Data
