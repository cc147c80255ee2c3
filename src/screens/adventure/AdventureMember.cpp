/*
 * Draws one comrade of an area: its skeleton, its animation and the forte or weak mark with a
 * percentage. SetComradeData decides whether the member is shown and must run before SetWorking,
 * which ignores a hidden one. SetSelect tints whatever is there.
 */
#include "screens/adventure/AdventureMember.h"

#include "core/define/ColorDefine.h"
#include "core/define/Define.h"
#include "core/utility/NumberUnit.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "engine/skeleton/SkeletonGraphic.h"
#include "rules/adventures/AdventureData.h"

namespace Vessil::MainGame::UI {

void AdventureMember::SetComradeData(const ComradeStatusData* comrade, int areaId) {
  GetNode().SetActive(comrade != nullptr);
  if (!comrade) return;
  // Panels refresh often, so a comrade that has not changed is not set on the skeleton again.
  if (comrade != comradeUnit->ComradeStatusData()) comradeUnit->SetComradeStatusData(comrade);
  comradeUnit->SkeletonGraphic().GetNode().SetPosition(CharacterSkeletonGraphic::GetPositionOffset(comrade->Id()));

  const bool isForte = comrade->ForteAdventureId() == areaId, isWeak = comrade->WeakAdventureId() == areaId;
  // A comrade that is neither gets the weak rate here, but its text is switched off below.
  const float rate = isForte ? AdventureData::ForteRewardRate : AdventureData::WeakRewardRate;
  forteObject->SetActive(isForte);
  weakObject->SetActive(isWeak);
  rateValueText->GetNode().SetActive(isForte || isWeak);
  rateValueText->SetRichText(Define::ColorHtmlText(NumberUnit::ToReadableString(std::round(rate * 100), true, true),
                                                   isForte ? ColorDefine::Yellow2 : ColorDefine::LightBlue1));
}

void AdventureMember::SetWorking(bool isWorking) {
  using enum CharacterSkeletonGraphic::AnimationType;
  if (GetNode().IsActiveSelf()) comradeUnit->SetAnimation(isWorking ? Attack : Wait);
}

void AdventureMember::SetSelect(bool isSelect) {
  const Color tint = TintOf(isSelect);
  // Switches the parent because the text's own flag belongs to SetComradeData, so neither call
  // undoes the other.
  rateValueText->GetNode().Parent()->SetActive(isSelect);
  comradeUnit->SkeletonGraphic().SetColor(tint);
  for (Graphic* graphic : GetNode().GetComponentsInChildren<Graphic>()) graphic->SetColor(tint);
}

void AdventureMember::Fields(FieldList& field) {
  field("comradeUnit", comradeUnit);
  field("forteObject", forteObject);
  field("weakObject", weakObject);
  field("rateValueText", rateValueText);
}

}  // namespace Vessil::MainGame::UI
