/*
 * Fills the evolution dialog for one comrade and keeps its attack figures current while it shows.
 * Opening stores the comrade, subscribes to its attack changes, starts loading the next form and
 * writes the texts. The skeleton comes through a callback, so a loading icon holds its place until
 * then. The stored comrade is shared by all these steps and also tells a late load from a current
 * one.
 */
#include "screens/comrades/dialogs/ComradeEvolutionDialog.h"

#include "core/Director.h"
#include "core/localization/Localization.h"
#include "core/utility/NumberUnit.h"
#include "data/assets/SkeletonDataAssetInstance.h"
#include "data/assets/SkeletonDataAssetManager.h"
#include "engine/scene/FieldList.h"
#include "engine/skeleton/SkeletonGraphic.h"
#include "engine/text/Format.h"
#include "mainscreen/levels/LevelStrip.h"

namespace Vessil::MainGame::UI {

using Localization::GetText;

void ComradeEvolutionDialog::Initialize(Action<> onStartQuest) {
  evolutionButton->SetClick([this, onStartQuest] {
    onStartQuest();
    CloseDialog();
  });
}

// The check also protects SetData, which reads the evolution row at the current count, a row that
// is there only while an evolution is left.
void ComradeEvolutionDialog::OpenDialog(const ComradeStatusData& comrade) {
  if (comrade.IsEvolutionMax()) return;
  SetData(comrade);
  OpenDialog();
}

// Works in steps of one from the evolution count. At count 1 it shows evolution 2 and knowledge 2,
// and reads the row at index 1, as rows are counted from 0.
void ComradeEvolutionDialog::SetData(const ComradeStatusData& comrade) {
  // Drops the subscription to the comrade shown before, whose changes would otherwise go on
  // refreshing this dialog.
  if (statusData) statusData->OnChangeAttackCallback.Unsubscribe(this);
  statusData = &comrade;
  comrade.OnChangeAttackCallback.Subscribe(this, [this](const NumeralEx&) {
    // Changes are skipped while the dialog is hidden. Nothing is lost, since SetData writes the
    // figures afresh at the next opening.
    if (GetNode().IsActiveInHierarchy()) AttackReflesh();
  });
  LoadNextForm();
  AttackReflesh();
  comradeIcon->SetData(comrade);
  nameText->SetText(comrade.Name());
  levelText->SetRichText(LevelText(comrade.Level(), 17));
  evolutionText->SetText(std::to_string(comrade.EvolutionCount() + 1));
  knowledgeButton->SetData(comrade, comrade.EvolutionCount() + 1);

  const ComradeEvolutionMasterData& row = comrade.EvolutionDataList()[comrade.EvolutionCount()];
  questNameText->SetText(row.QuestName());
  evolutionButton->SetPossible(comrade.IsPossibleEvolution());
  // If the evolution is not yet possible, the button names what it takes: the inner Format joins
  // name and level, the outer one puts them into the request.
  evolutionButton->SetText(comrade.IsPossibleEvolution()
                               ? GetText("Common/ChallengeEvolutionQuest")
                               : Format(GetText("Common/ReleaseRequest"),
                                        Format(GetText("Comrade/NameAtLevel"), comrade.Name(), row.RequestLevel)));
}

// At evolution count 0 the comrade has look 1, so the next form is look 2, hence the count plus 2.
void ComradeEvolutionDialog::LoadNextForm() {
  loadingIcon->SetActive(true);
  nextForm->GetNode().SetActive(false);
  // Looks are numbered from 1.
  Director::I().SkeletonDataAsset().LoadCharacterSkeleton(
      statusData->MasterData().SkeletonFileName, statusData->EvolutionCount() + 2, 0,
      Guard(this, [this, comrade = statusData](const SkeletonData* data) {
        // The player may have opened the dialog for another comrade during the load, and that
        // one's form must not be replaced by this one.
        if (comrade != statusData) return;
        loadingIcon->SetActive(false);
        nextForm->GetNode().SetActive(true);
        nextForm->SkeletonGraphic().GetNode().SetPosition(CharacterSkeletonGraphic::GetPositionOffset(comrade->Id()));
        ShowNextForm(data);
      }));
}

// Keeps the present instance if it already stems from this data. Otherwise the old instance is
// destroyed before the new one is made, as this dialog owns the one it shows.
void ComradeEvolutionDialog::ShowNextForm(const SkeletonData* data) {
  const SkeletonData* shown = nextForm->SkeletonGraphic().Data();
  if (SkeletonDataAssetInstance::IsSame(shown, data)) return;
  SkeletonDataAssetInstance::Destroy(shown);
  nextForm->SetSkeleton(SkeletonDataAssetInstance::Instantiate(data).get());
}

void ComradeEvolutionDialog::AttackReflesh() {
  attackText->SetText(statusData->Attack().ToString());
  nextAttackText->SetText(statusData->NextAttack().ToString());
  attackSpeedText->SetText(NumberUnit::ToReadableString(statusData->UIAttackSpeed()));
  nextAttackSpeedText->SetText(NumberUnit::ToReadableString(statusData->UINextAttackSpeed()));
}

void ComradeEvolutionDialog::Fields(FieldList& field) {
  BaseDialog::Fields(field);
  field("nextForm", nextForm);
  field("loadingIcon", loadingIcon);
  field("comradeIcon", comradeIcon);
  field("nameText", nameText);
  field("levelText", levelText);
  field("evolutionText", evolutionText);
  field("questNameText", questNameText);
  field("attackText", attackText);
  field("nextAttackText", nextAttackText);
  field("attackSpeedText", attackSpeedText);
  field("nextAttackSpeedText", nextAttackSpeedText);
  field("knowledgeButton", knowledgeButton);
  field("evolutionButton", evolutionButton);
}

}  // namespace Vessil::MainGame::UI
