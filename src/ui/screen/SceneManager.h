#pragma once

#include <string>

#include "core/Namespaces.h"
#include "engine/base/Action.h"
#include "engine/base/Object.h"
#include "ui/screen/SceneName.h"

namespace Vessil {

/// A scene change under way. A scene is ready at once, and takes over at the end of the first frame that allows it.
class SceneLoadOperation {
 public:
  explicit SceneLoadOperation(SceneName sceneName);

  bool IsDone() const { return !oldScene->isAlive; }
  /// 0.9 while the scene waits to take over.
  float Progress() const { return IsDone() ? 1 : 0.9f; }
  void SetAllowSceneActivation(bool isAllowed) const;

 private:
  SceneName sceneName;
  Shared<Liveness> oldScene;
};

/// Changes the scene, and clears away what must not outlive one: the time scale, back-key entries, dialogs and timers.
/// It does not fade; the old scene covers the screen and the new one uncovers it.
class SceneManager : public Object {
 public:
  SceneManager();

  /// Dropped, callback and all, while another change runs.
  void LoadScene(SceneName sceneName, Action<> onSceneChange = {});
  SceneLoadOperation AsyncLoadScene(SceneName sceneName, Action<> onSceneChange = {});
  /// Destroys the scene at the end of the frame if it is the loaded one, with no clean-up.
  void UnloadSceneAsync(SceneName sceneName);
  bool CheckScene(SceneName sceneName) const;

 private:
  void SceneChangeProcess();
  void SceneChangeCompleteProcess(const std::string& sceneName);

  bool isSceneChange = false;
  Action<> onSceneChange;
};

}  // namespace Vessil
