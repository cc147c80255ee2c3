#pragma once

#include "engine/widgets/Image.h"
#include "rules/PlayerDataManager.h"
#include "rules/items/ItemStatusData.h"
#include "services/ads/AdButton.h"
#include "ui/button/NoticeIcon.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

/// The lobby's main button. A battle costs a ticket; without one, a video; and after the day's videos, gems.
class RankingBattleStartButton : public AdButton {
 public:
  enum class Payment { Ticket, Gem };

  /// `onStart` runs after the video, if there is one. That has earned a ticket, and nothing has been paid yet.
  void Initialize(const PlayerDataManager& player, Action<Payment> onStart);
  void SetData(bool isOpenRankingBattle);
  /// False, with nothing taken, if the player cannot.
  bool Pay(Payment payment) const;

  void Fields(FieldList& field) override;

 private:
  ItemStatusData& Tickets() const;
  ItemStatusData& Gems() const;
  /// Answers whether the player can afford it.
  bool SetCost();
  void EarnTicket() const;
  void ConsecutivePlayBonusCountUi(bool isOpenRankingBattle);

  Image* startButtonItemImage = nullptr;
  TextEx* costText = nullptr;
  NoticeIcon* startButtonNoticeIcon = nullptr;
  Node* challengeCountBonusParent = nullptr;
  TextEx* challengeCountBonusText = nullptr;
  const PlayerDataManager* playerDataManager = nullptr;
  Action<Payment> startRankingBattle;
};

}  // namespace Vessil::MainGame::UI
