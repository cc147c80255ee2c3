/*
 * Tick drives each frame through its phases, and component hooks run inside Contain, so one that
 * throws is logged and the rest go on. Enabled components sit in one list per phase and remember
 * their slot; leaving only blanks the slot, and RunPhase closes the gaps. Destruction is put off:
 * doomed nodes and components wait in queues until RunDestruction, which a scene change and Clear
 * also run through DestroyChildren.
 */
#include "engine/scene/World.h"

#include "engine/base/Log.h"

namespace Engine {
namespace {

/// One faulty component must not take the frame, and with it the player's unsaved progress, down with it.
void Contain(const auto& work) {
  // An exception skips the rest of this piece of work only. One not derived from std::exception
  // passes through.
  try {
    work();
  } catch (const std::exception& error) {
    Log::Defect(error.what());
  }
}

std::size_t CountBelow(const Node& node) {
  std::size_t count = node.Children().size();
  for (const auto& child : node.Children()) count += CountBelow(*child);
  return count;
}

}  // namespace

World::World() {
  root.isActiveInHierarchy = true;
  sceneRoot = &root.CreateChild();
  persistentRoot = &root.CreateChild();
}

World::~World() { Clear(); }

void World::Tick(double realSeconds) {
  time.BeginFrame(realSeconds);
  Contain([&] { OnFrameStart.Raise(); });
  // A frame may owe several fixed steps or none.
  while (time.NextFixedStep()) {
    RunPhase(Component::FixedPhase, &Component::FixedUpdate);
    scheduler.Run(Scheduler::Moment::FixedStep);
  }
  RunPhase(Component::FramePhase, &Component::FrameUpdate);
  scheduler.Run(Scheduler::Moment::Frame);
  RunPhase(Component::AnimatePhase, &Component::Animate);
  RunPhase(Component::LatePhase, &Component::LateUpdate);
  scheduler.Run(Scheduler::Moment::EndOfFrame);
  RunDestruction();
  if (nextScene && !isSceneHeld) ChangeScene();
  scheduler.Sweep();
}

void World::Enlist(Component& component) {
  // A component enabled twice before its start is listed twice; RunStarts still starts it once.
  if (!component.isStarted) unstarted.emplace_back(&component);
  for (int phase = 0; phase < Component::PhaseCount; ++phase) {
    if (!component.hasPhase[phase]) continue;
    component.phaseSlot[phase] = static_cast<std::uint32_t>(phases[phase].size());
    phases[phase].push_back(&component);
  }
}

void World::Delist(Component& component) {
  for (int phase = 0; phase < Component::PhaseCount; ++phase) {
    // Blanking instead of erasing keeps the other slots right, and lets a hook disable components
    // while RunPhase walks the list.
    if (component.hasPhase[phase]) phases[phase][component.phaseSlot[phase]] = nullptr;
  }
}

void World::RunStarts() {
  // Walks by index and reads the size anew, because a Started hook may enlist more components.
  for (std::size_t i = 0; i < unstarted.size(); ++i) {
    Component* component = unstarted[i].Get();
    // Liveness is tested before the flag is set, so one disabled before its start stays unstarted,
    // and Enlist queues it again later.
    if (!component || !component->isLive || std::exchange(component->isStarted, true)) continue;
    Contain([&] { component->Started(); });
  }
  unstarted.clear();
}

void World::RunPhase(Component::Phase phase, void (Component::*hook)()) {
  RunStarts();
  std::vector<Component*>& list = phases[phase];
  if (std::erase(list, nullptr) > 0) {
    // After a removal the slots must match the new places: from A, null, C, the slot of C goes
    // from 2 to 1.
    for (std::uint32_t slot = 0; auto* component : list) component->phaseSlot[phase] = slot++;
  }
  // Components enabled from here on lie beyond `count`, and get their first call next time.
  for (std::size_t i = 0, count = list.size(); i < count; ++i) {
    // Reads the entry at its turn, since an earlier hook may have blanked it or made the list
    // grow.
    if (Component* component = list[i]) Contain([&] { (component->*hook)(); });
  }
}

void World::Broadcast(const std::function<void(Component&)>& hook) {
  for (Component* component : root.SubtreeComponents()) {
    if (component->isLive) Contain([&] { hook(*component); });
  }
}

void World::SetFocus(bool hasFocus) {
  Broadcast([=](Component& component) { component.FocusChanged(hasFocus); });
}

void World::SetPaused(bool isPaused) {
  Broadcast([=](Component& component) { component.PauseChanged(isPaused); });
}

void World::Retire(const std::vector<Component*>& components) {
  for (Component* component : components) {
    component->isDestroyed = true;
    Contain([&] { component->Reconcile(); });
  }
  // A second pass, so that all of the group are reconciled before the first Destroyed hook runs.
  for (Component* component : components) {
    if (std::exchange(component->isCreated, false)) Contain([&] { component->Destroyed(); });
  }
}

void World::RunDestruction() {
  // Hooks may doom more, and may still read what went before them: nothing is freed until all have run.
  std::vector<std::unique_ptr<Node>> nodes;
  // Declared after the nodes and therefore freed before them, while the nodes that the components
  // point to still exist.
  std::vector<std::unique_ptr<Component>> components;
  while (!doomedNodes.empty() || !doomedComponents.empty()) {
    // The queue is emptied before the hooks run, so whatever they doom lands in a new one and gets
    // the next round.
    for (const auto& doomed : std::exchange(doomedComponents, {})) {
      Component* component = doomed.Get();
      if (!component) continue;
      Retire({component});
      component->EndLife();
      auto& siblings = component->node->components;
      const auto place = std::ranges::find(siblings, component, &std::unique_ptr<Component>::get);
      components.push_back(std::move(*place));
      siblings.erase(place);
      component->node->InvalidateLayout();
    }
    for (const auto& doomed : std::exchange(doomedNodes, {})) {
      Node* node = doomed.Get();
      if (!node || !node->parent) continue;
      Contain([&] { node->SetActive(false); });
      Retire(node->SubtreeComponents());
      nodes.push_back(node->Detach());
      node->UpdateActivity();
      node->EndSubtreeLife();
    }
  }
  if (!nodes.empty() || !components.empty()) scheduler.Sweep();
}

// Empties the node but keeps it. The children are gone on return, not at the end of the frame,
// along with whatever else was queued.
void World::DestroyChildren(Node& node) {
  // As one subtree, so that every `Disabled` runs before the first `Destroyed`.
  Node& bin = root.CreateChild();
  while (node.ChildCount() > 0) node.Child(0).SetParent(bin, false);
  bin.Destroy();
  RunDestruction();
}

// A later call replaces the name and the hold, so calling again without the hold releases a held
// scene.
void World::LoadScene(std::string name, bool isHeld) {
  nextScene = std::move(name);
  isSceneHeld = isHeld;
}

void World::ChangeScene() {
  // Taken out before any hook runs, so a LoadScene call made during the change stays pending for a
  // later frame.
  const std::string name = *std::exchange(nextScene, std::nullopt);
  DestroyChildren(*sceneRoot);
  // Replaced between the two scenes, so what the new one ties to its owner does not end with the
  // old.
  sceneOwner.emplace();
  sceneName = name;
  // If the factory throws, the scene stays empty under its new name and OnSceneLoaded is not
  // raised.
  Contain([&] {
    sceneRoot->Attach(sceneFactory(name));
    OnSceneLoaded.Raise(name);
  });
}

void World::Shutdown() {
  Broadcast([](Component& component) { component.Quitting(); });
  Clear();
}

void World::Clear() {
  DestroyChildren(*sceneRoot);
  DestroyChildren(*persistentRoot);
  // Last, so that tasks started by the hooks of dying nodes stop too.
  scheduler.StopAll();
}

std::size_t World::NodeCount() const { return CountBelow(*sceneRoot) + CountBelow(*persistentRoot); }

}  // namespace Engine
