#pragma once

#include "rules/items/ItemStatusData.h"

namespace Vessil::MainGame::Data {

/// Gems. The save row counts the free ones only; paid ones are kept apart, spent first, and never lost to the cap in
/// favour of free ones.
class GemItemStatusData : public ItemStatusData {
 public:
  GemItemStatusData(const ItemStatusMasterData& masterData, const ItemStatusSaveData& saveData, IntegerEx paid);

  IntegerEx PaidQuantity() const { return paidQuantity; }
  INumeralEx RealQuantity() const override { return paidQuantity + save.FinQuantity; }

 private:
  void Replace(const INumeralEx& count) override;
  void RaiseReal(const INumeralEx& count, PaymentType paymentType) override;
  void LowerReal(const INumeralEx& count) override;

  IntegerEx paidQuantity;
};

}  // namespace Vessil::MainGame::Data
