#pragma once

#include "screens/hero/treasures/HiddenTreasureMarks.h"
#include "ui/button/CommonButton.h"
#include "ui/button/NoticeIcon.h"

namespace Vessil::MainGame::UI {

/// One group's place in the cabinet: its equipped treasure, or a plus if one could be, or else a covered shape.
class HiddenTreasureGroupButton : public Component {
 public:
  void Initialize(const HiddenTreasureStatusController& controller, int group, const ItemStatusData& fragments);
  void DataUpdate();
  void SetClick(Action<> action) { button->SetClick(std::move(action)); }
  void AddConnectNoticeIcon(NoticeIcon& parent) { noticeIcon->AddConnectIcon(parent); }

  int GroupNumber() const { return groupNumber; }
  /// Null if none is equipped.
  class HiddenTreasureStatusData* HiddenTreasureStatusData() const {
    return EquippedTreasureOf(*hiddenTreasureStatusController, groupNumber);
  }

  void Fields(FieldList& field) override;

 private:
  CommonButton* button = nullptr;
  HiddenTreasureMarks* marks = nullptr;
  TextEx* categoryText = nullptr;
  Node* shadow = nullptr;
  const Sprite *lockSprite = nullptr, *plusSprite = nullptr;
  NoticeIcon* noticeIcon = nullptr;
  const HiddenTreasureStatusController* hiddenTreasureStatusController = nullptr;
  const ItemStatusData* itemStatusData = nullptr;
  int groupNumber = 0;
};

}  // namespace Vessil::MainGame::UI
