/*
 * Brings down sword strokes half a second apart and turns their hits into healing and cool time.
 * Each stroke's clip raises an attack event, which counts the units hit and reports the number to
 * OnHitUnit through the stored callback. Healing is given at once, while cool time is banked until
 * Finished hands it over in one sum.
 */
#include "battle/specialmoves/moves/SummonGenie.h"

#include "battle/clock/BattleWaits.h"

namespace Vessil::MainGame::Battle {

namespace {

constexpr float SwordInterval = 0.5f;

}  // namespace

void SummonGenieInvocation::Action() {
  // Cleared before any launch, or the last firing's bank would be paid out again.
  recoveryCoolTimeAmount = 0;
  StartLaunches(ShotCount(), SwordInterval);
}

void SummonGenieInvocation::Launch() {
  const SoldierUnitBase* leader = GetLeaderUnit();
  const Vec3 point = leader ? leader->Position() : HeroUnit().Position() + Vec3{50, 0, 0};
  auto& sword = GetAttackObject<SummonGenie>();
  sword.Attack(point, IsReinforce3() ? 1.5f : 0, AddRateList(sword),
               Keep([this](int hitCount) { OnHitUnit(hitCount); }));
}

Task<> SummonGenieInvocation::WaitBetweenLaunches() { return WaitForBattleUpdate::Wait(SwordInterval); }

void SummonGenieInvocation::OnHitUnit(int hitCount) {
  if (hitCount == 0) return;
  // Three units hit by one stroke restore 30% of the maximum, and the next stroke heals again.
  if (IsReinforce1()) HeroUnit().Recovery(HeroUnit().SoldierParameter().MaxHitPoint() * (0.1 * hitCount));
  // Two strokes that hit three units each bank 2 * 0.15 = 0.3.
  if (IsReinforce2()) recoveryCoolTimeAmount += 0.05f * static_cast<float>(hitCount);
}

void SummonGenieInvocation::Finished() {
  if (IsReinforce2()) AddCoolTimeAmount(recoveryCoolTimeAmount);
}

void SummonGenie::Initialize() {
  SetCollision(AttackScreenCollision(MoveTools::CenteredRect({ColliderSize, ColliderSize})));
  bodyBone = skeletonAnimation->FindBone("Body");
}

void SummonGenie::Attack(Vec3 position, float risingRate, Action<float> onRate, Action<int> onHits) {
  risingDamageRate = risingRate;
  rateCallback = std::move(onRate);
  onHitAttack = std::move(onHits);
  SetPosition(position);
  PlayOneShot("animation");
  MoveTools::PlaySe(SeDefine::SummonGenie);
}

void SummonGenie::ObjectUpdate() {
  TrackedAttackObject::ObjectUpdate();
  // Follows the body sideways but keeps y at 0, so the shadow does not rise with the figure.
  shadow->GetNode().SetPosition({skeletonAnimation->BonePosition(bodyBone).x, 0});
}

void SummonGenie::OnAttackEvent() {
  const int hitCount = HitCrowd(risingDamageRate);
  MoveTools::Shake(0.5f, 0.2f);
  onHitAttack(hitCount);
}

void SummonGenie::ClearContent() {
  TrackedAttackObject::ClearContent();
  // The callback points back at the invocation, so it is not kept beyond the stroke.
  onHitAttack = {};
}

}  // namespace Vessil::MainGame::Battle
