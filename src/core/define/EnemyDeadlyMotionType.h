#pragma once

#include "core/Namespaces.h"

namespace Vessil {

/// How an enemy moves as it dies.
enum class EnemyDeadlyMotionType {
  Jump = 0,
  NoneMove = 1,
};

}  // namespace Vessil
