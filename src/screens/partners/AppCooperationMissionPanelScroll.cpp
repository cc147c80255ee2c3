/*
 * Splits an app's missions into two sorted lists, one for each tab. The selected tab decides which
 * list the row count, the rows and the claim button read, so a change of tab must go through
 * ShowTab to reset the count. SetData rebuilds both lists, and claims leave through the single
 * callback given to Initialize.
 */
#include "screens/partners/AppCooperationMissionPanelScroll.h"

#include <algorithm>

#include "engine/scene/FieldList.h"
#include "mainscreen/frame/ChangeDialogButton.h"
#include "rules/cooperation/CooperationDataController.h"
#include "ui/button/NoticeIcon.h"

namespace Vessil::MainGame::UI {
namespace {

using Missions = AppCooperationMissionPanelScroll::Missions;

// Works on its own copy, so filtering leaves the tab's list intact.
Missions Claimable(Missions missions) {
  std::erase_if(missions, [](const CooperationMissionData& mission) { return !mission.IsPossibleReceaveReward(); });
  return missions;
}

/// What can be claimed comes first, and what has been received last.
std::pair<int, int> DisplayOrder(const CooperationMissionData& mission) {
  // Received is tested first, as such a mission may also count as clear. Received 3, clear 7 and
  // unfinished 1 give (2,3), (0,7) and (1,1), so they are shown as 7, 1, 3.
  return {mission.IsReceive() ? 2 : mission.IsClear() ? 0 : 1, mission.Id};
}

}  // namespace

void AppCooperationMissionPanelScroll::Initialize(const PlayerDataManager& player, Action<Missions> onClick) {
  playerDataManager = &player;
  tabRow->SetSelectAction([this](int) { ShowTab(); });
  SetSpecialMission();
  // Filtered at the time of the click, and for the selected tab only.
  allGetButton->SetClick([this, onClick] { onClick(Claimable(MissionList())); });
  const auto initializePanel = [onClick](const std::vector<AppCooperationMissionPanel*>& panels) {
    for (AppCooperationMissionPanel* panel : panels) {
      // A single mission is wrapped in a list, so one row and the claim-all button share a
      // callback.
      panel->Initialize([onClick](const CooperationMissionData& mission) { onClick(Missions{mission}); });
    }
  };
  Initialize(0, [this](AppCooperationMissionPanel& panel, int index) { ChangePanel(panel, index); }, initializePanel);
  ShowTab();
}

void AppCooperationMissionPanelScroll::SetData(const CooperationAppMissionData& data) {
  // Set first, because AppTitle() is derived from it and picks the reward table below.
  appId = data.AppId;
  Missions missions = data.MissionList;
  for (const auto& [id, reward] : playerDataManager->CooperationDataController().RewardList().at(AppTitle())) {
    if (std::ranges::count(missions, id, &CooperationMissionData::Id) > 0) continue;
    // Missions that have a reward but no progress record are added with just their kind and id, so
    // they are listed too. With rewards for 1, 2 and 3 and a record for 2, entries for 1 and 3 are
    // added.
    missions.push_back({.Type = reward->MissionKind, .Id = id});
  }
  std::ranges::stable_sort(missions, {}, DisplayOrder);

  specialMissionDataList.clear();
  repeatMissionDataList.clear();
  // Splitting after the sort keeps the display order within each tab.
  for (const CooperationMissionData& mission : missions) {
    (mission.Type == CooperationMissionKind::Special ? specialMissionDataList : repeatMissionDataList)
        .push_back(mission);
  }
  ShowTab();
  SetIcon();
}

const Missions& AppCooperationMissionPanelScroll::MissionList() const {
  return tabRow->Selected() == RepeatTab ? repeatMissionDataList : specialMissionDataList;
}

void AppCooperationMissionPanelScroll::SetIcon() {
  // Each badge looks at its own list, so it can point to a claimable mission on the tab not
  // selected.
  tabRow->Tab(SpecialTab).Badge()->SetActive(!Claimable(specialMissionDataList).empty());
  tabRow->Tab(RepeatTab).Badge()->SetActive(!Claimable(repeatMissionDataList).empty());
}

void AppCooperationMissionPanelScroll::ResetInfo() {
  CommonInfinityScroll::ResetInfo();
  noMissionText->GetNode().SetActive(MissionList().empty());
  allGetButton->SetPossible(!Claimable(MissionList()).empty());
}

void AppCooperationMissionPanelScroll::ChangePanel(AppCooperationMissionPanel& panel, int index) const {
  // The index counts within the selected tab's list, not across both.
  const CooperationMissionData& mission = MissionList()[index];
  const auto& reward = *playerDataManager->CooperationDataController().RewardList().at(AppTitle()).at(mission.Id);
  panel.SetData(AppTitle(), mission, reward, playerDataManager->GetItemStatusData(reward.ItemId));
}

void AppCooperationMissionPanelScroll::Fields(FieldList& field) {
  CommonInfinityScroll::Fields(field);
  field("noMissionText", noMissionText);
  field("tabRow", tabRow);
  field("allGetButton", allGetButton);
}

}  // namespace Vessil::MainGame::UI
