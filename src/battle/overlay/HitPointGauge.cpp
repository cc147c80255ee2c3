/*
 * Ties a pooled bar to one unit and follows it through the unit's events. SetUnit subscribes and
 * picks the look; damage and recovery then refill the bar, and a blow may also start a shake. A
 * death hides the gauge and raises OnDestroy, whose listener can return it to its pool.
 * ClearContent undoes all of this, so that the next unit starts with a clean gauge. Draw places
 * the bar at the unit's bone without moving the node.
 */
#include "battle/overlay/HitPointGauge.h"

#include "battle/BattleUtility.h"
#include "battle/overlay/BattleUIManager.h"
#include "battle/units/HeroUnit.h"
#include "core/utility/MathEx.h"
#include "engine/assets/AssetField.h"
#include "engine/draw/DrawContext.h"
#include "engine/field/SmoothMotion.h"
#include "engine/field/SortingGroup.h"
#include "engine/task/Waits.h"
#include "engine/widgets/Image.h"

namespace Vessil::MainGame::Battle {

namespace {

constexpr Gradient DefaultGaugeColor{Color::FromRgb(0xB2FFD9), Color::FromRgb(0x00FF2A)};
constexpr Gradient BossGaugeColor{Color::FromRgb(0xFFB5A6), Color::FromRgb(0xFF360E)};

/// Of a boss's bar with its mark, in world units.
constexpr float BossWidth = 1.6f;

}  // namespace

void HitPointGauge::Fields(FieldList& field) {
  field("hitPointParent", hitPointParent);
  field("hitPointGauge", hitPointGauge);
  field("hitPointBackGauge", hitPointBackGauge);
  field("hitPointBackFrame", hitPointBackFrame);
  field("bossImageIcon", bossImageIcon);
  field("heroHitPointGaugeSprite", heroHitPointGaugeSprite);
  field("heroHitPointFrameSprite", heroHitPointFrameSprite);
  field("enemyHitPointGaugeSprite", enemyHitPointGaugeSprite);
  field("enemyHitPointFrameSprite", enemyHitPointFrameSprite);
  field("enemyBossHitPointGaugeSprite", enemyBossHitPointGaugeSprite);
  field("enemyBossHitPointFrameSprite", enemyBossHitPointFrameSprite);
}

void HitPointGauge::SetUnit(SoldierUnitBase& unit, bool isAlwayActive) {
  const bool isHero = dynamic_cast<HeroUnit*>(&unit) != nullptr;
  soldierUnit = &unit;
  GaugeUpdate();
  unit.OnReceaveDamageCallback.Subscribe(this, &HitPointGauge::ReceaveDamage);
  unit.OnRecoveryCallback.Subscribe(this, &HitPointGauge::GaugeUpdate);
  // The hero's gauge does not listen for death, so it outlives a defeat and can be filled again.
  if (!isHero) unit.OnSoldierDeadCallback.Subscribe(this, &HitPointGauge::Destroy);
  Dress(isHero, unit.SoldierParameter().IsBoss());
  hitPointParent->SetActive(isAlwayActive);
}

void HitPointGauge::Dress(bool isHero, bool isBoss) {
  struct Look {
    const Sprite *bar, *frame;
    float inset, width;
  };
  const Look look = isHero   ? Look{heroHitPointGaugeSprite, heroHitPointFrameSprite, 2, 51}
                    : isBoss ? Look{enemyBossHitPointGaugeSprite, enemyBossHitPointFrameSprite, 3, 108}
                             : Look{enemyHitPointGaugeSprite, enemyHitPointFrameSprite, 2, 34};
  hitPointBackFrame->SetSprite(look.frame);
  hitPointBackFrame->GetNode().SetSizeDelta({look.width, look.frame->size.y});
  for (Image* bar : {hitPointBackGauge, hitPointGauge}) {
    bar->SetSprite(look.bar);
    // Takes the inset off both ends of each axis: an inset of 3 makes the size delta -6.
    bar->GetNode().SetSizeDelta(Vec2{look.inset, look.inset} * -2);
  }
  hitPointGauge->SetGradient(isBoss ? BossGaugeColor : DefaultGaugeColor);
  bossImageIcon->SetActive(isBoss);
  // Over the damage numbers, which would hide how little is left.
  GetNode().GetComponent<FieldCanvas>()->SetSortingOrder(isBoss ? 3 : 1);
}

void HitPointGauge::GaugeUpdate() {
  if (soldierUnit) hitPointGauge->SetFillAmount(soldierUnit->SoldierParameter().HitPointRate());
}

void HitPointGauge::ReceaveDamage(const AttackRelay& attackRelay) {
  if (!soldierUnit) return;  // An earlier listener has ended the battle.
  hitPointParent->SetActive(true);
  // Divided before the cast, so that only the ratio has to fit a float, however large the hit
  // points are.
  const float share = static_cast<float>(attackRelay.Damage() / soldierUnit->SoldierParameter().MaxHitPoint());
  // The shake is at its widest from a fifth of the maximum up. A blow of 10% gives 5 * 0.1 * 0.1 =
  // 0.05 units, for 0.5 * 0.1 = 0.05 seconds.
  const float amplitude = MaxShakeValue * std::min(5 * share, 1.f);
  // A weaker blow does not cut short a stronger shake that is still running. The comparison is
  // with the width that shake began with, not what is left of it.
  if (shakeValue <= amplitude || shakeTime <= 0) {
    shakeRoutine.Stop();
    shakeValue = amplitude;
    // Set before the routine starts, since Shake takes its full duration from it.
    shakeTime = MaxShakeTime * std::min(share, 1.f);
    shakeRoutine = StartRoutine(Shake());
  }
  GaugeUpdate();
}

Task<> HitPointGauge::Shake() {
  const BattleTimeManager& clock = BattleUtility::I()->Time();
  for (const float duration = shakeTime; shakeTime > 0; co_await NextFrame()) {
    // Even so the loop waits for the next frame, so a stopped clock freezes the shake where it is.
    if (clock.IsStop()) continue;
    // The direction is new each frame and the reach shrinks evenly: with half the time left, it is
    // half of shakeValue.
    hitPointParent->SetPosition(MathEx::GetVector(random.Range(0.f, 360.f)) * (shakeTime / duration * shakeValue));
    shakeTime -= clock.SpeedUpDeltaTime();
  }
  hitPointParent->SetPosition({});
}

void HitPointGauge::Destroy() {
  GetNode().SetActive(false);
  OnDestroy.Raise();
}

void HitPointGauge::ClearContent() {
  // The handle is emptied before anything else, and is null here if the unit has gone or was never
  // set. Without the unsubscribing, the old unit's hits would still move a gauge that now belongs
  // to another.
  if (const SoldierUnitBase* unit = std::exchange(soldierUnit, nullptr)) {
    unit->OnReceaveDamageCallback.Unsubscribe(this);
    unit->OnRecoveryCallback.Unsubscribe(this);
    unit->OnSoldierDeadCallback.Unsubscribe(this);
  }
  // Whoever takes the gauge from the pool subscribes anew, so an old listener left here would
  // return it twice.
  OnDestroy.Clear();
  shakeRoutine.Stop();
  shakeTime = shakeValue = 0;
  hitPointParent->SetPosition({});
}

void HitPointGauge::Draw(DrawContext& context) {
  context.skipChildren = !soldierUnit || !hitPointParent->IsActiveSelf();
  if (context.skipChildren) return;
  UnitFigure& skeleton = soldierUnit->SkeletonAnimation();
  const Vec2 bone = skeleton.BonePosition(skeleton.FindBone("HPBone")) * skeleton.GetStance().scale;
  // The node itself stays at the field's origin.
  Vec2 place = DrawnToWorld(skeleton.GetNode(), context.interpolation) * bone;
  if (soldierUnit->SoldierParameter().IsBoss()) {
    // The inverse transform's origin is the screen's left edge in field units, which
    // PushFromSideButtons measures from.
    const float left = context.transform.Inverse().origin.x;
    place.x -= BattleUIManager::PushFromSideButtons(place.x - left, BossWidth);
  }
  context.transform.origin = context.transform * place;
}

}  // namespace Vessil::MainGame::Battle
