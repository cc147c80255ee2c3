/*
 * Runs a pack of rats past the hero under one shared sound. Action starts the sound and wraps it
 * in a RatPack, Shoot gives each rat a share, and the sound fades once the last share is gone. A
 * rat moves, checks its distance, bites and then leaps, in that order, on each update. It must let
 * go of its share before it calls Destroy, because ClearContent takes a share still held as the
 * sign of a reset and cuts the sound for all.
 */
#include "battle/specialmoves/moves/RatsLikeTigers.h"

#include "engine/base/Random.h"
#include "ui/sound/SoundData.h"

namespace Vessil::MainGame::Battle {

RatPack::~RatPack() {
  if (soundData) soundData->FadeOut(3);
}

void RatPack::Silence() {
  // Emptying the field first turns later calls, and the fade in the destructor, into nothing.
  if (const auto sound = std::exchange(soundData, nullptr)) sound->Stop();
}

void RatsLikeTigersInvocation::Action() {
  const int ratCount = ShotCount() + (IsReinforce3() ? 1 : 0);
  // With no rats there would be no Shoot to let go of the pack, so the sound is not started.
  if (ratCount > 0) {
    soundData = MoveTools::PlaySe(SeDefine::RatsLikeTigers, 0, true);
    pack = std::make_shared<RatPack>(soundData);
  }
  StartBurst(ratCount, 0.1f);
}

void RatsLikeTigersInvocation::Shoot() {
  const bool isLast = RemainingCount() == 1;
  const float lane = Random::Shared().Range(ZRandomRangeMin, ZRandomRangeMax);
  // The start lies 60 behind the hero, so a range of 40 gives a run of (40 + 60) * 2 = 200, ending
  // 140 ahead.
  const RatObject::Orders orders{.attackRange = (AttackRange() - AttackPositionOffsetX) * 2,
                                 .isPossibleJump = IsReinforce1(),
                                 .isSergeant = IsReinforce3() && isLast,
                                 .hitCatPunchAttackRate = IsReinforce2() ? 4.1f : 1};
  GetAttackObject<RatObject>().Attack({HeroUnit().Center().x + AttackPositionOffsetX, 0, lane}, orders, pack);
  // The rats hold their own shares by now; keeping this one would stop the sound from fading after
  // the last rat.
  if (isLast) pack.reset();
}

void RatsLikeTigersInvocation::Reset() {
  pack.reset();
  // Dropping the pack may have begun a three-second fade, and Stop ends the sound right away
  // instead.
  if (soundData) soundData->Stop();
  BurstInvocation::Reset();
}

void RatObject::Attack(Vec3 start, const Orders& newOrders, std::shared_ptr<RatPack> newPack) {
  orders = newOrders;
  pack = std::move(newPack);
  const bool isSergeant = orders.isSergeant;
  SetCollision(isSergeant ? AttackFieldCollision(24, 0, 0, 9, 0) : AttackFieldCollision(8, 0, 0, 3, 0));
  FieldCollision()->SetHeightCheck(true);
  startPositionX = start.x;
  SetPosition(start);
  SetVelocity({Speed, 0, 0});

  Play(isSergeant ? "Run2" : "Run", true);
  StartFade(true);
  skeletonAnimation->GetNode().SetScale(isSergeant ? 1.5f : 1);
  skeletonAnimation->GetNode().SetPosition(isSergeant ? SergeantRatLocalPosition : NormalRatLocalPosition);
  shadow->SetSize(isSergeant ? SergeantRatShadowSize : NormalRatShadowSize);
}

void RatObject::HitCatPunch() {
  if (!std::exchange(isHitCatPunch, true)) AttackParameter().AddAttackRate(orders.hitCatPunchAttackRate);
}

void RatObject::ObjectUpdate() {
  Movement(MoveTools::DeltaTime());
  if (!isFadeOut && Position().x - startPositionX > orders.attackRange) {
    isFadeOut = true;
    // Released as the fade begins, so this rat's Destroy does not silence those still running.
    pack.reset();
    StartFade(false, [this] { Destroy(); });
  }

  if (orders.isSergeant) {
    // A sergeant takes just the units newly touched, so staying in contact does not bite again on
    // every update.
    for (SoldierUnitBase* unit : TakeNewHitUnits()) Bite(*unit);
  } else if (SoldierUnitBase* unit = isDestroy ? nullptr : GetHitUnit()) {
    BiteAndVanish(*unit);
  }

  if (orders.isPossibleJump && !isDestroy) {
    if (!IsGravity()) LeapAtFlyer();
    if (Position().y < 0) Land();
  }
  GroundShadow();
  AdvanceSkeleton();
}

void RatObject::StartFade(bool isFadeIn, Action<> onComplete) {
  const auto apply = [this](float alpha) { skeletonAnimation->SetAlpha(alpha); };
  // Two fades at once would both write the alpha.
  fadeRoutine.Stop();
  fadeRoutine = StartRoutine(Fade(isFadeIn ? 0 : 1, isFadeIn ? 1 : 0, 0.2f, apply, std::move(onComplete)));
}

void RatObject::Bite(SoldierUnitBase& unit) {
  Hit(unit);
  MoveTools::Shake(0.05f, 0.03f);
}

void RatObject::BiteAndVanish(SoldierUnitBase& unit) {
  Bite(unit);
  isDestroy = true;
  // Stopping a fade-out also drops its Destroy call, which would cut the bite clip short.
  fadeRoutine.Stop();
  skeletonAnimation->SetAlpha(1);
  SetVelocity({});
  Play("Attack", false, [this] {
    pack.reset();
    Destroy();
  });
}

void RatObject::LeapAtFlyer() {
  const UnitList near = OpponentUnitManager().GetRangeUnits(Position(), JumpDistance);
  const auto inLane = std::ranges::find_if(
      near, [this](const SoldierUnitBase* unit) { return FieldCollision()->IsZCollision(unit->Collision()); });
  // Only the first unit found in the lane counts: if it stands on the ground there is no leap,
  // even with a flyer near it.
  if (inLane == near.end() || !(*inLane)->SoldierParameter().IsFly()) return;

  const float height = (*inLane)->Center().y;
  gravity = -2 * height / std::sqrt(JumpDistance / Speed);
  SetGravity(true);
  // The speed that peaks at the flyer's centre: height 5 gives gravity -2 * 5 / 0.5 = -20 and a
  // speed of sqrt(200), about 14.1.
  SetVelocityY(std::sqrt(height * -2 * gravity));
}

void RatObject::Land() {
  SetPositionY(0);
  SetVelocityY(0);
  SetGravity(false);
}

void RatObject::ClearContent() {
  SkeletonAttackObject::ClearContent();
  // A rat that is still with its pack here has been swept off the field by a reset.
  if (const auto left = std::exchange(pack, nullptr)) left->Silence();
  isHitCatPunch = isFadeOut = isDestroy = false;
  SetGravity(false);
}

}  // namespace Vessil::MainGame::Battle
