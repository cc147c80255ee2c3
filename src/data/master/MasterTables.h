/*
 * Gathers the rows of every master table in one object, one vector for each table. Read fills one
 * vector at a time and leaves the others alone, so a full set takes one call for each kind.
 * MasterDataManager fills a fresh object this way during a load and then swaps it in whole. A
 * vector is empty until its table has been read, and holds at least one row after that.
 */
#pragma once

#include <string_view>
#include <vector>

#include "core/define/MasterDataKind.h"
#include "data/master/AdventureMasterData.h"
#include "data/master/ArmorStatusMasterData.h"
#include "data/master/BeginnerQuestMasterData.h"
#include "data/master/ChallengeDungeonRewardRateMasterData.h"
#include "data/master/CollectionMasterData.h"
#include "data/master/ComradeEvolutionQuestMasterData.h"
#include "data/master/ComradeStatusMasterData.h"
#include "data/master/CooperationMissionMasterData.h"
#include "data/master/DungeonContentMasterData.h"
#include "data/master/DungeonLevelMasterData.h"
#include "data/master/DungeonStatusMasterData.h"
#include "data/master/EnemyStatusMasterData.h"
#include "data/master/GachaEmissionRateMasterData.h"
#include "data/master/GuardianStatusMasterData.h"
#include "data/master/HiddenTreasureStatusMasterData.h"
#include "data/master/ItemStatusMasterData.h"
#include "data/master/KizunaBoostMasterData.h"
#include "data/master/LevelUpStatusMasterData.h"
#include "data/master/LoginBonusMasterData.h"
#include "data/master/MissionMasterData.h"
#include "data/master/PassMasterData.h"
#include "data/master/PassQuestMasterData.h"
#include "data/master/QuestMasterData.h"
#include "data/master/RankingBattleMasterData.h"
#include "data/master/RankingShopMasterData.h"
#include "data/master/RankingSkillMasterData.h"
#include "data/master/RankingStageContentMasterData.h"
#include "data/master/ReincarnationMasterData.h"
#include "data/master/ResearchMasterData.h"
#include "data/master/SacredBoxAdjustMasterData.h"
#include "data/master/SacredBoxDropMasterData.h"
#include "data/master/SacredTreasureStatusMasterData.h"
#include "data/master/ShopMasterData.h"
#include "data/master/SkillRequestMasterData.h"
#include "data/master/SpecialMoveStatusMasterData.h"
#include "data/master/SpecialStatusMasterData.h"
#include "data/master/StageContentMasterData.h"
#include "data/master/StageStatusMasterData.h"
#include "data/master/TacticsStatusMasterData.h"
#include "data/master/TrainingMasterData.h"
#include "data/master/WeaponStatusMasterData.h"

namespace Vessil::Data {

/// The rows of all master tables. Each member is named after its file, and the table bake reads this list.
struct MasterTables {
  // These rows have no id; StatusType tells them apart.
  std::vector<LevelUpStatusMasterData> LevelUpStatus;
  std::vector<WeaponStatusMasterData> WeaponStatus;
  std::vector<ArmorStatusMasterData> ArmorStatus;
  // Tickets, item packs and plain items share this list and differ by their flags.
  std::vector<ItemStatusMasterData> ItemStatus;
  std::vector<SpecialMoveStatusMasterData> SpecialMoveStatus;
  std::vector<TacticsStatusMasterData> TacticsStatus;
  std::vector<GuardianStatusMasterData> GuardianStatus;
  std::vector<SacredTreasureStatusMasterData> SacredTreasureStatus;
  std::vector<SpecialStatusMasterData> SpecialStatus;
  std::vector<EnemyStatusMasterData> EnemyStatus;
  std::vector<ComradeStatusMasterData> ComradeStatus;
  std::vector<ComradeEvolutionQuestMasterData> ComradeEvolutionQuest;
  // Sorted by Id, so the first node has the lowest.
  std::vector<KizunaBoostMasterData> KizunaBoost;
  std::vector<HiddenTreasureStatusMasterData> HiddenTreasureStatus;
  std::vector<SkillRequestMasterData> SkillRequests;
  std::vector<StageContentMasterData> StageContent;
  std::vector<StageStatusMasterData> StageStatus;
  // Sorted by Id, with chain and loop missions in one list. A loop row holds its target for the
  // first pass: with a value of 100 and a step of 50, AfterLoops(2) gives 200.
  std::vector<MissionMasterData> MissionData;
  // In file order, not by the Order member, so a reader that wants that order has to sort. Daily
  // and repeat quests are mixed and differ by IsRepeat.
  std::vector<QuestMasterData> QuestData;
  std::vector<BeginnerQuestMasterData> BeginnerQuestData;
  std::vector<CollectionMasterData> CollectionData;
  // Sorted by Level, so the last row is that of the highest level.
  std::vector<GachaEmissionRateMasterData> GachaEmissionRate;
  // Has the row type of the table above and is sorted the same way, but is filled from its own
  // file.
  std::vector<GachaEmissionRateMasterData> GuardianGachaEmissionRate;
  std::vector<DungeonStatusMasterData> DungeonStatus;
  std::vector<DungeonContentMasterData> DungeonContents;
  // Sorted by Level, lowest first.
  std::vector<DungeonLevelMasterData> DungeonLevel;
  std::vector<ChallengeDungeonRewardRateMasterData> ChallengeDungeonRewardRate;
  // In file order, so the row with count -1 may stand anywhere, and a search by count must not
  // take it for an ordinary life.
  std::vector<ReincarnationMasterData> ReincarnationData;
  std::vector<RankingBattleMasterData> RankingBattleData;
  std::vector<RankingStageContentMasterData> RankingStageContent;
  // Searched by Id, not by position, since the rows are not sorted.
  std::vector<RankingSkillMasterData> RankingSkillData;
  std::vector<RankingShopMasterData> RankingShopData;
  // Sorted by Id, lowest first.
  std::vector<TrainingMasterData> TrainingData;
  std::vector<AdventureMasterData> AdventureData;
  // One row for each rarity, with the levels nested inside it.
  std::vector<ResearchMasterData> ResearchData;
  // These rows have no id; Day tells them apart.
  std::vector<LoginBonusMasterData> LoginBonusData;
  std::vector<ShopMasterData> ShopData;
  std::vector<PassMasterData> PassData;
  std::vector<PassQuestMasterData> PassQuestData;
  std::vector<SacredBoxDropMasterData> SacredBoxDropData;
  // Read without sorting, so a search that relies on ascending reincarnation counts depends on the
  // order in the file.
  std::vector<SacredBoxAdjustMasterData> SacredBoxAdjustData;
  std::vector<CooperationMissionMasterData> CooperationMissionData;

  /// Replaces one table by the rows of its file. Throws `JsonError`, changing nothing, if the text is no such table.
  void Read(MasterDataKind kind, std::string_view text);
};

}  // namespace Vessil::Data
