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
constexpr Color MissColor{0.5f, 0.5f, 0.5f, 1};

Color ColorOf(const AttackRelay& hit) {
  if (hit.IsAvoidance()) return MissColor;
  if (hit.IsSuperCritical()) return ColorDefine::Red;
  return hit.IsCritical() ? ColorDefine::Yellow1 : Color::White();
}

}  // namespace

void DamageUI::Fields(FieldList& field) {
  field("text", text);
  field("criticalScale", criticalScale);
  field("popScale", popScale);
}

void DamageUI::SetDamage(const AttackRelay& attackRelay, Vec2 point, Random& random, Action<> onEnd) {
  text->SetText(attackRelay.IsAvoidance() ? "Miss" : NumberUnit::ToReadableString(attackRelay.Damage()));
  text->SetColor(ColorOf(attackRelay));
  scale = attackRelay.IsCritical() ? criticalScale : 1;
  start = point;
  way = {random.Range(-0.2f, 0.2f), random.Range(0.2f, 0.4f)};
  rise = 0;
  stay = StaySeconds;
  endAction = std::move(onEnd);
  GetNode().SetAsLastSibling();
  Place();
}

void DamageUI::FrameUpdate() {
  BattleUtility& battle = BattleUtility::I();
  if (rise < 1) {
    rise += battle.Time().SpeedUpDeltaTime() / RiseSeconds;
    Place();
  } else if (stay <= 0) {
    endAction();
  } else if (battle.IsBattle()) {
    stay -= battle.Time().SpeedUpDeltaTime();
    // It fades fast, so that the numbers that come after it can be read.
    const float left = Clamp01(stay / StaySeconds);
    text->SetAlpha(left * left * left);
  }
}

void DamageUI::Place() {
  const float left = Clamp01(1 - rise);
  const float unsettled = left * left * left;
  GetNode().SetPosition(start + way * (1 - unsettled));
  GetNode().SetScale(scale * Lerp(1.f, popScale, unsettled * unsettled));
}

}  // namespace Vessil::MainGame::Battle
