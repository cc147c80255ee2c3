#pragma once

#include "data/master/PassQuestMasterData.h"
#include "data/save/records/QuestSaveData.h"
#include "rules/quests/QuestOf.h"

namespace Vessil::MainGame::Data {

/// A quest that pays season points. All of them count all day; the screens show only those drawn for it.
class PassQuestData final : public QuestOf<PassQuestMasterData, PassQuestSaveData> {
 public:
  using QuestOf::QuestOf;

  int ItemId() const override { return 0; }
  IntegerEx ItemCount() const override { return IntegerEx(master.Value); }
  bool IsPremiumPass() const { return master.IsPremiumPass; }
  bool IsActive() const { return save.IsActive; }

  void SetActive(bool isActive) {
    save.IsActive = isActive;
    OnValueChenge.Raise();
  }

  void Reset() { ResetSaveData(); }
};

}  // namespace Vessil::MainGame::Data
