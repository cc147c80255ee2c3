#pragma once

#include <span>

#include "core/define/ReleaseRule.h"
#include "mainscreen/rewards/equipment/SlotBoard.h"
#include "rules/families/SlottedItemController.h"
#include "screens/hero/equipment/SelectEquipLevelUpItemIcon.h"
#include "screens/hero/equipment/UILevelUpItemContent.h"
#include "ui/button/NoticeIcon.h"

namespace Vessil::MainGame::UI {

/// Base of the pages of the special moves and the tactics, whose items go in slots that the point level opens.
class UISlottedItemContent : public UILevelUpItemContent {
 public:
  void Open() override;
  void Fields(FieldList& field) override;

 protected:
  /// What a tap on a locked slot says.
  struct Locks {
    NoticeDialogType notice = NoticeDialogType::None;
    ReleaseRequestType level = ReleaseRequestType::None;
    std::span<const int> openLevels;
  };

  /// `screen` holds what sets the page's board apart: its dialog, its notice and its rules.
  void Initialize(SlottedItemController& controller, Locks locks, SlotBoard::Screen screen);
  SlottedItemController& LevelUpItemStatusController() const override { return *family; }
  /// Equips or removes the dialog's item.
  void SetEquipment() { slotBoard->SetEquipment(*DialogItem()); }

  SlotBoard* slotBoard = nullptr;

 private:
  void LevelsChanged() override { UpdateEquipmentIcon(); }
  void UpdateEquipmentIcon();
  void OpenNewSlots();
  void TellLock(const Locks& locks, int index) const;

  std::vector<SelectEquipLevelUpItemIcon*> slots;
  NoticeIcon* noticeIcon = nullptr;  ///< The tab's, to which all the page's badges report.
  SlottedItemController* family = nullptr;
};

}  // namespace Vessil::MainGame::UI
