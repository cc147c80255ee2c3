#pragma once

#include <optional>
#include <string>

#include "mainscreen/frame/ScreenHost.h"
#include "screens/partners/AppCooperationMissionDialog.h"
#include "screens/partners/AppCooperationPanelScroll.h"
#include "screens/partners/AppCooperationQuestions.h"

namespace Vessil::MainGame::UI {

/// Links this game with a player of each partner app. It keeps no link state: each flow is a chain of questions and
/// server calls through the controller, ends at its first failure, and goes on if the dialog is closed meanwhile.
class AppCooperationDialog : public BaseDialog, public IScreen {
 public:
  void Join(const ScreenHost& host) override;
  /// Asks the server first, and stays closed if that fails or the service is under maintenance.
  void OpenDialog() override;

  void Fields(FieldList& field) override;

 private:
  using LinkCall = decltype(&CooperationDataController::AppApply);

  void Show(const CooperationData& data);
  /// Shows the maintenance dialog if that app is under maintenance. One that the server does not list is not.
  bool CheckMaintenance(int appId) const;
  void OpenMaintenanceDialog() const;
  void OnClickPanel(const CooperationAppData& data);
  void OpenMissionDialog(const CooperationAppData& data);

  Task<> Applying(CooperationAppData data);
  /// Withdraws the player's own application.
  Task<> Reject(CooperationAppData data);
  Task<> Accept(CooperationAppData data);
  Task<> Release(CooperationAppData data);
  /// Whether the change went through; if not, the player has been told.
  Task<bool> ChangeLink(LinkCall call, CooperationAppData data);
  /// With any player of that app unless `userId` is given; null if there is none.
  const CooperationAppData* FindLink(int appId, const std::optional<std::string>& userId = {}) const;

  AppCooperationPanelScroll* appCooperationPanelScroll = nullptr;
  AppCooperationIdInputDialog* appCooperationIdInputDialog = nullptr;
  SelectAppCooperationCheckDialog* sendAppCooperationCheckDialog = nullptr;
  BaseDialog *sendAppCooperationDialog = nullptr, *gotoMissionDialog = nullptr;
  CancelAppCooperationDialog* cancelDialog = nullptr;
  SelectAppNameCooperationDialog *acceptAppCooperationDialog = nullptr, *releaseAppCooperationCheckDialog = nullptr;
  AppCooperationMissionDialog* appCooperationMissionDialog = nullptr;
  CommonButton* infoButton = nullptr;
  CooperationDataController* cooperationDataController = nullptr;
  CooperationData cooperationData;  ///< As of the last opening.
};

}  // namespace Vessil::MainGame::UI
