/*
 * Sends tornadoes along the x axis at half-second intervals and keeps the rain effect informed at
 * the start, finish and reset of the move. Launch gives each tornado its start, distance and
 * speed. ObjectUpdate then moves it, hits what it newly touches and reports the share of the way
 * covered. Clip events open and close the time in which it can hit, while the distance covered
 * decides when the end clip begins.
 */
#include "battle/specialmoves/moves/Tornado.h"

#include "battle/clock/BattleWaits.h"
#include "battle/specialmoves/summons/SpecialMoveEffect.h"
#include "battle/specialmoves/summons/SpecialMoveSummonUnitManager.h"
#include "rules/PlayerDataManager.h"
#include "rules/skills/MainSkillManager.h"

namespace Vessil::MainGame::Battle {

void TornadoInvocation::Action() {
  damageRate = 1;
  if (IsReinforce3() && IsEquipped(SpecialMoveType::Thunder)) {
    damageRate = Player().MainSkillManager().IsSpecialMoveTransform(SpecialMoveType::Thunder) ? 15 : 3.5f;
  }
  if (ShotCount() > 0) UpdateRain();
  StartLaunches(ShotCount());
}

void TornadoInvocation::Reset() {
  TrackedInvocation::Reset();
  UpdateRain();
}

void TornadoInvocation::Launch() {
  const SoldierUnitBase* leader = GetLeaderUnit();
  const Vec3 anchor = leader ? leader->Position() : HeroUnit().Position();
  auto& tornado = GetAttackObject<TornadoObject>(damageRate);
  // The start lies 60 units behind the anchor, and subtracting the negative offset adds those 60
  // back, so the run ends 1.5 ranges past the anchor. A range of 40 gives 40 * 1.5 + 60 = 120
  // units.
  tornado.Attack({anchor.x + AttackPositionOffsetX, 0, anchor.z}, AttackRange() * 1.5f - AttackPositionOffsetX,
                 SpeedRate(), IsReinforce2(), AddRateList(tornado));
}

Task<> TornadoInvocation::WaitBetweenLaunches() { return WaitForBattleUpdate::Wait(0.5f); }

void TornadoInvocation::UpdateRain() { Summons().TornadoEffect().SetActive(*this); }

void TornadoObject::Initialize() {
  SetCollision(AttackFieldCollision(CollisionSize, 0, 0, std::numeric_limits<float>::infinity(), 0));
  // The clip's box is in screen units and CollisionSize in field units, so the width is converted
  // before the two are compared.
  const float width = skeletonAnimation->GetCollision("Collision").width * FieldManager::ScreenToFieldPositionRate.x;
  GetNode().SetScale(CollisionSize / width);
}

void TornadoObject::Attack(Vec3 position, float distance, float speedRate, bool knocksBack, Action<float> onRate) {
  attackRange = distance;
  isKnockBack = knocksBack;
  updateCallback = std::move(onRate);
  startPositionX = position.x;
  SetPosition(position);
  SetVelocity({Speed * speedRate, 0, 0});
  FitLoops(AnimationStartName, AnimationLoopName, attackRange / Speed);
  // The loop is played without an event handler, so the attack state that the start clip leaves
  // behind holds until the end clip sends "AttackEnd".
  PlayPhase(AnimationStartName, [this] { Play(AnimationLoopName, true); });
  FadeShadow(true);
  MoveTools::PlaySe(SeDefine::Tornado);
}

void TornadoObject::ObjectUpdate() {
  Movement(MoveTools::DeltaTime());
  const float travelled = Position().x - startPositionX;
  // The tornado keeps moving during its end clip and stays past the range, so the flag stops that
  // clip from being restarted every update.
  if (!isFadeOut && travelled > attackRange) {
    isFadeOut = true;
    PlayPhase(AnimationEndName, [this] { Destroy(); });
  }
  if (isAttack) {
    // Asked for only while it can hit: a unit taken earlier would be remembered as hit without
    // having been hurt.
    for (SoldierUnitBase* unit : TakeNewHitUnits()) {
      Hit(*unit);
      if (isKnockBack) unit->SetKnockBack(20);
    }
  }
  updateCallback(travelled / attackRange);
  AdvanceSkeleton();
}

void TornadoObject::PlayPhase(std::string_view clip, Action<> onComplete) {
  Play(clip, false, std::move(onComplete), [this](const std::string& event) {
    if (event == "AttackStart") isAttack = true;
    if (event != "AttackEnd") return;
    isAttack = false;
    FadeShadow(false);
  });
}

void TornadoObject::FadeShadow(bool isFadeIn) {
  constexpr float Darkest = 1;  // The picture itself is a quarter opaque.
  const auto apply = [this](float alpha) { shadow->SetAlpha(alpha); };
  StartRoutine(Fade(isFadeIn ? 0 : Darkest, isFadeIn ? Darkest : 0, 0.1f, apply));
}

void TornadoObject::ClearContent() {
  SkeletonAttackObject::ClearContent();
  // A further run with isFadeOut still set would never start the end clip, and so never be
  // destroyed.
  isAttack = isFadeOut = false;
  updateCallback = {};
}

}  // namespace Vessil::MainGame::Battle
