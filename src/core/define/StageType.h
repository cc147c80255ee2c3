#pragma once

namespace Vessil {

/// The kinds of battle.
enum class StageType {
  Normal,
  Dungeon,
  Ranking,
  ComradeEvolution,
};

}  // namespace Vessil
