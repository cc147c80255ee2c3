#pragma once

namespace Vessil {

/// Whether an enemy is presented as a boss.
enum class EnemyGrade {
  Normal,
  Boss,
};

}  // namespace Vessil
