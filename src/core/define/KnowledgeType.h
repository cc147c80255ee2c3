#pragma once

#include "core/Namespaces.h"

namespace Vessil {

/// The element of a comrade's knowledge slot.
enum class KnowledgeType {
  None = 0,
  Innocence = 1,
  Fire = 2,
  Water = 3,
  Wind = 4,
  Light = 5,
  Dark = 6,
};

}  // namespace Vessil
