#pragma once

#include <vector>

#include "mainscreen/Forward.h"
#include "mainscreen/frame/TaskDialog.h"

namespace Vessil::MainGame::UI {

/// The board of the login bonus, with a panel for each day. It grants nothing: it stamps the day that has just been
/// granted and shows its items.
class LoginBonusDialog : public TaskDialog {
 public:
  void Initialize(const PlayerDataManager& playerData, ItemRewardDialog& rewardDialog);

  using TaskDialog::OpenDialog;
  void OpenDialog(bool isAnimation, Action<> onCloseAction);
  /// Whoever is in a hurry while it stamps sees at once what they have won.
  void CloseDialog() override;

  void Fields(FieldList& field) override;

 private:
  Task<> Stamp();
  void ShowGains();

  LoginBonusPanel* panelTemplate = nullptr;
  std::vector<Node*> lineList;
  const PlayerDataManager* playerDataManager = nullptr;
  ItemRewardDialog* itemRewardDialog = nullptr;
  std::vector<LoginBonusPanel*> loginBonusPanelList;
  LoginBonusPanel* today = nullptr;  ///< The one to be stamped.
  TaskHandle stamping;
};

}  // namespace Vessil::MainGame::UI
