#pragma once

#include "engine/animation/ClipListener.h"
#include "mainscreen/Forward.h"
#include "mainscreen/frame/IChannelManager.h"
#include "ui/button/CommonButton.h"

namespace Vessil::MainGame::UI {

/// One button of the channel bar. It stays up while its channel is open, and until its channel is unlocked it says
/// what that takes.
class ChannelButton : public CommonButton, public ClipListener {
 public:
  void Initialize(const PlayerDataManager& player);
  UI::ChannelType ChannelType() const { return channelType; }
  bool IsSelect() const { return isSelect; }
  bool IsLock() const { return isLock; }
  void SetLock(bool value);
  /// Null if it has none.
  NoticeIcon* Badge() const { return noticeIcon; }

  /// Lets a selected button sink, holding the input meanwhile.
  void ButtonDown();
  // These hold no input.
  void ForceButtonDown();
  void ForceClickStatus();

  bool IsEnable() const override { return CommonButton::IsEnable() && !IsLock(); }
  void OnClick() override;
  void Fields(FieldList& field) override;
  void Created() override { ShowSelection(); }
  void ClipMethods(ClipMethodList& method) override;

 private:
  Task<> OnClickRoutine() override;
  Task<> DownRoutine();
  void OnAnimatorClick();
  void ResetAnimatorInput();
  void ReleaseInput();
  void ShowSelection();

  UI::ChannelType channelType = UI::ChannelType::None;
  Image* image = nullptr;
  Node* lockIcon = nullptr;
  Engine::Button* lockButton = nullptr;
  NoticeIcon* noticeIcon = nullptr;
  Image* topImage = nullptr;
  const Sprite* offTopSprite = nullptr;
  const Sprite* onTopSprite = nullptr;
  Image* bottomImage = nullptr;
  const Sprite* offBottomSprite = nullptr;
  const Sprite* onBottomSprite = nullptr;
  Node* arrowIcon = nullptr;
  bool isSelect = false, isLock = false;
};

}  // namespace Vessil::MainGame::UI
