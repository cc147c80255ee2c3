/*
 * Drops a quick burst of bolts, each on a target drawn at random from the enemies in range. Action
 * fixes the damage rate and empties the list of struck units before StartBurst, because the first
 * shot reads both at once. Shoot then picks a target and starts a bolt, which strikes when its
 * clip sends the attack event. The transformed bolt shares Shock with the plain one but takes its
 * victims from its collision box instead of the chosen target.
 */
#include "battle/specialmoves/moves/Thunder.h"

#include "core/utility/RandomEx.h"

namespace Vessil::MainGame::Battle {

void ThunderInvocation::Action() {
  const bool isStorm = IsReinforce2() && IsEquipped(SpecialMoveType::Tornado);
  if (IsTransform()) {
    damageRate = TransValueRate() * (isStorm ? 200.f : 25.f);
  } else {
    damageRate = isStorm ? 3.5f : 1;
  }
  targetUnitNumberList.clear();
  StartBurst(ShotCount() + (IsReinforce3() ? 9 : 0), 0.05f);
}

void ThunderInvocation::Shoot() {
  SoldierUnitBase* target = PickTarget();
  Vec3 point = target ? target->Position() : HeroUnit().Position();
  // With nobody in range the bolt comes down somewhere between half and full range ahead of the
  // hero.
  if (!target) point.x += Random::Shared().Range(AttackRange() * 0.5f, AttackRange());
  ThunderObject& bolt =
      IsTransform() ? GetAttackObject<SwordflashObject>(damageRate) : GetAttackObject<ThunderObject>(damageRate);
  bolt.Attack(target, point, IsReinforce1(), IsReinforce4() ? Reinforce4Value() : 1);
}

SoldierUnitBase* ThunderInvocation::PickTarget() {
  UnitList candidates = GetAttackRangeUnitList();
  if (candidates.empty()) return nullptr;

  const auto isStruck = [this](const SoldierUnitBase* unit) {
    return std::ranges::find(targetUnitNumberList, unit->Number()) != targetUnitNumberList.end();
  };
  // Once all in range have been struck, a new round begins. With A and B in range, A then B are
  // hit, the list is emptied and either may be next. This also keeps the erase below from leaving
  // no candidates to select from.
  if (std::ranges::all_of(candidates, isStruck)) targetUnitNumberList.clear();
  std::erase_if(candidates, isStruck);
  SoldierUnitBase* target = RandomEx::Select(candidates);
  targetUnitNumberList.push_back(target->Number());
  return target;
}

void ThunderObject::Attack(SoldierUnitBase* target, Vec3 position, bool isElectric, float electricRate) {
  targetUnit = target;
  electricDamageRate = electricRate;
  if (isElectric) AttackParameter().AddBuff(BuffType::Electric);
  GetNode().SetScale(Vec2{MoveTools::RandomSign(), 1});
  SetPosition(position);
  MoveTools::PlaySe(SeDefine::Thunder);
  PlayOneShot("animation");
}

void ThunderObject::Shock(SoldierUnitBase& unit) {
  // The buff is looked up before the hit lands, so one that this very hit brings does not raise
  // its damage.
  Hit(unit, unit.BuffManager().IsActive(BuffType::Electric) ? electricDamageRate : 1);
}

void ThunderObject::OnAttackEvent() {
  if (!targetUnit) return;
  Shock(*targetUnit);
  MoveTools::Shake(0.05f, 0.02f);
}

void SwordflashObject::Initialize() {
  Rect box = skeletonAnimation->GetCollision("Collision");
  // The box is relative to the skeleton's own node, so that node's height is added to make it fit
  // the picture.
  box.y += skeletonAnimation->GetNode().Position().y;
  SetCollision(AttackScreenCollision(box));
}

void SwordflashObject::OnAttackEvent() {
  for (SoldierUnitBase* unit : GetHitUnits()) Shock(*unit);
  MoveTools::Shake(0.15f, 0.15f);
}

}  // namespace Vessil::MainGame::Battle
