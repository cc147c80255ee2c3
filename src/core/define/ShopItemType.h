/*
 * Numbers the shop's offers from 1 to 36 without gaps, with 0 for no offer. As the number ties an
 * offer to its rows, changing one here means changing the group in those rows too.
 */
#pragma once

namespace Vessil {

/// The shop's offers; each value is the group of the offer's rows.
enum class ShopItemType {
  None = 0,
  ShopGem600 = 1,
  ShopGem2880 = 2,
  ShopGem6720 = 3,
  ShopGem15360 = 4,
  ShopGem25200 = 5,
  ShopGem48000 = 6,
  PremiumPass = 7,
  QuilloClub = 8,
  BeginnerPack = 9,
  AdSkip24 = 10,
  CanningPack = 11,
  CharacterPack1 = 12,
  CharacterPack2 = 13,
  SpecialDungeonPack = 14,
  GachaBoostPack1 = 15,
  GachaBoostPack2 = 16,
  HiddenTreasurePack = 17,
  TrainingPack1 = 18,
  TrainingPack2 = 19,
  RankingBattlePack = 20,
  AdventurePack1 = 21,
  AdventurePack2 = 22,
  LabReinforcePack = 23,
  KobanPack = 24,
  MatatabiPack = 25,
  ProteinPack = 26,
  UltimatePack = 27,
  LegendPack = 28,
  SpecialMovePack = 29,
  DungeonPack = 30,
  UniqueDungeonPack = 31,
  PremiumDungeonPack = 32,
  LabItemPack = 33,
  LuxuryLabItemPack = 34,
  DungeonJumpPack = 35,
  // The highest offer number in use; a new offer can take 37 without moving the others.
  GachaLevelBoostPack = 36,
};

}  // namespace Vessil
