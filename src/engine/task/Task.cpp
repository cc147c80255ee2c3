/*
 * Steps a started task through its chain of coroutines, with `next` naming the one to enter.
 * `Spawn` registers a fiber, `Resume` runs it until it waits or ends, and `Stop` destroys its root
 * frame.
 */
#include "engine/task/Task.h"

#include "engine/base/Log.h"
#include "engine/task/Scheduler.h"

namespace Engine::Detail {

Shared<Fiber>& CurrentFiber() { return Scheduler::I().current; }

Shared<Fiber> Spawn(Shared<Liveness> owner, std::coroutine_handle<> root) {
  return Scheduler::I().fibers.emplace_back(Shared<Fiber>::Make(Fiber{root, root, std::move(owner)}));
}

void Resume(Shared<Fiber> fiber) {
  if (!fiber->IsAlive()) return;
  // Resumes nest when one task starts or completes another, so the outer fiber is put back
  // afterwards.
  Shared<Fiber> outer = std::exchange(CurrentFiber(), fiber);
  fiber->isExecuting = true;
  fiber->isWaiting = false;
  // Every step from one coroutine to another passes through here, so a stop takes effect at the very next one.
  while (fiber->next && !fiber->isWaiting && fiber->IsAlive()) fiber->next.resume();
  fiber->isExecuting = false;
  CurrentFiber() = std::move(outer);
  if (!fiber->next || !fiber->IsAlive()) Stop(*fiber);
}

void Stop(Fiber& fiber) {
  fiber.isStopped = true;
  // An executing frame cannot be destroyed under itself; `Resume` calls again once it has left the
  // loop.
  if (fiber.root && !fiber.isExecuting) std::exchange(fiber.root, nullptr).destroy();
}

void PromiseBase::unhandled_exception() {
  exception = std::current_exception();
  if (parent) return;
  try {
    throw;
  } catch (const std::exception& error) {
    Log::Defect(error.what());
  }
}

}  // namespace Engine::Detail
