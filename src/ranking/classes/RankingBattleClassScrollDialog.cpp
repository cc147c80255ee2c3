/*
 * Lists the ranking classes with the player's progress through them. Opening stores the highest
 * class to show and selects the first tab; the tab action set by Initialize leads to OnClick,
 * which filters the controller's rows and restarts the scroll. The scroll then has a panel filled
 * for an index into that filtered list. Initialize must therefore come before opening.
 */
#include "ranking/classes/RankingBattleClassScrollDialog.h"

#include "rules/ranking/RankingBattleDataController.h"
#include "rules/ranking/RankingRewards.h"

namespace Vessil::MainGame::UI {

void RankingBattleClassPanel::SetData(const RankingBattleData& row, const PlayerDataManager& player) {
  const RankingBattleDataController& ranking = player.RankingBattleDataController();
  const bool isNow = row.RankingClass() == ranking.NowRankingClass();
  // The current class counts as reached even where HighestRankingClass is lower.
  const bool isReached = isNow || row.RankingClass() <= ranking.HighestRankingClass();
  Show(row.RankingClass(), isNow);
  skillValueText->SetRichText(row.SkillText());
  nowClassObject->SetActive(isNow);
  conquestObject->SetActive(isReached && !isNow);

  // A reached class passes null instead of its row, because its reward no longer lies ahead.
  const std::vector<AddItemData> rewards = ClassUpRewards(player, isReached ? nullptr : &row);
  itemObject->SetActive(!rewards.empty());
  for (const AddItemData& reward : rewards) {
    classUpRewardIcon->SetData(player.GetItemStatusData(reward.Id), NumeralEx(reward.Count));
  }
}

void RankingBattleClassPanel::Fields(FieldList& field) {
  RankingBattleClassCard::Fields(field);
  field("skillValueText", skillValueText);
  field("conquestObject", conquestObject);
  field("nowClassObject", nowClassObject);
  field("itemObject", itemObject);
  field("classUpRewardIcon", classUpRewardIcon);
}

void RankingBattleClassScrollDialog::Initialize(const PlayerDataManager& player) {
  playerDataManager = &player;
  tabRow->SetSelectAction([this](int tab) { OnClick(tab == 0); });
}

void RankingBattleClassScrollDialog::OpenDialog(RankingClass topClass) {
  topRankingClass = topClass;
  // With nothing above God to show, the second tab would be empty, so the whole row is hidden.
  tabRow->GetNode().SetActive(topRankingClass > RankingClass::God);
  OpenDialog();
  tabRow->Select(0);
}

void RankingBattleClassScrollDialog::OnClick(bool isNormal) {
  rankingBattleDataList.clear();
  for (const RankingBattleData& row : playerDataManager->RankingBattleDataController().RankingBattleDataList()) {
    // God is the last class of the first tab. On tab 0, God gives true == true and is kept, while
    // the class above gives false == true and is left for tab 1.
    const bool isOfTab = (row.RankingClass() <= RankingClass::God) == isNormal;
    // Only addresses are kept, so the controller's rows must stay where they are while the scroll
    // uses them.
    if (isOfTab && row.RankingClass() <= topRankingClass) rankingBattleDataList.push_back(&row);
  }
  rankingBattleClassScroll->Initialize(static_cast<int>(rankingBattleDataList.size()),
                                       [this](RankingBattleClassPanel& panel, int index) {
                                         panel.SetData(*rankingBattleDataList[index], *playerDataManager);
                                       });
  rankingBattleClassScroll->SetPosition(0);
}

void RankingBattleClassScrollDialog::Fields(FieldList& field) {
  BaseDialog::Fields(field);
  field("rankingBattleClassScroll", rankingBattleClassScroll);
  field("tabRow", tabRow);
}

}  // namespace Vessil::MainGame::UI
