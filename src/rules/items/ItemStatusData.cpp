#include "rules/items/ItemStatusData.h"

#include "core/Director.h"
#include "data/assets/ResourceManager.h"
#include "data/save/DataStore.h"
#include "engine/base/Log.h"

namespace Vessil::MainGame::Data {

using DataStore::Item::ItemMaxCount;

namespace {

/// Every sum is cut to nine digits. A grant is one sum for the real quantity but one for each flying icon for the shown
/// one, which would so fall further behind with every grant.
bool DifferByRounding(const NumeralEx& shown, const NumeralEx& real) {
  constexpr double Precision = 1e-6;
  return (shown < real ? real - shown : shown - real) < real * Precision;
}

}  // namespace

ItemStatusData::ItemStatusData(const ItemStatusMasterData& masterData, const ItemStatusSaveData& saveData)
    : save(saveData),
      quantity(Define::IsInfinity(masterData.Id) ? INumeralEx(saveData.InfQuantity) : INumeralEx(saveData.FinQuantity)),
      master(masterData),
      iconSprite(Director::I().Resource().GetIconItem(masterData.FileName)) {}

INumeralEx ItemStatusData::RealQuantity() const {
  return IsInfinity() ? INumeralEx(save.InfQuantity) : INumeralEx(save.FinQuantity);
}

bool ItemStatusData::OverCheck(const INumeralEx& value) const {
  return !IsInfinity() && IntegerEx(RealQuantity()) + value > ItemMaxCount;
}

INumeralEx ItemStatusData::GetCount(const INumeralEx& count) const {
  if (IsInfinity()) return count;
  return IntegerEx() + count;
}

void ItemStatusData::Replace(const INumeralEx& count) {
  if (IsInfinity()) {
    save.InfQuantity.Set(count);
  } else {
    save.FinQuantity = IntegerEx::Min(IntegerEx() + count, ItemMaxCount);
  }
  quantity = RealQuantity();
  OnChangeGameQuantityCallback.Raise();
  OnChangeRealQuantityCallback.Raise();
}

void ItemStatusData::RaiseReal(const INumeralEx& count, PaymentType) {
  if (IsInfinity()) {
    save.InfQuantity += count;
  } else {
    save.FinQuantity = IntegerEx::Min(save.FinQuantity + count, ItemMaxCount);
  }
  OnChangeRealQuantityCallback.Raise();
}

void ItemStatusData::RaiseShown(const INumeralEx& count) {
  quantity.Add(count);
  if (!IsInfinity() && quantity > ItemMaxCount) quantity.Set(ItemMaxCount);
  if (IsInfinity() && DifferByRounding(NumeralEx(quantity), save.InfQuantity)) {
    quantity = RealQuantity();
  } else if (quantity > RealQuantity()) {
    quantity = RealQuantity();
    Log::Error("数値オーバー");
  }
  OnChangeGameQuantityCallback.Raise();
}

void ItemStatusData::LowerReal(const INumeralEx& count) {
  if (IsInfinity()) {
    save.InfQuantity -= count;
  } else {
    save.FinQuantity -= count;
  }
}

bool ItemStatusData::Spend(const INumeralEx& count) {
  if (count > RealQuantity()) return false;
  LowerReal(count);
  quantity.Subtraction(count);
  // Part of what was spent may still be flying to the counter. When it lands, the counter stops at the real quantity.
  if (quantity < 0) quantity.Set(0);
  OnChangeGameQuantityCallback.Raise();
  OnChangeRealQuantityCallback.Raise();
  return true;
}

}  // namespace Vessil::MainGame::Data
