#pragma once

#include "core/define/Define.h"
#include "data/master/ItemStatusMasterData.h"
#include "data/save/records/ItemSaveData.h"
#include "engine/base/Event.h"
#include "rules/items/IItemStatusData.h"
#include "rules/items/PaymentType.h"

namespace Vessil::MainGame::Data {

/// One plain item or currency. It keeps two quantities: the real one, which is saved and which spending checks, and
/// the game one, which the counters show. A reward can so be safe in the save before its icon has landed. The shown
/// quantity never passes the real one. Amounts may be of any numeric kind.
class ItemStatusData : public Object, public IItemStatusData {
 public:
  ItemStatusData(const ItemStatusMasterData& masterData, const ItemStatusSaveData& saveData);

  int Id() const override { return master.Id; }
  std::string Name() const override { return master.Name(); }
  std::string Description() const override { return master.Description(); }
  RarityType Rarity() const override { return master.Rarity; }
  const Sprite* IconSprite() const override { return iconSprite; }
  bool Has() const override { return quantity > 0; }
  bool OverCheck(const INumeralEx& value) const override;

  const ItemStatusMasterData& MasterData() const { return master; }
  const ItemStatusSaveData& SaveData() const { return save; }
  /// What each new day tops the item up to; 0 for none.
  int RecoveryCount() const { return master.RecoveryCount; }
  bool IsInfinity() const { return quantity.IsNumeralEx(); }
  /// What that many are to the player at this moment.
  virtual INumeralEx GetCount(const INumeralEx& count) const;
  /// The shown quantity.
  const INumeralEx& Quantity() const { return quantity; }
  std::string QuantityText() const { return quantity.ToString(); }
  virtual INumeralEx RealQuantity() const;

  void Set(const NumeralOperand auto& count) { Replace(Amount(count)); }
  void Add(const NumeralOperand auto& count, PaymentType paymentType) {
    AddReal(count, paymentType);
    AddGame(count);
  }
  void AddReal(const NumeralOperand auto& count, PaymentType paymentType) { RaiseReal(Amount(count), paymentType); }
  void AddGame(const NumeralOperand auto& count) { RaiseShown(Amount(count)); }
  /// False, with nothing changed, if the player has too few.
  bool Use(const NumeralOperand auto& count) { return Spend(Amount(count)); }

  Event<> OnChangeGameQuantityCallback;
  Event<> OnChangeRealQuantityCallback;

 protected:
  virtual void Replace(const INumeralEx& count);
  virtual void RaiseReal(const INumeralEx& count, PaymentType paymentType);
  virtual void RaiseShown(const INumeralEx& count);
  /// Takes an amount that the player is known to have from the real quantity.
  virtual void LowerReal(const INumeralEx& count);

  ItemStatusSaveData save;
  INumeralEx quantity;

 private:
  static INumeralEx Amount(PlainNumber auto count) { return Define::GetValue(count); }
  static INumeralEx Amount(const INumeralEx& count) { return count; }
  bool Spend(const INumeralEx& count);

  const ItemStatusMasterData& master;
  const Sprite* iconSprite;
};

}  // namespace Vessil::MainGame::Data
