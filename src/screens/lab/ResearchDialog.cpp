/*
 * Shows the research of one special move and carries out attempts at it. OpenDialog chooses the
 * research, SetStatus draws it, and Research takes an attempt through the rules, the animation
 * and, after a failure, the consolation, before it refreshes the dialog and tells the owner. The
 * dialog holds pointers to the player's data and the research, not copies, so both must outlive
 * its use. Initialize has to come before the first opening.
 */
#include "screens/lab/ResearchDialog.h"

#include "core/define/ColorDefine.h"
#include "core/localization/Localization.h"
#include "engine/scene/FieldList.h"
#include "engine/task/CompletionSource.h"
#include "rules/comrades/ComradeStatusController.h"
#include "rules/moves/SpecialMoveStatusController.h"

namespace Vessil::MainGame::UI {

void ResearchItemStatus::Set(ItemStatusData& item, std::string amount, Color color) {
  // Switches the slot on first, so that one left inactive earlier shows again when it gets an
  // item.
  GetNode().SetActive(true);
  itemIcon->SetData(&item);
  itemCountText->SetText(std::move(amount));
  itemCountText->SetColor(color);
}

void ResearchItemStatus::Fields(FieldList& field) {
  field("itemIcon", itemIcon);
  field("itemCountText", itemCountText);
}

const ComradeStatusData& ResearchDialog::Researcher(const PlayerDataManager& player) {
  return *player.ComradeStatusController().GetComrade(ComradeType::Comrade7);
}

void ResearchDialog::Initialize(PlayerDataManager& player, RewardPresenter& rewards, Action<bool> onResearched) {
  const UserStatusManager& boosts = player.UserStatusManager();
  playerDataManager = &player;
  rewardPresenter = &rewards;
  onResearch = std::move(onResearched);
  researchRateUpStatus = boosts.GetData(SpecialStatusType::ResearchRateUp);
  successRateUpObject->SetSprite(researchRateUpStatus->IconSprite());
  // The attempt runs as a routine: the click returns while Research waits over many frames for the
  // scenes to end.
  startResearchButton->SetClick([this] { StartRoutine(Research()); });
  researchAnimationDialog->Initialize(Researcher(player),
                                      *boosts.GetData(SpecialStatusType::ResearchFailureRisingSuccessRateUp));
}

void ResearchDialog::OpenDialog(ResearchData& research) {
  // Set before the other OpenDialog is called, so that a redraw on the way reads the new research
  // and not the one shown last.
  researchData = &research;
  SetEquip(playerDataManager->SpecialMoveStatusController().EquipmentSpecialMoveDataList());
  OpenDialog(research.SpecialMoveStatusData(), {});
}

void ResearchDialog::SetStatus() {
  // Until a move has been chosen there is nothing to draw, and researchData may still be null.
  if (!StatusData()) return;
  SpecialMoveStatusDialog::SetStatus();
  for (int i = 0; i < std::ssize(researchPanelList); ++i) researchPanelList[i]->SetData(*researchData, i, true);
  successRateUpObject->GetNode().SetActive(researchRateUpStatus->IsActive());

  const bool isComplete = researchData->IsMaxLevel();
  allCompleteObject->SetActive(isComplete);
  notOwnedObject->SetActive(!researchData->Has());
  haveItemStatuseListParent->SetActive(!isComplete);
  startResearchButton->GetNode().SetActive(!isComplete);
  // What follows describes the next level, which a finished research does not have.
  if (isComplete) return;

  ShowMaterials();
  startResearchButton->SetPossible(LabRules::IsPossible(*researchData, playerDataManager->ItemStatusController()));
  // Shows the level the attempt would lead to: a research at 2 reads 3.
  researchLevelText->SetText(std::to_string(researchData->Level() + 1));
  successRateText->SetText(LabRules::RateText(researchData->GetSuccessRate()));
}

void ResearchDialog::ShowMaterials() {
  const ItemStatusController& items = playerDataManager->ItemStatusController();
  const auto& materials = researchData->GetResearchDetailData().ResearchMaterialDataList;
  // Runs over the slots, not the materials: with three slots and two materials the third is
  // emptied, and materials beyond the slots are not drawn. Both lists share the index, so the
  // scene must bind at least as many use slots as have slots.
  for (std::size_t k = 0; k < haveItemStatuseList.size(); ++k) {
    // The index is checked before the material is read. An id that yields no item empties its
    // slots just as an unused place does.
    ItemStatusData* item = k < materials.size() ? items.GetItemStatusData(materials[k].ItemId) : nullptr;
    if (!item) {
      haveItemStatuseList[k]->NoneData();
      useItemStatuseList[k]->NoneData();
      continue;
    }
    haveItemStatuseList[k]->Set(*item, item->QuantityText());
    // The upper call shows what the player has, this one what the attempt costs, in red where the
    // stock does not cover it.
    useItemStatuseList[k]->Set(*item, NumeralEx(materials[k].ItemCount).ToString(),
                               LabRules::IsEnough(materials[k], items) ? Color::White() : ColorDefine::Red);
  }
}

Task<> ResearchDialog::Research() {
  // The rules settle and apply the outcome before anything is shown, so skipping the animation
  // cannot change it. Without an outcome the routine ends here, with no scene and no report to the
  // owner.
  const std::optional outcome = LabRules::Attempt(*researchData, *playerDataManager);
  if (!outcome) co_return;

  const CompletionSource<> seen;
  // The callback outlives this statement and so holds its own copy of the source; completing that
  // copy wakes the wait below.
  researchAnimationDialog->OpenDialog(*researchData, outcome->isSuccess, [seen] { seen.TrySetResult(); });
  co_await seen;
  if (!outcome->isSuccess) {
    // Waited for as well, so that the refresh and the report come after the player has seen the
    // consolation.
    co_await rewardPresenter->Show(Localization::GetText("Common/ResearchReward"), outcome->consolation);
  }
  // Left until the scenes are over, so that the new level or rate does not show up here ahead of
  // the verdict. The owner is told last, once this dialog is up to date.
  StatusUpdate();
  onResearch(outcome->isSuccess);
}

void ResearchDialog::Fields(FieldList& field) {
  SpecialMoveStatusDialog::Fields(field);
  field("researchPanelList", researchPanelList);
  field("haveItemStatuseListParent", haveItemStatuseListParent);
  field("haveItemStatuseList", haveItemStatuseList);
  field("useItemStatuseList", useItemStatuseList);
  field("startResearchButton", startResearchButton);
  field("researchLevelText", researchLevelText);
  field("successRateText", successRateText);
  field("successRateUpObject", successRateUpObject);
  field("allCompleteObject", allCompleteObject);
  field("notOwnedObject", notOwnedObject);
  field("researchAnimationDialog", researchAnimationDialog);
}

}  // namespace Vessil::MainGame::UI
