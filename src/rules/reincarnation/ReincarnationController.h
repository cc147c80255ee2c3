#pragma once

#include <optional>
#include <vector>

#include "data/master/ReincarnationMasterData.h"
#include "data/save/records/PreviousLifeSaveData.h"
#include "engine/base/Event.h"
#include "rules/Forward.h"
#include "rules/items/AddedItemData.h"

namespace Vessil::MainGame::Data {

/// Which life this is and what it requires. It records the wish to reincarnate, which the next loading carries out, and
/// keeps the dungeon whose clear gives back what the previous life left behind.
class ReincarnationController : public Object {
 public:
  void Initialize(const HeroStatusController& hero, const StageDataController& stage);
  void SaveReincarnation();

  int ReincarnationCount() const { return row.ReincarnationCount; }
  bool IsReincarnation() const { return ReincarnationCount() > 0; }
  /// Extrapolated for lives beyond the table.
  const Vessil::Data::ReincarnationMasterData& ReincarnationMasterData() const { return row; }
  int PossibleReincarnationHeroLevel() const { return row.PossibleReincarnationHeroLevel; }
  int OpenRankingBattleHeroLevel() const { return row.OpenRankingBattleHeroLevel; }
  /// The last stage at which a reincarnated player still earns sacred boxes and guardian draws.
  int SacredTreasureAndGuardianGachaMaxStageId() const { return row.PreviousDungeonLevelStageId - 50; }

  /// Changes no progress: the battle stands still from here on, and the reset comes with the next loading.
  void StartReincarnation(bool isResetTutorial);
  bool IsStartReincarnation() const { return isStartReincarnation; }

  /// There is a previous life, and its dungeon is still to be cleared.
  bool IsPossibleMemoryOfPreviousLifeDungeon() const { return IsReincarnation() && !isClearPreviousLifeDungeon; }
  /// The same, and the hero has the level for it.
  bool IsReleaseMemoryOfPreviousLifeDungeon() const;
  int PreviousLifeReleaseDungeonHeroLevel() const { return row.PreviousDungeonPossibleHeroLevel; }
  int PreviousLifeDungeonStageId() const { return row.PreviousDungeonLevelStageId; }
  /// Nothing in the first life.
  const std::optional<Vessil::Data::PreviousLifeDungeonSaveData>& PreviousLifeDungeonSaveData() const {
    return previousLifeDungeon;
  }
  NumeralEx GetPreviousLifeDungeonChallengeUseGold() const;

  /// The previous life's items, and a refund of what this life has spent on levels that the clear restores anyway.
  std::vector<AddItemData> GetClearRewardList(const PlayerDataManager& player) const;
  /// Restores the levels of hidden treasures and trainings, and grants that list.
  std::vector<AddedItemData> GetClearReward(PlayerDataManager& player) const;
  void ClearMemoryOfPreviousLifeDungeon();

  Event<> OnClearDungeon;
  Event<> OnReleaseDungeon;

 private:
  Vessil::Data::ReincarnationMasterData row;
  std::optional<Vessil::Data::PreviousLifeDungeonSaveData> previousLifeDungeon;
  bool isClearPreviousLifeDungeon = false;
  bool isStartReincarnation = false;
  bool isDirty = false;
  const HeroStatusController* heroStatusController = nullptr;
  const StageDataController* stageDataController = nullptr;
};

}  // namespace Vessil::MainGame::Data
