#pragma once

#include <optional>
#include <string>

#include "core/Namespaces.h"
#include "engine/Forward.h"
#include "engine/base/Action.h"

namespace Vessil::Utility {

/// Opens the platform's share sheet. The flow outlives this object.
class SnsShare {
 public:
  /// Calls back only if the share went through.
  void Share(std::optional<std::string> shareText, const Sprite* shareImage = nullptr, Action<> completed = {}) const;
};

}  // namespace Vessil::Utility
