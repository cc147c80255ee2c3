/*
 * Follows two totals with one shared routine, Update, which flashes the change and then redraws
 * the figure.
 */
#include "mainscreen/hud/hero/UICombatPoint.h"

#include "core/utility/NumberUnit.h"
#include "engine/animation/Animator.h"
#include "engine/scene/FieldList.h"
#include "rules/PlayerDataManager.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

void UICombatPoint::Initialize(const PlayerDataManager& playerDataManager) {
  // Starting from the present values keeps the first report from being flashed as a gain from 0.
  combatPoint.last = playerDataManager.CombatPoint().Value();
  heartPoint.last = playerDataManager.HeartPoint().Value();
  playerDataManager.CombatPoint().Subscribe(this, [this](NumeralEx value) { Update(combatPoint, value); });
  playerDataManager.HeartPoint().Subscribe(this, [this](NumeralEx value) { Update(heartPoint, value); });
}

void UICombatPoint::Update(Total& total, const NumeralEx& value) {
  const NumeralEx delta = value - total.last;
  // Going from 100 to 130 shows 30 in the rising text; an equal value flashes nothing. Both totals
  // share these texts and the animator, so a newer change replaces the flash of an older one.
  if (delta > 0 || delta < 0) {
    (delta > 0 ? upCombatPointText : downCombatPointText)->SetText(NumberUnit::ToReadableString(delta, true));
    animator->Play(delta > 0 ? total.upState : total.downState, 0, 0);
  }
  total.last = value;
  total.text->SetText(value.ToString());
}

void UICombatPoint::Fields(FieldList& field) {
  field("animator", animator);
  field("upCombatPointText", upCombatPointText);
  field("downCombatPointText", downCombatPointText);
  field("combatPointText", combatPoint.text);
  field("heartPointText", heartPoint.text);
}

}  // namespace Vessil::MainGame::UI
