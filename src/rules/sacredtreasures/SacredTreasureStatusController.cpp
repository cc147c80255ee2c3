/*
 * Keeps the treasures and their unopened boxes, and works out which boxes a stage drops.
 * GetSacredBoxDrop only computes the ids; AddSacredBox stores them, and OpenSacredBox turns them
 * into treasure quantities. Changes to treasures or boxes set the dirty flag, which
 * SaveSacredTreasureData needs in order to write. The drop seed is only read here, as
 * ReincarnationReset sets it for each new life.
 */
#include "rules/sacredtreasures/SacredTreasureStatusController.h"

#include <limits>

#include "core/Director.h"
#include "core/utility/RandomEx.h"
#include "data/assets/ResourceManager.h"
#include "data/item/Lottery.h"
#include "data/master/MasterDataManager.h"
#include "data/save/DataStore.h"
#include "rules/SavedRows.h"
#include "rules/reincarnation/ReincarnationController.h"
#include "rules/skills/SkillManager.h"

namespace Vessil::MainGame::Data {
namespace {

// Both chances are raised by dropAddRate. The second belongs to an extra roll on stages divisible
// by 100.
constexpr float BoxChance = 0.05f;
constexpr float HundredthStageBoxChance = 0.1f;

// Searches from the back, so the rows must be in ascending order of the key. With keys 10, 100 and
// 200, a value of 150 finds the row of 100, and a value of 5 finds none.
template <class Row>
const Row* LastRowUpTo(const std::vector<Row>& rows, int Row::* key, int value) {
  const auto found = std::find_if(rows.rbegin(), rows.rend(), [&](const Row& row) { return row.*key <= value; });
  return found == rows.rend() ? nullptr : &*found;
}

/// The stage and the number of lives have an equal say in a box's rarity.
ILotteryData TreasureBoxDropData(const SacredBoxWeights& drop, const SacredBoxWeights& adjust) {
  // Weights of 6 and 2 for the same rarity give 4.
  const auto mean = [&](float (SacredBoxWeights::*rate)() const) { return ((drop.*rate)() + (adjust.*rate)()) * 0.5f; };
  using Row = SacredBoxWeights;
  return {mean(&Row::CommonRate), mean(&Row::UncommonRate), mean(&Row::RareRate), mean(&Row::EpicRate),
          mean(&Row::LegendRate), mean(&Row::UltimateRate), mean(&Row::GodRate)};
}

// Gives the same generator for the same seed and stage. The tens digit says how often it is
// reseeded from its own output, the hundreds how many draws are then skipped: stage 230 reseeds
// three times and skips two.
Random StageGenerator(int seed, int stageId) {
  Random random(seed);
  const auto draw = [&] { return random.Range(std::numeric_limits<int>::min(), std::numeric_limits<int>::max()); };
  for (int tens = stageId / 10 % 10; tens > 0; --tens) random = Random(draw());
  for (int hundreds = stageId / 100; hundreds > 0; --hundreds) draw();
  return random;
}

int CountOf(const std::vector<int>& ids, int id) { return static_cast<int>(std::ranges::count(ids, id)); }

}  // namespace

void SacredTreasureStatusController::Initialize(const ReincarnationController& reincarnationController,
                                                SkillManager& skillManager) {
  dropMaxStageId = reincarnationController.SacredTreasureAndGuardianGachaMaxStageId();

  // Marks the data dirty before passing the event on, so a listener that saves at once does write
  // the change.
  const auto relay = [this](const Event<>& from, const Event<>& to) {
    from.Subscribe(this, [this, &to] {
      Dirty();
      to.Raise();
    });
  };
  const auto saved = DataStore::SacredTreasure::LoadSacredTreasureStatusData();
  for (const SacredTreasureStatusMasterData& row : Director::I().MasterData().SacredTreasureStatusMasterDataList()) {
    const auto& treasure = *sacredTreasureStatusDataList.emplace_back(std::make_unique<SacredTreasureStatusData>(
        row, SavedRowOr(saved, {.Id = row.Id}), Director::I().Resource().GetIconSacred(row.FileName)));
    relay(treasure.OnHas, OnHas);
    relay(treasure.OnLevelUp, OnLevelUp);
    relay(treasure.OnChangeQuantity, OnChangeQuantity);
  }
  std::ranges::stable_sort(sacredTreasureStatusDataList, {}, &SacredTreasureStatusData::Id);

  sacredTreasureBoxList = DataStore::SacredTreasure::LoadSacredTreasureBoxData();
  // Needs the treasures loaded, since GetData searches them. Boxes whose treasure is no longer in
  // the table are dropped.
  std::erase_if(sacredTreasureBoxList, [this](int id) { return !GetData(id); });
  dropSeed = DataStore::SacredTreasure::LoadBoxDropSeed();

  skillManager.SetSkillData(sacredTreasureStatusDataList);
  // All treasures are equipped, even unopened ones; SacredTreasureSkillData reports a skill as not
  // valid until its treasure has a level.
  skillManager.SetSkillEquip(IdsOf(sacredTreasureStatusDataList));
  OnLevelUp.Subscribe(&skillManager, &SkillManager::SkillUpdate);
}

SacredTreasureStatusData* SacredTreasureStatusController::GetData(int id) const {
  return FindById(sacredTreasureStatusDataList, id);
}

std::optional<AddedItemData> SacredTreasureStatusController::AddItem(int id, int count) {
  SacredTreasureStatusData* treasure = GetData(id);
  if (!treasure) return std::nullopt;
  // Takes the quantity before it is raised, which is how OpenSacredBox recognises a new treasure.
  const AddedItemData added(*treasure, count, treasure->Quantity());
  treasure->AddQuantity(count);
  return added;
}

std::optional<int> SacredTreasureStatusController::DrawTreasure(RarityType rarity, Random& random,
                                                                auto isWanted) const {
  std::vector<int> candidates;
  for (const auto& treasure : sacredTreasureStatusDataList) {
    if (treasure->Rarity() == rarity && isWanted(*treasure)) candidates.push_back(treasure->Id());
  }
  // Returns before anything is drawn, so the generator is left as it was.
  if (candidates.empty()) return std::nullopt;
  return RandomEx::Select(candidates, random);
}

// Boxes come only from stages divisible by 10, up to the limit set at Initialize, and only after a
// first reincarnation. The result also depends on the treasures held, the unopened boxes and
// dropAddRate, so it can change as these do.
std::vector<int> SacredTreasureStatusController::GetSacredBoxDrop(int stageId, int reincarnationCount) const {
  if (stageId % 10 != 0 || reincarnationCount <= 0 || stageId > dropMaxStageId) return {};
  const MasterDataManager& tables = Director::I().MasterData();
  const auto* drop = LastRowUpTo(tables.SacredBoxDropMasterDataList(), &SacredBoxDropMasterData::StageId, stageId);
  const auto* adjust = LastRowUpTo(tables.SacredBoxAdjustMasterDataList(),
                                   &SacredBoxAdjustMasterData::ReincarnationCount, reincarnationCount);
  if (!drop || !adjust) return {};

  // A fresh generator for each call, so asking twice does not use up any luck. The order of the
  // draws below is part of the result: moving one changes the drops that follow.
  Random random = StageGenerator(dropSeed, stageId);
  std::vector<int> drops;
  int boxCount = random.Value() <= dropAddRate + BoxChance ? 1 : 0;
  if (stageId % 100 == 0) {
    if (random.Value() <= dropAddRate + HundredthStageBoxChance) ++boxCount;
    // New means neither owned nor waiting in an unopened box.
    const auto isNew = [this](const SacredTreasureStatusData& treasure) {
      return !treasure.Has() && CountOf(sacredTreasureBoxList, treasure.Id()) == 0;
    };
    if (const auto id = DrawTreasure(drop->NeverGottenRarity, random, isNew)) {
      drops.push_back(*id);
    } else {
      // With nothing new left at that rarity, an ordinary box takes its place. Stage 200 can thus
      // drop up to three: two from the rolls and this one.
      ++boxCount;
    }
  }

  // A copy, because this method must not change the real list. It grows with each box drawn below,
  // so two boxes of one drop cannot both claim a treasure's last place.
  std::vector<int> pending = sacredTreasureBoxList;
  const auto hasRoom = [&](const SacredTreasureStatusData& treasure) {
    // With a maximum level of 5, a quantity of 3 and one waiting box, 4 < 5 leaves room for one
    // more.
    return treasure.Quantity() + CountOf(pending, treasure.Id()) < treasure.MaxLevel();
  };
  const auto thresholds = TreasureBoxDropData(*drop, *adjust).GetRateList();
  for (int box = 0; box < boxCount; ++box) {
    // The rarity is drawn first, then a treasure of it. If none of that rarity has room, the box
    // is lost and not drawn again.
    if (const auto id = DrawTreasure(Lottery::DrawRarity(thresholds, random), random, hasRoom)) {
      drops.push_back(*id);
      pending.push_back(*id);
    }
  }
  return drops;
}

void SacredTreasureStatusController::AddSacredBox(std::span<const int> idList) {
  // The same id may occur more than once, one entry for each box.
  sacredTreasureBoxList.insert(sacredTreasureBoxList.end(), idList.begin(), idList.end());
  Dirty();
  OnAddSacredBox.Raise();
}

std::vector<int> SacredTreasureStatusController::OpenSacredBox() {
  std::vector<int> newIds;
  // Loops over a copy, as AddItem raises events whose listeners might change the list. Of two
  // boxes with the same new treasure only the first finds a LastCount of 0, so the id is reported
  // once.
  for (const int id : std::vector(sacredTreasureBoxList)) {
    if (const auto added = AddItem(id, 1); added && added->LastCount == 0) newIds.push_back(id);
  }
  sacredTreasureBoxList.clear();
  Dirty();
  return newIds;
}

void SacredTreasureStatusController::SaveSacredTreasureData() {
  if (!isDirty) return;
  // Treasures and boxes are saved together because opening moves an id from one to the other;
  // saving just one could lose or repeat it.
  DataStore::SacredTreasure::SaveSacredTreasureStatusData(SaveRowsOf(sacredTreasureStatusDataList));
  DataStore::SacredTreasure::SaveSacredTreasureBoxData(sacredTreasureBoxList);
  isDirty = false;
}

}  // namespace Vessil::MainGame::Data
