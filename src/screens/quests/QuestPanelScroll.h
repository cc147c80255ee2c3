#pragma once

#include "mainscreen/rewards/ItemStatusIconControllerManager.h"
#include "screens/quests/QuestPanel.h"
#include "ui/list/CommonInfinityScroll.h"

namespace Vessil::MainGame::UI {

/// Lists quests that pay items, those with a reward waiting first and those that are done last, and pays them.
class QuestPanelScroll : public CommonInfinityScroll<QuestPanel> {
 public:
  virtual void Initialize(PlayerDataManager& player, ItemStatusIconControllerManager& icons);
  /// Sorts again, too.
  void ResetInfo() override;

 protected:
  void Show(QuestPanelDataList quests, bool isRepeat);
  bool IsRepeatQuest() const { return isRepeatQuest; }

  PlayerDataManager* playerDataManager = nullptr;

 private:
  using CommonInfinityScroll::Initialize;

  void QuestSorting();
  void InitializeContent(const std::vector<QuestPanel*>& questPanelList);
  void ChangeInfo(QuestPanel& panel, int index);
  void GetReward(int id, const INumeralEx& itemCount, Vec2 position);

  QuestPanelDataList questDataList;
  bool isRepeatQuest = false;
  ItemStatusIconControllerManager* iconManager = nullptr;
};

}  // namespace Vessil::MainGame::UI
