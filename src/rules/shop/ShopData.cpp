/*
 * Keeps one offer's row on sale and its purchase count in step with the clock, the period token
 * and the catalogue version. `SetSaleId` chooses the row from the saved token, so `SetToken`
 * stores the token before calling it. Both setters return early when their value is unchanged, and
 * then neither reset the count nor raise `OnChangeStatus`.
 */
#include "rules/shop/ShopData.h"

#include "core/Director.h"
#include "core/clock/UserCommonManager.h"
#include "core/define/Define.h"
#include "core/define/ItemType.h"

namespace Vessil::MainGame::Data {

namespace {

bool IsOnSale(const ShopMasterData* row) {
  const std::int64_t now = Director::I().UserCommon().NowTimeValue();
  // The end is exclusive, so two rows whose times meet are never on sale together.
  return row->SaleStartTime <= now && now < row->SaleEndTime;
}

}  // namespace

ShopData::ShopData(std::vector<const ShopMasterData*> groupRows, const ShopSaveData& saveData)
    : rows(std::move(groupRows)), save(saveData) {
  const auto saved = std::ranges::find(rows, save.SaleId, &ShopMasterData::Id);
  if (saved != rows.end() && IsOnSale(*saved)) {
    onSale = *saved;
  } else {
    save.BuyCount = 0;
    SetSaleId();
  }
}

void ShopData::SetSaleId() {
  std::vector<const ShopMasterData*> candidates;
  std::ranges::copy_if(rows, std::back_inserter(candidates), IsOnSale);
  // Token 7 with 3 candidates picks index 1 and token 8 index 2, so successive tokens go round the
  // rows.
  onSale = candidates.empty() ? nullptr : candidates[static_cast<std::size_t>(save.Token) % candidates.size()];
  save.SaleId = onSale ? onSale->Id : -1;
}

int ShopData::GetSaleDataIndex() const {
  return onSale ? static_cast<int>(std::ranges::find(rows, onSale) - rows.begin()) : -1;
}

std::int64_t ShopData::GetGemCount() const {
  if (!onSale) return 0;
  std::int64_t gems = onSale->PaidGemCount;
  for (const ShopItemData& item : onSale->ShopItemDataList) {
    if (item.Id == Define::ItemId(ItemType::Gem)) gems += item.Count;
  }
  return gems;
}

bool ShopData::IsPossibleBuy(bool hasPossibleItem, bool hasImpossibleItem) const {
  if (!onSale || !hasPossibleItem || hasImpossibleItem) return false;
  // A `SaleCount` of 0 or less means no limit. A limit of 3 allows a purchase while the count is
  // below 3.
  return onSale->SaleCount <= 0 || save.BuyCount < onSale->SaleCount;
}

void ShopData::Buy() {
  ++save.BuyCount;
  OnChangeStatus.Raise();
}

void ShopData::SetToken(int token) {
  if (std::exchange(save.Token, token) == token) return;
  save.BuyCount = 0;
  SetSaleId();
  OnChangeStatus.Raise();
}

void ShopData::SetVersion(int version) {
  if (std::exchange(save.Version, version) == version) return;
  save.BuyCount = 0;
  OnChangeStatus.Raise();
}

}  // namespace Vessil::MainGame::Data
