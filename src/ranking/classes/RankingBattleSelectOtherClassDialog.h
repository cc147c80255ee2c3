/*
 * Declares a class picker: a clickable card, the scroll that shows such cards and the dialog that
 * holds the list behind them. The dialog needs Initialize before it is opened with two classes,
 * because opening reads the controller and a click runs the action.
 */
#pragma once

#include <vector>

#include "ranking/classes/RankingBattleClassCard.h"
#include "rules/ranking/RankingBattleDataController.h"
#include "ui/button/CommonButton.h"
#include "ui/dialog/BaseDialog.h"
#include "ui/list/CommonInfinityScroll.h"

namespace Vessil::MainGame::UI {

class RankingBattleSelectClassButton : public RankingBattleClassCard {
 public:
  // The two flags are independent: a class can be both the chosen one and the player's.
  void SetData(RankingClass rankingClass, bool isChosen, bool isPlayers, Action<> onClick);

  void Fields(FieldList& field) override;

 private:
  CommonButton* button = nullptr;
  Node* youObject = nullptr;
};

class RankingBattleSelectOtherClassScroll : public CommonInfinityScroll<RankingBattleSelectClassButton> {};

/// Asks which class's last league to show, highest class first.
class RankingBattleSelectOtherClassDialog : public BaseDialog {
 public:
  void Initialize(const RankingBattleDataController& ranking, Action<RankingClass> onClick);
  using BaseDialog::OpenDialog;
  // `topRankingClass` is itself included; `checkClass` only decides which card is lit.
  void OpenDialog(RankingClass topRankingClass, RankingClass checkClass);

  void Fields(FieldList& field) override;

 private:
  void OnChangeData(RankingBattleSelectClassButton& button, int index);

  RankingBattleSelectOtherClassScroll* rankingBattleClassScroll = nullptr;
  // Not owned, and read again whenever a line is filled, so it must outlive that use.
  const RankingBattleDataController* rankingBattleDataController = nullptr;
  Action<RankingClass> onClickButton;
  // A line's index in the scroll is its index here.
  std::vector<RankingClass> classes;
  RankingClass nowCheckClass{};
};

}  // namespace Vessil::MainGame::UI
