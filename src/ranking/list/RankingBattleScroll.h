#pragma once

#include "engine/base/Handle.h"
#include "ranking/list/RankingBattleUserContent.h"
#include "ui/list/CommonInfinityScroll.h"

namespace Vessil::MainGame::UI {

/// The players of one class in one league. It is first reserved for them, and filled when the server has answered.
class RankingBattleScroll : public CommonInfinityScroll<RankingBattleUserContent> {
 public:
  using CommonInfinityScroll::Initialize;
  void Initialize(const PlayerDataManager& player) { playerDataManager = &player; }

  void SetDataReservation(bool isLast, RankingClass scrollRanking);
  bool IsReservation(bool isLast, RankingClass scrollRanking) const {
    return isLast == isLastRanking && scrollRanking == scrollRankingClass;
  }
  /// A running league is shown around the player's own line.
  void SetData(RankingData data);
  /// Also lets go of the portraits that the lines have loaded.
  void Clear();

  void Fields(FieldList& field) override;

 private:
  void Show(RankingData data);
  void OnChangeData(RankingBattleUserContent& cell, int index) const;

  Node *loadIcon = nullptr, *noneUserText = nullptr;
  bool isLastRanking = false;
  RankingClass scrollRankingClass{};
  RankingData rankingData;
  Handle<const PlayerDataManager> playerDataManager;
};

}  // namespace Vessil::MainGame::UI
