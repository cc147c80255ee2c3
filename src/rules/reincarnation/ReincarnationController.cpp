/*
 * Works out what the current life requires, announces when the previous-life dungeon opens, and
 * computes and grants the reward for clearing it. Initialize must run first, because it loads the
 * requirements and stores the hero and stage pointers that later calls use. Clearing the dungeon
 * changes only memory until SaveReincarnation writes it, whereas StartReincarnation writes its
 * flags at once. GetClearReward does not mark the dungeon as cleared;
 * ClearMemoryOfPreviousLifeDungeon does that separately.
 */
#include "rules/reincarnation/ReincarnationController.h"

#include <algorithm>

#include "core/Director.h"
#include "core/define/ItemType.h"
#include "data/master/MasterDataManager.h"
#include "data/save/DataStore.h"
#include "engine/base/ContentError.h"
#include "rules/PlayerDataManager.h"
#include "rules/hero/HeroStatusController.h"
#include "rules/hiddentreasures/HiddenTreasureStatusController.h"
#include "rules/stages/StageDataController.h"
#include "rules/training/TrainingDataController.h"

namespace Vessil::MainGame::Data {

namespace {

// The row with this count holds the steps between lives, not the requirements of a life.
constexpr int IncrementRow = -1;
/// A challenge of the previous-life dungeon costs the gold of this many enemies.
constexpr int ChallengeGoldRate = 30;

/// Beyond the table, hero levels rise by a fixed step each life, and stages by a step that grows by one.
ReincarnationMasterData RequirementsOf(int count) {
  const auto& rows = Director::I().MasterData().ReincarnationMasterDataList();
  constexpr auto countOf = &ReincarnationMasterData::ReincarnationCount;
  if (const auto row = std::ranges::find(rows, count, countOf); row != rows.end()) return *row;

  const auto step = std::ranges::find(rows, IncrementRow, countOf);
  if (step == rows.end()) throw ContentError("ReincarnationData has no row for the lives beyond it");

  // A copy of the last life in the table, so the additions below leave the master data alone.
  ReincarnationMasterData row = std::ranges::max(rows, {}, countOf);
  const int lives = count - row.ReincarnationCount;
  // The sum 1 + 2 + ... + lives. Three lives past the table it is 6, so a stage step of 20 adds 66
  // in all, as steps of 21, 22 and 23, while a hero level step of 20 adds 60.
  const int triangle = lives * (lives + 1) / 2;
  row.ReincarnationCount = count;
  row.PreviousDungeonPossibleHeroLevel += step->PreviousDungeonPossibleHeroLevel * lives;
  row.PreviousDungeonLevelStageId += step->PreviousDungeonLevelStageId * lives + triangle;
  row.PreviousDungeonGoldStageId += step->PreviousDungeonGoldStageId * lives + triangle;
  row.PossibleReincarnationHeroLevel += step->PossibleReincarnationHeroLevel * lives;
  row.OpenRankingBattleHeroLevel += step->OpenRankingBattleHeroLevel * lives;
  return row;
}

// Refunds only levels that both lives reached, as those are what the restoration would have given
// for nothing. At level 3 now and 5 remembered it counts 3; at 8 now and 5 remembered it counts 5.
NumeralEx FragmentRefund(const PreviousLifeSaveData& life, const HiddenTreasureStatusController& treasures) {
  NumeralEx fragments;
  int remembered = 0;
  for (const auto& entry : life.HiddenTreasureDataList) {
    const auto* treasure = treasures.GetData(entry.Id);
    if (!treasure) continue;
    ++remembered;
    fragments += treasure->GetUseHiddenTreasureFlagment(std::min(treasure->Level(), entry.Value),
                                                        std::min(treasure->LimitBreak(), entry.Value2));
  }
  const auto held = std::ranges::count_if(treasures.HiddenTreasureStatusDataList(),
                                          [](const auto& treasure) { return treasure->IsOpen(); });
  // Opening is refunded by number, not by treasure: 4 open now and 6 remembered count as 4.
  return fragments + treasures.GetReleaseUseFragmentCount(std::min(static_cast<int>(held), remembered));
}

NumeralEx ProteinRefund(const PreviousLifeSaveData& life, const TrainingDataController& trainings) {
  NumeralEx protein;
  for (const auto& entry : life.TrainingDataList) {
    if (const auto* training = trainings.GetData(entry.Id)) {
      protein += training->GetUseProtein(std::min(training->Level(), entry.Value));
    }
  }
  return protein;
}

// Raises levels to the remembered ones and never lowers them. ReincarnationLevelUp receives the
// difference, not the target: from 3 to 5 it gets 2. Ids that the controllers do not know are
// skipped.
void RestoreLevels(const PreviousLifeSaveData& life, PlayerDataManager& player) {
  for (const auto& entry : life.HiddenTreasureDataList) {
    auto* treasure = player.HiddenTreasureStatusController().GetData(entry.Id);
    if (!treasure) continue;
    const int levels = std::max(entry.Value - treasure->Level(), 0);
    const int limitBreaks = std::max(entry.Value2 - treasure->LimitBreak(), 0);
    // A closed treasure already stands at level 1, so it may have nothing to gain but its opening.
    if (levels > 0 || limitBreaks > 0 || !treasure->IsOpen()) treasure->ReincarnationLevelUp(levels, limitBreaks);
  }
  for (const auto& entry : life.TrainingDataList) {
    auto* training = player.TrainingDataController().GetData(entry.Id);
    if (training && training->Level() < entry.Value) training->ReincarnationLevelUp(entry.Value - training->Level());
  }
}

}  // namespace

void ReincarnationController::Initialize(const HeroStatusController& hero, const StageDataController& stage) {
  heroStatusController = &hero;
  stageDataController = &stage;
  // A negative saved count is treated as the first life, which also keeps the step row from being
  // taken for a life.
  row = RequirementsOf(std::max(DataStore::Reincarnation::LoadReincarnationCount(), 0));
  isClearPreviousLifeDungeon = DataStore::Reincarnation::LoadClearPreviousLifeDungeon();
  previousLifeDungeon = DataStore::Reincarnation::LoadPreviousLifeDungeonData();

  // Listening is needed only while a dungeon exists and the hero is still below its level. This
  // test reads the row, the clear flag and the hero pointer, so they are set first.
  if (!IsPossibleMemoryOfPreviousLifeDungeon() || IsReleaseMemoryOfPreviousLifeDungeon()) return;
  hero.OnHeroLevelUpCallback.Subscribe(this, [this] {
    if (!IsReleaseMemoryOfPreviousLifeDungeon()) return;
    // Unsubscribing before the event is raised keeps further level-ups from announcing the dungeon
    // again.
    heroStatusController->OnHeroLevelUpCallback.Unsubscribe(this);
    OnReleaseDungeon.Raise();
  });
}

void ReincarnationController::SaveReincarnation() {
  // The flag is taken down as it is read, so a second call without a new change writes nothing.
  if (std::exchange(isDirty, false)) DataStore::Reincarnation::SaveClearPreviousLifeDungeon(isClearPreviousLifeDungeon);
}

void ReincarnationController::StartReincarnation(bool isResetTutorial) {
  DataStore::Reincarnation::SaveReincarnationReset(true);
  DataStore::Reincarnation::SaveAfterReincarnationTutorial(isResetTutorial);
  isStartReincarnation = true;
}

bool ReincarnationController::IsReleaseMemoryOfPreviousLifeDungeon() const {
  // The first test spares the hero pointer when there is no dungeon to open.
  return IsPossibleMemoryOfPreviousLifeDungeon() &&
         heroStatusController->HeroLevel() >= PreviousLifeReleaseDungeonHeroLevel();
}

NumeralEx ReincarnationController::GetPreviousLifeDungeonChallengeUseGold() const {
  return stageDataController->GetStageStatusData(row.PreviousDungeonGoldStageId).Gold * ChallengeGoldRate;
}

// Only computes the list from the saved record and the player's present levels, so it can be shown
// before anything is granted. After the levels are restored it would give different refunds.
std::vector<AddItemData> ReincarnationController::GetClearRewardList(const PlayerDataManager& player) const {
  const PreviousLifeSaveData life = DataStore::Reincarnation::LoadPreviousLifeData();
  std::vector<AddItemData> rewards;
  for (const auto* list :
       {&life.WeaponDataList, &life.ArmorDataList, &life.SpecialMoveDataList, &life.TacticsDataList}) {
    for (const auto& entry : *list) rewards.emplace_back(entry.Id, entry.Value);
  }
  for (const auto& entry : life.ItemDataList) rewards.emplace_back(entry.Id, entry.Value());

  if (const NumeralEx fragments = FragmentRefund(life, player.HiddenTreasureStatusController()); fragments > 0) {
    rewards.emplace_back(Define::ItemId(ItemType::HiddenTreasureFragment), fragments);
  }
  if (const NumeralEx protein = ProteinRefund(life, player.TrainingDataController()); protein > 0) {
    constexpr int id = Define::ItemId(ItemType::Protein);
    // The record's materials may already include protein, so the refund is added to that entry
    // instead of listing the item twice.
    if (const auto held = std::ranges::find(rewards, id, &AddItemData::Id); held != rewards.end()) {
      held->Count.Add(protein);
    } else {
      rewards.emplace_back(id, protein);
    }
  }
  return rewards;
}

std::vector<AddedItemData> ReincarnationController::GetClearReward(PlayerDataManager& player) const {
  // The refunds depend on the levels as they stand before the restoration.
  const std::vector<AddItemData> rewards = GetClearRewardList(player);
  // Restoration goes by the saved record, not the reward list, which holds no levels.
  RestoreLevels(DataStore::Reincarnation::LoadPreviousLifeData(), player);
  return player.AddItem(rewards, PaymentType::Free);
}

void ReincarnationController::ClearMemoryOfPreviousLifeDungeon() {
  // Both flags are set before the event, so listeners already see the dungeon as cleared.
  isClearPreviousLifeDungeon = true;
  isDirty = true;
  OnClearDungeon.Raise();
}

}  // namespace Vessil::MainGame::Data
