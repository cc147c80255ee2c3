#pragma once

#include "data/save/records/QuestSaveData.h"
#include "rules/quests/LockedQuestOf.h"

namespace Vessil::MainGame::Data {

/// A quest that can be claimed whenever its counter reaches the target; the surplus carries over.
class RepeatQuestData final : public LockedQuestOf<RepeatQuestSaveData, 999'999'999> {
 public:
  using LockedQuestOf::LockedQuestOf;
};

}  // namespace Vessil::MainGame::Data
