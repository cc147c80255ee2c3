/*
 * Shows one hit as text that drifts up from a point, rests and then fades. SetDamage resets all
 * the state of a number that may have been used before, FrameUpdate takes it through its stages,
 * and GiveWay lifts it over newer numbers. Either of the last two may finish it through endAction.
 */
#include "battle/overlay/DamageUI.h"

#include "battle/BattleUtility.h"
#include "battle/hits/AttackRelay.h"
#include "core/define/ColorDefine.h"
#include "core/utility/NumberUnit.h"
#include "engine/base/Random.h"
#include "engine/scene/FieldList.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::Battle {

namespace {

constexpr float RiseSeconds = 0.5f, StaySeconds = 0.6f;
constexpr float FadeSeconds = 0.25f;
/// Leaves room for two numbers above the newest.
constexpr float HighestLift = 2.2f * DamageUI::TextScale;
constexpr Color MissColor{0.5f, 0.5f, 0.5f, 1};

Color ColorOf(const AttackRelay& hit) {
  if (hit.IsAvoidance()) return MissColor;
  if (hit.IsSuperCritical()) return ColorDefine::Red;
  return hit.IsCritical() ? ColorDefine::Yellow1 : Color::White();
}

}  // namespace

void DamageUI::Fields(FieldList& field) { field("text", text); }

void DamageUI::SetDamage(const AttackRelay& attackRelay, Vec2 point, Random& random, Action<> onEnd) {
  text->SetText(attackRelay.IsAvoidance() ? "Miss" : NumberUnit::ToReadableString(attackRelay.Damage()));
  text->SetColor(ColorOf(attackRelay));
  width = text->PreferredWidth() * text->GetNode().Scale().x;
  start = point;
  way = {random.Range(-0.2f, 0.2f), random.Range(0.2f, 0.4f)};
  rise = lift = 0;
  stay = StaySeconds;
  endAction = std::move(onEnd);
  GetNode().SetAsLastSibling();
  Place();
}

void DamageUI::FrameUpdate() {
  BattleUtility& battle = *BattleUtility::I();
  if (rise < 1) {
    rise += battle.Time().SpeedUpDeltaTime() / RiseSeconds;
    Place();
  } else if (stay <= 0) {
    endAction();
  } else if (battle.IsBattle()) {
    // Outside a battle this countdown stands still, so a risen number stays. Alpha is 1 until 0.25
    // seconds are left; at 0.1 it is 0.4.
    stay -= battle.Time().SpeedUpDeltaTime();
    text->SetAlpha(Clamp01(stay / FadeSeconds));
  }
}

void DamageUI::GiveWay(std::vector<Rect>& taken) {
  const Vec2 center = GetNode().Position();
  Rect place{center.x - width / 2, center.y - TextScale / 2, width, TextScale};
  const auto isInTheWay = [&place](const Rect& other) { return other.Overlaps(place); };
  // A move up may run into another rectangle, so each search starts again from the first.
  for (auto other = taken.end(); (other = std::ranges::find_if(taken, isInTheWay)) != taken.end();) {
    lift += other->Max().y - place.y;
    place.y = other->Max().y;
  }
  // Two heights make 0.36, within the limit of 0.396; a third makes 0.54 and ends the number,
  // which then takes up no place.
  if (lift > HighestLift) return endAction();
  taken.push_back(place);
  Place();
}

void DamageUI::Place() {
  // Slows towards the top: at a rise of 0.5 the number has come 1 - 0.125 = 0.875 of its way. The
  // clamp catches a last step past 1.
  const float left = Clamp01(1 - rise);
  GetNode().SetPosition(start + way * (1 - left * left * left) + Vec2{0, lift});
}

}  // namespace Vessil::MainGame::Battle
