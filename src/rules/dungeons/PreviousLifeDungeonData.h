#pragma once

#include "rules/dungeons/DungeonData.h"
#include "rules/reincarnation/ReincarnationController.h"

namespace Vessil::MainGame::Data {

/// The dungeon that gives back what the previous life left behind. It has no levels: the present life decides its
/// strength and remembers its clear.
class PreviousLifeDungeonData : public DungeonData {
 public:
  PreviousLifeDungeonData(const DungeonStatusMasterData& masterData, DungeonSaveData saveData,
                          ReincarnationController& reincarnation)
      : DungeonData(masterData, saveData), reincarnation(reincarnation) {}

  void DungeonClear(int /*count*/) override { reincarnation.ClearMemoryOfPreviousLifeDungeon(); }
  int GetStageId(int /*level*/) const override { return reincarnation.PreviousLifeDungeonStageId(); }

 private:
  ReincarnationController& reincarnation;
};

}  // namespace Vessil::MainGame::Data
