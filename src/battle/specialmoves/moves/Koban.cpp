/*
 * Drops coins from above the hero towards a point on the leading enemy, as one burst whose length
 * can grow with the player's gold. Attack sets a coin going either straight or on an arc; from
 * then on ObjectUpdate flies it until Finish sets isDestroy, after which only the skeleton
 * advances. A big coin takes another path through Fly and does not end on a hit.
 */
#include "battle/specialmoves/moves/Koban.h"

#include "core/utility/Vector3Extension.h"
#include "engine/base/Random.h"
#include "rules/PlayerDataManager.h"
#include "rules/items/ItemStatusController.h"

namespace Vessil::MainGame::Battle {

void KobanInvocation::Action() {
  MoveTools::PlaySe(SeDefine::KobanFiring);
  StartBurst(ShotCount() + (IsReinforce3() ? WealthBonus() : 0), IsReinforce1() ? 0.05f : 0.1f);
}

int KobanInvocation::WealthBonus() const {
  const int cap = 26 + (IsTransform() ? FloorToInt(TransValueRate() * 14) : 0);
  // A logarithm of 12 gives 4 extra coins, so one more coin takes a thousand times the gold.
  // Transformed at a rate of 1.5, the cap rises from 26 to 26 + 21 = 47.
  return std::min(NumeralEx::Log10(Player().ItemStatusController().GoldStatusData().Quantity()) / 3, cap);
}

void KobanInvocation::Shoot() {
  const Vec3 target = PickPoint();
  const float damageRate = (IsReinforce1() ? 2.9f : 1.f) + (IsTransform() ? 3.f : 0.f);
  GetAttackObject<KobanObject>(damageRate)
      .Attack(HeroUnit().Center() + Vec3{0, 10, 0}, target, IsReinforce1(), IsTransform() ? 2.5f : 1, IsTransform());
}

Vec3 KobanInvocation::PickPoint() const {
  Random& random = Random::Shared();
  const SoldierUnitBase* leader = GetLeaderUnit();
  if (!leader) return HeroUnit().Center() + Vec3{AttackRange(), 0, static_cast<float>(random.Range(-10, 10))};

  const UnitCollision& body = leader->Collision();
  // Spreads the coins over the middle half of the body: a half size of 2 allows offsets from -1 to
  // 1.
  return {body.CollisionPosition().x + random.Range(-0.5f, 0.5f) * body.HalfBodySizeX(), leader->Center().y,
          body.CollisionPosition().z + random.Range(-0.5f, 0.5f) * body.HalfBodySizeZ()};
}

void KobanObject::Attack(Vec3 startPosition, Vec3 targetPosition, bool isSpeedUp, float scale, bool isBig) {
  const Vec3 way = targetPosition - startPosition, direction = way.Normalized();
  isOoban = isBig;
  isDestroy = false;
  destroyPosition = startPosition.x + 3 * way.x;

  AttackFieldCollision box(CollisionSize * scale, 0, 0, CollisionSize * scale, 0);
  box.SetHeightCheck(true);
  SetCollision(box);
  GetNode().SetScale(scale);
  SetPosition(startPosition);
  GroundShadow();
  Play("Run", true);

  SetGravity(!isSpeedUp);
  if (isSpeedUp) return SetVelocity(direction * LinearSpeed);
  const float time = Vector3Extension::ParallelDistance(way) / Speed;
  // No horizontal distance means no flight time, and the next line divides by it.
  if (time <= 0) return Finish();
  SetVelocity({direction.x * Speed, way.y / time - 0.5f * Gravity() * time, direction.z * Speed});
}

void KobanObject::ObjectUpdate() {
  if (!isDestroy) Fly();
  AdvanceSkeleton();
}

void KobanObject::Fly() {
  AttackObjectBase::ObjectUpdate();
  GroundShadow();
  // Checked before the hits, so a coin that passes the ground or its end point strikes nothing in
  // that frame.
  if (Position().y < 0 || Position().x >= destroyPosition) return Finish();
  if (isOoban) return Pierce();
  if (SoldierUnitBase* unit = GetHitUnit()) {
    Hit(*unit);
    MoveTools::Shake(0.05f, 0.03f);
    Finish();
  }
}

void KobanObject::Pierce() {
  if (!GetHitUnit()) return;
  for (SoldierUnitBase* unit : TakeNewHitUnits()) {
    Hit(*unit);
    MoveTools::PlaySe(SeDefine::KobanHit);
  }
  MoveTools::Shake(0.05f, 0.03f);
}

void KobanObject::Finish() {
  isDestroy = true;
  MoveTools::PlaySe(SeDefine::KobanHit);
  shadow->GetNode().SetActive(false);
  PlayOneShot("Attack");
}

}  // namespace Vessil::MainGame::Battle
