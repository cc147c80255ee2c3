/*
 * Holds one row of the dungeon level table, with a group of columns for each dungeon side by side.
 * `Fields` binds the columns to their keys, and the getters choose among them by `DungeonType`, so
 * that callers need not know the column names. A new dungeon needs its columns, their keys and a
 * case in each getter.
 */
#pragma once

#include "core/define/DungeonType.h"

namespace Vessil::Data {

/// One level of every dungeon: the stage whose strength it takes, its waves and its reward.
struct DungeonLevelMasterData {
  // The row with -1 holds increments rather than totals, so it must not be taken for a playable
  // level.
  int Level = 0;  ///< -1 for the step per level beyond the table.
  int GoldDungeonStageId = 0;
  // No getter covers this column, as no other dungeon has a counterpart; it is read directly.
  int GoldDungeonWallArmor = 0;
  int GoldDungeonContentId = 0;
  double GoldDungeonRewardRate = 0;
  int MatatabiDungeonStageId = 0;
  int MatatabiDungeonContentId = 0;
  double MatatabiDungeonRewardRate = 0;
  int TreasureDungeonStageId = 0;
  int TreasureDungeonContentId = 0;
  double TreasureDungeonRewardValue = 0;
  int BossRushDungeonStageId = 0;
  int BossRushDungeonContentId = 0;
  // A whole number, unlike the other rewards; `GetRewardValue` widens it to `double`.
  int BossRushDungeonRewardValue = 0;
  int ChallengeDungeonStageId = 0;
  int ChallengeDungeonContentId = 0;
  double ChallengeDungeonRewardValue = 0;
  int PreviousLifeDungeonContentId = 0;

  int GetStageId(DungeonType type) const;
  int GetContentId(DungeonType type) const;
  double GetRewardValue(DungeonType type) const;

  void Fields(auto& field) {
    field("a", Level);
    field("b", GoldDungeonStageId);
    field("c", GoldDungeonWallArmor);
    field("d", GoldDungeonContentId);
    field("e", GoldDungeonRewardRate);
    field("f", MatatabiDungeonStageId);
    field("g", MatatabiDungeonContentId);
    field("h", MatatabiDungeonRewardRate);
    field("i", TreasureDungeonStageId);
    field("j", TreasureDungeonContentId);
    field("k", TreasureDungeonRewardValue);
    field("l", BossRushDungeonStageId);
    field("m", BossRushDungeonContentId);
    field("n", BossRushDungeonRewardValue);
    field("o", ChallengeDungeonStageId);
    field("p", ChallengeDungeonContentId);
    field("q", ChallengeDungeonRewardValue);
    field("r", PreviousLifeDungeonContentId);
  }
};

}  // namespace Vessil::Data
