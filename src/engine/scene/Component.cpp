/*
 * Turns two inputs, the component's own switch and its node's activity, into hook calls. Both end
 * in `Reconcile`, which compares the wanted state with `isLive` and runs a hook only on a
 * difference.
 */
#include "engine/scene/Component.h"

#include "engine/scene/Node.h"
#include "engine/scene/World.h"

namespace Engine {

void Component::SetEnabled(bool value) {
  if (value == isEnabled) return;
  isEnabled = value;
  if (!node) return;
  node->InvalidateLayout();
  Reconcile();
}

void Component::DestroyComponent() { World::I().doomedComponents.emplace_back(this); }

TaskHandle Component::StartRoutine(Task<> task) {
  if (!node->IsActiveInHierarchy()) return {};
  std::erase_if(routines, [](const TaskHandle& routine) { return !routine.IsRunning(); });
  const auto fiber = Detail::Spawn(Life(), task.Release());
  routines.emplace_back(fiber);  // Before it runs, since its first step may already deactivate the node.
  Detail::Resume(fiber);
  return TaskHandle(fiber);
}

void Component::StopAllRoutines() {
  for (std::size_t i = 0; i < routines.size(); ++i) routines[i].Stop();
  routines.clear();
}

void Component::RunCreated() {
  if (isCreated || isDestroyed || !node->IsActiveInHierarchy()) return;
  isCreated = true;
  Created();
}

void Component::Reconcile() {
  // Ignores `isEnabled`, so a disabled component on an active node still gets `Created`.
  RunCreated();
  const bool shouldLive = isEnabled && !isDestroyed && node->IsActiveInHierarchy();
  if (shouldLive == isLive) return;
  // Recorded before the hooks run, so a hook that calls `SetEnabled` re-enters with the new state
  // already in place.
  isLive = shouldLive;
  if (isLive) {
    World::I().Enlist(*this);
    Enabled();
  } else {
    World::I().Delist(*this);
    Disabled();
  }
}

}  // namespace Engine
