/*
 * Keeps the cooperating apps and their missions as the server last reported them, claims rewards,
 * and reports the game's own missions once they are met. Initialize comes first: it loads the
 * missions already reported and the reward rows that later lists are filtered by.
 * SetPlayerDataManager then reports what is met already and watches the rest. A new app list also
 * fetches the missions again, and both kinds of list replace the old one before their event is
 * raised. Changes to the saved state wait for SaveCooperationData.
 */
#include "features/cooperation/CooperationDataController.h"

#include <algorithm>
#include <optional>

#include "core/Director.h"
#include "core/TemporaryDataStorage.h"
#include "data/master/MasterDataManager.h"
#include "data/release/ReleaseContentDefine.h"
#include "data/save/DataStore.h"
#include "engine/base/Enum.h"
#include "features/comrades/ComradeStatusController.h"
#include "growth/gear/WeaponStatusController.h"
#include "network/CooperationRestClient.h"
#include "player/PlayerDataManager.h"
#include "services/ads/AdManager.h"

namespace Vessil::MainGame::Data {

namespace {

using MissionList = CooperationDataController::MissionList;
using Achievements = std::vector<CooperationAppMissionData>;

/// For the own missions that are no more than an unlock rule.
std::optional<ReleaseRule> RuleOf(CooperationMissionType type) {
  using enum CooperationMissionType;
  const auto heroLevel = [](float level) { return ReleaseRule{ReleaseRequestType::HeroLevel, level}; };
  switch (type) {
    case HeroLevel50: return heroLevel(50);
    case HeroLevel100: return heroLevel(100);
    case HeroLevel150: return heroLevel(150);
    case HeroLevel200: return heroLevel(200);
    case HeroLevel250: return heroLevel(250);
    case HeroLevel300: return heroLevel(300);
    case HeroLevel350: return heroLevel(350);
    case HeroLevel400: return heroLevel(400);
    case BossRush20: return ReleaseRule{ReleaseRequestType::BossRushDungeonClear, 20};
    case ReleaseTactics: return ReleaseContentDefine::TacticsContent();
    case ReleaseHiddenTreasure: return ReleaseContentDefine::HiddenTreasureContent();
    // The remaining types have no rule; IsMissionClear and WatchMission handle them one by one.
    default: return std::nullopt;
  }
}

/// Those of one app's missions in `list` that are among `wanted`.
MissionList Select(const Achievements& list, int appId, const MissionList& wanted) {
  // Returns the missions as `list` has them, not as `wanted` does, so their state is the server's.
  // An unknown app gives an empty list.
  const auto app = std::ranges::find(list, appId, &CooperationAppMissionData::AppId);
  MissionList missions = app != list.end() ? app->MissionList : MissionList{};
  std::erase_if(missions, [&](const CooperationMissionData& mission) {
    return std::ranges::count(wanted, mission.Id, &CooperationMissionData::Id) == 0;
  });
  return missions;
}

}  // namespace

void CooperationDataController::Initialize() {
  clearMissionTypeList = DataStore::Cooperation::LoadClearMissionList();
  isNoticeIcon = DataStore::Cooperation::LoadNoticeIconFlag();

  using enum CooperationAppTitle;
  // Emptied first because emplace leaves an existing entry alone; otherwise a second Initialize
  // would keep old rows.
  for (const auto title : {None, Fenwisp, Corvend, Tenhollow, Dralmoor}) rewardList[title] = {};
  for (const auto& row : Director::I().MasterData().CooperationMissionMasterDataList()) {
    // Points into the master data, whose rows must therefore stay in place while rewardList is in
    // use.
    rewardList[row.Title].emplace(row.Id, &row);
  }

  const TemporaryDataStorage& storage = Director::I().Storage();
  cooperationAppDataList = storage.Get<std::vector<CooperationAppData>>(TempKey::CooperationAppDataList);
  OnUpdateAppList.Raise();
  // Has to follow the filling of rewardList, since missions without a row there are dropped.
  SetAchievementList(storage.Get<Achievements>(TempKey::CooperationAchievementList));
}

void CooperationDataController::SaveCooperationData() {
  if (!isDirty) return;
  isDirty = false;
  DataStore::Cooperation::SaveClearMissionListList(clearMissionTypeList);
  DataStore::Cooperation::SaveNoticeIconFlag(isNoticeIcon);
}

void CooperationDataController::SetNoticeIcon(bool icon) {
  isNoticeIcon = icon;
  Dirty();
  OnNoticeIcon.Raise();
}

void CooperationDataController::UpdateAppList() { CooperationRestClient::GetAppList(true, TakeAppList(true, {})); }

void CooperationDataController::AppApply(int appId, const std::string& id, Action<> complete, Action<int> onError) {
  CooperationRestClient::GetAppApply(appId, id, TakeAppList(false, complete), onError);
}

void CooperationDataController::AppReject(int appId, const std::string& id, Action<> complete, Action<int> onError) {
  CooperationRestClient::GetAppReject(appId, id, TakeAppList(false, complete), onError);
}

void CooperationDataController::AppRelease(int appId, const std::string& id, Action<> complete, Action<int> onError) {
  CooperationRestClient::GetAppRelease(appId, id, TakeAppList(false, complete), onError);
}

void CooperationDataController::AppAccept(int appId, const std::string& id, Action<> complete, Action<int> onError) {
  CooperationRestClient::GetAppAccept(appId, id, TakeAppList(false, complete), onError);
}

// Builds the answer shared by the refresh and the four app requests, each of which brings a whole
// new app list. `complete` runs once that list is in place but does not wait for the missions, so
// it must not count on fresh ones.
CooperationRestClient::AppListAction CooperationDataController::TakeAppList(bool isBackground, Action<> complete) {
  return Guard(this, [=, this](const std::vector<CooperationAppData>& list) {
    cooperationAppDataList = list;
    std::erase_if(cooperationAppDataList, [](const auto& app) { return app.Status() == CooperationStatusType::None; });
    OnUpdateAppList.Raise();
    CooperationRestClient::GetAchievementList(
        isBackground, Guard(this, [this](const Achievements& fresh) { SetAchievementList(fresh); }));
    complete();
  });
}

void CooperationDataController::SetAchievementList(Achievements list) {
  for (CooperationAppMissionData& app : list) {
    // Only missions with a reward row under the app's title stay, so whoever reads the list can
    // look up a reward for each of them.
    const Rewards& rewards = rewardList[app.AppTitle()];
    std::erase_if(app.MissionList,
                  [&](const CooperationMissionData& mission) { return !rewards.contains(mission.Id); });
  }
  // Makes the order of the apps independent of the order in the server's answer.
  std::ranges::stable_sort(list, {}, &CooperationAppMissionData::AppId);
  achievementList = std::move(list);
  OnUpdateAchievementList.Raise();
}

// Calls back by one of two ways. If the answer lists some of the wanted missions, they are marked
// and passed on at once; otherwise the callback waits for the fetch and gets their state from
// there. Asked for 3 and 4 and answered with 3 alone, it passes on just 3. The lambdas hold copies
// of the arguments because they outlive this call.
void CooperationDataController::ReceaveReward(int appId, const MissionList& missionDataList,
                                              Action<const MissionList&> callback) {
  CooperationRestClient::GetReward(appId, missionDataList, Guard(this, [=, this](const Achievements& answer) {
                                     // The server has given the rewards away, and the fetch may never answer, so they
                                     // are paid without waiting for it.
                                     const MissionList received = Select(answer, appId, missionDataList);
                                     if (!received.empty()) {
                                       // Comes before the callback, so that code run from there
                                       // already finds the missions updated in achievementList.
                                       MarkReceived(appId, received);
                                       callback(received);
                                     }
                                     CooperationRestClient::GetAchievementList(
                                         false, Guard(this, [=, this](const Achievements& fresh) {
                                           SetAchievementList(fresh);
                                           // Tests the earlier result so that rewards already
                                           // passed on are not paid a second time.
                                           if (received.empty()) callback(Select(fresh, appId, missionDataList));
                                         }));
                                   }));
}

// Overwrites the local missions with the server's versions, which bridges the time until the fetch
// replaces the whole list. If the app is not listed, nothing changes and no event is raised.
void CooperationDataController::MarkReceived(int appId, const MissionList& received) {
  const auto app = std::ranges::find(achievementList, appId, &CooperationAppMissionData::AppId);
  if (app == achievementList.end()) return;
  for (CooperationMissionData& mission : app->MissionList) {
    const auto claimed = std::ranges::find(received, mission.Id, &CooperationMissionData::Id);
    if (claimed != received.end()) mission = *claimed;
  }
  OnUpdateAchievementList.Raise();
}

void CooperationDataController::SetPlayerDataManager(const PlayerDataManager& playerDataManager) {
  // Without the lists there is no session on the cooperation server; the reports wait for a start that has one.
  const bool isFirst = !std::exchange(player, &playerDataManager);
  // The exchange has stored the player by now, so a later call still replaces it but does not go
  // through the missions again. A first call without the lists uses up that one pass too.
  if (!isFirst || !Director::I().Storage().Exists(TempKey::CooperationAchievementList)) return;

  std::vector<CooperationMissionType> met;
  for (const auto type : EnumValues<CooperationMissionType>()) {
    // Reported in an earlier session or this one, so it is neither tested nor watched.
    if (std::ranges::count(clearMissionTypeList, type) > 0) continue;
    if (IsMissionClear(type)) {
      met.push_back(type);
    } else {
      WatchMission(type);
    }
  }
  // What was met before the watching began goes out in a single request.
  MissionClear(met);
}

// Needs `player` to be set. Missions with an unlock rule are decided by that rule alone; the
// others are judged from the player's present comrades and weapons.
bool CooperationDataController::IsMissionClear(CooperationMissionType missionType) const {
  if (const auto rule = RuleOf(missionType)) return player->IsRelease(*rule);

  using enum CooperationMissionType;
  const auto& comrades = player->ComradeStatusController().ComradeStatusDataList();
  switch (missionType) {
    case Install: return true;
    case ComradeCount9: return std::ranges::count_if(comrades, &ComradeStatusData::IsOpen) >= 9;
    case EvolutionComradeCount5:
      // A comrade counts from an EvolutionCount of 2; 1 is not enough.
      return std::ranges::count_if(comrades, [](const auto& comrade) { return comrade->EvolutionCount() > 1; }) >= 5;
    case UltimateWeapon:
      return std::ranges::any_of(player->WeaponStatusController().LevelUpItemStatusDataList(), [](const auto* weapon) {
        return weapon->Has() && weapon->Rarity() == RarityType::Ultimate;
      });
    // AdVideo ends up here: no state is consulted for it, so only the event in WatchMission can
    // complete it.
    default: return false;
  }
}

void CooperationDataController::WatchMission(CooperationMissionType missionType) {
  // Each watched mission has its own entry, whose address stands for the subscriber. Entries must
  // therefore not move when others are added.
  const Object* watch = &watches[missionType];
  const auto report = [this, missionType] {
    watches.erase(missionType);
    MissionClear(missionType);
  };
  // For events that tell of a single step, which need not complete the mission: the eighth open
  // comrade reports nothing, the ninth does.
  const auto reportIfMet = [this, missionType, report] {
    if (IsMissionClear(missionType)) report();
  };
  // The rule is the whole condition here, so the callback reports without testing again.
  if (const auto rule = RuleOf(missionType)) return player->ReleaseCallback(*rule, watch, report);

  using enum CooperationMissionType;
  const ComradeStatusController& comrades = player->ComradeStatusController();
  switch (missionType) {
    case ComradeCount9: comrades.OnComradeOpen.Subscribe(watch, reportIfMet); break;
    case EvolutionComradeCount5: comrades.OnComradeEvolution.Subscribe(watch, reportIfMet); break;
    case UltimateWeapon: player->WeaponStatusController().OnHas.Subscribe(watch, reportIfMet); break;
    // One completed video is enough, hence `report` without a test.
    case AdVideo: Director::I().Ad().OnCompletedAdVideo.Subscribe(watch, report); break;
    default: break;
  }
}

void CooperationDataController::MissionClear(const std::vector<CooperationMissionType>& missionTypeList) {
  // Own missions never come round again, so they have no deadline.
  MissionList missions;
  for (const auto type : missionTypeList) {
    // The enum's number is the id sent to the server, so renumbering the enum would report
    // different missions.
    missions.push_back({.Type = CooperationDefine::GetCooperationMissionKind(type), .Id = static_cast<int>(type)});
  }
  // The types count as reported only in this callback. One whose report goes unanswered stays out
  // of the saved list and is tested again after the next start.
  CooperationRestClient::MissionUpdate(missions, true, Guard(this, [this, missionTypeList] {
                                         clearMissionTypeList.insert(clearMissionTypeList.end(),
                                                                     missionTypeList.begin(), missionTypeList.end());
                                         Dirty();
                                       }));
}

}  // namespace Vessil::MainGame::Data
