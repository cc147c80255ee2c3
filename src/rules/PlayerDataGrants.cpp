/*
 * Leads an item id or a reward to the controller that keeps that kind of item. Lookups and grants
 * first ask FindFamily for the four levelled families and then switch over the remaining kinds.
 * The overloads of AddItem and AddItemReal all end in the Grant for a single reward and differ in
 * the isShown flag they pass. AddItemGame stands apart, with a switch of its own for two kinds.
 */
#include "core/Director.h"
#include "core/define/ItemKind.h"
#include "engine/base/Log.h"
#include "rules/PlayerControllers.h"
#include "rules/PlayerDataManager.h"

namespace Vessil::MainGame::Data {

namespace {

// Only logs: the callers skip the item and carry on.
void ReportUnknown(int id) { Log::Error("正しくないIDを確認 : " + std::to_string(id)); }

}  // namespace

// Null is an ordinary answer, meaning that the kind is none of the four; callers then try their
// other kinds or give an empty result.
LevelUpItemStatusController* PlayerDataManager::FindFamily(ItemKind kind) const {
  switch (kind) {
    case ItemKind::Weapon: return weapon.get();
    case ItemKind::Armor: return armor.get();
    case ItemKind::SpecialMove: return specialMove.get();
    case ItemKind::Tactics: return tactics.get();
    default: return nullptr;
  }
}

IItemStatusData* PlayerDataManager::GetItemStatusData(int id) const {
  const ItemKind kind = Define::GetItemKind(id);
  if (const LevelUpItemStatusController* family = FindFamily(kind)) return family->GetData(id);
  switch (kind) {
    case ItemKind::Common: return item->GetItemStatusData(id);
    case ItemKind::Guardian: return guardian->GetData(id);
    case ItemKind::SacredTreasure: return sacredTreasure->GetData(id);
    case ItemKind::SpecialStatus: return userStatus->GetData(id);
    // Season points and the doping have one record each, so the id matters only for finding the
    // kind.
    case ItemKind::SeasonPoint: return &pass->SeasonPointStatusData();
    case ItemKind::RankingBattleDoping: return &rankingBattle->DopingItemStatusData();
    default: return nullptr;
  }
}

LevelUpItemStatusData* PlayerDataManager::GetLevelUpItemData(int id) const {
  const LevelUpItemStatusController* family = FindFamily(Define::GetItemKind(id));
  return family ? family->GetDataLevelUpData(id) : nullptr;
}

// Only common items use paymentType, and only common items and season points heed isShown; for the
// other kinds both are ignored.
std::optional<AddedItemData> PlayerDataManager::Grant(const AddItemData& reward, PaymentType paymentType,
                                                      bool isShown) {
  if (LevelUpItemStatusController* family = FindFamily(reward.ItemKind)) return family->AddItem(reward);
  switch (reward.ItemKind) {
    case ItemKind::Common: return isShown ? item->AddItem(reward, paymentType) : item->AddItemReal(reward, paymentType);
    case ItemKind::Guardian: return guardian->AddItem(reward);
    case ItemKind::SacredTreasure: return sacredTreasure->AddItem(reward);
    case ItemKind::SpecialStatus: return userStatus->AddItem(reward);
    case ItemKind::SeasonPoint: {
      // Built before the points are added, so it carries the total from before this grant.
      const AddedItemData added(pass->SeasonPointStatusData(), reward.IntCount(), pass->GameTotalPoint());
      isShown ? pass->AddPoint(reward.IntCount()) : pass->AddPointReal(reward.IntCount());
      return added;
    }
    case ItemKind::RankingBattleDoping: {
      // Read before the new effect starts, to report what was left of the old one. If that ended
      // at 100 and it is now 130, the difference of -30 is reported as 0.
      const std::int64_t left = rankingBattle->DopingEffectEndTime() - Director::I().UserCommon().NowTimeValue();
      rankingBattle->StartDopingEffect(reward.IntCount());
      return AddedItemData(rankingBattle->DopingItemStatusData(), reward.IntCount(), std::max<std::int64_t>(left, 0));
    }
    default: ReportUnknown(reward.Id); return std::nullopt;
  }
}

std::vector<AddedItemData> PlayerDataManager::Grant(std::span<const AddItemData> rewards, PaymentType paymentType,
                                                    bool isShown) {
  std::vector<AddedItemData> results;
  for (const AddItemData& reward : rewards) {
    // Rewards of unknown kind are left out, so the results can be fewer than the rewards and must
    // not be matched to them by index.
    if (auto added = Grant(reward, paymentType, isShown)) results.push_back(std::move(*added));
  }
  return results;
}

std::optional<AddedItemData> PlayerDataManager::AddItem(int id, IntegerEx count, PaymentType paymentType) {
  return AddItem(AddItemData(id, INumeralEx(count)), paymentType);
}

std::optional<AddedItemData> PlayerDataManager::AddItem(const AddItemData& reward, PaymentType paymentType) {
  return Grant(reward, paymentType, true);
}

std::vector<AddedItemData> PlayerDataManager::AddItem(std::span<const AddItemData> items, PaymentType paymentType) {
  return Grant(items, paymentType, true);
}

std::optional<AddedItemData> PlayerDataManager::AddItemReal(int id, int count, PaymentType paymentType) {
  return AddItemReal(AddItemData(id, count), paymentType);
}

std::optional<AddedItemData> PlayerDataManager::AddItemReal(const AddItemData& reward, PaymentType paymentType) {
  return Grant(reward, paymentType, false);
}

std::vector<AddedItemData> PlayerDataManager::AddItemReal(std::span<const AddItemData> items, PaymentType paymentType) {
  return Grant(items, paymentType, false);
}

// FindFamily is not asked here, so levelled items are reported as unknown too. The loop then goes
// on with the next reward.
void PlayerDataManager::AddItemGame(std::span<const AddItemData> items) {
  for (const AddItemData& reward : items) {
    switch (reward.ItemKind) {
      case ItemKind::SeasonPoint: pass->AddPointGame(reward.IntCount()); break;
      case ItemKind::Common: item->AddItemGame(reward); break;
      default: ReportUnknown(reward.Id);
    }
  }
}

auto PlayerDataManager::LotteryCandidates(ItemKind kind) const -> std::vector<Candidate> {
  std::vector<Candidate> candidates;
  // Generic because the two kinds of records share no type here; it needs only their Id and
  // Rarity.
  const auto list = [&](const auto& records) {
    for (const auto& record : records) candidates.push_back({record->Id(), record->Rarity()});
  };
  // At most one of the two lists is read, since FindFamily gives null for guardians. For other
  // kinds the result stays empty.
  if (const LevelUpItemStatusController* family = FindFamily(kind)) list(family->LevelUpItemStatusDataList());
  if (kind == ItemKind::Guardian) list(guardian->GuardianStatusDataList());
  return candidates;
}

}  // namespace Vessil::MainGame::Data
