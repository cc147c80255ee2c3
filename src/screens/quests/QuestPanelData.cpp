#include "screens/quests/QuestPanelData.h"

#include <cmath>

#include "engine/task/Waits.h"

namespace Vessil::MainGame::UI {

void QuestPanelData::StartAnimation() {
  if (!host || std::exchange(isAnimation, true)) return;
  nextClaimTime = Time::Now();
  animationRoutine = host->StartRoutine(ClaimInTurn());
}

Task<> QuestPanelData::ClaimInTurn() {
  constexpr double Interval = 0.05;
  for (;;) {
    co_await WaitUntil([this] { return Time::Now() >= nextClaimTime; });
    if (!questData->GetReward()) break;
    nextClaimTime = Time::Now() + Interval;
    onGetReward(questData->ItemId(), questData->ItemCount());
  }
  isAnimation = false;
  animationRoutine = {};
  animationEndCallbaclk();
}

void QuestPanelData::ClearAnimation() {
  animationRoutine.Stop();
  isAnimation = false;
}

void QuestPanelData::GetAllReward(const Grant& grant) {
  ClearAnimation();
  // Rows are also hidden by the end of the scene, when the player may have gone already.
  if (!questData) return;
  std::int64_t claims = 0;
  while (questData->GetReward()) ++claims;
  if (claims > 0) grant(questData->ItemId(), IntegerEx(questData->ItemCount().Value() * claims));
}

void QuestPanelData::SetAnimationCallback(Component& newHost, Grant grant, Action<> onEnd) {
  const bool isMoving = isAnimation && host.Get() != &newHost;
  host = &newHost;
  onGetReward = std::move(grant);
  animationEndCallbaclk = std::move(onEnd);
  if (!isMoving) return;
  animationRoutine.Stop();
  // The list is in the middle of binding its rows, and a claim may end in sorting them.
  nextClaimTime = std::max(nextClaimTime, std::nextafter(Time::Now(), HUGE_VAL));
  animationRoutine = newHost.StartRoutine(ClaimInTurn());
}

void QuestPanelData::ResetAnimationCallback(const Component& row) {
  if (host.Get() != &row) return;
  host = {};
  onGetReward = {};
  animationEndCallbaclk = {};
}

}  // namespace Vessil::MainGame::UI
