/*
 * Draws a comrade's card and keeps it current while it is visible. Initialize subscribes to the
 * comrade and to the currencies in the purse; UpdateData redraws the whole card, while
 * UnlockUpdate and UpdateIcon refresh only the marks that depend on gold and matatabi. Events that
 * arrive while the card is hidden are skipped, and Enabled makes up for them with a full update.
 */
#include "screens/comrades/party/ComradeIconButton.h"

#include "engine/animation/Animator.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "mainscreen/levels/LevelStrip.h"

namespace Vessil::MainGame::UI {

void ComradeIconButton::Initialize(ComradeStatusData& comrade, ComradePurse wallet) {
  statusData = &comrade;
  purse = wallet;
  // Gold matters only for hiring, so a comrade that has already joined or costs nothing needs no
  // subscription.
  if (!comrade.IsOpen() && comrade.ReleaseUseGold() > 0) {
    purse.gold->OnChangeGameQuantityCallback.Subscribe(this, &ComradeIconButton::UnlockUpdate);
  }
  purse.matatabi->OnChangeGameQuantityCallback.Subscribe(this, &ComradeIconButton::UpdateIcon);
  for (const Event<>* change : {&comrade.OnUnlockCallback, &comrade.OnChangeKnowledgeCallback,
                                &comrade.OnLevelUpCallback, &comrade.OnChangeLevelLimitCallback}) {
    change->Subscribe(this, &ComradeIconButton::UpdateData);
  }
  Select(false);
}

void ComradeIconButton::Select(bool isSelected) { whiteCover->SetActive(isSelected); }

void ComradeIconButton::UpdateData() {
  // Enabled may run before Initialize, when there is no comrade yet. The two methods below need no
  // such test, as they are reached only from here or from subscriptions.
  if (!statusData || !GetNode().IsActiveInHierarchy()) return;
  const bool isOpen = statusData->IsOpen();
  portrait->SetData(*statusData);
  levelText->GetNode().SetActive(isOpen);
  levelText->SetRichText(LevelText(statusData->Level(), 16));
  // Hides the text's parent, so that its plate disappears with it.
  evolutionText->GetNode().Parent()->SetActive(isOpen && statusData->EvolutionCount() > 0);
  evolutionText->SetText(std::to_string(statusData->EvolutionCount()));
  lockImage->SetActive(!isOpen);
  UnlockUpdate();
  UpdateIcon();
}

void ComradeIconButton::UnlockUpdate() {
  if (!GetNode().IsActiveInHierarchy()) return;
  const bool isPurchasable = purse.CanHire(*statusData);
  unlockObject->SetActive(isPurchasable);
  unlockAnimator->Play(isPurchasable ? "Vibration" : "Stay");
}

// At most one of the three marks shows, in the order level up, evolution, knowledge. A comrade
// that could both level up and evolve shows the level-up mark until no more levels can be bought.
void ComradeIconButton::UpdateIcon() {
  if (!GetNode().IsActiveInHierarchy()) return;
  const bool isLevelable = purse.CanLevelUp(*statusData);
  const bool isEvolvable = statusData->IsOpen() && statusData->IsPossibleEvolution();
  possibleLevelUpObject->SetActive(isLevelable);
  possibleEvolutionObject->SetActive(isEvolvable && !isLevelable);
  selectKnowledge->SetActive(!isLevelable && !isEvolvable && statusData->IsKnowledgeNoticeFlag());
}

void ComradeIconButton::Enabled() {
  CommonButton::Enabled();
  UpdateData();
}

void ComradeIconButton::Fields(FieldList& field) {
  CommonButton::Fields(field);
  field("portrait", portrait);
  field("levelText", levelText);
  field("evolutionText", evolutionText);
  field("unlockObject", unlockObject);
  field("unlockAnimator", unlockAnimator);
  field("lockImage", lockImage);
  field("whiteCover", whiteCover);
  field("possibleLevelUpObject", possibleLevelUpObject);
  field("possibleEvolutionObject", possibleEvolutionObject);
  field("selectKnowledge", selectKnowledge);
}

}  // namespace Vessil::MainGame::UI
