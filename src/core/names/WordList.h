#pragma once

#include <string>
#include <vector>

#include "core/Namespaces.h"

namespace Vessil {

/// The "list" of the file of that name in content/lists. Throws `ContentError` if it is missing, malformed or empty.
std::vector<std::string> LoadWordList(const std::string& name);

}  // namespace Vessil
