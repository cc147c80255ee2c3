/*
 * Keeps the paid part of an item's quantity apart from FinQuantity in the save, and spends the
 * paid part first.
 */
#include "rules/items/GemItemStatusData.h"

#include "data/save/DataStore.h"

namespace Vessil::MainGame::Data {

using DataStore::Item::ItemMaxCount;

GemItemStatusData::GemItemStatusData(const ItemStatusMasterData& masterData, const ItemStatusSaveData& saveData,
                                     IntegerEx paid)
    : ItemStatusData(masterData, saveData), paidQuantity(paid) {
  AddGame(paid);
}

void GemItemStatusData::Replace(const INumeralEx& count) {
  const IntegerEx total = IntegerEx::Min(IntegerEx() + count, ItemMaxCount);
  // With 30 paid, a count of 100 passes 70 to the base; a count of 20 leaves 20 paid and passes 0.
  paidQuantity = IntegerEx::Min(paidQuantity, total);
  ItemStatusData::Replace(total - paidQuantity);
}

void GemItemStatusData::RaiseReal(const INumeralEx& count, PaymentType paymentType) {
  (paymentType == PaymentType::Paid ? paidQuantity : save.FinQuantity) += count;
  paidQuantity = IntegerEx::Min(paidQuantity, ItemMaxCount);
  // The paid part is capped first, so FinQuantity gets only the room left.
  save.FinQuantity = IntegerEx::Min(save.FinQuantity, IntegerEx(ItemMaxCount) - paidQuantity);
  OnChangeRealQuantityCallback.Raise();
}

void GemItemStatusData::LowerReal(const INumeralEx& count) {
  const IntegerEx cost(count);
  // A cost of 50 with 30 paid takes the other 20 from FinQuantity.
  const IntegerEx fromPaid = IntegerEx::Min(cost, paidQuantity);
  paidQuantity -= fromPaid;
  save.FinQuantity -= cost - fromPaid;
}

}  // namespace Vessil::MainGame::Data
