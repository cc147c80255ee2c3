#pragma once

#include <algorithm>
#include <memory>
#include <vector>

#include "rules/SavedRows.h"
#include "rules/quests/IQuestData.h"

namespace Vessil::MainGame::Data {

/// What every kind of quest does with its table row and its saved row. A kind whose saved row has an `IsReceive` flag
/// is claimed once; the other kind keeps a `Count` of claims and pays for each with its target.
template <class Master, class Save, int Cap = 99'999'999>
class QuestOf : public IQuestData {
  static constexpr bool IsClaimedOnce = requires(Save row) { row.IsReceive; };

 public:
  static constexpr int MaxValue = Cap;

  QuestOf(const Master& masterData, Save saveData) : master(masterData), save(saveData) {}

  const Master& MasterData() const { return master; }
  const Save& SaveData() const { return save; }

  Vessil::MissionType MissionType() const final { return master.MissionType; }
  int Id() const final { return master.Id; }
  int Value() const final { return save.Value; }
  int QuestValue() const final { return master.QuestValue; }

  bool IsReceive() const final {
    if constexpr (IsClaimedOnce) return save.IsReceive;
    return false;
  }

  void SetValue(int value) override {
    const bool wasPossible = IsPossibleGetReward();
    save.Value = std::min(value, MaxValue);
    OnValueChenge.Raise();
    if (IsPossibleGetReward() != wasPossible) OnChangePossibleGetReward.Raise();
  }

  bool GetReward() final {
    if (!IsPossibleGetReward()) return false;
    if constexpr (IsClaimedOnce) {
      save.IsReceive = true;
    } else {
      save.Count = std::min(save.Count, MaxValue - 1) + 1;
      save.Value -= QuestValue();
    }
    OnGetReward.Raise();
    OnChangePossibleGetReward.Raise();
    return true;
  }

 protected:
  void ResetSaveData() {
    save = {.Id = master.Id};
    OnValueChenge.Raise();
    OnChangePossibleGetReward.Raise();
  }

  const Master& master;
  Save save;
};

/// Appends the quest of a table row, with its progress from `saved` if it has any there.
template <class Quest, class Save>
Quest& AddQuest(std::vector<std::unique_ptr<Quest>>& quests, const auto& master, const std::vector<Save>& saved) {
  return *quests.emplace_back(std::make_unique<Quest>(master, SavedRowOr(saved, Save{.Id = master.Id})));
}

}  // namespace Vessil::MainGame::Data
