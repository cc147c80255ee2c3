#pragma once

#include <unordered_map>

#include "core/Namespaces.h"
#include "engine/base/Service.h"
#include "engine/task/Waits.h"

namespace Vessil {

/// One-shot delayed callbacks that are all cancelled together at a scene change, so that none of one scene fires into
/// the next. A time of 0 or less calls back at once.
class Timer : public Service<Timer> {
 public:
  static auto WaitTime(float time) { return WaitSeconds(time); }
  static auto WaitTimeUnscaled(float time) { return WaitRealSeconds(time); }

  static void WaitTime(float time, Action<> onComplete);
  static void WaitTimeUnscaled(float time, Action<> onComplete);

  /// Also cancelled when `owner` goes. An owner has one pending callback at most: the newest.
  static void WaitTime(float time, const Object* owner, Action<> onComplete);
  static void WaitTimeUnscaled(float time, const Object* owner, Action<> onComplete);

  /// An owner for subscriptions and tasks that are to end at the next `Clear`.
  static const Object* CompositeDisposable() { return &*I().scope; }

  static void Clear();

 private:
  using Wait = Task<> (*)(double seconds, Action<> action);
  void Schedule(Wait wait, float time, Action<> onComplete);
  void Schedule(Wait wait, float time, const Object* owner, Action<> onComplete);

  std::optional<Object> scope{std::in_place};
  std::unordered_map<const Object*, TaskHandle> timerList;
};

}  // namespace Vessil
