#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace Vessil::Data {

/// Today's progress on one daily quest.
struct DailyQuestSaveData {
  int Id = 0;
  int Value = 0;
  bool IsReceive = false;

  void Fields(auto& field) {
    field("a", Id);
    field("b", Value);
    field("c", IsReceive);
  }
};

/// One repeat quest. Progress beyond its target carries over to the next reward.
struct RepeatQuestSaveData {
  int Id = 0;
  int Value = 0;
  int Count = 0;  ///< Rewards received.

  void Fields(auto& field) {
    field("a", Id);
    field("b", Value);
    field("c", Count);
  }
};

struct BeginnerQuestSaveData {
  int Id = 0;
  int Value = 0;
  bool IsReceive = false;

  void Fields(auto& field) {
    field("a", Id);
    field("b", Value);
    field("c", IsReceive);
  }
};

struct PassQuestSaveData {
  int Id = 0;
  int Value = 0;
  bool IsReceive = false;
  bool IsActive = false;  ///< Drawn for the current pass.

  void Fields(auto& field) {
    field("a", Id);
    field("b", Value);
    field("c", IsReceive);
    field("d", IsActive);
  }
};

/// One pass reward that was taken.
struct PassReceaveSaveData {
  int Rank = 0;
  bool IsPass = false;  ///< From the pass row rather than the normal row.

  void Fields(auto& field) {
    field("a", Rank);
    field("b", IsPass);
  }
};

/// A season of the pass as the game last left it.
struct PassSeasonSaveData {
  std::string Token;
  int Point = 0;
  int Rank = 1;
  std::vector<PassReceaveSaveData> ReceaveList;
  std::int64_t PremiumPassLimitTime = 0;

  void Fields(auto& field) {
    field("a", Token);
    field("b", Point);
    field("c", Rank);
    field("d", ReceaveList);
    field("e", PremiumPassLimitTime);
  }
};

}  // namespace Vessil::Data
