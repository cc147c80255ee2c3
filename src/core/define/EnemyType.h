#pragma once

namespace Vessil {

/// The special rules, if any, that a wave's enemies follow.
enum class EnemyType {
  Normal,
  Immortal,
  GoldDungeonWall,
  GoldDungeonRock,
  MatatabiDungeon,
  MatatabiDungeonBoss,
  TreasureDungeon,
  TreasureDungeonBoss,
  Challenge,
  PreviousLife,
};

}  // namespace Vessil
