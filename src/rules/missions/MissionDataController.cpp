/*
 * Keeps one mission current and its progress up to date. `Initialize` splits the table into chain
 * and loop rows, restores the saved state and subscribes to the sources of progress; their events
 * end in `ValueUpdate`, which drops those that do not concern the current kind. `SetMissionNumber`
 * is the one way to another mission: it picks the row and measures its progress at once, for the
 * saved mission as for the next one.
 */
#include "rules/missions/MissionDataController.h"

#include <algorithm>

#include "core/Director.h"
#include "data/master/MasterDataManager.h"
#include "data/save/DataStore.h"
#include "engine/base/Enum.h"
#include "rules/PlayerDataManager.h"
#include "rules/blessing/BastetBenefitsController.h"
#include "rules/cans/CanningController.h"
#include "rules/comrades/ComradeStatusController.h"
#include "rules/quests/QuestDataController.h"

namespace Vessil::MainGame::Data {

namespace {

using Kind = MissionType;  // Within the class, the name is taken by a method.

}  // namespace

void MissionDataController::Initialize(const PlayerDataManager& playerDataManager, const IEnemySide& enemyUnitManager) {
  progress.emplace(playerDataManager, enemyUnitManager);

  auto rows = Director::I().MasterData().MissionMasterDataList();
  // `GetMissionData` searches the chain by binary search, which needs it in order of id.
  std::ranges::stable_sort(rows, {}, &MissionMasterData::Id);
  for (const MissionMasterData& row : rows) (row.IsLoop ? loopMasterDataList : missionMasterDataList).push_back(row);

  // The value has to be there before the number is set, since that call already evaluates the
  // mission and clears the value if its row is gone.
  missionValue = DataStore::Quest::LoadMissionValue();
  SetMissionNumber(DataStore::Quest::LoadMissionNumber());
  // All kinds are watched from the start, whichever is current, so a change of mission needs no
  // new subscriptions.
  for (const Kind type : EnumValues<Kind>()) Watch(type);
}

void MissionDataController::Watch(Kind type) {
  // Events without an argument pass 0, which only has the progress read again; a count is added
  // for the kinds that are tallied here.
  const auto update = [this, type](int count = 0) { ValueUpdate(count, {type}); };
  const PlayerDataManager& player = progress->Player();
  switch (type) {
    case Kind::AdVideoCount: player.BastetBenefitsController().OnChangeCount.Subscribe(this, update); break;
    case Kind::CanningCount: player.CanningController().OnChangeActiveStatus.Subscribe(this, update); break;
    case Kind::DailyQuest: player.QuestDataController().OnDailyChangePossibleGetReward.Subscribe(this, update); break;
    default: progress->Watch(type, this, update);
  }
}

void MissionDataController::SetMissionNumber(int number) {
  missionNumber = number;
  GetMissionData();
}

void MissionDataController::GetMissionData() {
  const auto row = std::ranges::lower_bound(missionMasterDataList, missionNumber, {}, &MissionMasterData::Id);
  if (row != missionMasterDataList.end()) {
    // A saved mission that the table has lost gives way to the next one.
    if (row->Id != missionNumber) missionValue = 0;
    // Taking the id of the row lets the chain have gaps: with ids 1, 2 and 5, the step from 2 asks
    // for 3 and lands on 5.
    missionNumber = row->Id;
    nowMissionData = *row;
  } else if (!loopMasterDataList.empty()) {
    const int lastId = missionMasterDataList.empty() ? 0 : missionMasterDataList.back().Id;
    // With a last chain id of 50 and four loop rows, mission 57 has offset 6: row 2 of the loop,
    // after 1 full pass. The floor of 0 matters if the chain is empty and the number is below 1.
    const int offset = std::max(missionNumber - lastId - 1, 0), count = static_cast<int>(loopMasterDataList.size());
    nowMissionData = loopMasterDataList[offset % count].AfterLoops(offset / count);
  } else {
    nowMissionData = {.MissionValue = 1};  // Of no kind, and so never complete.
  }
  ValueUpdate(0);
}

bool MissionDataController::IsComplete() const {
  // For this kind the requested value is a level and `missionValue` the number of comrades who
  // have reached it. A request of 20 is thus met by ten comrades at level 20 or above, not by a
  // value of 20.
  if (MissionType() == Kind::ComradeLevel) return missionValue >= ComradeCount;
  return RequestMissionValue() <= static_cast<float>(missionValue);
}

void MissionDataController::NextMission() {
  if (!IsComplete()) return;
  // Cleared before the switch, because `SetMissionNumber` evaluates the new mission with the value
  // it finds; a tallied kind would otherwise begin with the old count. Listeners of
  // `OnClearMission` already see the new mission.
  missionValue = 0;
  SetMissionNumber(missionNumber + 1);
  OnClearMission.Raise();
}

void MissionDataController::ValueUpdate(int value) {
  const Kind type = MissionType();
  if (type == Kind::ComradeLevel) {
    missionValue = static_cast<int>(std::ranges::count_if(
        progress->Player().ComradeStatusController().ComradeStatusDataList(),
        [this](const auto& comrade) { return static_cast<float>(comrade->Level()) >= RequestMissionValue(); }));
  } else {
    // A kind whose progress can be read replaces the value and ignores `value`; the others add to
    // it. The sum is formed in double, so it cannot overflow an int before the cast.
    missionValue = progress->Value(type).value_or(SaturatingCast<int>(1.0 * missionValue + value));
  }
  OnValueChenge.Raise();
}

void MissionDataController::ValueUpdate(int value, std::initializer_list<Kind> missionTypes) {
  if (std::ranges::count(missionTypes, MissionType()) > 0) ValueUpdate(value);
}

void MissionDataController::SaveMissionData() const {
  DataStore::Quest::SaveMissionNumber(missionNumber);
  DataStore::Quest::SaveMissionValue(missionValue);
}

}  // namespace Vessil::MainGame::Data
