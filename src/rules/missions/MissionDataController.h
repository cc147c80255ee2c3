#pragma once

#include <initializer_list>
#include <optional>
#include <vector>

#include "data/master/MissionMasterData.h"
#include "engine/base/Event.h"
#include "rules/quests/GameProgress.h"

namespace Vessil::MainGame::Data {

/// The one running mission of the main screen. Missions follow the chain rows of the table, and then cycle through its
/// loop rows for ever, with targets that grow at each pass. The claimant grants the reward and calls `NextMission`.
class MissionDataController : public Object {
 public:
  /// How many comrades a `ComradeLevel` mission wants at its level.
  static constexpr int ComradeCount = 10;

  /// The controllers whose progress is counted must be ready, the quests among them.
  void Initialize(const PlayerDataManager& playerDataManager, const IEnemySide& enemyUnitManager);

  int MissionNumber() const { return missionNumber; }
  /// Also makes that mission the current one, without counting as a clear.
  void SetMissionNumber(int number);
  int MissionValue() const { return missionValue; }
  void SetMissionValue(int value) { missionValue = value; }

  const MissionMasterData& NowMissionData() const { return nowMissionData; }
  Vessil::MissionType MissionType() const { return nowMissionData.MissionType; }
  float RequestMissionValue() const { return nowMissionData.MissionValue; }
  int ItemId() const { return nowMissionData.ItemId; }
  int ItemCount() const { return nowMissionData.ItemCount; }

  bool IsComplete() const;
  /// Does nothing unless the mission is complete.
  void NextMission();

  /// Reads the progress again, or adds `value` if the mission counts kills or dungeon clears.
  void ValueUpdate(int value);
  /// The same, if the mission is of one of these kinds.
  void ValueUpdate(int value, std::initializer_list<Vessil::MissionType> missionTypes);
  void ValueUpdate(std::initializer_list<Vessil::MissionType> missionTypes) { ValueUpdate(0, missionTypes); }

  void SaveMissionData() const;

  Event<> OnClearMission;
  Event<> OnValueChenge;

 private:
  void GetMissionData();
  void Watch(Vessil::MissionType type);

  int missionNumber = 1, missionValue = 0;
  std::vector<MissionMasterData> missionMasterDataList, loopMasterDataList;  ///< By id.
  MissionMasterData nowMissionData;
  std::optional<GameProgress> progress;
};

}  // namespace Vessil::MainGame::Data
