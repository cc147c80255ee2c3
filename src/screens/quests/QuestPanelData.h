#pragma once

#include <memory>
#include <vector>

#include "core/utility/INumeralEx.h"
#include "engine/base/Handle.h"
#include "engine/scene/Component.h"
#include "rules/quests/IQuestData.h"

namespace Vessil::MainGame::UI {

/// A listed quest and its claim loop, which takes a repeat quest's rewards one after another. Rows are recycled, so the
/// loop belongs here and only borrows whichever row shows the quest. Every claim is granted in the step that makes it.
class QuestPanelData {
 public:
  using Grant = Action<int, const INumeralEx&>;

  explicit QuestPanelData(IQuestData& questData) : questData(&questData) {}
  QuestPanelData(const QuestPanelData&) = delete;
  ~QuestPanelData() { animationRoutine.Stop(); }

  IQuestData& QuestData() const { return *questData; }
  bool IsAnimation() const { return isAnimation; }
  /// Whether a row hosts it.
  bool IsPossibleAnimation() const { return host.Get() != nullptr; }
  /// Such quests are listed first.
  bool IsRewarding() const { return questData->IsPossibleGetReward() || isAnimation; }

  void StartAnimation();
  /// Stops the loop, and leaves the rest unclaimed.
  void ClearAnimation();
  /// Stops the loop, and claims the rest as one grant.
  void GetAllReward(const Grant& grant);

  /// A running loop moves to the new host without losing its beat.
  void SetAnimationCallback(Component& newHost, Grant grant, Action<> onEnd);
  /// Nothing, unless `row` is the host.
  void ResetAnimationCallback(const Component& row);

 private:
  Task<> ClaimInTurn();

  Handle<IQuestData> questData;
  bool isAnimation = false;
  double nextClaimTime = 0;
  Handle<Component> host;
  Grant onGetReward;
  Action<> animationEndCallbaclk;
  TaskHandle animationRoutine;
};

/// A row keeps its quest alive when the list is rebuilt under it.
using QuestPanelDataList = std::vector<std::shared_ptr<QuestPanelData>>;

/// Those of a controller's quests that `isListed` accepts.
QuestPanelDataList ListQuests(const auto& quests, auto isListed) {
  QuestPanelDataList list;
  for (const auto& quest : quests) {
    if (std::invoke(isListed, *quest)) list.push_back(std::make_shared<QuestPanelData>(*quest));
  }
  return list;
}

}  // namespace Vessil::MainGame::UI
