#pragma once

#include "rules/PlayerDataManager.h"
#include "screens/pass/PassQuestPanel.h"
#include "ui/flight/MoveUIIconController.h"
#include "ui/list/CommonInfinityScroll.h"

namespace Vessil::MainGame::UI {

/// Today's pass quests. A claim's points are saved at once, and shown when their icons have reached the rank gauge.
class PassQuestInfinityScroll : public CommonInfinityScroll<PassQuestPanel> {
 public:
  void Initialize(PlayerDataManager& player, MoveUIIconController& icons);
  bool HasClaimable() const;
  /// Sorts again, too.
  void ResetInfo() override;

  void Enabled() override;

 private:
  using CommonInfinityScroll::Initialize;

  bool IsPremium() const;
  bool IsClaimable(const QuestPanelData& entry) const;
  void QuestSorting();
  void InitializeContent(const std::vector<PassQuestPanel*>& questPanelList);
  void GetReward(IntegerEx itemCount, Vec2 position);

  QuestPanelDataList questDataList;
  PlayerDataManager* playerDataManager = nullptr;
  MoveUIIconController* iconController = nullptr;
};

}  // namespace Vessil::MainGame::UI
