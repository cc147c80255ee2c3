/*
 * Runs the linking flows as coroutines: each opens a question, suspends until the player answers,
 * then makes a server call through the controller. Join has to run before the rest, because it
 * stores the controller and sets up the child dialogs. OpenDialog fetches the service state, and
 * Show keeps it, so that later clicks on a panel can be checked against the maintenance flags
 * without another request. A click leads to a flow chosen by the status of the link, while Release
 * is reached from the mission dialog.
 */
#include "screens/partners/AppCooperationDialog.h"

#include <algorithm>

#include "core/Director.h"
#include "core/TaskResult.h"
#include "core/define/UrlDefine.h"
#include "engine/task/CompletionSource.h"
#include "mainscreen/frame/ScreenButton.h"
#include "network/CooperationRestClient.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/StandardCommonDialog.h"

namespace Vessil::MainGame::UI {
namespace {

using Status = AppCooperationQuestion::Status;

/// A callback to hand over and then await.
template <class T>
struct Answer : CompletionSource<T> {
  // Const because the flows declare their answers const: the same object goes to the dialog as its
  // callback and is then awaited.
  void operator()(T value) const { this->TrySetResult(std::move(value)); }
};

/// Shows the error of a call that failed.
Task<bool> Succeeded(TaskResult<> result) {
  // The error dialog is awaited, so a caller resumes with false only once that task has finished.
  if (!result.IsSuccess) co_await Director::I().Dialog().OpenErrorDialogAsync(result.ErrorCode);
  co_return result.IsSuccess;
}

/// The partner's name, which may be empty. If there is none to be had, the player has been told why.
Task<std::optional<std::string>> LookUp(CooperationAppData data) {
  // Two outcomes are kept apart here: ResultData1 says whether such a user exists, and ResultData2
  // is the name. A call can succeed and still find nobody, which gets its own message below
  // instead of an error code.
  const auto partner =
      co_await CallbackAwait<bool, std::string>(CooperationRestClient::GetUserName, data.AppId, data.UserId);
  if (!co_await Succeeded(partner)) co_return std::nullopt;
  if (partner.ResultData1) co_return partner.ResultData2;
  Director::I().Dialog().OpenDialog0("", Localization::GetText("Cooperation/NoneUser"));
  co_return std::nullopt;
}

// Status::None means that the lookup failed and the question was never put, so callers must treat
// it as neither yes nor no.
Task<Status> AskAbout(CooperationAppData data, SelectAppNameCooperationDialog* dialog) {
  const std::optional<std::string> name = co_await LookUp(data);
  if (!name) co_return Status::None;
  const Answer<Status> status;
  dialog->OpenDialog(data.AppTitle(), *name, data.UserId, status);
  co_return co_await status;
}

}  // namespace

void AppCooperationDialog::Join(const ScreenHost& host) {
  // Only the address is kept, so the player's controller must outlive this dialog's use of it.
  cooperationDataController = &host.player.CooperationDataController();
  appCooperationPanelScroll->Initialize(
      *cooperationDataController, [this](const CooperationAppData& data) { OnClickPanel(data); },
      [this](const CooperationAppData& data) { OpenMissionDialog(data); });
  acceptAppCooperationDialog->Initialize(Localization::GetText("Cooperation/AcceptAppCooperation2"));
  releaseAppCooperationCheckDialog->Initialize(Localization::GetText("Cooperation/ReleaseAppCooperation2"));
  appCooperationMissionDialog->Initialize(host.player, host.rewards, [this](const CooperationAppMissionData& shown) {
    // The mission data gives just the app, so the link with its user id is looked up at the time
    // of the click. If that app is no longer linked, the click does nothing.
    if (const CooperationAppData* link = FindLink(shown.AppId)) Start(this, Release(*link));
  });
  infoButton->SetClick([] { Director::I().Dialog().OpenWebView(UrlDefine::CollabomissionHelpPage()); });
}

void AppCooperationDialog::OpenDialog() {
  // Cleared before the request goes out, so the notice goes away even when the fetch fails and the
  // dialog stays closed.
  cooperationDataController->SetNoticeIcon(false);
  cooperationDataController->UpdateAppList();
  // Only the success callback touches this object, so it is the one wrapped in Guard; the error
  // callback captures nothing.
  CooperationRestClient::GetAppData(Guard(this, [this](const CooperationData& data) { Show(data); }),
                                    [](int code) { Director::I().Dialog().OpenErrorDialog(code); });
}

void AppCooperationDialog::Show(const CooperationData& data) {
  // Must be stored before the checks: both maintenance methods read this member, not the argument.
  cooperationData = data;
  if (data.IsMaintenance) return OpenMaintenanceDialog();
  // The flag above covers the whole service; this looks for a separate entry under the service's
  // own app id. Either one keeps the dialog closed.
  if (CheckMaintenance(CooperationDefine::CooperationAppId)) return;

  BaseDialog::OpenDialog();
  std::vector<int> disabled;
  for (const CooperationValidityData& app : data.AppList) {
    // Only apps that the server lists as disabled are left out. With app 1 enabled, app 2 disabled
    // and app 3 not listed, the scroll gets {2} and still shows 3.
    if (!app.IsEnabled) disabled.push_back(app.AppId);
  }
  appCooperationPanelScroll->SetCooperationData(std::move(disabled));
}

bool AppCooperationDialog::CheckMaintenance(int appId) const {
  const auto app = std::ranges::find(cooperationData.AppList, appId, &CooperationValidityData::AppId);
  // The end test has to come first, since an unlisted app leaves nothing to dereference.
  const bool isMaintenance = app != cooperationData.AppList.end() && app->IsMaintenance;
  if (isMaintenance) OpenMaintenanceDialog();
  return isMaintenance;
}

void AppCooperationDialog::OpenMaintenanceDialog() const {
  using Localization::GetText;
  const std::string& body = cooperationData.MaintenanceDescription.Text();
  Director::I()
      .Dialog()
      .OpenDialog1(GetText("ErrorMessageList/MaintenanceNow"), body, GetText("Common/OK"))
      .SetContent(false);
}

void AppCooperationDialog::OnClickPanel(const CooperationAppData& data) {
  if (CheckMaintenance(data.AppId)) return;
  switch (data.Status()) {
    case CooperationStatusType::None: Start(this, Applying(data)); break;
    case CooperationStatusType::Applying: Start(this, Reject(data)); break;
    case CooperationStatusType::Awaiting: Start(this, Accept(data)); break;
    // A linked panel shows the mission button, which reports through the other callback, so there
    // is nothing to do here.
    case CooperationStatusType::Linked: break;
  }
}

void AppCooperationDialog::OpenMissionDialog(const CooperationAppData& data) {
  if (!CheckMaintenance(data.AppId)) appCooperationMissionDialog->OpenDialog(data.AppId);
}

// The flows take their data by value. The caller's reference is to the panel's own record, which
// the panel overwrites when it is filled again, and that can happen while the coroutine is
// suspended.
Task<> AppCooperationDialog::Applying(CooperationAppData data) {
  const Answer<bool> isEntered, isChecked;
  appCooperationIdInputDialog->OpenDialog(data.AppTitle(), isEntered);
  if (!co_await isEntered) co_return;

  // From here on the copy carries the typed id, so the lookup, the check and the application all
  // concern the same user.
  data.UserId = appCooperationIdInputDialog->InputId();
  const std::optional<std::string> name = co_await LookUp(data);
  if (!name) co_return;
  // For Corvend the application goes out without the second question, though the lookup above has
  // still turned away an unknown id.
  if (data.AppTitle() != CooperationAppTitle::Corvend) {
    sendAppCooperationCheckDialog->OpenDialog(*name, data.UserId, isChecked);
    if (!co_await isChecked) co_return;
  }
  if (co_await ChangeLink(&CooperationDataController::AppApply, data)) sendAppCooperationDialog->OpenDialog();
}

Task<> AppCooperationDialog::Reject(CooperationAppData data) {
  const Answer<bool> isSure;
  cancelDialog->OpenDialog(isSure);
  // Answering no leaves the application as it was.
  if (co_await isSure) co_await ChangeLink(&CooperationDataController::AppReject, data);
}

Task<> AppCooperationDialog::Accept(CooperationAppData data) {
  const Status status = co_await AskAbout(data, acceptAppCooperationDialog);
  if (status == Status::No) co_await ChangeLink(&CooperationDataController::AppReject, data);
  // The order of the tests matters: AppAccept is called only for Ok. After No the link has just
  // been rejected and the flow ends here, and after None neither call is made.
  if (status != Status::Ok || !co_await ChangeLink(&CooperationDataController::AppAccept, data)) co_return;

  // Looked up by user as well, because other players of the same app may be in the list. If the
  // controller does not show this link as Linked, the flow ends without offering the missions.
  const CooperationAppData* link = FindLink(data.AppId, data.UserId);
  if (!link) co_return;
  gotoMissionDialog->OpenDialog();
  // The record is copied into the action, as the pointer may no longer be valid when the player
  // closes the dialog.
  gotoMissionDialog->SetCloseAction([this, linked = *link] { OpenMissionDialog(linked); });
}

Task<> AppCooperationDialog::Release(CooperationAppData data) {
  const Status status = co_await AskAbout(data, releaseAppCooperationCheckDialog);
  // Both No and None leave the link in place.
  if (status == Status::Ok) co_await ChangeLink(&CooperationDataController::AppRelease, data);
}

Task<bool> AppCooperationDialog::ChangeLink(LinkCall call, CooperationAppData data) {
  // Binds the controller as the object of the member call, leaving the two ids and the callbacks
  // to be supplied. One helper can serve apply, reject, accept and release because they share the
  // signature of AppApply.
  const auto change = std::bind_front(call, cooperationDataController);
  co_return co_await Succeeded(co_await CallbackAwait<>(change, data.AppId, data.UserId));
}

// The result points into the controller's list and is good only until that list changes, so
// callers copy from it at once. If app 3 has user A Awaiting and user B Linked, a search for 3
// alone finds B, and a search for 3 with A gives null.
const CooperationAppData* AppCooperationDialog::FindLink(int appId, const std::optional<std::string>& userId) const {
  for (const CooperationAppData& link : cooperationDataController->CooperationAppDataList()) {
    const bool isPartner = link.AppId == appId && (!userId || link.UserId == *userId);
    if (isPartner && link.Status() == CooperationStatusType::Linked) return &link;
  }
  return nullptr;
}

// The widget pointers start as null and Join dereferences them, so they must be bound before Join
// runs.
void AppCooperationDialog::Fields(FieldList& field) {
  BaseDialog::Fields(field);
  field("appCooperationPanelScroll", appCooperationPanelScroll);
  field("appCooperationIdInputDialog", appCooperationIdInputDialog);
  field("sendAppCooperationCheckDialog", sendAppCooperationCheckDialog);
  field("sendAppCooperationDialog", sendAppCooperationDialog);
  field("cancelDialog", cancelDialog);
  field("acceptAppCooperationDialog", acceptAppCooperationDialog);
  field("gotoMissionDialog", gotoMissionDialog);
  field("releaseAppCooperationCheckDialog", releaseAppCooperationCheckDialog);
  field("appCooperationMissionDialog", appCooperationMissionDialog);
  field("infoButton", infoButton);
}

}  // namespace Vessil::MainGame::UI
