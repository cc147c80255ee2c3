/*
 * Runs scene changes from the request to the loaded event. AsyncLoadScene stores the callback,
 * raises isSceneChange, clears what belongs to the old scene and then asks the world to load;
 * SceneChangeCompleteProcess lowers the flag and calls back. The operation it returns tells that
 * the change is done by the death of the old scene's owner.
 */
#include "ui/screen/SceneManager.h"

#include "core/Director.h"
#include "core/clock/Timer.h"
#include "core/clock/UserCommonManager.h"
#include "engine/base/Enum.h"
#include "engine/base/Log.h"
#include "engine/scene/World.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/BackKeyManager.h"

namespace Vessil {

SceneLoadOperation::SceneLoadOperation(SceneName sceneName)
    : sceneName(sceneName), oldScene(World::I().SceneOwner()->Life()) {
  SetAllowSceneActivation(true);
}

void SceneLoadOperation::SetAllowSceneActivation(bool isAllowed) const {
  // Asks for the same scene again with the new flag; once the old scene is gone this would start
  // another load, hence the check.
  if (!IsDone()) World::I().LoadScene(std::string(EnumName(sceneName)), !isAllowed);
}

SceneManager::SceneManager() { World::I().OnSceneLoaded.Subscribe(this, &SceneManager::SceneChangeCompleteProcess); }

void SceneManager::LoadScene(SceneName sceneName, Action<> callback) {
  if (!isSceneChange) AsyncLoadScene(sceneName, std::move(callback));
}

SceneLoadOperation SceneManager::AsyncLoadScene(SceneName sceneName, Action<> callback) {
  onSceneChange = std::move(callback);
  isSceneChange = true;
  SceneChangeProcess();
  return SceneLoadOperation(sceneName);
}

void SceneManager::UnloadSceneAsync(SceneName sceneName) {
  if (!CheckScene(sceneName)) return;
  for (const auto& node : World::I().SceneRoot().Children()) node->Destroy();
}

bool SceneManager::CheckScene(SceneName sceneName) const {
  return World::I().SceneName() == EnumName(sceneName) && World::I().SceneRoot().ChildCount() > 0;
}

void SceneManager::SceneChangeProcess() {
  const Director& director = Director::I();
  Time::SetScale(1);
  director.Backkey().Clear();
  director.Dialog().HideLoadingDialogManual();
  director.Dialog().RemoveAllDialog();
  Timer::Clear();
}

void SceneManager::SceneChangeCompleteProcess(const std::string& sceneName) {
  // Scenes loaded without this manager also raise the event.
  if (!isSceneChange) return;
  Director::I().UserCommon().UpdateSound();
  isSceneChange = false;
  Log::Info("ChangeScene " + sceneName);
  // The flag is down and the callback taken out before it runs, so it can start the next scene
  // change itself.
  std::exchange(onSceneChange, {})();
}

}  // namespace Vessil
