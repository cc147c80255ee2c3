/*
 * Draws a knowledge card from a comrade and an index, and decides whether it can be tapped.
 * SetData stores the two, paints what stays fixed and ends in ButtonUpdate, which paints what
 * depends on the player's choice. The status is looked up anew through StatusData each time, so
 * after a change ButtonUpdate alone is enough for a plain card. EquipKnowledgeButton adds an
 * overlay on top of this.
 */
#include "screens/comrades/dialogs/KnowledgeSelectButton.h"

#include "core/define/Define.h"
#include "core/define/TextSpriteType.h"
#include "core/localization/Localization.h"
#include "engine/assets/AssetField.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Node.h"
#include "engine/text/Format.h"
#include "engine/widgets/Image.h"
#include "mainscreen/skills/SkillText.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

using Localization::GetText;

namespace {

// Searches from the start after each removal until no tag is left, so "<u>Fire</u>" becomes
// "Fire". Other tags stay.
std::string WithoutUnderlines(std::string text) {
  for (const std::string_view tag : {"<u>", "</u>"}) {
    for (std::size_t start; (start = text.find(tag)) != std::string::npos;) text.erase(start, tag.size());
  }
  return text;
}

}  // namespace

// The comrade is kept by pointer and must outlive its use here. Both fields are set first because
// StatusData reads them.
void KnowledgeSelectButton::SetData(const ComradeStatusData& comradeStatusData, int knowledgeIndex) {
  comrade = &comradeStatusData;
  index = knowledgeIndex;
  const KnowledgeType type = StatusData().KnowledgeType();
  const bool isInnocence = type == KnowledgeType::Innocence;
  frameImage->SetSprite(isInnocence ? yellowFrameImage : whiteFrameImage);
  knowledgeImage->SetSprite(elements.Of(type));
  SetText(GetText(LocalizeSheet::Define, "Knowledge", static_cast<int>(type)));
  setNowText->SetText(GetText(isInnocence ? "Common/OperationNow" : "Common/SetNow"));
  // A tap on a card that is for choosing chooses it, so its links must not look like any.
  const bool hasLinks = dynamic_cast<const SkillText*>(skillDetailText) != nullptr;
  skillDetailText->SetRichText(hasLinks ? StatusData().SkillText() : WithoutUnderlines(StatusData().SkillText()));

  blackOverlapImage->SetActive(!StatusData().IsOepn());
  // Index 0 comes with the comrade itself, so it has no evolution number, and its term asks for
  // getting the comrade. Index 2 shows the number 2 with the release text.
  evolutionCountText->GetNode().Parent()->SetActive(index > 0);
  evolutionCountText->SetText(std::to_string(index));
  termText->SetRichText(index > 0 ? GetText("Common/Release")
                                  : Define::GetTextSprite(TextSpriteType::Lock) +
                                        Format(GetText("Common/ReleaseRequest"), GetText("Common/Get")));
  ButtonUpdate();
}

// Innocence knowledges are not chosen, so their cards stay disabled and never get the equip frame,
// though the text for being in effect can show.
void KnowledgeSelectButton::ButtonUpdate() {
  const KnowledgeStatusData& knowledge = StatusData();
  const bool isChoice = knowledge.IsOepn() && knowledge.KnowledgeType() != KnowledgeType::Innocence;
  // A selected card stays enabled at the maximum, or the player could not take it back to make
  // room. With the maximum chosen, the other cards go off.
  SetIsEnable(isChoice && (knowledge.IsSelect() || !comrade->IsMaxSelect()));
  setNowText->GetNode().SetActive(knowledge.IsValidity());
  eqiopFrameImage->SetActive(isChoice && knowledge.IsValidity());
}

void KnowledgeSelectButton::Fields(FieldList& field) {
  CommonButton::Fields(field);
  elements.Fields(field);
  field("frameImage", frameImage);
  field("whiteFrameImage", whiteFrameImage);
  field("yellowFrameImage", yellowFrameImage);
  field("knowledgeImage", knowledgeImage);
  field("skillDetailText", skillDetailText);
  field("eqiopFrameImage", eqiopFrameImage);
  field("setNowText", setNowText);
  field("blackOverlapImage", blackOverlapImage);
  field("evolutionCountText", evolutionCountText);
  field("termText", termText);
}

// The base call comes first, since StatusData needs its comrade and index. The overlay is set here
// and not in ButtonUpdate, so a changed choice needs SetData again.
void EquipKnowledgeButton::SetData(const ComradeStatusData& comradeStatusData, int knowledgeIndex) {
  KnowledgeSelectButton::SetData(comradeStatusData, knowledgeIndex);
  noEquipOverlapImage->SetActive(StatusData().IsOepn() && !StatusData().IsValidity());
}

void EquipKnowledgeButton::Fields(FieldList& field) {
  KnowledgeSelectButton::Fields(field);
  field("noEquipOverlapImage", noEquipOverlapImage);
}

}  // namespace Vessil::MainGame::UI
