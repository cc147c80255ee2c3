#include "startup/FirstSceneManager.h"

#include "core/Director.h"
#include "engine/base/Log.h"
#include "engine/scene/FieldList.h"
#include "services/ads/AdManager.h"
#include "services/notifications/FirebaseInit.h"
#include "services/notifications/NotificationManager.h"
#include "ui/screen/SceneManager.h"

namespace Vessil {
namespace {

/// The game can be played without any of these services, so none may keep it from starting.
Task<> LogFailure(Task<> initialization) {
  try {
    co_await initialization;
  } catch (const std::exception& error) {
    Log::Error(error.what());
  }
}

}  // namespace

Task<> FirstSceneManager::StartServices() {
  co_await LogFailure(firebaseInit->InitializeAsync());
  Director::I().Ad().Initialize();
  co_await LogFailure(Director::I().Notification().InitializeAsync());
  Director::I().Scene().LoadScene(SceneName::Splash);
}

void FirstSceneManager::Fields(FieldList& field) { field("firebaseInit", firebaseInit); }

}  // namespace Vessil
