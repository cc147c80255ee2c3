#pragma once

#include "core/utility/INumeralEx.h"
#include "mainscreen/rewards/icons/ItemIcon.h"
#include "ui/Forward.h"

namespace Vessil::MainGame::UI {

/// An item's icon with an amount and a button: the cell of every list of rewards, written `<ItemCountIcon>`.
class ItemCountIcon : public ItemIcon {
 public:
  using ItemIcon::SetData;
  virtual void SetData(IItemStatusData* item, const INumeralEx& amount);
  virtual void SetCount(const INumeralEx& amount);
  /// Whether an amount of 1 or less goes unsaid. Amounts that are times always show.
  void SetOnceNoneText(bool value);
  void SetCountTextEnabled(bool isEnabled);
  class CommonScrollButton& CommonScrollButton() const { return *commonScrollButton; }

  void Fields(FieldList& field) override;

 protected:
  TextEx* countText = nullptr;

 private:
  bool isOnceNoneText = false;
  INumeralEx count;
};

}  // namespace Vessil::MainGame::UI
