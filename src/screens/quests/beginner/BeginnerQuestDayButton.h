#pragma once

#include "engine/widgets/Button.h"
#include "ui/button/CommonButton.h"
#include "ui/button/NoticeIcon.h"

namespace Vessil::MainGame::UI {

/// The tab of one day of the beginner quests. The selected one stands taller, and a locked one says what opens it.
class BeginnerQuestDayButton : public CommonButton {
 public:
  static constexpr float UnselectSize = 57, SelectSize = 77;

  void Initialize(int dayNumber, bool isLocked, Color color);
  /// Runs at the release, without waiting for the click's animation.
  void SetClickCallback(Action<> callback) { SetUp(std::move(callback)); }
  void SetSelect(bool value);

  int Day() const { return day; }
  bool IsLock() const { return isLock; }
  NoticeIcon& Badge() const { return *noticeIcon; }
  Animator& StampAnimation() const { return *stampAnimation; }

  bool IsEnable() const override { return CommonButton::IsEnable() && !isLock && !isSelect; }
  void Fields(FieldList& field) override;

 private:
  static constexpr auto TrgUnselectAnimationName = "trgUnselect";

  NoticeIcon* noticeIcon = nullptr;
  Engine::Button* lockObject = nullptr;
  Animator* stampAnimation = nullptr;
  Node* parent = nullptr;
  int day = 0;
  bool isSelect = false, isLock = false;
};

}  // namespace Vessil::MainGame::UI
