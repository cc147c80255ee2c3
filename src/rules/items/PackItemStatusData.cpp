/*
 * Turns a grant of packs into grants of what they contain, driven by a table that maps a pack id
 * to a range of items and, for gold and matatabi, to seconds of income. RaiseReal credits the
 * contents at once and notes the packs and their worth as in flight; RaiseShown later pays that
 * worth out to the counters in shares, so it needs a RaiseReal before it. Without a recipe, grants
 * fall back to the plain item behaviour.
 */
#include "rules/items/PackItemStatusData.h"

#include "engine/text/Format.h"
#include "rules/PlayerDataManager.h"
#include "rules/items/ItemStatusController.h"
#include "rules/offline/OfflineRewardController.h"
#include "rules/stages/StageDataController.h"

namespace Vessil::MainGame::Data {

struct PackItemStatusData::Recipe {
  ItemType Pack;
  ItemType First, Last;  ///< The contents have consecutive ids.
  const char* NameTerm;
  int Seconds = 0;  ///< Of income in each pack; 0 for items.
};

const PackItemStatusData::Recipe* PackItemStatusData::FindRecipe(int id) {
  using enum ItemType;
  static constexpr Recipe Recipes[] = {
      {LargeGold, Gold, Gold, "Item/Item_300002", 3600},
      {LargeMatatabi, Matatabi, Matatabi, "Item/Item_300003", 3600},
      {GoldSeconds, Gold, Gold, "Item/Item_300002", 1},
      {MatatabiSeconds, Matatabi, Matatabi, "Item/Item_300003", 1},
      {DungeonTicket5, GoldDungeonTicket, ChallengeDungeonTicket, "Item/DungeonTicket"},
      {LabItem3, CleanShell, BurningMagma, "Item/LabItem"},
      {RareLabItem3, GiantTreeBranch, MoonSand, "Item/RareLabItem"},
  };
  const Recipe* found = std::ranges::find(Recipes, ItemType{id}, &Recipe::Pack);
  return found == std::end(Recipes) ? nullptr : found;
}

PackItemStatusData::PackItemStatusData(const ItemStatusMasterData& masterData, const ItemStatusSaveData& saveData,
                                       PlayerDataManager& playerDataManager)
    : ItemStatusData(masterData, saveData), playerDataManager(playerDataManager), recipe(FindRecipe(masterData.Id)) {}

std::vector<ItemStatusData*> PackItemStatusData::Contents() const {
  std::vector<ItemStatusData*> contents;
  for (int id = Define::ItemId(recipe->First); id <= Define::ItemId(recipe->Last); ++id) {
    // An id without a row in the item table is skipped, so the result may be shorter than the
    // range.
    if (ItemStatusData* item = playerDataManager.ItemStatusController().GetItemStatusData(id)) contents.push_back(item);
  }
  return contents;
}

PackItemStatusData::Income PackItemStatusData::CurrentIncome() const {
  if (!recipe || !recipe->Seconds) return {};
  const auto yield = playerDataManager.StageDataController().GetOfflineRewardData();
  const OfflineRewardController& offline = playerDataManager.OfflineRewardController();
  return recipe->First == ItemType::Gold ? Income{yield.Gold, offline.GoldRate()}
                                         : Income{yield.Matatabi, offline.MatatabiRate()};
}

INumeralEx PackItemStatusData::GetCount(const INumeralEx& count) const { return Worth(count, CurrentIncome()); }

INumeralEx PackItemStatusData::Worth(const INumeralEx& count, const Income& income) const {
  if (!recipe || !recipe->Seconds) return IntegerEx() + count;
  // Income is per minute, hence the division by 60. At 120 a minute and a rate of 0.5, two packs
  // of 3600 seconds give 120 * 3600 * 2 / 60 * 0.5 = 7200.
  return NumeralEx::Floor(income.perMinute * recipe->Seconds * count / 60 * income.rate);
}

std::vector<AddItemData> PackItemStatusData::Unpack(const INumeralEx& count) const {
  if (!recipe) return {{Id(), count}};
  std::vector<AddItemData> items;
  for (const ItemStatusData* item : Contents()) items.emplace_back(item->Id(), GetCount(count));
  return items;
}

void PackItemStatusData::RaiseReal(const INumeralEx& count, PaymentType paymentType) {
  if (!recipe) return ItemStatusData::RaiseReal(count, paymentType);
  // RaiseShown prices its shares from this copy, so both halves of a grant use the same income.
  grantedIncome = CurrentIncome();
  const INumeralEx worth = Worth(count, grantedIncome);
  packsInFlight += count;
  worthInFlight += worth;
  for (ItemStatusData* item : Contents()) item->AddReal(worth, PaymentType::Free);
}

void PackItemStatusData::RaiseShown(const INumeralEx& count) {
  if (!recipe) return ItemStatusData::RaiseShown(count);
  // Every share is rounded down, and the last brings what that has left over.
  const bool isLast = packsInFlight <= count;
  // At 100 a minute and rate 1, five one-second packs are worth 8. Shown one at a time, the first
  // four bring 1 each and the fifth the remaining 4. The minimum matters when a newer grant has
  // raised the income: a share must not take more than is left.
  const NumeralEx worth =
      isLast ? worthInFlight : NumeralEx::Min(NumeralEx(Worth(count, grantedIncome)), worthInFlight);
  packsInFlight = isLast ? NumeralEx() : packsInFlight - count;
  worthInFlight -= worth;
  for (ItemStatusData* item : Contents()) item->AddGame(INumeralEx(worth));
}

void PackItemStatusData::ConvertStored() {
  const INumeralEx stored = RealQuantity();
  if (!recipe || stored <= 0) return;
  // Add pays both the real and the shown half to the contents and leaves the pack's own row alone.
  // Set then empties that row, or the same packs would be opened again next time.
  Add(stored, PaymentType::Free);
  Set(0);
}

bool PackItemStatusData::OverCheck(const INumeralEx& value) const {
  if (!recipe) return ItemStatusData::OverCheck(value);
  // An item pack holds one of each content, so the number of packs can be checked directly against
  // each content's cap.
  return std::ranges::any_of(Contents(), [&](const ItemStatusData* item) { return item->OverCheck(value); });
}

std::string PackItemStatusData::CountText(const INumeralEx& count) const {
  const bool isHours = recipe && recipe->Seconds == 3600;
  return isHours ? Format(Localization::GetText("Common/HourCount"), count) : GetCount(count).ToString();
}

CountAndName PackItemStatusData::CountAndNameText(const INumeralEx& count) const {
  if (!recipe) return ItemStatusData::CountAndNameText(count);
  const std::string name = Localization::GetText(recipe->NameTerm);
  if (recipe->Seconds) return {"", name + " " + CountText(count)};

  // Ids 10 to 14 make five kinds; three packs then read as 5 kinds, 3 of each, 15 in all.
  const int kinds = Define::ItemId(recipe->Last) - Define::ItemId(recipe->First) + 1;
  const IntegerEx each = IntegerEx() + count;
  return {"", name + "\n" + Format(Localization::GetText("Item/ItemCount"), kinds, each, each * kinds)};
}

}  // namespace Vessil::MainGame::Data
