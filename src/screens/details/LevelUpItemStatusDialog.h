#pragma once

#include "mainscreen/levels/LevelStrip.h"
#include "mainscreen/rewards/equipment/LevelUpEffect.h"
#include "mainscreen/rewards/icons/ItemIcon.h"
#include "rules/families/LevelUpItemStatusData.h"
#include "screens/details/DetailDialog.h"

namespace Vessil::MainGame::UI {

/// Base of the dialogs of weapons and armour, special moves and tactics. Any icon opens the plain view; the family's
/// tab opens the equip view, whose buttons report to it.
class LevelUpItemStatusDialog : public DetailDialog {
 public:
  void SetCallback(Action<> onLevelUp, Action<> onEquip);
  /// These two do nothing to a closed dialog.
  void StatusUpdate();
  void LevelUp();
  void DataReset() override { SetItem(nullptr); }
  SelectStatusButton& EquipButton() const { return *equipButton; }

  void Fields(FieldList& field) override;

 protected:
  /// A dialog that is open changes its item in place.
  void Open(LevelUpItemStatusData& statusData, bool isEquipView, Action<> onClose);
  void SetItem(LevelUpItemStatusData* statusData);
  LevelUpItemStatusData* Item() const { return item; }

  /// Draws all of the item, and `SetStatus` what can change.
  virtual void SetData();
  virtual void SetStatus();
  virtual bool IsEquipped() const = 0;

  SelectStatusButton *levelUpButton = nullptr, *equipButton = nullptr;

 private:
  void SetView(bool isEquipView);
  void ShowProgress();

  ItemIcon* itemIcon = nullptr;
  LevelUpEffect* levelUpEffect = nullptr;
  TextEx *equipText = nullptr, *levelText = nullptr;
  Image* blackCoverImage = nullptr;
  LevelStrip* levelStrip = nullptr;
  Node *window = nullptr, *buttonParent = nullptr;
  /// Above 0, the equip view stands that high and has no backdrop, so that the tab's list can still be tapped.
  float equipDialogParentPositionY = 0;

  LevelUpItemStatusData* item = nullptr;
};

}  // namespace Vessil::MainGame::UI
