#pragma once

#include "mainscreen/Forward.h"
#include "ui/button/CommonButton.h"

namespace Vessil::MainGame::UI {

/// A button of the main screen or its menu that leads to a screen: a picture and a badge.
class ScreenButton : public CommonButton {
 public:
  void SetBadge(bool isShown);
  NoticeIcon& Badge() const { return *noticeIcon; }
  /// Greys the picture.
  void SetGrey(bool isGrey) override;

  void Fields(FieldList& field) override;

 private:
  Image* icon = nullptr;
  NoticeIcon* noticeIcon = nullptr;
};

}  // namespace Vessil::MainGame::UI
