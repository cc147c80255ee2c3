#pragma once

#include "screens/quests/QuestPanelScroll.h"

namespace Vessil::MainGame::UI {

/// The daily or the repeat quests that the player has unlocked.
class QuestInfinityScroll : public QuestPanelScroll {
 public:
  void Initialize(PlayerDataManager& player, ItemStatusIconControllerManager& icons) override;
  void SetDailyQuestDataList() { Show(dailyQuestDataList, false); }
  void SetRepeatQuestDataList() { Show(repeatQuestDataList, true); }

 private:
  void SetDataList();

  QuestPanelDataList dailyQuestDataList, repeatQuestDataList;
};

}  // namespace Vessil::MainGame::UI
