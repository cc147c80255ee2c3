/*
 * Sorts the quests, binds them to recycled rows and pays what the rows claim. Show takes its own
 * copy of a list, and ResetInfo sorts before the base class binds by index. A grant passes from
 * the row to GetReward, which adds the item and decides whether to save.
 */
#include "screens/quests/QuestPanelScroll.h"

#include <algorithm>

#include "rules/PlayerDataManager.h"

namespace Vessil::MainGame::UI {

void QuestPanelScroll::Initialize(PlayerDataManager& player, ItemStatusIconControllerManager& icons) {
  playerDataManager = &player;
  iconManager = &icons;
}

void QuestPanelScroll::Show(QuestPanelDataList quests, bool isRepeat) {
  questDataList = std::move(quests);
  isRepeatQuest = isRepeat;
  QuestSorting();
  Initialize(
      static_cast<int>(questDataList.size()), [this](QuestPanel& panel, int index) { ChangeInfo(panel, index); },
      [this](const std::vector<QuestPanel*>& panels) { InitializeContent(panels); });
}

void QuestPanelScroll::QuestSorting() {
  std::ranges::stable_sort(questDataList, {}, [](const auto& entry) {
    const IQuestData& quest = entry->QuestData();
    // False sorts before true, so a waiting quest of order 9 (false, false, 9) precedes an
    // unfinished one of order 1 (false, true, 1).
    return std::tuple(quest.IsReceive(), !entry->IsRewarding(), quest.Order(), quest.Id());
  });
}

void QuestPanelScroll::ResetInfo() {
  QuestSorting();
  CommonInfinityScroll::ResetInfo();
}

void QuestPanelScroll::InitializeContent(const std::vector<QuestPanel*>& questPanelList) {
  for (QuestPanel* panel : questPanelList) {
    panel->Initialize(
        [this, panel](int id, const INumeralEx& count) { GetReward(id, count, panel->RewardPositioin()); },
        [this] { ResetInfo(); });
  }
}

void QuestPanelScroll::ChangeInfo(QuestPanel& panel, int index) {
  const std::shared_ptr<QuestPanelData> previous = panel.QuestData(), entry = questDataList.at(index);
  panel.SetData(entry, playerDataManager->GetItemStatusData(entry->QuestData().ItemId()), isRepeatQuest);
  // If the old quest's loop has a host, a row still carries it. Otherwise the rest is claimed
  // here, and the list is sorted again because that quest's rank may have changed.
  if (!previous || !previous->IsAnimation() || previous->IsPossibleAnimation()) return;
  panel.FinishClaiming(*previous);
  ResetInfo();
}

void QuestPanelScroll::GetReward(int id, const INumeralEx& itemCount, Vec2 position) {
  iconManager->AddItemGameAndReal(id, itemCount, position);
  // A loop is saved once, with its last claim.
  const auto hasMore = [](const auto& entry) {
    // The claim is made before its grant, so the last one finds nothing waiting and lets the save
    // through.
    return entry->IsAnimation() && entry->QuestData().IsPossibleGetReward();
  };
  if (std::ranges::none_of(questDataList, hasMore)) playerDataManager->SaveData(SaveDataUpload::Not);
}

}  // namespace Vessil::MainGame::UI
