#pragma once

#include "mainscreen/rewards/icons/ItemCountIcon.h"

namespace Vessil::MainGame::UI {

/// An item of a pack: its icon, and its name. Some items say their amount in the name and not on the icon.
class ItemNameIcon : public ItemCountIcon {
 public:
  void SetCount(const INumeralEx& amount) override;

  void Fields(FieldList& field) override;

 private:
  TextEx* nameText = nullptr;
};

}  // namespace Vessil::MainGame::UI
