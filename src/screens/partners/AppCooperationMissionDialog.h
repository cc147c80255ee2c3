#pragma once

#include "mainscreen/rewards/RewardPresenter.h"
#include "screens/partners/AppCooperationMissionPanelScroll.h"
#include "screens/partners/PartnerLooks.h"
#include "ui/dialog/BaseDialog.h"

namespace Vessil::MainGame::UI {

/// The missions of one linked partner app at a time: claims their rewards, steps from partner to partner, and starts
/// the release of a link. It closes when the link that it shows has gone.
class AppCooperationMissionDialog : public BaseDialog {
 public:
  void Initialize(PlayerDataManager& player, RewardPresenter& presenter,
                  Action<const CooperationAppMissionData&> onClickRelease);
  using BaseDialog::OpenDialog;
  void OpenDialog(int id);
  /// An app whose missions are not known changes only the banner.
  void SetData(int id);
  const Sprite* GetBanner(CooperationAppTitle appTitle) const { return banners.Of(appTitle); }

  void Fields(FieldList& field) override;

 private:
  using Missions = AppCooperationMissionPanelScroll::Missions;

  const std::vector<CooperationAppMissionData>& AchievementList() const;
  /// Of the app shown, or -1.
  int Index() const;
  void Step(int direction);
  void Refresh();
  void Claim(const Missions& missions);
  void Grant(CooperationAppTitle title, const Missions& claimed);

  PartnerBanners banners;
  Image* bannerImage = nullptr;
  TextEx* appNameText = nullptr;
  AppCooperationMissionPanelScroll* scroll = nullptr;
  CommonButton *leftButton = nullptr, *rightButton = nullptr, *releaseButton = nullptr;
  PlayerDataManager* playerDataManager = nullptr;
  RewardPresenter* rewards = nullptr;
  int appId = 0;
};

}  // namespace Vessil::MainGame::UI
