#pragma once

#include <vector>
#include "core/Namespaces.h"
#include "engine/base/Action.h"
#include "engine/task/Task.h"
#include "engine/task/Time.h"
#include "rules/Forward.h"

namespace Vessil::MainGame::Battle {

/// The battle's clock. Speeding up runs more battle steps, not longer ones: what runs once a step uses `DeltaTime`,
/// and what runs once a frame keeps pace through `SpeedUpDeltaTime`.
class BattleTimeManager : public Object {
 public:
  void Initialize(const UserStatusManager& userStatusManager);

  float DeltaTime() const { return Time::Delta(); }
  float UnscaledDeltaTime() const { return Time::UnscaledDelta(); }
  float SpeedUpDeltaTime() const { return DeltaTime() * BattleSpeed(); }
  float SpeedUpUnscaledDeltaTime() const { return UnscaledDeltaTime() * BattleSpeed(); }
  /// Battle steps to a fixed step.
  float BattleSpeed() const { return isSpeedUp ? speedUpRate : 1; }
  bool IsSpeedUp() const { return isSpeedUp; }
  void SetSpeedUpRate(float value) { speedUpRate = value; }
  /// The game is paused.
  bool IsStop() const { return Time::Scale() == 0; }

  /// Seconds of all battle steps so far.
  float BattleTime() const { return static_cast<float>(battleTime); }
  void SetBattleTime(float value) { battleTime = value; }
  void TimeUpdate() { battleTime += DeltaTime(); }

  /// Calls back after that much sped-up time, counted in fixed steps or in frames; never within this call.
  void SetTimer(float timer, Action<> callback, bool isFixedStep);
  /// Drops the timers without calling them.
  void Reflesh();

 private:
  struct TimerData {
    bool IsFixedStep;
    float Timer;
    Action<> Callback;
  };

  Task<> RunTimers(bool isFixedStep);
  void CountDown(bool isFixedStep);

  bool isSpeedUp = false;
  float speedUpRate = 1.5f;
  double battleTime = 0;  ///< A float would stop growing after some days.
  std::vector<TimerData> timerDataList;
  std::size_t nextTimer = 0;  ///< Of the count-down under way, which a callback may cut short.
};

}  // namespace Vessil::MainGame::Battle
