/*
 * Builds the list of partner apps from the controller's links, adding apps that have none and
 * leaving out those excluded. UpdateList works on a copy, so the additions never reach the
 * controller. A change of the app list rebuilds everything, while a change of missions only
 * refreshes the rows.
 */
#include "screens/partners/AppCooperationPanelScroll.h"

#include <algorithm>

#include "core/define/UrlDefine.h"
#include "engine/device/Device.h"

namespace Vessil::MainGame::UI {

void AppCooperationPanelScroll::Initialize(const CooperationDataController& controller,
                                           AppCooperationPanel::Callback onClickButton,
                                           AppCooperationPanel::Callback onClickMission) {
  cooperationDataController = &controller;
  // The callbacks are captured by copy, because the parameters are gone once Initialize returns.
  const auto initializePanel = [=](const std::vector<AppCooperationPanel*>& panels) {
    for (AppCooperationPanel* panel : panels) panel->Initialize(onClickButton, OnClickInstallButton, onClickMission);
  };
  Initialize(0, [this](AppCooperationPanel& panel, int index) { ChangePanel(panel, index); }, initializePanel);
  UpdateList();
  controller.OnUpdateAchievementList.Subscribe(this, [this] { ResetInfo(); });
  controller.OnUpdateAppList.Subscribe(this, &AppCooperationPanelScroll::UpdateList);
}

void AppCooperationPanelScroll::SetCooperationData(std::vector<int> exclusions) {
  // Kept as a member, so later updates from the controller apply the same exclusions.
  exclusionIdList = std::move(exclusions);
  UpdateList();
}

void AppCooperationPanelScroll::UpdateList() {
  using enum CooperationAppTitle;
  std::vector<CooperationAppData>& list = cooperationAppDataList;
  list = cooperationDataController->CooperationAppDataList();
  for (const CooperationAppTitle title : {Fenwisp, Corvend, Tenhollow, Dralmoor}) {
    // Compared by title and not by id, so a link under any app id that maps to the title counts as
    // present. If the controller lists only Corvend, the other three are added.
    if (std::ranges::count(list, title, &CooperationAppData::AppTitle) > 0) continue;
    list.push_back({.AppId = CooperationDefine::AppId(title)});
  }
  // Comes after the additions; otherwise an excluded app would be put straight back.
  std::erase_if(list, [this](const auto& app) { return std::ranges::count(exclusionIdList, app.AppId) > 0; });
  // Being stable, the sort keeps entries with the same app id in the controller's order.
  std::ranges::stable_sort(list, {}, &CooperationAppData::AppId);
  ResetCount(static_cast<int>(list.size()));
}

void AppCooperationPanelScroll::ChangePanel(AppCooperationPanel& panel, int index) const {
  const CooperationAppData& data = cooperationAppDataList[index];
  const auto& achievements = cooperationDataController->AchievementList();
  const auto missions = std::ranges::find(achievements, data.AppId, &CooperationAppMissionData::AppId);
  // Passes a pointer into the controller's list, or null if the app has no missions there. The
  // panel reads it during the call and does not keep it.
  panel.SetData(data, missions != achievements.end() ? &*missions : nullptr, GetBanner(data));
}

const Sprite* AppCooperationPanelScroll::GetBanner(const CooperationAppData& appData) const {
  // Once Fenwisp has a link in any state, its banner is chosen by app id. The entry added for an
  // unlinked title has just a standard id, so it takes the general banner.
  const bool hasEdition =
      appData.AppTitle() == CooperationAppTitle::Fenwisp && appData.Status() != CooperationStatusType::None;
  return hasEdition ? banners.OfFenwisp(appData.AppId) : banners.Of(appData.AppTitle());
}

void AppCooperationPanelScroll::OnClickInstallButton(const CooperationAppData& data) {
  using enum CooperationAppTitle;
  switch (data.AppTitle()) {
    case Fenwisp: return Device::I().OpenUrl(UrlDefine::FenwispStore());
    case Corvend: return Device::I().OpenUrl(UrlDefine::CorvendStore());
    case Tenhollow: return Device::I().OpenUrl(UrlDefine::TenhollowStore());
    case Dralmoor: return Device::I().OpenUrl(UrlDefine::DralmoorStore());
    // No store page belongs to an id without a known title, so the click is ignored.
    case None: return;
  }
}

void AppCooperationPanelScroll::Fields(FieldList& field) {
  CommonInfinityScroll::Fields(field);
  banners.Fields(field);
}

}  // namespace Vessil::MainGame::UI
