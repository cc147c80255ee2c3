/*
 * Places one swat on the leading enemy per shot, with size, paralysis and damage to flyers set by
 * the reinforcements. Attack only prepares the swat; the damage falls in OnAttackEvent, which then
 * hands the struck units to a callback from the invocation. Initialize must run before Attack,
 * which scales from the sizes measured there.
 */
#include "battle/specialmoves/moves/FlySwatter.h"

#include "battle/specialmoves/controllers/EquipSpecialMoveActionController.h"
#include "engine/base/Random.h"
#include "rules/PlayerDataManager.h"
#include "rules/moves/SpecialMoveStatusController.h"

namespace Vessil::MainGame::Battle {

void FlySwatterInvocation::Shoot() {
  const auto onHit = [this](const UnitList& units) {
    if (!IsReinforce4()) return;
    for (std::size_t i = 0; i < units.size(); ++i) GiveCoolTime();
  };
  GetAttackObject<FlySwatterObject>().Attack(LeaderCenter(), IsReinforce1() ? 1.5f : 1, IsReinforce2(),
                                             IsReinforce3() ? 4 : 1, Keep(onHit));
}

void FlySwatterInvocation::GiveCoolTime() const {
  const auto slotOf = [this](Vessil::SpecialMoveType type) {
    return Player().SpecialMoveStatusController().GetEquipIndex(static_cast<int>(type));
  };
  const int ownSlot = slotOf(SpecialMoveType());
  if (ownSlot < 0) return;

  const int slotCount = std::ssize(SpecialMoveStatusController::SlotOpenLevelList);
  // Steps start at 1 and stop short of slotCount, so the swatter's own slot is left out. With 4
  // slots and the swatter in slot 2, the order is 3, 0, 1. A move that is not cooling is passed
  // over, and the first match ends the search.
  for (int step = 1; step < slotCount; ++step) {
    for (const auto& other : EquipControllers()) {
      if (other->IsCooling() && slotOf(other->SpecialMoveType()) == (ownSlot + step) % slotCount) {
        return other->AddCoolTime(Reinforce4Value());
      }
    }
  }
}

void FlySwatterObject::Initialize() {
  attackRect = MoveTools::CenteredRect(skeletonAnimation->GetCollision("Collision").Size());
  // A width of 2.4 gives 1.2 / 2.4 = 0.5, and a swat at 1.5 then uses 0.75 for both the drawing
  // and the hit box.
  defaultScale = SizeX / attackRect.width;
  skeletonAnimation->GetNode().SetScale(defaultScale);
}

void FlySwatterObject::Attack(Vec3 position, float scale, bool isParalysis, int flyRate,
                              Action<const UnitList&> onHit) {
  flyKillerRate = flyRate;
  onHitUnit = std::move(onHit);
  GetNode().SetScale(defaultScale * scale);
  GetNode().SetRotation(Random::Shared().Range(160.f, 200.f));
  SetCollision(AttackScreenCollision(MoveTools::ScaledRect(attackRect, defaultScale * scale)));
  SetPosition(position);
  if (isParalysis) AttackParameter().AddBuff(BuffType::Paralysis);
  MoveTools::PlaySe(SeDefine::FlySwatter);
  PlayOneShot("animation");
}

void FlySwatterObject::OnAttackEvent() {
  // Taken once, before any damage, so the callback also counts the enemies that this swat kills.
  const UnitList units = GetHitUnits();
  for (SoldierUnitBase* unit : units) {
    Hit(*unit, unit->SoldierParameter().IsFly() ? static_cast<float>(flyKillerRate) : 1);
  }
  MoveTools::Shake(0.03f, 0.03f);
  onHitUnit(units);
}

void FlySwatterObject::ClearContent() {
  SkeletonAttackObject::ClearContent();
  onHitUnit = {};
}

}  // namespace Vessil::MainGame::Battle
