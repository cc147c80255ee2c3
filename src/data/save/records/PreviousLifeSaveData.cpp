/*
 * Fills, sums and reads the item counts that pass into the next life. Both counts are always
 * carried, and the id decides only on reading which one is meant.
 */
#include "data/save/records/PreviousLifeSaveData.h"

#include "core/define/Define.h"

namespace Vessil::Data {

INumeralEx PreviousLifeContentItemSaveData::Value() const {
  return Define::IsInfinity(Id) ? INumeralEx(NumeralValue) : INumeralEx(IntegerValue);
}

void PreviousLifeContentItemSaveData::SetData(const ItemStatusSaveData& item) {
  Id = item.Id;
  NumeralValue = item.InfQuantity;
  IntegerValue = item.FinQuantity;
}

// Ids are not compared, so the caller must pair records of the same item.
void PreviousLifeContentItemSaveData::AddData(const PreviousLifeContentItemSaveData& other) {
  NumeralValue.Add(other.NumeralValue);
  IntegerValue.Add(other.IntegerValue);
}

}  // namespace Vessil::Data
