#pragma once

#include "ui/button/CommonButton.h"

namespace Vessil::MainGame::UI {
class NoticeIcon;
}  // namespace Vessil::MainGame::UI

namespace Vessil::MainGame::UI {

/// A button of the main screen or its menu that leads to a screen. Until it is given one it looks locked, keeps its
/// badge hidden, and says so when tapped.
class ScreenButton : public CommonButton {
 public:
  ScreenButton();

  void SetScreen(Action<> open);
  bool HasScreen() const { return static_cast<bool>(openScreen); }
  void OpenScreen() const;
  void SetBadge(bool isShown);
  NoticeIcon& Badge() const { return *noticeIcon; }
  /// Greys the picture.
  void SetGrey(bool isGrey) override;

  void Fields(FieldList& field) override;

 private:
  Image* icon = nullptr;
  Node* lockIcon = nullptr;
  Node* unlockedOnly = nullptr;  ///< Such as a countdown, which would only tease on a locked button.
  NoticeIcon* noticeIcon = nullptr;
  Action<> openScreen;
};

}  // namespace Vessil::MainGame::UI
