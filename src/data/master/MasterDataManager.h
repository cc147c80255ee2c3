#pragma once

#include <memory>
#include <string_view>

#include "data/Forward.h"
#include "data/master/MasterTables.h"
#include "engine/base/Action.h"

namespace Vessil::Data {

/// Loads the master tables and keeps them for the run. There is no index: readers search the list they need.
class MasterDataManager {
 public:
  /// Runs a batch on `resourceManager` and calls back once, after the last file. The new tables replace the old
  /// together, and only if every one of them could be read; otherwise `isSuccess` is false and nothing has changed.
  void LoadMasterData(ResourceManager& resourceManager, Action<bool /*isSuccess*/> callback = {});
  /// True from the first complete load on.
  bool IsLoadMasterData() const { return isLoadMasterData; }

  /// Parses one table. Throws `JsonError` if the text is no such table.
  void SetMasterData(MasterDataKind kind, std::string_view text) { tables->Read(kind, text); }
  /// For tests and tools that supply the rows themselves; the tables then count as loaded.
  MasterTables& EditTables() {
    isLoadMasterData = true;
    return *tables;
  }
  /// Whoever holds this keeps the present rows alive across a reload.
  std::shared_ptr<const MasterTables> Tables() const { return tables; }

  const auto& LevelUpStatusMasterDataList() const { return tables->LevelUpStatus; }
  const auto& WeaponStatusMasterDataList() const { return tables->WeaponStatus; }
  const auto& ArmorStatusMasterDataList() const { return tables->ArmorStatus; }
  const auto& ItemStatusMasterDataList() const { return tables->ItemStatus; }
  const auto& SpecialMoveStatusMasterDataList() const { return tables->SpecialMoveStatus; }
  const auto& TacticsStatusMasterDataList() const { return tables->TacticsStatus; }
  const auto& GuardianStatusMasterDataList() const { return tables->GuardianStatus; }
  const auto& SacredTreasureStatusMasterDataList() const { return tables->SacredTreasureStatus; }
  const auto& SpecialStatusMasterDataList() const { return tables->SpecialStatus; }
  const auto& EnemyStatusMasterDataList() const { return tables->EnemyStatus; }
  const auto& ComradeStatusMasterDataList() const { return tables->ComradeStatus; }
  const auto& ComradeEvolutionQuestMasterDataList() const { return tables->ComradeEvolutionQuest; }
  const auto& KizunaBoostMasterDataList() const { return tables->KizunaBoost; }
  const auto& HiddenTreasureStatusMasterDataList() const { return tables->HiddenTreasureStatus; }
  const auto& SkillRequestMasterDataList() const { return tables->SkillRequests; }
  const auto& StageContentMasterDataList() const { return tables->StageContent; }
  const auto& StageStatusMasterDataList() const { return tables->StageStatus; }
  const auto& MissionMasterDataList() const { return tables->MissionData; }
  const auto& QuestMasterDataList() const { return tables->QuestData; }
  const auto& BeginnerQuestMasterDataList() const { return tables->BeginnerQuestData; }
  const auto& CollectionMasterDataList() const { return tables->CollectionData; }
  const auto& GachaEmissionRateMasterDataList() const { return tables->GachaEmissionRate; }
  const auto& GuardianGachaEmissionRateMasterDataList() const { return tables->GuardianGachaEmissionRate; }
  const auto& DungeonStatusMasterDataList() const { return tables->DungeonStatus; }
  const auto& DungeonContentMasterDataList() const { return tables->DungeonContents; }
  const auto& DungeonLevelMasterDataList() const { return tables->DungeonLevel; }
  const auto& ChallengeDungeonRewardRateMasterDataList() const { return tables->ChallengeDungeonRewardRate; }
  const auto& ReincarnationMasterDataList() const { return tables->ReincarnationData; }
  const auto& RankingBattleMasterDataList() const { return tables->RankingBattleData; }
  const auto& RankingStageContentMasterDataList() const { return tables->RankingStageContent; }
  const auto& RankingSkillMasterDataList() const { return tables->RankingSkillData; }
  const auto& RankingShopMasterDataList() const { return tables->RankingShopData; }
  const auto& TrainingMasterDataList() const { return tables->TrainingData; }
  const auto& AdventureMasterDataList() const { return tables->AdventureData; }
  const auto& ResearchMasterDataList() const { return tables->ResearchData; }
  const auto& LoginBonusMasterDataList() const { return tables->LoginBonusData; }
  const auto& ShopMasterDataList() const { return tables->ShopData; }
  const auto& PassMasterDataList() const { return tables->PassData; }
  const auto& PassQuestMasterDataList() const { return tables->PassQuestData; }
  const auto& SacredBoxDropMasterDataList() const { return tables->SacredBoxDropData; }
  const auto& SacredBoxAdjustMasterDataList() const { return tables->SacredBoxAdjustData; }
  const auto& CooperationMissionMasterDataList() const { return tables->CooperationMissionData; }

 private:
  std::shared_ptr<MasterTables> tables = std::make_shared<MasterTables>();
  bool isLoadMasterData = false;
};

}  // namespace Vessil::Data
