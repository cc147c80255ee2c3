#pragma once

#include <vector>

#include "mainscreen/kit/TabRow.h"
#include "mainscreen/rewards/icons/ItemCountIcon.h"
#include "ranking/classes/RankingBattleClassCard.h"
#include "rules/PlayerDataManager.h"
#include "rules/ranking/RankingBattleData.h"
#include "ui/dialog/BaseDialog.h"
#include "ui/list/CommonInfinityScroll.h"

namespace Vessil::MainGame::UI {

/// A class with its skill, and either that the player has been there or the reward for getting there.
class RankingBattleClassPanel : public RankingBattleClassCard {
 public:
  void SetData(const RankingBattleData& row, const PlayerDataManager& player);

  void Fields(FieldList& field) override;

 private:
  TextEx* skillValueText = nullptr;
  Node *conquestObject = nullptr, *nowClassObject = nullptr, *itemObject = nullptr;
  ItemCountIcon* classUpRewardIcon = nullptr;
};

class RankingBattleClassScroll : public CommonInfinityScroll<RankingBattleClassPanel> {};

/// The ladder of classes. The champions' half has a tab of its own, once the server offers any of it.
class RankingBattleClassScrollDialog : public BaseDialog {
 public:
  void Initialize(const PlayerDataManager& player);
  using BaseDialog::OpenDialog;
  void OpenDialog(RankingClass topClass);

  void Fields(FieldList& field) override;

 private:
  void OnClick(bool isNormal);

  RankingBattleClassScroll* rankingBattleClassScroll = nullptr;
  TabRow* tabRow = nullptr;
  const PlayerDataManager* playerDataManager = nullptr;
  RankingClass topRankingClass{};
  std::vector<const RankingBattleData*> rankingBattleDataList;
};

}  // namespace Vessil::MainGame::UI
