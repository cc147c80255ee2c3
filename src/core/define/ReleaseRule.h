#pragma once

#include "core/define/ReleaseRequestType.h"

namespace Vessil {

/// An unlock condition: what is measured and the threshold it must reach. The default rule always holds.
struct ReleaseRule {
  ReleaseRequestType Type = ReleaseRequestType::None;
  float Value = 0;

  bool operator==(const ReleaseRule&) const = default;
};

}  // namespace Vessil
