#pragma once

#include "mainscreen/rewards/equipment/SelectEquipItemIcon.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

/// The slot of a levelled item, with its level and the mark that it can rise.
class SelectEquipLevelUpItemIcon : public SelectEquipItemIcon {
 public:
  void SetData(IItemStatusData* item) override;
  void Fields(FieldList& field) override;

 private:
  TextEx* levelText = nullptr;
  Node* possibleLevelUpIconObject = nullptr;
};

/// A special move's slot, which also tells its cooldown.
class SelectEquipSpecialMoveItemIcon : public SelectEquipLevelUpItemIcon {
 public:
  void SetData(IItemStatusData* item) override;
  void Fields(FieldList& field) override;

 private:
  TextEx* coolTimeText = nullptr;
};

}  // namespace Vessil::MainGame::UI
