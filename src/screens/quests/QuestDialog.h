#pragma once

#include "mainscreen/frame/ScreenHost.h"
#include "mainscreen/kit/TabRow.h"
#include "screens/quests/QuestInfinityScroll.h"
#include "ui/text/CountdownText.h"

namespace Vessil::MainGame::UI {

/// The daily and the repeat quests, as two tabs over one list. It reopens on the tab that it was left on.
class QuestDialog : public TaskDialog, public IScreen {
 public:
  void Join(const ScreenHost& host) override;
  void Initialize(PlayerDataManager& player, ItemStatusIconControllerManager& icons);
  void OpenDialog() override;
  void SetDailyQuest() { tabRow->Select(Daily); }
  void SetRepeatQuest() { tabRow->Select(Repeat); }

  void Fields(FieldList& field) override;

 private:
  enum Tab { Daily, Repeat };

  NoticeIcon& Badge(Tab tab) const { return *tabRow->Tab(tab).Badge(); }
  void UpdateResetText();

  CountdownText* resetText = nullptr;
  QuestInfinityScroll* questInfinityScroll = nullptr;
  TabRow* tabRow = nullptr;
};

}  // namespace Vessil::MainGame::UI
