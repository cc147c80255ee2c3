/*
 * Lets the player pick a class from those up to a given limit. OpenDialog collects and sorts the
 * classes, and the scroll calls OnChangeData to fill a button for an index into them. A click
 * hands the class to the action from Initialize, which must have run first.
 */
#include "ranking/classes/RankingBattleSelectOtherClassDialog.h"

#include <algorithm>

namespace Vessil::MainGame::UI {

void RankingBattleSelectClassButton::SetData(RankingClass rankingClass, bool isChosen, bool isPlayers,
                                             Action<> onClick) {
  Show(rankingClass, isChosen);
  youObject->SetActive(isPlayers);
  button->SetClick(std::move(onClick));
}

void RankingBattleSelectClassButton::Fields(FieldList& field) {
  RankingBattleClassCard::Fields(field);
  field("button", button);
  field("youObject", youObject);
}

void RankingBattleSelectOtherClassDialog::Initialize(const RankingBattleDataController& ranking,
                                                     Action<RankingClass> onClick) {
  rankingBattleDataController = &ranking;
  onClickButton = std::move(onClick);
}

void RankingBattleSelectOtherClassDialog::OpenDialog(RankingClass topRankingClass, RankingClass checkClass) {
  nowCheckClass = checkClass;
  classes.clear();
  for (const RankingBattleData& row : rankingBattleDataController->RankingBattleDataList()) {
    if (row.RankingClass() <= topRankingClass) classes.push_back(row.RankingClass());
  }
  // Sorted before the scroll starts, since the lines and the centring below both use positions in
  // this order.
  std::ranges::sort(classes, std::greater());

  OpenDialog();
  rankingBattleClassScroll->Initialize(
      static_cast<int>(classes.size()),
      [this](RankingBattleSelectClassButton& button, int index) { OnChangeData(button, index); });
  // The view centres on the player's own class of the last league, not on the checked one. If it
  // is third, the index is 2; if the limit has left it out, the list starts at the top.
  const auto own = std::ranges::find(classes, rankingBattleDataController->SaveData().LastRankingClass);
  rankingBattleClassScroll->SetCenter(own == classes.end() ? 0 : static_cast<int>(own - classes.begin()));
}

void RankingBattleSelectOtherClassDialog::OnChangeData(RankingBattleSelectClassButton& button, int index) {
  const RankingBattleSaveData& standing = rankingBattleDataController->SaveData();
  const RankingClass shown = classes[index];
  // The frame marks the checked class and the other flag the player's own, which also requires an
  // entry in that league. The click captures the class itself, so it doesn't depend on the index
  // later.
  button.SetData(shown, shown == nowCheckClass, standing.IsLastEntry && shown == standing.LastRankingClass,
                 [this, shown] { onClickButton(shown); });
}

void RankingBattleSelectOtherClassDialog::Fields(FieldList& field) {
  BaseDialog::Fields(field);
  field("rankingBattleClassScroll", rankingBattleClassScroll);
}

}  // namespace Vessil::MainGame::UI
