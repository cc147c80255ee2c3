/*
 * Filters the player's beginner quests down to those whose Day equals the one asked for and gives
 * them to the inherited Show, reading the player data afresh on each call.
 */
#pragma once

#include "rules/PlayerDataManager.h"
#include "rules/quests/QuestDataController.h"
#include "screens/quests/QuestPanelScroll.h"

namespace Vessil::MainGame::UI {

/// The beginner quests of one day.
class BeginnerQuestInfinityScroll : public QuestPanelScroll {
 public:
  void SelectDay(int day) {
    const auto isOfDay = [day](const BeginnerQuestData& quest) { return quest.Day() == day; };
    Show(ListQuests(playerDataManager->QuestDataController().BeginnerQuestDataList(), isOfDay), false);
  }
};

}  // namespace Vessil::MainGame::UI
