#pragma once

#include "core/Namespaces.h"

namespace Vessil {

/// How often a cooperation mission comes round.
enum class CooperationMissionKind {
  None = 0,
  Special = 1,
  Daily = 11,
  Weekly = 12,
  Monthly = 13,
};

}  // namespace Vessil
