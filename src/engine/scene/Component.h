#pragma once

#include <array>
#include <concepts>
#include <cstdint>
#include <memory>
#include <vector>

#include "engine/Forward.h"
#include "engine/base/Object.h"
#include "engine/task/Task.h"

namespace Engine {

/// A piece of behaviour on a node. Its methods work whether or not its node has ever been active; only the hooks
/// wait for that. A component costs nothing in the phases whose hooks it does not override, or while inactive.
class Component : public Object {
 public:
  Component() = default;
  Component(const Component&) = delete;

  Node& GetNode() const { return *node; }

  bool IsEnabled() const { return isEnabled; }
  void SetEnabled(bool value);
  /// Enabled, on a node that is active in the hierarchy.
  bool IsActiveAndEnabled() const { return isLive; }

  /// Removes the component from its node at the end of the frame. Harmless twice.
  void DestroyComponent();

  /// Like `Start`, but the task also stops when the node is deactivated, and does not start on an inactive one.
  TaskHandle StartRoutine(Task<> task);
  void StopAllRoutines();

  /// Lists what a template sets and a clone copies; an override calls its base's first. See `FieldList`.
  virtual void Fields(FieldList& field) {}

  /// Once, when the node is first active in the hierarchy: after all fields are set, before any `Enabled` of the
  /// subtree that became active.
  virtual void Created() {}
  virtual void Enabled() {}
  /// Once, before the first update of any kind.
  virtual void Started() {}
  virtual void FixedUpdate() {}
  virtual void FrameUpdate() {}
  /// After updates and frame tasks; animators and skeletons advance here.
  virtual void Animate() {}
  virtual void LateUpdate() {}
  virtual void Disabled() {}
  /// After `Disabled`, and only if `Created` ran. Everything destroyed along with it is still in memory.
  virtual void Destroyed() {}
  virtual void FocusChanged(bool hasFocus) {}
  virtual void PauseChanged(bool isPaused) {}
  virtual void Quitting() {}

  /// A field was written from outside, as by an animator clip.
  virtual void FieldsChanged() {}

  /// Sizes the node or places its children along one axis, through `Node::Drive`. Runs only when someone reads a
  /// rectangle that is out of date: parents before children, and all of x before any of y.
  virtual void Arrange(int axis) {}
  /// Whether a change to a child calls for arranging this node again.
  virtual bool ArrangesChildren() const { return false; }

  /// Drawing is a pass of its own that may never run, so these change nothing that the game can see.
  virtual void Draw(DrawContext& context) {}
  virtual void DrawAfterChildren(DrawContext& context) {}

  /// A new component of type `T`, on no node yet.
  template <std::derived_from<Component> T>
  static std::unique_ptr<Component> Make();
  /// A new component of this one's type.
  std::unique_ptr<Component> MakeAnother() const { return factory(); }

 private:
  friend class Node;
  friend class World;

  enum Phase { FixedPhase, FramePhase, AnimatePhase, LatePhase, PhaseCount };

  void RunCreated();
  /// Runs `Enabled` or `Disabled` if the component's state calls for it.
  void Reconcile();

  Node* node = nullptr;
  std::unique_ptr<Component> (*factory)() = nullptr;
  std::vector<TaskHandle> routines;
  std::array<bool, PhaseCount> hasPhase{};
  std::array<std::uint32_t, PhaseCount> phaseSlot{};
  bool isEnabled = true, isLive = false, isCreated = false, isStarted = false, isDestroyed = false;
};

template <std::derived_from<Component> T>
std::unique_ptr<Component> Component::Make() {
  std::unique_ptr<Component> made = std::make_unique<T>();
  made->factory = Make<T>;
  // A hook that `T` does not override is still a member of `Component`.
  using Inherited = void (Component::*)();
  made->hasPhase = {
      !std::same_as<decltype(&T::FixedUpdate), Inherited>, !std::same_as<decltype(&T::FrameUpdate), Inherited>,
      !std::same_as<decltype(&T::Animate), Inherited>, !std::same_as<decltype(&T::LateUpdate), Inherited>};
  return made;
}

}  // namespace Engine
