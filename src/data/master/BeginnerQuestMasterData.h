#pragma once

#include "core/define/MissionType.h"

namespace Vessil::Data {

/// A beginner quest, or the reward for a set of them.
struct BeginnerQuestMasterData {
  int Id = 0;
  int Day = 0;
  Vessil::MissionType MissionType{};
  int QuestValue = 0;
  int ItemId = 0;
  int ItemCount = 0;
  bool IsDaysComplete = false;  ///< The reward for all quests of its day.
  bool IsAllComplete = false;   ///< The reward for all quests.

  void Fields(auto& field) {
    field("a", Id);
    field("b", Day);
    field("c", MissionType);
    field("d", QuestValue);
    field("e", ItemId);
    field("f", ItemCount);
    field("g", IsDaysComplete);
    field("h", IsAllComplete);
  }
};

}  // namespace Vessil::Data
