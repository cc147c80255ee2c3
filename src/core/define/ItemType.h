/*
 * Defines the ids of the plain items and tells the enum support which ids to look at. The ids form
 * two runs, and their order matters to `Define::IsInfinity`, which compares by range.
 */
#pragma once

#include "core/Namespaces.h"
#include "engine/base/Enum.h"

namespace Vessil {

/// The plain items and currencies; each value is the item's id.
enum class ItemType {
  // Not 0: as an id it still falls into the kind `Common`.
  None = 300000,
  Gem = 300001,
  Gold = 300002,
  Matatabi = 300003,
  HiddenTreasureFragment = 300004,
  GoldDungeonTicket = 300005,
  MatatabiDungeonTicket = 300006,
  TreasureDungeonTicket = 300007,
  BossRushDungeonTicket = 300008,
  ChallengeDungeonTicket = 300009,
  RankingBattleTicket = 300010,
  // From here to `MoonSand` the amounts are unbounded.
  Protein = 300013,
  CleanShell = 300014,
  ShiningOre = 300015,
  BurningMagma = 300016,
  GiantTreeBranch = 300017,
  MermaidTear = 300018,
  MoonSand = 300019,
  LotItem1 = 300020,
  LotItem2 = 300021,
  LotItem3 = 300022,
  BoiledMackerel = 300023,
  GuardianOrb = 300024,
  LargeGold = 310001,
  LargeMatatabi = 310002,
  DungeonTicket5 = 310003,
  LabItem3 = 310004,
  RareLabItem3 = 310005,
  GoldSeconds = 310006,
  MatatabiSeconds = 310007,
};

}  // namespace Vessil

// An item outside these runs needs a wider run here and in the list built by `ItemType.cpp`.
template <>
inline constexpr std::array Engine::EnumRuns<Vessil::ItemType>{Engine::EnumRun{300000, 300099},
                                                               Engine::EnumRun{310000, 310099}};
