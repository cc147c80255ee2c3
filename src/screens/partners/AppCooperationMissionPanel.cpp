/*
 * Fills one mission row with its text, reward, button state and countdown. The row may be reused
 * for another mission, so SetData sets every part again, and the button reports whichever mission
 * was stored last.
 */
#include "screens/partners/AppCooperationMissionPanel.h"

#include "core/define/Define.h"
#include "core/localization/Localization.h"
#include "engine/scene/FieldList.h"
#include "engine/text/Format.h"

namespace Vessil::MainGame::UI {

void AppCooperationMissionPanel::Initialize(Action<const Mission&> onClickButton) {
  rewardButton->SetClick([this, onClickButton] { onClickButton(mission); });
}

void AppCooperationMissionPanel::SetData(CooperationAppTitle title, const Mission& data,
                                         const CooperationMissionMasterData& reward, IItemStatusData* item) {
  mission = data;
  // Title 2 and mission 15, for example, give "CooperationMission_2_15".
  const std::string key = Format("CooperationMission_{0}_{1}", static_cast<int>(title), mission.Id);
  questText->SetText(Localization::GetText(LocalizeSheet::Cooperation, key));
  itemCountIcon->SetData(item, Define::GetValue(reward.ItemId, reward.ItemCount));
  // A received reward hides the button; an unfinished mission keeps it visible but not possible.
  rewardButton->GetNode().SetActive(!mission.IsReceive());
  rewardButton->SetPossible(mission.IsClear());
  ShowState(mission.IsReceive(), mission.IsPossibleReceaveReward());
  SetDeadlineText();
}

void AppCooperationMissionPanel::SetDeadlineText() {
  const bool expires = mission.Type != CooperationMissionKind::Special && mission.IsPossibleReceaveReward();
  deadlintText->GetNode().SetActive(expires);
  // The stop matters for a reused row, whose countdown could otherwise keep running for the
  // mission before.
  expires ? deadlintText->CountDownTo(mission.Deadline) : deadlintText->StopCountdown();
}

void AppCooperationMissionPanel::Fields(FieldList& field) {
  QuestRow::Fields(field);
  field("itemCountIcon", itemCountIcon);
  field("rewardButton", rewardButton);
  field("deadlintText", deadlintText);
}

}  // namespace Vessil::MainGame::UI
