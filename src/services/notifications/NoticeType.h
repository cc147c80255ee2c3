#pragma once

namespace Vessil {

/// The kinds of reminder. The values are stored.
enum class NoticeType {
  NotLogin = 100,
  OfflineRewared = 101,
  RankingBattle = 102,
  TrainingComplete = 103,
  BeginnerQuest = 104,
  Pass = 105,
};

}  // namespace Vessil
