#include "engine/task/Scheduler.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "engine/task/Time.h"

namespace Engine {
namespace {

/// A condition is asked outside its task, so what it throws would leave the frame. It ends that task instead.
bool IsWaitOver(Scheduler::Condition& condition, Detail::Fiber& fiber) {
  try {
    return condition.IsMet();
  } catch (const std::exception& error) {
    Log::Defect(error.what());
    Detail::Stop(fiber);
    return true;
  }
}

}  // namespace

void Scheduler::Wait(std::coroutine_handle<> coroutine, Moment moment, Condition* condition) {
  current->next = coroutine;
  current->isWaiting = true;
  waiters[static_cast<int>(moment)].push_back({current, condition, Time::FrameCount()});
}

void Scheduler::Run(Moment moment) {
  std::vector<Waiter>& list = waiters[static_cast<int>(moment)];
  // Waits begun from here on lie beyond `count`, and belong to the next time round.
  for (std::size_t i = 0, count = list.size(); i < count; ++i) {
    if (list[i].fiber->IsAlive()) {
      if (moment == Moment::Frame && list[i].frame == Time::FrameCount()) continue;
      if (list[i].condition && !IsWaitOver(*list[i].condition, *list[i].fiber)) continue;
    }
    Detail::Resume(std::move(list[i].fiber));
  }
  std::erase_if(list, [](const Waiter& waiter) { return !waiter.fiber; });
}

void Scheduler::Sweep() {
  for (std::size_t i = 0; i < fibers.size(); ++i) {
    if (!fibers[i]->IsAlive()) Detail::Stop(*fibers[i]);
  }
  std::erase_if(fibers, [](const auto& fiber) { return !fiber->root; });
}

void Scheduler::StopAll() {
  for (std::size_t i = 0; i < fibers.size(); ++i) Detail::Stop(*fibers[i]);
  Sweep();
}

std::size_t Scheduler::TaskCount() const {
  return std::ranges::count_if(fibers, [](const auto& fiber) { return fiber->IsAlive(); });
}

}  // namespace Engine
