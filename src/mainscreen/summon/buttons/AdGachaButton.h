#pragma once

#include <cstdint>

#include "core/define/GachaType.h"
#include "core/utility/Reference.h"
#include "engine/base/Event.h"
#include "mainscreen/Forward.h"
#include "services/ads/AdButton.h"

namespace Vessil::MainGame::UI {

/// A free pull for a rewarded video, written `<AdGachaButton>`. It shows the videos left, and counts down the wait
/// between two of them.
class AdGachaButton : public AdButton {
 public:
  /// `wait` reads the seconds until the next video; left out, there is never a wait.
  void SetButton(GachaType gachaType, int lotCount, int remaining, int allowance, Action<> onClick,
                 Reference<std::int64_t> wait = {}, ScrollView* scrollRect = nullptr);
  void DataUpdate(int lotCount, int remaining);
  void UpdateButtonEnabled();
  void CheckTimer();
  void OnClickCallback() { onClickCallback(); }
  /// A locked button shows no badge.
  void SetLock(bool isLock);

  void Fields(FieldList& field) override;
  void Enabled() override;
  void Disabled() override;

 private:
  void UpdateTimerText();
  void StopTimer();

  TextEx* timerText = nullptr;
  TextEx* lotCountText = nullptr;
  NoticeIcon* noticeIcon = nullptr;
  int gachaCount = 0, maxCount = 0, remainingCount = 0;
  Reference<std::int64_t> waitTime;
  SubscriptionId clockWatch{}, adSkipWatch{};
  Action<> onClickCallback;
};

}  // namespace Vessil::MainGame::UI
