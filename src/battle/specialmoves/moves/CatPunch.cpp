/*
 * Places a burst of paw strikes at points picked on the screen. Shoot sets up each strike and at
 * once spurs the ICatPunchTarget objects under its rectangle, whereas enemies are hit later, in
 * OnAttackEvent.
 */
#include "battle/specialmoves/moves/CatPunch.h"

#include "battle/field/FieldManager.h"
#include "core/utility/RandomEx.h"

namespace Vessil::MainGame::Battle {

namespace {

/// Whether the strike landed on any.
bool SpurRats(const Rect& strike) {
  bool hasSpurred = false;
  for (BattleObjectBase* object : BattleUtility::I()->BattleObject().BattleObjectList()) {
    auto* rat = dynamic_cast<ICatPunchTarget*>(object);
    // The static_cast is unchecked: whatever implements ICatPunchTarget and is in this list must
    // also derive from AttackObjectBase.
    if (!rat || !static_cast<AttackObjectBase*>(object)->Collision()->ScreenRect().Overlaps(strike)) continue;
    rat->HitCatPunch();
    hasSpurred = true;
  }
  return hasSpurred;
}

}  // namespace

void CatPunchInvocation::Action() {
  scale = IsReinforce2() ? 1.5f : 1;
  StartBurst(IsReinforce1() ? SaturatingCast<int>(ShotCount() * 1.5) : ShotCount(), 0.1f);
}

void CatPunchInvocation::Shoot() {
  const Vec3 point = PickPoint();
  auto& strike = GetAttackObject<CatPunchObject>();
  strike.Attack(point, scale);
  // SpurRats stands first because it must run even without the reinforcement, and after Attack,
  // which sets the rectangle that it reads. A strike adds one shot at most, however many targets
  // it spurs.
  if (SpurRats(strike.Collision()->ScreenRect()) && IsReinforce3()) AddShot();
}

Vec3 CatPunchInvocation::PickPoint() const {
  const UnitList candidates = GetAttackRangeUnitList();
  const SoldierUnitBase& anchor = candidates.empty() ? HeroUnit() : *RandomEx::Select(candidates);
  Vec2 point = anchor.WorldCenter();
  // With no enemy in range, the strike lands around a point a third of the field's width ahead of
  // the hero.
  if (candidates.empty()) point.x += FieldManager::ScreenFieldSize.x / 3;
  point.x += Random::Shared().Range(-0.2f, 0.2f);
  point.y += Random::Shared().Range(-0.2f, 0.2f);
  return FieldManager::ScreenToFieldPosition(point, anchor.Center().y);
}

void CatPunchObject::Attack(Vec3 position, float scale) {
  SetCollision(AttackScreenCollision(MoveTools::ScaledRect(CollisionRect, scale)));
  SetPosition(position);
  GetNode().SetRotation(static_cast<float>(Random::Shared().Range(-15, 15)));
  GetNode().SetScale(Vec2{MoveTools::RandomSign(), 1} * (AnimationScale * scale));
  MoveTools::PlaySe(SeDefine::CatPunch);
  PlayOneShot("animation");
}

void CatPunchObject::OnAttackEvent() {
  if (!HitAll().empty()) MoveTools::Shake(0.05f, 0.02f);
}

}  // namespace Vessil::MainGame::Battle
