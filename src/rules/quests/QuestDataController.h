#pragma once

#include <cstdint>
#include <optional>

#include "rules/ClockAlarm.h"
#include "rules/quests/BeginnerQuestData.h"
#include "rules/quests/DailyQuestData.h"
#include "rules/quests/GameProgress.h"
#include "rules/quests/RepeatQuestData.h"

namespace Vessil::MainGame::Data {

/// Owns the daily, repeat and beginner quests, and connects them and the season pass's quests to the events that drive
/// their counters. The beginner quests exist only during the first twenty days of an account or of a new life.
class QuestDataController : public Object {
 public:
  enum class QuestType { Daily, Repeat, Beginner, Pass };

  static constexpr std::int64_t BeginnerQuestSeconds = 20 * 86400;

  /// The controllers whose progress is counted must be ready.
  void Initialize(const PlayerDataManager& playerDataManager, const IEnemySide& enemyUnitManager);
  /// Unlocks the daily and repeat quests, now or when their rules come to be met, and starts all counting.
  void ReleaseCheckAndSetQuestProgress(const PlayerDataManager& playerDataManager);
  /// Repeat quests add up occurrences; the others mostly mirror a figure of the game.
  void SetQuestProgress(const auto& questDataList, QuestType questType) const {
    for (const auto& quest : questDataList) Connect(*quest, questType);
  }
  void DailyReset();
  void SaveQuestData();
  void Dirty() { isDirty = true; }

  const std::vector<std::unique_ptr<DailyQuestData>>& DailyQuestDataList() const { return dailyQuestDataList; }
  const std::vector<std::unique_ptr<RepeatQuestData>>& RepeatQuestDataList() const { return repeatQuestDataList; }
  const std::vector<std::unique_ptr<BeginnerQuestData>>& BeginnerQuestDataList() const { return beginnerQuestDataList; }

  /// Unix seconds.
  std::int64_t BeginnerQuestEndTime() const { return beginnerQuestEndTime; }
  bool IsBeginnerQuestEnd() const;
  /// The final reward has been granted: the programme ends with this game day.
  void BeginnerQuestComplete();
  void SetBeginnerQuestNotification() const;

  Event<> OnDailyChangePossibleGetReward;
  Event<> OnRepeatChangePossibleGetReward;
  Event<> OnEndBeginnerQuest;

 private:
  void KeepSaved(const IQuestData& quest);
  void InitializeBeginnerQuests();
  void SetBeginnerQuestEndTime(std::int64_t endTime);
  void Connect(IQuestData& quest, QuestType questType) const;

  bool isDirty = false;
  std::vector<std::unique_ptr<DailyQuestData>> dailyQuestDataList;
  std::vector<std::unique_ptr<RepeatQuestData>> repeatQuestDataList;
  std::vector<std::unique_ptr<BeginnerQuestData>> beginnerQuestDataList;
  std::optional<GameProgress> progress;
  std::int64_t beginnerQuestEndTime = 0;
  bool isBeginnerQuestComplete = false;
  ClockAlarm beginnerQuestAlarm;
};

}  // namespace Vessil::MainGame::Data
