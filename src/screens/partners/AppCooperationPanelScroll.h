#pragma once

#include <vector>

#include "rules/cooperation/CooperationDataController.h"
#include "screens/partners/AppCooperationPanel.h"
#include "screens/partners/PartnerLooks.h"
#include "ui/list/CommonInfinityScroll.h"

namespace Vessil::MainGame::UI {

/// The partner apps: every link and application, and an offer for each app that has neither. It follows the
/// controller, and leaves what a press means to its owner.
class AppCooperationPanelScroll : public CommonInfinityScroll<AppCooperationPanel> {
 public:
  using CommonInfinityScroll::Initialize;
  void Initialize(const CooperationDataController& controller, AppCooperationPanel::Callback onClickButton,
                  AppCooperationPanel::Callback onClickMission);
  /// The apps that get no panel from now on.
  void SetCooperationData(std::vector<int> exclusions);
  const Sprite* GetBanner(const CooperationAppData& appData) const;

  void Fields(FieldList& field) override;

 private:
  void UpdateList();
  void ChangePanel(AppCooperationPanel& panel, int index) const;
  static void OnClickInstallButton(const CooperationAppData& data);

  PartnerBanners banners;
  const CooperationDataController* cooperationDataController = nullptr;
  std::vector<CooperationAppData> cooperationAppDataList;
  std::vector<int> exclusionIdList;
};

}  // namespace Vessil::MainGame::UI
