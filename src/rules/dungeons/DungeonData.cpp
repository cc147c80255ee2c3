/*
 * Keeps one dungeon's saved progress within its limits and reads what its levels hold from the
 * master tables. Changes to the saved state raise `OnStatusChange`, on which the owner relies to
 * know that there is something to save. The level lookups share `GetLevelData`, which falls back
 * to the step row for a level without a row of its own.
 */
#include "rules/dungeons/DungeonData.h"

#include <algorithm>
#include <cassert>
#include <limits>

#include "core/Director.h"
#include "data/master/MasterDataManager.h"
#include "engine/base/Math.h"

namespace Vessil::MainGame::Data {

namespace {

// The `Level` value that marks the step row, whose columns hold the increase per level.
constexpr int StepLevel = -1;

const std::vector<DungeonLevelMasterData>& Levels() { return Director::I().MasterData().DungeonLevelMasterDataList(); }

const DungeonLevelMasterData* FindLevel(int level) {
  const auto found = std::ranges::find(Levels(), level, &DungeonLevelMasterData::Level);
  return found != Levels().end() ? &*found : nullptr;
}

/// One kind's column of the level table, carried on beyond the last row.
double ReadLevel(int level, DungeonType type, auto column) {
  // If the last row is level 100 with 500 and the step row holds 5, level 103 gives 500 + 5 * 3 =
  // 515.
  const DungeonLevelMasterData& row = DungeonData::GetLevelData(level);
  const double value = (row.*column)(type);
  if (row.Level != StepLevel) return value;
  const DungeonLevelMasterData& last = *std::ranges::max_element(Levels(), {}, &DungeonLevelMasterData::Level);
  return (last.*column)(type) + value * (level - last.Level);
}

}  // namespace

void DungeonData::Open() {
  isOpen = true;
  OnStatusChange.Raise();
}

void DungeonData::Lock() {
  isOpen = false;
  OnStatusChange.Raise();
}

// A master value of -1 means no upper limit.
int DungeonData::MaxLevel() const { return master.MaxLevel == -1 ? std::numeric_limits<int>::max() : master.MaxLevel; }

void DungeonData::SetSelection(int selectLevel) {
  // The challenge dungeon's selection follows its boss, who may grow many levels in one run.
  const int cap = DungeonType() == DungeonType::ChallengeDungeon ? MaxLevel() : PossibleChallengeMaxLevel();
  // Zero and negative levels become 1. With 7 levels cleared out of 20, a request for 12 ends at
  // 8.
  save.SelectLevel = selectLevel <= 0 ? 1 : std::min(selectLevel, cap);
  OnStatusChange.Raise();
}

void DungeonData::RecordClear(int level, int count) {
  // Replaying a lower level leaves the record alone but still raises `OnDungeonClear` below. On a
  // new record the level is stored first, so handlers of that event already see it.
  if (level > save.ClearMaxLevel) {
    save.ClearMaxLevel = std::min(level, MaxLevel());
    OnStatusChange.Raise();
  }
  OnDungeonClear.Raise(count);
}

void DungeonData::SetRemainingAdCount(int count) {
  save.RemainingAdCount = count;
  OnAdCountChange.Raise();
  OnStatusChange.Raise();
}

void DungeonData::SetDungeonSkip(bool isDungeonSkip) {
  save.IsDungeonSkip = isDungeonSkip;
  OnStatusChange.Raise();
}

int DungeonData::GetStageId(int level) const {
  // The level is capped before the lookup, so one past the maximum takes the last level's stage.
  return SaturatingCast<int>(
      ReadLevel(std::min(level, MaxLevel()), DungeonType(), &DungeonLevelMasterData::GetStageId));
}

double DungeonData::GetBaseItemValue(int level) const {
  return ReadLevel(level, DungeonType(), &DungeonLevelMasterData::GetRewardValue);
}

const DungeonLevelMasterData& DungeonData::GetLevelData(int level) {
  const DungeonLevelMasterData* row = FindLevel(level);
  // The table must contain a step row, or a level without its own row has nothing to fall back on.
  if (!row) row = FindLevel(StepLevel);
  assert(row);
  return *row;
}

const DungeonContentMasterData& DungeonData::GetContentData(int level) const {
  const auto& contents = Director::I().MasterData().DungeonContentMasterDataList();
  const auto content =
      std::ranges::find(contents, GetLevelData(level).GetContentId(DungeonType()), &DungeonContentMasterData::Id);
  assert(content != contents.end());
  return *content;
}

}  // namespace Vessil::MainGame::Data
