/*
 * Keeps the list of cooperating apps and their missions, pays out mission rewards, and reports
 * this game's own missions to the cooperation server. Initialize loads the reward table and the
 * stored lists; the first SetPlayerDataManager() call then reports the missions already met and
 * watches the others. Server answers replace the lists, but locally recorded claims are laid over
 * them, so that a reward is neither paid twice nor lost. Reported missions and the notice flag are
 * written by SaveCooperationData() when dirty.
 */
#include "rules/cooperation/CooperationDataController.h"

#include <algorithm>
#include <optional>

#include "core/Director.h"
#include "core/TemporaryDataStorage.h"
#include "data/master/MasterDataManager.h"
#include "data/release/ReleaseContentDefine.h"
#include "data/save/DataStore.h"
#include "engine/base/Enum.h"
#include "engine/base/Log.h"
#include "engine/files/FileSystem.h"
#include "network/CooperationRestClient.h"
#include "rules/PlayerDataManager.h"
#include "rules/comrades/ComradeStatusController.h"
#include "rules/gear/WeaponStatusController.h"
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
    // No rule here means that IsMissionClear() and WatchMission() handle the type themselves.
    default: return std::nullopt;
  }
}

/// Those of one app's missions in `list` that are among `wanted`.
MissionList Select(const Achievements& list, int appId, const MissionList& wanted) {
  // An app that is not in the list yields no missions. What is returned are the entries of `list`,
  // with their state, and not those of `wanted`.
  const auto app = std::ranges::find(list, appId, &CooperationAppMissionData::AppId);
  MissionList missions = app != list.end() ? app->MissionList : MissionList{};
  std::erase_if(missions, [&](const CooperationMissionData& mission) {
    return std::ranges::count(wanted, mission.Id, &CooperationMissionData::Id) == 0;
  });
  return missions;
}

using Claims = std::vector<CooperationClaimSaveData>;

// The deadline is not part of the key, so one record serves a mission through all its periods.
Claims::iterator FindClaim(Claims& claims, CooperationAppTitle title, int id) {
  return std::ranges::find_if(claims, [&](const auto& claim) { return claim.Title == title && claim.Id == id; });
}

// A payment counts only for the period it was made in; the same mission with a new deadline is
// owed again.
bool Pays(const CooperationClaimSaveData& claim, const CooperationMissionData& mission) {
  return claim.IsPaid && claim.Deadline == mission.Deadline;
}

/// Records the claims as sent or as paid, and answers those of the missions that had not been paid before: each
/// once for every period that is owed.
MissionList RecordClaims(int appId, const MissionList& missions, bool isPaid) {
  // Example: a claim sent in period A is never paid, and the mission is claimed again in period B.
  // The differing deadline raises Arrears to 1. When B is recorded as paid, the mission is
  // answered 1 + 1 = 2 times and Arrears returns to 0. Recording the same payment again then
  // answers nothing.
  const CooperationAppTitle title = CooperationDefine::GetCooperationAppTitle(appId);
  Claims claims = DataStore::Cooperation::LoadClaimList();
  MissionList unpaid;
  for (const CooperationMissionData& mission : missions) {
    auto claim = FindClaim(claims, title, mission.Id);
    if (claim == claims.end()) claim = claims.insert(claim, {title, mission.Id, mission.Deadline});
    if (Pays(*claim, mission)) continue;
    // Must compare before the deadline is overwritten on the next line, or the missed period would
    // go unnoticed.
    if (!claim->IsPaid && claim->Deadline != mission.Deadline) ++claim->Arrears;
    claim->Deadline = mission.Deadline;
    claim->IsPaid = isPaid;
    unpaid.insert(unpaid.end(), 1 + claim->Arrears, mission);
    // Cleared only after the entries above were counted with it.
    if (isPaid) claim->Arrears = 0;
  }
  DataStore::Cooperation::SaveClaimList(claims);
  return unpaid;
}

/// A list may be older than a payment, and the server may have accepted a claim whose reply never came.
void ApplyClaims(CooperationAppMissionData& app) {
  // A paid claim lifts Received to at least Cleared, so an older list with Cleared 1 and Received
  // 0 shows 1. A claim sent for this period but not paid sets Received back to 0, so that the
  // reward can be claimed again. Claims from other periods change nothing.
  Claims claims = DataStore::Cooperation::LoadClaimList();
  for (CooperationMissionData& mission : app.MissionList) {
    const auto claim = FindClaim(claims, app.AppTitle(), mission.Id);
    if (claim == claims.end()) continue;
    if (Pays(*claim, mission)) {
      mission.Received = std::max(mission.Received, mission.Cleared);
    } else if (!claim->IsPaid && claim->Deadline == mission.Deadline) {
      mission.Received = 0;
    }
  }
}

}  // namespace

void CooperationDataController::Initialize() {
  clearMissionTypeList = DataStore::Cooperation::LoadClearMissionList();
  isNoticeIcon = DataStore::Cooperation::LoadNoticeIconFlag();

  using enum CooperationAppTitle;
  // Each title gets an entry up front, even if no reward row follows for it.
  for (const auto title : {None, Fenwisp, Corvend, Tenhollow, Dralmoor}) rewardList[title] = {};
  for (const auto& row : Director::I().MasterData().CooperationMissionMasterDataList()) {
    // The table points into the master data, which must stay in place while this controller is
    // used.
    rewardList[row.Title].emplace(row.Id, &row);
  }

  const TemporaryDataStorage& storage = Director::I().Storage();
  cooperationAppDataList = storage.Get<std::vector<CooperationAppData>>(TempKey::CooperationAppDataList);
  OnUpdateAppList.Raise();
  // Comes after the reward table is filled, because missions without a reward row are dropped.
  SetAchievementList(storage.Get<Achievements>(TempKey::CooperationAchievementList));
}

// The cleared missions and the flag share one dirty mark and are written together. Claims are
// stored separately, as soon as they are recorded.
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

// Shared by the app requests. The new app list is announced first, then the missions are
// requested, and `complete` runs without waiting for them, so the mission list may still be the
// old one at that moment.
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

// Every list passes through here, whether stored or freshly fetched, so the filter and the local
// claims apply to all of them before listeners are told.
void CooperationDataController::SetAchievementList(Achievements list) {
  for (CooperationAppMissionData& app : list) {
    const Rewards& rewards = rewardList[app.AppTitle()];
    std::erase_if(app.MissionList,
                  [&](const CooperationMissionData& mission) { return !rewards.contains(mission.Id); });
    ApplyClaims(app);
  }
  std::ranges::stable_sort(list, {}, &CooperationAppMissionData::AppId);
  achievementList = std::move(list);
  OnUpdateAchievementList.Raise();
}

// The claim is recorded as sent, and the store synced, before the request goes out. If the game
// ends before the answer, the record still shows a reward that was claimed but not paid. A failed
// sync is logged and the request is made all the same.
void CooperationDataController::ReceaveReward(int appId, const MissionList& missionDataList,
                                              Action<const MissionList&> callback) {
  RecordClaims(appId, missionDataList, false);
  try {
    DataStore::Cooperation::Sync();
  } catch (const FileError& error) {
    Log::Defect(std::string("A claim could not be saved: ") + error.what());
  }

  // The payment is recorded before the callback hands out rewards. The callback gets only what was
  // still owed, which may be an empty list.
  const auto pay = [=, this](const MissionList& received) {
    const MissionList unpaid = RecordClaims(appId, received, true);
    MarkReceived(appId, received);
    callback(unpaid);
  };
  const auto onAccepted = [=, this](const Achievements& answer) {
    // The server has given the rewards away, and the fetch may never answer, so they are paid without waiting for it.
    const MissionList received = Select(answer, appId, missionDataList);
    if (!received.empty()) pay(received);
    // The fetch refreshes the list in either case, but it pays only if the first answer held none
    // of the wanted missions. The two conditions exclude each other, so one claim is not paid by
    // both.
    CooperationRestClient::GetAchievementList(false, Guard(this, [=, this](const Achievements& fresh) {
                                                // The list is replaced before paying, because
                                                // MarkReceived() edits the current one.
                                                SetAchievementList(fresh);
                                                if (received.empty()) pay(Select(fresh, appId, missionDataList));
                                              }));
  };
  CooperationRestClient::GetReward(appId, missionDataList, Guard(this, onAccepted));
}

// Takes over the server's version of each paid mission, so the screens are right even before the
// fetched list arrives.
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
  // The pointer is renewed on each call, but the check below runs on the first call only;
  // repeating it would report and watch the missions a second time.
  if (!isFirst || !Director::I().Storage().Exists(TempKey::CooperationAchievementList)) return;

  std::vector<CooperationMissionType> met;
  for (const auto type : EnumValues<CooperationMissionType>()) {
    // Missions already reported need neither a check nor a watch.
    if (std::ranges::count(clearMissionTypeList, type) > 0) continue;
    if (IsMissionClear(type)) {
      met.push_back(type);
    } else {
      WatchMission(type);
    }
  }
  // Those met at the start go out together in one request.
  MissionClear(met);
}

// Missions with an unlock rule are answered by the player's progress, the others by counting.
// AdVideo falls to the default because a finished video leaves no state to look up here; it can
// only be watched.
bool CooperationDataController::IsMissionClear(CooperationMissionType missionType) const {
  if (const auto rule = RuleOf(missionType)) return player->IsRelease(*rule);

  using enum CooperationMissionType;
  const auto& comrades = player->ComradeStatusController().ComradeStatusDataList();
  switch (missionType) {
    case Install: return true;
    case ComradeCount9: return std::ranges::count_if(comrades, &ComradeStatusData::IsOpen) >= 9;
    case EvolutionComradeCount5:
      return std::ranges::count_if(comrades, [](const auto& comrade) { return comrade->EvolutionCount() > 1; }) >= 5;
    case UltimateWeapon:
      return std::ranges::any_of(player->WeaponStatusController().LevelUpItemStatusDataList(), [](const auto* weapon) {
        return weapon->Has() && weapon->Rarity() == RarityType::Ultimate;
      });
    default: return false;
  }
}

void CooperationDataController::WatchMission(CooperationMissionType missionType) {
  // Each mission has a subscriber object of its own, so ending one watch leaves the others alone.
  const Object* watch = &watches[missionType];
  const auto report = [this, missionType] {
    watches.erase(missionType);
    MissionClear(missionType);
  };
  // These events also fire before the goal is reached, so the condition is tested again each time:
  // the eighth comrade to join changes nothing, the ninth reports.
  const auto reportIfMet = [this, missionType, report] {
    if (IsMissionClear(missionType)) report();
  };
  if (const auto rule = RuleOf(missionType)) return player->ReleaseCallback(*rule, watch, report);

  using enum CooperationMissionType;
  const ComradeStatusController& comrades = player->ComradeStatusController();
  switch (missionType) {
    case ComradeCount9: comrades.OnComradeOpen.Subscribe(watch, reportIfMet); break;
    case EvolutionComradeCount5: comrades.OnComradeEvolution.Subscribe(watch, reportIfMet); break;
    case UltimateWeapon: player->WeaponStatusController().OnHas.Subscribe(watch, reportIfMet); break;
    // Needs no second test, as the event itself is the condition.
    case AdVideo: Director::I().Ad().OnCompletedAdVideo.Subscribe(watch, report); break;
    // Install never needs a watch, since it counts as met at once.
    default: break;
  }
}

void CooperationDataController::MissionClear(const std::vector<CooperationMissionType>& missionTypeList) {
  // Own missions never come round again, so they have no deadline.
  MissionList missions;
  for (const auto type : missionTypeList) {
    missions.push_back({.Type = CooperationDefine::GetCooperationMissionKind(type), .Id = static_cast<int>(type)});
  }
  // The missions are noted as cleared only in the callback. If it never comes, they stay out of
  // the saved list and are checked again after the next start.
  CooperationRestClient::MissionUpdate(missions, true, Guard(this, [this, missionTypeList] {
                                         clearMissionTypeList.insert(clearMissionTypeList.end(),
                                                                     missionTypeList.begin(), missionTypeList.end());
                                         Dirty();
                                       }));
}

}  // namespace Vessil::MainGame::Data
