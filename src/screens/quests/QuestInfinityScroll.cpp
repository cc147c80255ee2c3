/*
 * Splits the player's unlocked quests into a daily and a repeat list and shows one of them. Any
 * quest's release rebuilds both lists.
 */
#include "screens/quests/QuestInfinityScroll.h"

#include "rules/PlayerDataManager.h"
#include "rules/quests/QuestDataController.h"

namespace Vessil::MainGame::UI {

void QuestInfinityScroll::Initialize(PlayerDataManager& player, ItemStatusIconControllerManager& icons) {
  // The base stores the player first, because SetDataList reads it.
  QuestPanelScroll::Initialize(player, icons);
  const auto listOnRelease = [this](const auto& quests) {
    for (const auto& quest : quests) quest->OnRelease.Subscribe(this, &QuestInfinityScroll::SetDataList);
  };
  listOnRelease(player.QuestDataController().DailyQuestDataList());
  listOnRelease(player.QuestDataController().RepeatQuestDataList());
  SetDataList();
}

void QuestInfinityScroll::SetDataList() {
  const QuestDataController& quests = playerDataManager->QuestDataController();
  dailyQuestDataList = ListQuests(quests.DailyQuestDataList(), &DailyQuestData::IsRelease);
  repeatQuestDataList = ListQuests(quests.RepeatQuestDataList(), &RepeatQuestData::IsRelease);
  // Shows the kind already on screen, so a release does not switch the player's list.
  IsRepeatQuest() ? SetRepeatQuestDataList() : SetDailyQuestDataList();
}

}  // namespace Vessil::MainGame::UI
