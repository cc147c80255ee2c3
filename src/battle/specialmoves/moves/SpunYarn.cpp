/*
 * Rolls balls of yarn from behind the hero along a lane and reports how far each has come. Launch
 * settles the start, the length and the reinforcements, and Attack stores what ObjectUpdate needs
 * later. Each update moves the ball, bounces it, begins the fade at the end of the way, hits new
 * units and passes on the progress. Bounce turns gravity off once the ball is at rest, so
 * ClearContent has to turn it on for the next throw.
 */
#include "battle/specialmoves/moves/SpunYarn.h"

#include "battle/clock/BattleWaits.h"

namespace Vessil::MainGame::Battle {

void SpunYarnInvocation::Launch() {
  Vec3 start = HeroUnit().Center() + Vec3{AttackPositionOffsetX, 0, 0};
  if (const SoldierUnitBase* leader = GetLeaderUnit()) start.z = leader->Position().z;
  auto& ball = GetAttackObject<SpunYarnObject>();
  ball.Attack(start, (AttackRange() - AttackPositionOffsetX) * 2, IsReinforce3(),
              IsReinforce4() ? Reinforce4Value() / 100 : 1, IsReinforce1() ? 1.5f : 1, AddRateList(ball));
}

Task<> SpunYarnInvocation::WaitBetweenLaunches() { return WaitForBattleUpdate::Wait(0.5f); }

void SpunYarnObject::Attack(Vec3 startPosition, float distance, bool knocksBack, float sizeRate, float moveSpeedRate,
                            Action<float> onRate) {
  // Also keeps the time scale below from dividing by zero.
  if (sizeRate <= 0) sizeRate = 1;
  rateCallback = std::move(onRate);
  startPositionX = startPosition.x;
  attackRange = distance;
  isKnockBack = knocksBack;

  SetCollision(AttackFieldCollision(ColliderSize * sizeRate, 0, 0, std::numeric_limits<float>::infinity(), 0));
  SetPosition({startPosition.x, Height, startPosition.z});
  SetVelocity({DefaultSpeed * moveSpeedRate, 0, 0});
  skeletonAnimation->GetNode().SetPosition({0, SkeletonPositionOffset * sizeRate});
  skeletonAnimation->GetNode().SetScale(sizeRate);
  // A bigger ball covers more ground in one turn, so at size 2 its clip plays at half speed.
  skeletonAnimation->SetTimeScale(1 / sizeRate);
  shadow->SetSize(Vec2{ShadowSize, ShadowSize} * sizeRate);
  GroundShadow();
  Play("Roll", true);
  StartFade(0, 1);
  MoveTools::PlaySe(SeDefine::SpunYarn);
}

void SpunYarnObject::ObjectUpdate() {
  AttackObjectBase::ObjectUpdate();
  // The check for falling keeps a ball that is already on its way up, but still at or below the
  // ground, from bouncing twice.
  if (IsGravity() && Velocity().y < 0 && Position().y <= 0) Bounce();

  const float rolled = Position().x - startPositionX;
  // The ball stays past its range while it fades, so the flag makes sure that the fade starts just
  // once.
  if (rolled > attackRange && !std::exchange(isFadeOut, true)) StartFade(1, 0, [this] { Destroy(); });
  for (SoldierUnitBase* unit : TakeNewHitUnits()) {
    Hit(*unit);
    if (isKnockBack) unit->SetKnockBack(20);
    MoveTools::PlaySe(SeDefine::SpunYarnHit);
  }
  // Clamped because the ball keeps rolling during the fade.
  rateCallback(Clamp01(rolled / attackRange));
  AdvanceSkeleton();
  GroundShadow();
}

void SpunYarnObject::Bounce() {
  // Two thirds of the speed survive: landing at -9 sends it up at 6. Landing slower than 2 brings
  // it to rest.
  if (Velocity().y <= -2) return SetVelocityY(Velocity().y * -2 / 3);
  SetGravity(false);
  SetPositionY(0);
  SetVelocityY(0);
}

void SpunYarnObject::StartFade(float from, float to, Action<> onComplete) {
  const auto apply = [this](float alpha) {
    skeletonAnimation->SetAlpha(alpha);
    // Scaled by the shadow's own alpha, so a full fade-in restores its usual shade rather than
    // solid black.
    shadow->SetAlpha(alpha * defaultShadowAlpha);
  };
  StartRoutine(Fade(from, to, 1, apply, std::move(onComplete)));
}

void SpunYarnObject::ClearContent() {
  SkeletonAttackObject::ClearContent();
  SetGravity(true);
  isFadeOut = false;
  rateCallback = {};
}

}  // namespace Vessil::MainGame::Battle
