/*
 * Runs the lab tab: a scrolling list of researches, a gauge for the lab's own level and a
 * completion rate for the whole list. Initialize wires the list, the card and the dialog, then
 * Subscribe ties them to the data. From there, events refresh the notice icon and the dialog even
 * while the tab is closed, whereas rows are repainted on opening, after an attempt or when a move
 * is gained while the tab is showing.
 */
#include "screens/lab/UILabContent.h"

#include <algorithm>
#include <set>

#include "core/define/ColorDefine.h"
#include "core/localization/Localization.h"
#include "data/release/ReleaseContentDefine.h"
#include "rules/moves/SpecialMoveStatusController.h"

namespace Vessil::MainGame::UI {

using Localization::GetText;

void UILabContent::Initialize(PlayerDataManager& player, RewardPresenter& rewards, Action<> gotoAdventure) {
  // Comes before everything else because Lab() goes through this pointer, and the calls below
  // already use it.
  playerDataManager = &player;
  Initialize(
      static_cast<int>(Lab().ResearchDataList().size()),
      [this](ResearchSpecialMovePanel& row, int index) { ChangeInfo(row, index); },
      [this](const std::vector<ResearchSpecialMovePanel*>& rows) { IconInitialize(rows); });
  adventureButton->SetClick(std::move(gotoAdventure));
  researchLevelCard->Initialize([this] { Lab().ResearchPointLevelUp(); });
  researchLevelCard->Bind(Lab().ResearchPointController());
  comradeAnimation->SetComradeStatusData(&ResearchDialog::Researcher(player));
  // Rows and completion rate are refreshed after a failure too; the card's gauge is animated just
  // for a success.
  researchDialog->Initialize(player, rewards, [this](bool isSuccess) {
    ResetInfo();
    if (isSuccess) SetGauge(true);
  });
  Subscribe();
  SetGauge(false);
  SetNoticeIcon();
}

void UILabContent::Subscribe() {
  Lab().OnResearchPointLevelUp.Subscribe(this, [this] {
    SetGauge(false);
    SetNoticeIcon();
  });
  Lab().OnResearchLevelUp.Subscribe(this, &UILabContent::SetNoticeIcon);
  // Several researches may need the same material. The set lets a material be subscribed once, so
  // a change of its quantity runs Follow a single time instead of once per research.
  std::set<const ItemStatusData*> itemStatusList;
  for (const auto& research : Lab().ResearchDataList()) {
    research->OnChangeSuccessRate.Subscribe(this, [this] { researchDialog->StatusUpdate(); });
    research->SpecialMoveStatusData().OnHas.Subscribe(this, [this] {
      // An inactive tab can skip the repaint because Open does it, but the notice icon and the
      // dialog still have to follow.
      if (GetNode().IsActiveInHierarchy()) ResetInfo();
      Follow();
    });
    for (const ItemStatusData* material : LabRules::Materials(*research, playerDataManager->ItemStatusController())) {
      if (itemStatusList.insert(material).second)
        material->OnChangeGameQuantityCallback.Subscribe(this, &UILabContent::Follow);
    }
  }
}

void UILabContent::Follow() {
  SetNoticeIcon();
  researchDialog->StatusUpdate();
}

void UILabContent::IconInitialize(const std::vector<ResearchSpecialMovePanel*>& itemIconList) {
  for (ResearchSpecialMovePanel* row : itemIconList) {
    row->Initialize([this, row] { SetSelectResearchData(row->ResearchData()); },
                    playerDataManager->ItemStatusController());
  }
}

void UILabContent::ChangeInfo(ResearchSpecialMovePanel& itemIcon, int index) {
  // The index is a position in the research list, whose size was given to the scroll as its item
  // count.
  ResearchData& research = *Lab().ResearchDataList()[index];
  const auto equipped = playerDataManager->SpecialMoveStatusController().EquipmentSpecialMoveDataList();
  itemIcon.SetData(research, std::ranges::find(equipped, &research.SpecialMoveStatusData()) != equipped.end());
}

void UILabContent::Open() {
  GetNode().SetActive(true);
  ResetInfo();
  SetGauge(false);
  adventureButton->GetNode().SetActive(playerDataManager->IsRelease(ReleaseContentDefine::AdventureContent()));
}

void UILabContent::ResetInfo() {
  CommonInfinityScroll::ResetInfo();
  int done = 0;
  for (const auto& research : Lab().ResearchDataList()) done += research->Level();
  // At least 1, so that an empty list does not divide by zero; it then reads as 0 percent and not
  // complete.
  const int all = std::max(MaxItemCount() * ResearchData::ResearchMaxLevel, 1);
  const bool isComplete = done >= all;
  completeRateGaugeImage->SetFillAmount(static_cast<float>(done) / static_cast<float>(all));
  // Integer division rounds down, so 100 is not shown early: 89 of 90 levels gives 8900 / 90 = 98.
  completeRateText->SetText(std::to_string(done * 100 / all) + GetText("Common/UPercent"));
  completeRateText->SetColor(isComplete ? ColorDefine::Yellow2 : Color::White());
  isComplete ? completeRateGaugeGradation->SetColor(AllCompleteTopColor, ColorDefine::Yellow2)
             : completeRateGaugeGradation->SetColor(UncompleteTopColor, UncompleteBottomColor);
}

void UILabContent::SetGauge(bool isAnimation) {
  researchLevelCard->Show(isAnimation);
  researchLevelAttackStatusText->SetText(RateText(Lab().ResearchRateAttackRate()));
  researchLevelHPStatusText->SetText(RateText(Lab().ResearchRateHitPointRate()));
}

void UILabContent::SetNoticeIcon() {
  const auto isPossible = [this](const auto& research) {
    return LabRules::IsPossible(*research, playerDataManager->ItemStatusController());
  };
  // Either reason is enough: the lab can level up, or at least one research can be attempted. Both
  // are worked out afresh, so a caller need not say what changed.
  noticeIcon->SetActive(Lab().IsPossibleResearchLevelUp() || std::ranges::any_of(Lab().ResearchDataList(), isPossible));
}

void UILabContent::Fields(FieldList& field) {
  CommonInfinityScroll::Fields(field);
  field("comradeAnimation", comradeAnimation);
  field("adventureButton", adventureButton);
  field("completeRateGaugeGradation", completeRateGaugeGradation);
  field("completeRateGaugeImage", completeRateGaugeImage);
  field("completeRateText", completeRateText);
  field("researchLevelCard", researchLevelCard);
  field("researchLevelAttackStatusText", researchLevelAttackStatusText);
  field("researchLevelHPStatusText", researchLevelHPStatusText);
  field("noticeIcon", noticeIcon);
  field("researchDialog", researchDialog);
}

}  // namespace Vessil::MainGame::UI
