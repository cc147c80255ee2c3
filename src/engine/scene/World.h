#pragma once

#include <functional>
#include <optional>
#include <string>

#include "engine/base/Event.h"
#include "engine/base/Service.h"
#include "engine/scene/Node.h"
#include "engine/task/Scheduler.h"
#include "engine/task/Time.h"

namespace Engine {

/// The scene tree and the loop that runs it. Below the root lie the current scene and then the persistent nodes.
///
/// A frame runs `OnFrameStart`, the fixed steps that are due (each followed by the tasks waiting on it), updates, frame
/// tasks, animation, late updates, end-of-frame tasks, destruction and any scene change. Drawing is no part of it.
class World : public Service<World> {
 public:
  using SceneFactory = std::function<std::unique_ptr<Node>(const std::string& name)>;

  World();
  ~World();

  void Tick(double realSeconds);

  Node& Root() { return root; }
  /// Parent of everything that goes at the next scene change.
  Node& SceneRoot() { return *sceneRoot; }
  /// Owner for tasks and subscriptions that end with the scene. It ends just after the scene's nodes have gone.
  const Object* SceneOwner() const { return &*sceneOwner; }
  /// Parent of everything that stays.
  Node& PersistentRoot() { return *persistentRoot; }

  void SetSceneFactory(SceneFactory factory) { sceneFactory = std::move(factory); }
  /// Replaces the scene at the end of this frame, or, if `isHeld`, not before the next call.
  void LoadScene(std::string name, bool isHeld = false);
  const std::string& SceneName() const { return sceneName; }

  void SetFocus(bool hasFocus);
  void SetPaused(bool isPaused);
  /// Asks whoever runs the loop to end it and call `Shutdown`.
  void RequestQuit() { isQuitRequested = true; }
  bool IsQuitRequested() const { return isQuitRequested; }
  /// Tells the components that the program is quitting, then clears the world.
  void Shutdown();
  /// Destroys every node, the scene's first, and stops every task. Owners call this while the services that the
  /// components use are still alive.
  void Clear();

  std::size_t NodeCount() const;

  /// Input, finished loads and server replies are delivered from here.
  Event<> OnFrameStart;
  /// After the new scene's `Created` and `Enabled` hooks.
  Event<const std::string&> OnSceneLoaded;

 private:
  friend class Component;
  friend class Node;

  /// Unlike a `Handle`, this still finds its target after a trip through a pool.
  template <class T>
  struct Pending {
    explicit Pending(T* target) : target(target), life(target->Life()) {}
    T* Get() const { return life->isAlive ? target : nullptr; }

    T* target;
    Shared<Liveness> life;
  };

  void Enlist(Component& component);
  void Delist(Component& component);
  void RunStarts();
  void RunPhase(Component::Phase phase, void (Component::*hook)());
  void Broadcast(const std::function<void(Component&)>& hook);
  void Retire(const std::vector<Component*>& components);
  void RunDestruction();
  void DestroyChildren(Node& node);
  void ChangeScene();

  Time time;
  Scheduler scheduler;
  Node root;
  Node* sceneRoot;
  Node* persistentRoot;

  /// Live components by phase, in the order enabled. One that leaves becomes a null until the phase next runs.
  std::array<std::vector<Component*>, Component::PhaseCount> phases;
  std::vector<Pending<Component>> unstarted, doomedComponents;
  std::vector<Pending<Node>> doomedNodes;

  SceneFactory sceneFactory;
  std::optional<Object> sceneOwner{std::in_place};
  std::string sceneName;
  std::optional<std::string> nextScene;
  bool isSceneHeld = false, isQuitRequested = false;
};

}  // namespace Engine
