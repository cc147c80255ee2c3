// What the title asks of the servers while its gauge runs.

#include <algorithm>

#include "core/Director.h"
#include "core/TemporaryDataStorage.h"
#include "core/clock/UserCommonManager.h"
#include "core/define/Define.h"
#include "core/define/UrlDefine.h"
#include "core/localization/Localization.h"
#include "data/save/DataStore.h"
#include "data/save/SaveStore.h"
#include "engine/base/Log.h"
#include "engine/device/Device.h"
#include "engine/files/FileSystem.h"
#include "engine/scene/World.h"
#include "engine/task/Waits.h"
#include "network/Api.h"
#include "network/ApiSession.h"
#include "network/AppRestClient.h"
#include "network/CooperationRestClient.h"
#include "network/FriendInvitationRestClient.h"
#include "network/ShopRestClient.h"
#include "network/UserRestClient.h"
#include "screens/account/AccountScreens.h"
#include "screens/account/DataTransferController.h"
#include "services/ads/AdManager.h"
#include "services/notifications/NotificationManager.h"
#include "services/tracking/TrackingManager.h"
#include "startup/loading/GameLoadingManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/StandardCommonDialog.h"
#include "ui/screen/SceneManager.h"

namespace Vessil {
namespace {

using Localization::GetText;

constexpr TaskResult<> Success{.IsSuccess = true};
constexpr int CooperationPasswordLength = 10;
constexpr int WrongPassword = 40102, UnusableReply = 50013;

/// Runs `onSuccess` once the work has succeeded; a failure leads back to the splash.
Task<> OrReturnTop(Task<TaskResult<>> work, Action<> onSuccess = {}) {
  TaskResult<> result;
  try {
    result = co_await work;
  } catch (const FileError& error) {
    Log::Error(error.what());
    co_return Api::NotSavedReturnTop();
  }
  result.IsSuccess ? onSuccess() : Api::ErrorReturnTop(result.ErrorCode);
}

/// Awaits two calls that are under way, and parks their answers only if both succeed.
template <class First, class Second>
Task<TaskResult<>> ParkPair(TempKey firstKey, CompletionSource<TaskResult<First>> firstCall, TempKey secondKey,
                            CompletionSource<TaskResult<Second>> secondCall) {
  const TaskResult<First> first = co_await firstCall;
  const TaskResult<Second> second = co_await secondCall;
  if (!first.IsSuccess) co_return first;
  if (!second.IsSuccess) co_return second;
  Director::I().Storage().Add(firstKey, first.ResultData);
  Director::I().Storage().Add(secondKey, second.ResultData);
  co_return Success;
}

/// The server forgets a message once told that it has arrived, so it is told only when the message is on disk.
Task<TaskResult<>> FetchMessages() {
  const auto waiting = co_await CallbackAwait<std::vector<MessageData>>(UserRestClient::GetMessageList);
  if (!waiting.IsSuccess || waiting.ResultData.empty()) co_return waiting;

  std::vector<MessageSaveData> box = DataStore::Message::LoadMessageList();
  if (SaveStore::I().IsBroken(SaveFileKind::Message)) co_return Success;
  std::vector<std::string> ids;
  for (const MessageData& message : waiting.ResultData) {
    ids.push_back(message.Id);
    const auto isHeld = [&](const MessageSaveData& held) {
      return held.MessageType == MessageType::None && held.Id == message.Id;
    };
    if (std::ranges::none_of(box, isHeld)) box.push_back(message.ToSaveData());
  }
  try {
    DataStore::Message::SaveMessageList(box);
    DataStore::Message::Sync();
  } catch (const FileError& error) {
    Log::Error(error.what());
    co_return TaskResult<>{};
  }
  co_return co_await CallbackAwait(UserRestClient::ReceiveMessage, ids);
}

Task<> ReportMessages(Action<> onComplete, Action<int> onError) {
  const TaskResult<> result = co_await FetchMessages();
  result.IsSuccess ? onComplete() : onError(result.ErrorCode);
}

/// The password is on disk before the server hears of it, so that a lost reply can be retried with the same one.
Task<TaskResult<>> CreateCooperationAccount() {
  // Only the game's own session shows that the id is this player's.
  co_await WaitUntil([] { return ApiSession::I().ExistJWT(JwtType::GameJwt); });
  namespace Save = DataStore::Cooperation;
  std::string password = Save::LoadPendingPassword();
  if (password.empty()) password = Define::CreatePassword(CooperationPasswordLength);
  Save::SavePendingPassword(password);
  Save::Sync();

  const TaskResult<> created =
      co_await CallbackAwait(CooperationRestClient::Create, DataStore::UserSetting::LoadUserName(), password);
  if (created.IsSuccess) {
    Save::SavePassword(password);
    Save::SavePendingPassword({});
    Save::Sync();
  }
  co_return created;
}

void AnnounceMaintenance(const std::string& description) {
  const auto tryAgain = [] { AccountScreens::FadeTo(SceneName::Splash); };
  Director::I()
      .Dialog()
      .OpenDialog1(GetText("ErrorMessageList/MaintenanceNow"), {}, GetText("Common/OK"), tryAgain, false)
      .SetContent(description, false);
}

void DemandUpdate() {
  const auto openStore = [] { Device::I().OpenUrl(UrlDefine::Store()); };
  Director::I().Dialog().OpenDialog1({}, GetText("Common/AppUpdateToStore"), GetText("Common/OK"), openStore, false);
}

/// If the old device has withdrawn the move, the login will be refused, and that message shows the ways on.
Task<TaskResult<>> ConfirmTakeover() {
  const TaskResult<> result = co_await DataTransferController::CompleteTakeover();
  co_return DataStore::User::LoadPendingTakeoverId().empty() ? Success : result;
}

}  // namespace

Task<> GameLoadingManager::AppData() {
  const auto result = co_await CallbackAwait<Data::Network::AppData>(AppRestClient::GetAppData);
  const auto& app = result.ResultData;
  if (!result.IsSuccess) {
    Api::ErrorReturnTop(result.ErrorCode);
  } else if (app.IsMaintenance()) {
    AnnounceMaintenance(app.MaintenanceDescription().Text());
  } else if (Define::CalcVersion(Define::AppVersion) < Define::CalcVersion(app.Version())) {
    DemandUpdate();
  } else {
    Director::I().Ad().SelectAdPlatform(static_cast<AdPlatform>(app.RewardType));
    Progress(ProgressType::AppData) = 1;
  }
}

Task<> GameLoadingManager::ServerTime() {
  const auto onTime = [this](std::int64_t time) {
    Director::I().UserCommon().Synchronize(time);
    Progress(ProgressType::ServerTime) = 1;
  };
  const auto onError = [this](int errorCode) {
    if (errorCode != UnusableReply || !ApiSession::I().hasOwnServer) return Api::ErrorReturnTop(errorCode);
    // The embedded server has only this device's clock to go by.
    Stop();
    AccountScreens::Tell("", "ErrorMessageList/WrongClock");
  };
  // Not the clock's own request, which fails silently and would leave the gauge stuck.
  return AppRestClient::GetServerTimeRoutine(onTime, onError);
}

void GameLoadingManager::StartLogins() {
  // A stopped title needs only a session, with which to link a sign-in, and no failure may cover its buttons.
  if (isStopped) return AppRestClient::Login(true, {}, [](int) {});
  Start(this, OrReturnTop(ConfirmTakeover(), [this] { LogIn(); }));
}

void GameLoadingManager::LogIn() {
  AppRestClient::Login(Guard(this, [this] { Start(this, OrReturnTop(OnLoginTask())); }),
                       Guard(this, [this](int errorCode) { OnLoginRefused(errorCode); }));
  Start(this, OrReturnTop(LoginCooperation(), [this] { Progress(ProgressType::Cooperation) = 1; }));
}

void GameLoadingManager::OnLoginRefused(int errorCode) {
  if (errorCode != WrongPassword) return Api::ErrorReturnTop(errorCode);
  Stop();
  Director::I().Dialog().OpenErrorDialog(errorCode);
}

void GameLoadingManager::Stop() {
  isStopped = true;
  Lock();
}

Task<TaskResult<>> GameLoadingManager::OnLoginTask() {
  isLogin = true;

  const auto messageCall = CallbackAwait(MessageReceave);
  const auto shopCall = CallbackAwait<std::vector<ItemShopData>>(ShopRestClient::GetItemShopData);
  const TaskResult<> messages = co_await messageCall;
  const auto shop = co_await shopCall;
  if (!messages.IsSuccess) co_return messages;
  if (!shop.IsSuccess) co_return shop;
  Director::I().Storage().Add(TempKey::ShopData, shop.ResultData);

  const auto pass = CallbackAwait<PassHeldData>(AppRestClient::GetPassHeldData);
  const auto nextPass = CallbackAwait<std::int64_t>(AppRestClient::GetNextPassHeldData);
  TaskResult<> result = co_await ParkPair(TempKey::PassData, pass, TempKey::NextPassTime, nextPass);
  if (!result.IsSuccess) co_return result;

  const auto invitations = CallbackAwait<int>(FriendInvitationRestClient::GetInvitationCount);
  const auto notices = CallbackAwait<std::vector<NoticeData>>(AppRestClient::GetNoticeInfo);
  result = co_await ParkPair(TempKey::FriendInvitationCount, invitations, TempKey::NoticeInfoList, notices);
  if (result.IsSuccess) Progress(ProgressType::OtherServer) = 1;
  co_return result;
}

Task<> GameLoadingManager::ReportReincarnation() {
  Director& director = Director::I();
  director.Tracking().TrackEventReincarnation(DataStore::Reincarnation::LoadReincarnationCount());
  // Not before: a login that is refused leaves the title's support and account buttons as the only way on.
  co_await WaitUntil([this] { return isLogin; });
  director.Dialog().ShowLoadingDialogManual();

  // Failures are let pass: the game scene's first save says all this again.
  co_await CallbackAwait<>([](auto done, auto failed) { UserRestClient::UpdateFavoriteNya(0, 0, done, failed); });
  const auto upload = CallbackAwait<>([](auto done, auto failed) { UserRestClient::UploadSaveData(done, failed); });
  const auto update =
      CallbackAwait<>([](auto done, auto failed) { UserRestClient::UserUpdate(1, NumeralEx(), 1, done, failed); });
  co_await upload;
  co_await update;

  director.Dialog().HideLoadingDialogManual();
  director.UserCommon().StatusUpdate();
  director.Notification().DeleteAllNotification();
  Log::Info("転生データ更新完了");
}

void GameLoadingManager::MessageReceave(Action<> onComplete, Action<int> onError) {
  Start(World::I().SceneOwner(), ReportMessages(std::move(onComplete), std::move(onError)));
}

Task<TaskResult<>> GameLoadingManager::LoginCooperation() {
  const auto logIn = [](Action<> completed, Action<int> onError) { CooperationRestClient::Login(completed, onError); };
  TaskResult<> login{.ErrorCode = WrongPassword};
  if (!DataStore::Cooperation::LoadPassword().empty()) login = co_await CallbackAwait(logIn);
  if (login.ErrorCode == WrongPassword) {
    if (const TaskResult<> created = co_await CreateCooperationAccount(); !created.IsSuccess) co_return created;
    login = co_await CallbackAwait(logIn);
  }
  if (!login.IsSuccess) co_return login;

  constexpr bool IsBackground = false;
  const auto apps = CallbackAwait<std::vector<CooperationAppData>>(CooperationRestClient::GetAppList, IsBackground);
  const auto missions =
      CallbackAwait<std::vector<CooperationAppMissionData>>(CooperationRestClient::GetAchievementList, IsBackground);
  co_return co_await ParkPair(TempKey::CooperationAppDataList, apps, TempKey::CooperationAchievementList, missions);
}

}  // namespace Vessil
