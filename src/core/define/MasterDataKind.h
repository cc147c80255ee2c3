/*
 * Gives each kind of master data a fixed number, from LevelUpStatus at 1 to CooperationMissionData
 * at 42, with 0 kept for None.
 */
#pragma once

#include "core/Namespaces.h"

namespace Vessil {

// The values run without gaps and each is written out, so the order of the lines has no effect on
// them. A new kind appended as 43 leaves the existing numbers alone, while renumbering changes the
// meaning of a number already stored or passed as an int.
enum class MasterDataKind {
  None = 0,
  LevelUpStatus = 1,
  WeaponStatus = 2,
  ArmorStatus = 3,
  ItemStatus = 4,
  SpecialMoveStatus = 5,
  TacticsStatus = 6,
  GuardianStatus = 7,
  SacredTreasureStatus = 8,
  SpecialStatus = 9,
  EnemyStatus = 10,
  ComradeStatus = 11,
  ComradeEvolutionQuest = 12,
  KizunaBoosts = 13,
  HiddenTreasureStatus = 14,
  SkillRequests = 15,
  StageContents = 16,
  StageStatus = 17,
  MissionData = 18,
  QuestData = 19,
  BeginnerQuestData = 20,
  CollectionData = 21,
  GachaEmissionRate = 22,
  GuardianGachaEmissionRate = 23,
  DungeonStatus = 24,
  DungeonContents = 25,
  DungeonLevel = 26,
  ChallengeDungeonRewardRate = 27,
  ReincarnationData = 28,
  RankingBattleData = 29,
  RankingStageContent = 30,
  RankingSkillData = 31,
  RankingShopData = 32,
  TrainingData = 33,
  AdventureData = 34,
  ResearchData = 35,
  LoginBonusData = 36,
  ShopData = 37,
  PassData = 38,
  PassQuestData = 39,
  SacredBoxDropData = 40,
  SacredBoxAdjustData = 41,
  CooperationMissionData = 42,
};

}  // namespace Vessil
