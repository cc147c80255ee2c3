/*
 * Keeps a video button in step with the videos left and the wait before the next. `SetButton`
 * stores what it is given, and `DataUpdate` redraws the texts and the state from it. `CheckTimer`
 * follows the clock only while a wait runs and videos are left; `Disabled` drops that subscription
 * and `Enabled` sets it up again if needed.
 */
#include "mainscreen/summon/buttons/AdGachaButton.h"

#include "core/Director.h"
#include "core/clock/UserCommonManager.h"
#include "core/localization/Localization.h"
#include "engine/scene/FieldList.h"
#include "engine/text/Format.h"
#include "mainscreen/summon/Summoning.h"
#include "ui/button/NoticeIcon.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

namespace {

AdVideo PlacementOf(GachaType type) {
  switch (type) {
    case GachaType::WeaponArmor: return AdVideo::WeaponArmorGacha;
    case GachaType::SpecialMove: return AdVideo::SpecialMoveGacha;
    case GachaType::Tactics: return AdVideo::TacticsGacha;
    case GachaType::Guardian: return AdVideo::GuardianGacha;
    default: return AdVideo::None;
  }
}

}  // namespace

void AdGachaButton::SetButton(GachaType gachaType, int lotCount, int remaining, int allowance, Action<> onClick,
                              Reference<std::int64_t> wait, ScrollView* scrollRect) {
  // The allowance and the wait have to be stored before `DataUpdate`, which reads both.
  maxCount = allowance;
  waitTime = std::move(wait);
  onClickCallback = std::move(onClick);
  DataUpdate(lotCount, remaining);
  SetClickReward(PlacementOf(gachaType), [this] { OnClickCallback(); });
  SetScroll(scrollRect);

  const Event<>& onAdSkip = Director::I().UserCommon().OnAdSkipCallback;
  // The old subscription goes first, so that setting the button up again does not leave two.
  onAdSkip.Unsubscribe(adSkipWatch);
  adSkipWatch = onAdSkip.Subscribe(this, &AdGachaButton::UpdateButtonEnabled);
}

void AdGachaButton::DataUpdate(int lotCount, int remaining) {
  gachaCount = lotCount;
  remainingCount = remaining;
  lotCountText->SetText(LotCountText(gachaCount));
  SetText(Format("{0}{1}{2}", remainingCount, Localization::GetText("Common/USlash"), maxCount));
  UpdateTimerText();
  UpdateButtonEnabled();
  CheckTimer();
}

void AdGachaButton::UpdateButtonEnabled() {
  const bool isReady = waitTime.Value() <= 0;
  SetIsEnable(remainingCount > 0 && isReady);
  SetGrey(!IsEnable());
  // False only while a wait holds back videos that are left: with 2 left and 30 seconds to go it
  // is false, with 0 left it is true whatever the wait.
  SetAd(isReady || remainingCount <= 0);
  noticeIcon->SetActive(IsEnable());
}

void AdGachaButton::CheckTimer() {
  // Stopping first keeps it to one clock subscription, however often the data is updated.
  StopTimer();
  if (waitTime.Value() <= 0 || remainingCount <= 0) return;
  clockWatch = Director::I().UserCommon().NowTime().Subscribe(this, [this](std::int64_t) {
    UpdateTimerText();
    if (waitTime.Value() > 0) return;
    // The wait is over, so the clock is dropped and the button is worked out once more.
    StopTimer();
    UpdateButtonEnabled();
  });
}

void AdGachaButton::UpdateTimerText() {
  timerText->SetText(UserCommonManager::GetTimeFormatMinute(std::max<std::int64_t>(waitTime.Value(), 0)));
}

// The stored id is emptied in the same step, so a repeated call does not pass the old one again.
void AdGachaButton::StopTimer() { Director::I().UserCommon().NowTime().Unsubscribe(std::exchange(clockWatch, {})); }

void AdGachaButton::SetLock(bool isLock) { noticeIcon->SetLock(isLock); }

void AdGachaButton::Fields(FieldList& field) {
  AdButton::Fields(field);
  field("timerText", timerText);
  field("lotCountText", lotCountText);
  field("noticeIcon", noticeIcon);
}

void AdGachaButton::Enabled() {
  AdButton::Enabled();
  // The wait may have run out while the button was off, so everything is worked out afresh.
  DataUpdate(gachaCount, remainingCount);
}

void AdGachaButton::Disabled() {
  AdButton::Disabled();
  // The button can be disabled when the director is already gone, and its clock cannot be reached
  // then.
  if (!Director::IsNull()) StopTimer();
}

}  // namespace Vessil::MainGame::UI
