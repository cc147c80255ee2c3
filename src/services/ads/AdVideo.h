#pragma once

namespace Vessil {

/// Where a rewarded video is offered. It only chooses the attribution event.
enum class AdVideo {
  None = 0,
  WeaponArmorGacha = 1,
  SpecialMoveGacha = 2,
  TacticsGacha = 3,
  GuardianGacha = 4,
  GoldDungeon = 5,
  MatatabiDungeon = 6,
  BossRushDungeon = 7,
  HiddenTreasureDungeon = 8,
  ChallengeDungeon = 9,
  AttackCanning = 10,
  SpecialMoveCanning = 11,
  GoldMatatabiCanning = 12,
  SpeedUp = 13,
  DeliveryItem = 14,
  OfflineReward = 15,
  AdventurePerformance = 16,
  Message = 17,
  TrainingShorting = 18,
  DailyQuest = 19,
  PassQuest = 20,
  RankingBattle = 21,
  RankingBattleShop = 22,
};

}  // namespace Vessil
