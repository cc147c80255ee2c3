#pragma once

#include "data/master/BeginnerQuestMasterData.h"
#include "data/save/records/QuestSaveData.h"
#include "rules/quests/QuestOf.h"

namespace Vessil::MainGame::Data {

/// A goal of one day of the beginners' programme.
class BeginnerQuestData final : public QuestOf<BeginnerQuestMasterData, BeginnerQuestSaveData> {
 public:
  using QuestOf::QuestOf;

  int Day() const { return master.Day; }
  int ItemId() const override { return master.ItemId; }
  IntegerEx ItemCount() const override { return IntegerEx(master.ItemCount); }
};

}  // namespace Vessil::MainGame::Data
