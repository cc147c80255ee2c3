/*
 * Shows one app's missions and turns claimed ones into items for the player. The only position it
 * keeps is the app id; the index is searched for in the controller's list each time, so a changed
 * list cannot leave it pointing at the wrong app. A claim passes from the scroll to the
 * controller, and the reply comes back to Grant, which adds the items, saves and shows them.
 * Initialize must come before any opening.
 */
#include "screens/partners/AppCooperationMissionDialog.h"

#include <algorithm>

#include "core/Director.h"
#include "data/item/EnumerableExtension.h"
#include "rules/cooperation/CooperationDataController.h"
#include "ui/dialog/DialogManager.h"

namespace Vessil::MainGame::UI {

void AppCooperationMissionDialog::Initialize(PlayerDataManager& player, RewardPresenter& presenter,
                                             Action<const CooperationAppMissionData&> onClickRelease) {
  playerDataManager = &player;
  rewards = &presenter;
  player.CooperationDataController().OnUpdateAchievementList.Subscribe(this, &AppCooperationMissionDialog::Refresh);
  leftButton->SetClick([this] { Step(-1); });
  rightButton->SetClick([this] { Step(1); });
  scroll->Initialize(player, [this](const Missions& missions) { Claim(missions); });
  releaseButton->SetClick([this, onClickRelease] {
    // Without this test an app missing from the list would index it with -1.
    if (Index() >= 0) onClickRelease(AchievementList()[Index()]);
  });
}

void AppCooperationMissionDialog::OpenDialog(int id) {
  OpenDialog();
  SetData(id);
}

void AppCooperationMissionDialog::SetData(int id) {
  appId = id;
  const CooperationAppTitle title = CooperationDefine::GetCooperationAppTitle(id);
  bannerImage->SetSprite(GetBanner(title));
  appNameText->SetText(PartnerAppName(title));
  // With a single app there is nowhere to step to, so both arrows are hidden.
  for (CommonButton* arrow : {leftButton, rightButton}) arrow->GetNode().SetActive(AchievementList().size() > 1);
  if (Index() >= 0) scroll->SetData(AchievementList()[Index()]);
}

const std::vector<CooperationAppMissionData>& AppCooperationMissionDialog::AchievementList() const {
  return playerDataManager->CooperationDataController().AchievementList();
}

int AppCooperationMissionDialog::Index() const {
  const auto& list = AchievementList();
  const auto shown = std::ranges::find(list, appId, &CooperationAppMissionData::AppId);
  return shown != list.end() ? static_cast<int>(shown - list.begin()) : -1;
}

void AppCooperationMissionDialog::Step(int direction) {
  const auto& list = AchievementList();
  // Guards the remainder by zero and the call to back() below.
  if (list.empty()) return;
  const int index = Index() + direction;
  // Wraps at both ends: with three apps, a step of 1 from index 2 gives 3 % 3 = 0, and a step of
  // -1 from 0 gives -1, which takes the last. If the shown app is not in the list, Index() is -1,
  // so stepping right lands on the first app and stepping left on the last.
  SetData((index < 0 ? list.back() : list[index % list.size()]).AppId);
}

void AppCooperationMissionDialog::Refresh() {
  // A hidden dialog can skip the update, because opening it for an app fills it again.
  if (!GetNode().IsActiveInHierarchy()) return;
  Index() >= 0 ? SetData(appId) : CloseDialog();
}

void AppCooperationMissionDialog::Claim(const Missions& missions) {
  Director::I().Dialog().ShowLoadingDialogManual();
  // The title is captured now, since the scroll may show another app when the reply arrives, and
  // Grant needs the title to find the rewards.
  const auto grant = [this, title = scroll->AppTitle()](const Missions& claimed) { Grant(title, claimed); };
  playerDataManager->CooperationDataController().ReceaveReward(scroll->AppId(), missions, Guard(this, grant));
}

void AppCooperationMissionDialog::Grant(CooperationAppTitle title, const Missions& claimed) {
  Director::I().Dialog().HideLoadingDialogManual();
  std::vector<AddItemData> items;
  // Pays for the missions that the reply names, not for those that were requested.
  for (const CooperationMissionData& mission : claimed) {
    const auto& reward = *playerDataManager->CooperationDataController().RewardList().at(title).at(mission.Id);
    items.emplace_back(reward.ItemId, reward.ItemCount);
  }
  items = EnumerableExtension::Organize(items);
  playerDataManager->AddItemReal(items, PaymentType::Free);
  // Saved after the items are added, so that the save includes them.
  playerDataManager->SaveData(SaveDataUpload::Normal);
  rewards->ShowRewardList(Localization::GetText("Common/GettingItem"), items, {});
}

void AppCooperationMissionDialog::Fields(FieldList& field) {
  BaseDialog::Fields(field);
  banners.Fields(field);
  field("bannerImage", bannerImage);
  field("appNameText", appNameText);
  field("scroll", scroll);
  field("leftButton", leftButton);
  field("rightButton", rightButton);
  field("releaseButton", releaseButton);
}

}  // namespace Vessil::MainGame::UI
