#pragma once

#include <map>
#include <string>
#include <vector>

#include "data/master/CooperationMissionMasterData.h"
#include "engine/base/Event.h"
#include "network/records/CooperationData.h"
#include "rules/Forward.h"

namespace Vessil::MainGame::Data {

/// The player's side of the links with partner apps: the links and the partners' missions as the server last told
/// them, the calls that change them, and this game's own missions, each of which is reported once.
class CooperationDataController : public Object {
 public:
  using MissionList = std::vector<CooperationMissionData>;
  /// By mission id.
  using Rewards = std::map<int, const CooperationMissionMasterData*>;

  /// Takes the lists that the loading scene fetched; they are empty if it fetched none.
  void Initialize();
  /// Reports the own missions that are met, and watches the rest.
  void SetPlayerDataManager(const PlayerDataManager& playerDataManager);
  void SaveCooperationData();
  void Dirty() { isDirty = true; }

  const std::vector<CooperationAppData>& CooperationAppDataList() const { return cooperationAppDataList; }
  /// By app id, with only the missions that this game has a reward for.
  const std::vector<CooperationAppMissionData>& AchievementList() const { return achievementList; }
  /// Has every title.
  const std::map<CooperationAppTitle, Rewards>& RewardList() const { return rewardList; }
  /// Refreshes both lists in the background.
  void UpdateAppList();

  // `complete` runs once the link list is up to date; the achievements follow.
  void AppApply(int appId, const std::string& id, Action<> complete, Action<int> onError);
  void AppReject(int appId, const std::string& id, Action<> complete, Action<int> onError);
  void AppRelease(int appId, const std::string& id, Action<> complete, Action<int> onError);
  void AppAccept(int appId, const std::string& id, Action<> complete, Action<int> onError);

  /// Once the server has accepted the claim, `callback` gets the claimed missions, for it to grant their rewards.
  /// A repeating one is in the list once more for each earlier period whose claim was never answered.
  void ReceaveReward(int appId, const MissionList& missionDataList, Action<const MissionList&> callback);
  void ReceaveReward(int appId, const CooperationMissionData& missionData, Action<const MissionList&> callback) {
    ReceaveReward(appId, MissionList{missionData}, std::move(callback));
  }

  bool IsMissionClear(CooperationMissionType missionType) const;
  /// Reports own missions in the background. One whose report fails comes up again at the next start.
  void MissionClear(const std::vector<CooperationMissionType>& missionTypeList);
  void MissionClear(CooperationMissionType missionType) { MissionClear(std::vector{missionType}); }

  bool IsNoticeIcon() const { return isNoticeIcon; }
  void SetNoticeIcon(bool icon);

  Event<> OnUpdateAppList;
  Event<> OnUpdateAchievementList;
  Event<> OnNoticeIcon;

 private:
  /// The handler for an answer that holds the links.
  Action<const std::vector<CooperationAppData>&> TakeAppList(bool isBackground, Action<> complete);
  void SetAchievementList(std::vector<CooperationAppMissionData> list);
  void MarkReceived(int appId, const MissionList& received);
  void WatchMission(CooperationMissionType missionType);

  bool isDirty = false;
  const PlayerDataManager* player = nullptr;
  std::vector<CooperationAppData> cooperationAppDataList;
  std::vector<CooperationAppMissionData> achievementList;
  std::vector<CooperationMissionType> clearMissionTypeList;
  bool isNoticeIcon = true;
  std::map<CooperationAppTitle, Rewards> rewardList;
  std::map<CooperationMissionType, Object> watches;  ///< The owners of subscriptions that end with their mission.
};

}  // namespace Vessil::MainGame::Data
