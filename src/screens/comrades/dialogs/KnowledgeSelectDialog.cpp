/*
 * Lets the player toggle a comrade's knowledges and shows the chosen ones in slots. Opening takes
 * a copy of the current choice, then lays out the cards, the innocence icons and the slots. A tap
 * changes the comrade's data at once, after which slots and cards are redrawn from that data. The
 * close button writes the copy back.
 */
#include "screens/comrades/dialogs/KnowledgeSelectDialog.h"

#include "core/Director.h"
#include "core/utility/AnimatorExtension.h"
#include "engine/scene/FieldList.h"
#include "engine/widgets/Image.h"
#include "mainscreen/frame/CharacterFigure.h"
#include "ui/list/ShowRows.h"
#include "ui/sound/SoundManager.h"

namespace Vessil::MainGame::UI {

namespace {

constexpr auto AnimationSet = "Set", AnimationRemove = "Remove";

constexpr auto IsInnocence = [](const auto& knowledge) {
  return knowledge->KnowledgeType() == KnowledgeType::Innocence;
};

}  // namespace

// An animated change hides the still icon and plays on the second image. When the animation calls
// back, the method runs again without animation and leaves the slot in its final state.
void EquipKnowledgeData::SetData(int knowledgeIndex, const Sprite* sprite, bool isAnimation) {
  index = knowledgeIndex;
  // With no sprite the old one stays in place, because the removal animation below copies it to
  // show the icon that leaves.
  if (sprite) iconImage->SetSprite(sprite);
  iconImage->GetNode().SetActive(sprite && !isAnimation);
  animationIconImage->GetNode().SetActive(isAnimation);
  if (!isAnimation) return;
  animationIconImage->SetSprite(iconImage->GetSprite());
  PlayCallback(*iconAnimator, sprite ? AnimationSet : AnimationRemove, [this, knowledgeIndex, sprite] {
    // A slot may have changed again during the animation. If it went from 3 to 5, the end of the
    // animation for 3 is ignored.
    if (index == knowledgeIndex) SetData(index, sprite, false);
  });
}

void EquipKnowledgeData::Fields(FieldList& field) {
  field("iconImage", iconImage);
  field("animationIconImage", animationIconImage);
  field("iconAnimator", iconAnimator);
}

void KnowledgeSelectDialog::Initialize(Action<> onOkButton) {
  okButton->SetClick([this, onOkButton] {
    onOkButton();
    CloseDialog();
  });
}

void KnowledgeSelectDialog::OpenDialog(ComradeStatusData& data) {
  statusData = &data;
  // Must be copied before the player can tap, as it is what OnClickCloseButton restores.
  lastIndexList = data.EquipKnowledgeIndexList();
  figure->Show(&data);
  SetButtons();
  SetInnocenceIcons();
  SetEquipIcon(false);
  OpenDialog();
}

void KnowledgeSelectDialog::OnClickCloseButton() {
  BaseDialog::OnClickCloseButton();
  statusData->SetKnowledgeIndex(lastIndexList);
}

// Cards are pooled by knowledge index. After a comrade with 4 knowledges, one with 6 reuses 4
// cards and makes 2. One with 3 then shows 3, since the previous cards were all switched off
// first.
void KnowledgeSelectDialog::SetButtons() {
  for (KnowledgeSelectButton* button : totalSelectButtonList) button->GetNode().SetActive(false);
  totalSelectButtonList.clear();

  const auto& knowledges = statusData->KnowledgeStatusDataList();
  for (int index = 0; index < std::ssize(knowledges); ++index) {
    Node& group = IsInnocence(knowledges[index]) ? *innocenceButtonParent : *otherButtonParent;
    if (index == std::ssize(buttonPool)) buttonPool.push_back(&Instantiate(*buttonTemplate, group));
    KnowledgeSelectButton& button = *totalSelectButtonList.emplace_back(buttonPool[index]);
    // A reused card may sit in the other group from the comrade before. Moving it to the end keeps
    // the cards of a group in index order.
    button.GetNode().SetParent(group, false);
    button.GetNode().SetAsLastSibling();
    button.GetNode().SetActive(true);
    button.SetData(*statusData, index);
    // The capture refers to the card itself and not to an element of the pool, so it stays valid
    // when the pool grows.
    button.SetClick([this, &button] { OnClickButton(button); });
  }

  const auto innocenceCount = std::ranges::count_if(knowledges, IsInnocence);
  const auto otherCount = std::ssize(knowledges) - innocenceCount;
  innocenceButtonParent->SetActive(innocenceCount > 0);
  otherButtonParent->SetActive(otherCount > 0);
  // There are no more slots than knowledges to put in them: with one such knowledge, only the
  // first slot shows.
  for (int i = 0; auto* slot : equipKnowledgeDataList) slot->GetNode().SetActive(i++ < otherCount);
}

// Counts the innocence knowledges in effect. Taps cannot change them, so this runs at opening
// only.
void KnowledgeSelectDialog::SetInnocenceIcons() {
  const auto count = std::ranges::count_if(statusData->EquipKnowledgeStatusDataList(), IsInnocence);
  ShowRows(innocenceIconList, count);
  innocenceIconParent->SetActive(count > 0);
}

// The comrade's list needs an entry for each slot, or at() throws. An index of 0 or less shows as
// an empty slot.
void KnowledgeSelectDialog::SetEquipIcon(bool isAnimation) {
  for (int i = 0; auto* slot : equipKnowledgeDataList) {
    const int index = statusData->EquipKnowledgeIndexList().at(i++);
    // Slots that keep their knowledge do not animate. If 4 joins 2, the slot with 2 is skipped and
    // only the other one plays.
    if (isAnimation && slot->Index() == index) continue;
    const auto& knowledges = statusData->KnowledgeStatusDataList();
    slot->SetData(index, index > 0 ? elements.Of(knowledges.at(index)->KnowledgeType()) : nullptr, isAnimation);
  }
}

// Adding can fail, and then the tap sounds like a removal.
void KnowledgeSelectDialog::OnClickButton(const KnowledgeSelectButton& button) {
  bool isAdded = false;
  if (button.StatusData().IsSelect()) {
    statusData->RemoveKnowledgeIndex(button.Index());
  } else {
    isAdded = statusData->AddKnowledgeIndex(button.Index());
  }
  Director::I().Sound().PlayUISe(isAdded ? SeDefine::KnowledgeSelect : SeDefine::CommonButtonBeep);
  SetEquipIcon(true);
  // All cards are updated, not just the tapped one, since reaching or leaving the maximum changes
  // which others can be tapped.
  for (KnowledgeSelectButton* each : totalSelectButtonList) each->ButtonUpdate();
}

void KnowledgeSelectDialog::Fields(FieldList& field) {
  BaseDialog::Fields(field);
  elements.Fields(field);
  field("figure", figure);
  field("innocenceIconList", innocenceIconList);
  field("innocenceIconParent", innocenceIconParent);
  field("equipKnowledgeDataList", equipKnowledgeDataList);
  field("buttonTemplate", buttonTemplate);
  field("innocenceButtonParent", innocenceButtonParent);
  field("otherButtonParent", otherButtonParent);
  field("okButton", okButton);
}

}  // namespace Vessil::MainGame::UI
