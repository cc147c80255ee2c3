/*
 * Turns the speed-up on and off and shows its state. Taps go through the AdButton to Toggle, which
 * writes to UserStatusManager; the subscriptions made in Initialize bring SetSpeedUp back to
 * redraw from the stored state. Toggle itself doesn't redraw the button, so the display follows
 * the data.
 */
#include "mainscreen/hud/speed/SpeedUpButton.h"

#include "core/Director.h"
#include "core/clock/UserCommonManager.h"
#include "core/define/ColorDefine.h"
#include "core/localization/Localization.h"
#include "engine/assets/AssetField.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "mainscreen/hud/speed/GameSpeedUpAnimation.h"
#include "rules/account/UserStatusManager.h"
#include "rules/boosts/SpecialStatusData.h"
#include "services/ads/AdButton.h"
#include "ui/text/CountdownText.h"

namespace Vessil::MainGame::UI {

void SpeedUpButton::Initialize(UserStatusManager& userStatus) {
  userStatusManager = &userStatus;
  speedUpStatus = userStatus.GetData(SpecialStatusType::SpeedUpPowerUp);
  userStatus.OnChangeSpeedUp.Subscribe(this, &SpeedUpButton::SetSpeedUp);
  speedUpStatus->OnChangeActive.Subscribe(this, &SpeedUpButton::SetSpeedUp);
  button->SetClickReward(AdVideo::SpeedUp, [this] { Toggle(); });
  gameSpeedUpAnimation->Initialize(*speedUpStatus);
  SetSpeedUp();
}

// Outside a paid period the tap first starts one that ends SpeedUpTime from now: at 1000 with a
// length of 1800 it ends at 2800. The end time is set before the switch, so that a redraw caused
// by the switch already counts down to it. Within a period only the switch flips.
void SpeedUpButton::Toggle() {
  if (!userStatusManager->IsPossibleSpeedUp()) {
    gameSpeedUpAnimation->StartAnimation();
    userStatusManager->SetSpeedUpTime(Director::I().UserCommon().NowTimeValue() + UserStatusManager::SpeedUpTime);
  }
  userStatusManager->SetSpeedUp(!userStatusManager->IsSpeedUp());
}

void SpeedUpButton::SetSpeedUp() {
  const bool isOn = userStatusManager->IsSpeedUp();
  // There are three looks: off shows OFF, on with ad skip shows ON, and on without it shows the
  // remaining time.
  const bool isCounting = isOn && !Director::I().UserCommon().IsAdSkip();

  button->SetSprite(isOn ? speedUpButtonFrame : notSpeedUpButtonFrame);
  button->SetAd(!userStatusManager->IsPossibleSpeedUp());
  icons.Show(*speedUpStatus);
  remainingTimeText->GetNode().SetActive(isCounting);
  onOffText->GetNode().SetActive(!isCounting);
  onOffText->SetText(Localization::GetText(isOn ? "Common/ON" : "Common/OFF"));
  onOffText->SetColor(isOn ? ColorDefine::Black : ColorDefine::LightBlue2);

  if (isCounting) {
    remainingTimeText->CountDownTo(userStatusManager->SpeedUpEndTime(), UserCommonManager::GetTimeFormatMinute);
  }
}

void SpeedUpButton::Fields(FieldList& field) {
  field("button", button);
  field("onOffText", onOffText);
  field("remainingTimeText", remainingTimeText);
  field("speedUpButtonFrame", speedUpButtonFrame);
  field("notSpeedUpButtonFrame", notSpeedUpButtonFrame);
  field("gameSpeedUpAnimation", gameSpeedUpAnimation);
  icons.Fields(field);
}

}  // namespace Vessil::MainGame::UI
