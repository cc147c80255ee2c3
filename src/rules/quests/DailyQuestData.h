#pragma once

#include "data/save/records/QuestSaveData.h"
#include "rules/quests/LockedQuestOf.h"

namespace Vessil::MainGame::Data {

/// A quest that can be claimed once a game day.
class DailyQuestData final : public LockedQuestOf<DailyQuestSaveData, 99'999'999> {
 public:
  using LockedQuestOf::LockedQuestOf;

  /// Also while it is locked.
  void DailyReset() { ResetSaveData(); }
};

}  // namespace Vessil::MainGame::Data
