/*
 * Creates the managers and services that last as long as the game, connects them and takes them
 * down again. The constructor's order matters: components are registered, the "Director" layout is
 * built and its managers collected, callbacks are set, and only then are sound and user state
 * initialised. Events from the device, the saves and the API pass through the callbacks of
 * `Connect` to managers found through `director`. Broken saves and the launch link are handled in
 * tasks, which wait for a later frame before they act.
 */
#include "app/Game.h"

#include "app/Components.h"
#include "app/UserStateHost.h"
#include "core/Director.h"
#include "core/SchemeManager.h"
#include "core/TemporaryDataStorage.h"
#include "core/clock/Timer.h"
#include "core/define/Define.h"
#include "core/define/LinkSettings.h"
#include "core/localization/FontManager.h"
#include "core/localization/TermStore.h"
#include "data/assets/ResourceManager.h"
#include "data/assets/SkeletonDataAssetManager.h"
#include "data/master/MasterDataManager.h"
#include "data/save/SaveStore.h"
#include "engine/base/Log.h"
#include "engine/device/Device.h"
#include "engine/http/HttpClient.h"
#include "engine/scene/World.h"
#include "engine/task/Waits.h"
#include "engine/templates/Templates.h"
#include "engine/text/Format.h"
#include "network/ApiSession.h"
#include "network/DirectorApiHost.h"
#include "platform/desktop/DesktopPlatform.h"
#include "rules/account/SaveRepair.h"
#include "screens/account/AccountScreens.h"
#include "services/ads/AdManager.h"
#include "services/notifications/NotificationManager.h"
#include "services/purchase/PurchaseManager.h"
#include "services/tracking/TrackingManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/SaveDataBreakDialog.h"
#include "ui/screen/BackKeyManager.h"
#include "ui/screen/FadeManager.h"
#include "ui/screen/OverlayManager.h"
#include "ui/screen/SceneManager.h"
#include "ui/sound/SoundManager.h"

namespace Vessil {
namespace {

/// How long quitting waits for the requests that it sent, in seconds.
constexpr double LastRequestsPatience = 2;

}  // namespace

/// Built from the top down and destroyed from the bottom up, so each may use those above it. The managers that are
/// components are in the layout "Director".
struct Game::Members : Object {
  // `session` takes a reference to `apiHost`, `links` needs only the arguments: the members are
  // built in the order of their declaration, whatever the order here.
  Members(FileSystem& files, const std::string& serverUrl, bool hasOwnServer)
      : links(serverUrl, hasOwnServer), saves(files), session(ServerConfig(serverUrl), apiHost) {
    session.hasOwnServer = hasOwnServer;
  }

  void BuildDirector();
  void Connect();
  void LoadUserState();
  Task<> ReportBrokenSave();
  Task<> OpenLaunchLink();

  DesktopPlatform platform;
  LinkSettings links;
  TermStore terms;
  SaveStore saves;
  Timer timer;
  Director director;
  ResourceManager resource;
  SkeletonDataAssetManager skeletonDataAsset{resource};
  MasterDataManager masterData;
  TemporaryDataStorage storage;
  BackKeyManager backKey;
  SceneManager scene;
  SchemeManager scheme;
  UserStateHost userStateHost;
  DirectorApiHost apiHost;
  ApiSession session;
};

// Collects pointers from two places: components found in the layout's node, which the world owns,
// and members of this struct. `director` owns none of them.
void Game::Members::BuildDirector() {
  Node& node = Templates::I().Instantiate("Director", World::I().PersistentRoot());
  director.managers = {
      .overlayManager = node.GetComponentInChildren<OverlayManager>(),
      .backKeyManager = &backKey,
      .userCommonManager = node.GetComponentInChildren<UserCommonManager>(),
      .sceneManager = &scene,
      .fadeManager = node.GetComponentInChildren<FadeManager>(),
      .dialogManager = node.GetComponentInChildren<DialogManager>(),
      .fontManager = node.GetComponentInChildren<FontManager>(),
      .soundManager = node.GetComponentInChildren<SoundManager>(),
      .adManager = node.GetComponentInChildren<AdManager>(),
      .notificationManager = node.GetComponentInChildren<NotificationManager>(),
      .purchaseManager = node.GetComponentInChildren<PurchaseManager>(),
      .schemeManager = &scheme,
      .trackingManager = node.GetComponentInChildren<TrackingManager>(),
      .resource = &resource,
      .skeletonDataAsset = &skeletonDataAsset,
      .masterData = &masterData,
      .storage = &storage,
  };
  // Only now, so that every manager can reach the others from its first hook on.
  node.SetActive(true);
}

// Needs `BuildDirector` first. The callbacks hold `this` and look their manager up when called, so
// they must not be called once the members are gone.
void Game::Members::Connect() {
  director.UserCommon().SetHost(&userStateHost);
  userStateHost.OnTrackUserId = [this](const std::string&) { director.Tracking().SetFirebaseUserId(); };
  userStateHost.OnSwitchNotifications = [this](bool isActive) { director.Notification().SetActiveNotice(isActive); };
  apiHost.OnTrackLogin = [this] { director.Tracking().TrackEventLogin(); };
  backKey.IsPlayingVideo = [this] { return director.Ad().IsPlayingVideo(); };
  saves.OnReset = [this] { director.Notification().DeleteAllNotification(); };
  // Set before `LoadUserState` runs, so a file found broken during start-up is reported too. It
  // only starts a task, and the read that failed can finish first.
  saves.OnFileBroken = [this] { Start(this, ReportBrokenSave()); };
  // The device outlives the game, so both subscriptions must be undone. `scheme` serves as the key
  // for that, even for the lambda below.
  Device::I().OnLink.Subscribe(&scheme, &SchemeManager::OnDeepLinkActivated);
  Device::I().OnUnopened.Subscribe(&scheme, [this](const std::string& url) {
    director.Dialog().OpenDialog1("", Format(Localization::GetText("Common/BrowserLacking"), url),
                                  Localization::GetText("Common/OK"), {}, true, true);
  });
  Start(this, OpenLaunchLink());
}

void Game::Members::LoadUserState() {
  try {
    director.UserCommon().Initialize();
  } catch (const std::runtime_error& error) {
    // The game starts all the same, and the loading scene tries again.
    Log::Error(error.what());
    FontManager& font = director.Font();
    // Messages need a font even if loading failed. A language that was set before the failure is
    // kept, and only `None` is replaced by the system's.
    if (font.LocalizeType() == LocalizeType::None) font.SetFont(Define::GetSystemLocalizeType());
  }
}

Task<> Game::Members::ReportBrokenSave() {
  // Not from inside the read that failed, which may be that of the dialog's language.
  co_await NextFrame();
  // Outside play a dialog appears only for broken progress, and other broken files go without one.
  if (!scene.CheckScene(SceneName::GameScene)) {
    if (SaveRepair::HasBrokenProgress()) director.Dialog().OpenSaveDataBreakDialog();
    co_return;
  }
  // Nothing more would reach that file, so play ends here, and the title deals with it.
  const Handle<SaveDataBreakDialog> dialog = &director.Dialog().OpenSaveDataBreakDialog();
  // The handle turns empty once the dialog is gone, which is how the task learns that the player
  // has closed it.
  co_await WaitUntil([dialog] { return !dialog; });
  // Asked again because the scene may have changed during the wait, and then a fade would
  // interrupt another one.
  if (scene.CheckScene(SceneName::GameScene)) AccountScreens::FadeTo(SceneName::GameLoading);
}

Task<> Game::Members::OpenLaunchLink() {
  // The first scene arrives at the end of the first frame.
  co_await EndOfFrame();
  co_await NextFrame();
  // This link came with the launch, so no event announces it. An empty one means a plain start.
  if (const std::string& link = Device::I().launchLink; !link.empty()) scheme.OnDeepLinkActivated(link);
}

Game::Game(FileSystem& files, const std::string& serverUrl, bool hasOwnServer)
    : members(std::make_unique<Members>(files, serverUrl, hasOwnServer)) {
  // Has to precede `BuildDirector`, which instantiates a template made of these components.
  RegisterGameComponents();
  members->BuildDirector();
  members->Connect();
  members->backKey.Initialize();
  members->director.Sound().Initialize();
  members->LoadUserState();
  // Comes last, so a failure in `LoadUserState` is still logged.
  Log::SetEnabled(false);
}

// Links are cut off first, so none reaches a manager on its way out. The world then closes while
// the managers still exist, and requests sent by then get up to 2 seconds to finish. After
// `Application::Quit` the world is shut down a second time here.
Game::~Game() {
  Device::I().OnLink.Unsubscribe(&members->scheme);
  Device::I().OnUnopened.Unsubscribe(&members->scheme);
  World::I().Shutdown();
  HttpClient::I().WaitForReplies(LastRequestsPatience);
}

}  // namespace Vessil
