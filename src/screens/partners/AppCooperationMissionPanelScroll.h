#pragma once

#include <vector>

#include "mainscreen/kit/TabRow.h"
#include "rules/PlayerDataManager.h"
#include "screens/partners/AppCooperationMissionPanel.h"
#include "ui/list/CommonInfinityScroll.h"

namespace Vessil::MainGame::UI {

/// The missions of one partner app, on two tabs: those that pay once, and those that come round again.
class AppCooperationMissionPanelScroll : public CommonInfinityScroll<AppCooperationMissionPanel> {
 public:
  using Missions = std::vector<CooperationMissionData>;

  using CommonInfinityScroll::Initialize;
  /// `onClick` gets the missions to claim.
  void Initialize(const PlayerDataManager& player, Action<Missions> onClick);
  void SetData(const CooperationAppMissionData& data);
  void SetSpecialMission() { tabRow->Select(SpecialTab); }
  void SetRepeatMission() { tabRow->Select(RepeatTab); }

  int AppId() const { return appId; }
  CooperationAppTitle AppTitle() const { return CooperationDefine::GetCooperationAppTitle(appId); }
  /// Those of the selected tab, as shown.
  const Missions& MissionList() const;

  void ResetInfo() override;
  void Fields(FieldList& field) override;

 private:
  static constexpr int SpecialTab = 0, RepeatTab = 1;

  void ShowTab() { ResetCount(static_cast<int>(MissionList().size())); }
  void SetIcon();
  void ChangePanel(AppCooperationMissionPanel& panel, int index) const;

  TextEx* noMissionText = nullptr;
  TabRow* tabRow = nullptr;
  SelectStatusButton* allGetButton = nullptr;
  const PlayerDataManager* playerDataManager = nullptr;
  int appId = 0;
  Missions specialMissionDataList, repeatMissionDataList;
};

}  // namespace Vessil::MainGame::UI
