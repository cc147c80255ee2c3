/*
 * Keeps a family's totals in step with its items and runs their level-ups and exchanges. Items
 * announce their own changes, and the handlers set here mark the data dirty and refresh the level
 * sum and the points. An exchange takes spare copies from one item and grants them to the one with
 * the next id, which may raise events in turn. The family's own level does not follow by itself:
 * `ItemPointLevelUp` has to be called.
 */
#include "rules/families/LevelUpItemStatusController.h"

#include <algorithm>

namespace Vessil::MainGame::Data {

void LevelUpItemStatusController::Connect(int itemPointLevel) {
  for (LevelUpItemStatusData* item : items) {
    item->SetHasSuccessor(GetDataLevelUpData(item->Id() + 1) != nullptr);
    item->OnHas.Subscribe(this, [this] {
      // The totals are refreshed before the family's `OnHas` goes out, so that its listeners read
      // the new ones.
      Dirty();
      UpdateTotalLevel();
      UpdateLevelUpItemPoint();
      OnHas.Raise();
    });
    item->OnLevelUp.Subscribe(this, [this] {
      Dirty();
      UpdateTotalLevel();
      UpdateLevelUpItemPoint();
    });
    item->OnChangeQuantity.Subscribe(this, [this] {
      Dirty();
      OnChangeQuantity.Raise();
    });
  }
  // Levels 1 to 49 take 200 points each, levels 50 to 99 take 250.
  constexpr int FirstRequestPoint = 200, AddPoint = 50;
  itemPointController.Initialize({items.begin(), items.end()}, itemPointLevel, FirstRequestPoint, AddPoint);
  itemPointController.OnLevelUp.Subscribe(this, &LevelUpItemStatusController::Dirty);
  UpdateTotalLevel();
}

void LevelUpItemStatusController::UpdateTotalLevel() {
  totalLevel = 0;
  for (const LevelUpItemStatusData* item : items) {
    // An item not yet owned can carry level 1 in its row, so ownership has to be checked.
    if (item->Has()) totalLevel += item->Level();
  }
}

int LevelUpItemStatusController::GetDataIndex(int id) const {
  const auto found = std::ranges::find(items, id, &LevelUpItemStatusData::Id);
  return found == items.end() ? -1 : static_cast<int>(found - items.begin());
}

LevelUpItemStatusData* LevelUpItemStatusController::GetDataLevelUpData(int id) const {
  const int index = GetDataIndex(id);
  return index < 0 ? nullptr : items[index];
}

std::optional<AddedItemData> LevelUpItemStatusController::AddItem(int id, int count) {
  LevelUpItemStatusData* item = GetDataLevelUpData(id);
  if (!item) return std::nullopt;
  // Made before the copies are added, so that it holds the earlier total.
  AddedItemData added(*item, count, item->TotalQuantity());
  item->AddQuantity(count);
  return added;
}

bool LevelUpItemStatusController::IsPossibleLevelUp() const {
  return std::ranges::any_of(items, [](auto* item) { return item->IsPossibleExchange() || item->IsPossibleLevelUp(); });
}

std::optional<ExchangeData> LevelUpItemStatusController::ExchangeIntoNext(LevelUpItemStatusData& item) {
  if (!item.IsPossibleExchange()) return std::nullopt;
  // Not null: an exchange is possible only with a successor, which `Connect` looked up in the same
  // way.
  LevelUpItemStatusData* target = GetDataLevelUpData(item.Id() + 1);
  const int count = item.Exchange();
  target->AddQuantity(count);
  return ExchangeData{item.Id(), target->Id(), count};
}

auto LevelUpItemStatusController::LevelUp(LevelUpItemStatusData& statusData) -> std::optional<LevelUpResult> {
  if (std::ranges::find(items, &statusData) == items.end()) return std::nullopt;
  if (!statusData.IsPossibleLevelUp() && !statusData.IsPossibleExchange()) return std::nullopt;

  LevelUpResult result;
  // Levelling goes first because only an item at its highest level can exchange, and this rise may
  // bring it there.
  result.LevelUp = statusData.LevelUp();
  result.Exchange = ExchangeIntoNext(statusData);
  result.Points = RequestLevelUpItemTotalPoint();
  if (result.LevelUp) OnLevelUp.Raise(result.LevelUp->EndLevel - result.LevelUp->StartLevel);
  if (result.Exchange) OnExchange.Raise(result.Exchange->Count);
  return result;
}

auto LevelUpItemStatusController::AllLevelUp() -> AllLevelUpResult {
  AllLevelUpResult result;
  int levels = 0;
  std::int64_t copies = 0;
  for (LevelUpItemStatusData* item : items) {
    if (const auto rise = item->LevelUp()) {
      result.LevelUpDataList.push_back(*rise);
      levels += rise->EndLevel - rise->StartLevel;
    }
    if (const auto exchange = ExchangeIntoNext(*item)) {
      result.ExchangeDataList.push_back(*exchange);
      copies += exchange->Count;
    }
  }
  result.Points = RequestLevelUpItemTotalPoint();
  // Raised once for the whole pass, with 0 if nothing rose.
  OnLevelUp.Raise(levels);
  OnExchange.Raise(SaturatingCast<int>(static_cast<double>(copies)));
  return result;
}

std::optional<RequestPoints> LevelUpItemStatusController::ItemPointLevelUp() {
  Dirty();
  return itemPointController.LevelUp();
}

}  // namespace Vessil::MainGame::Data
