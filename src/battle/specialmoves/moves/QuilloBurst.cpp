/*
 * Sends up one ball at a time, which climbs over a point, hovers and drops. Launch picks the point
 * and notes the ball in burstInFlight, and WaitBetweenLaunches holds back the next until that
 * handle reads as null. The ball's own routine moves it and then starts the attack clip, whose
 * event does the hitting.
 */
#include "battle/specialmoves/moves/QuilloBurst.h"

#include "battle/clock/BattleWaits.h"
#include "engine/task/Waits.h"

namespace Vessil::MainGame::Battle {

void QuilloBurstInvocation::Launch() {
  const SoldierUnitBase* leader = GetLeaderUnit();
  const Vec3 point = leader ? leader->Position() : HeroUnit().Position() + Vec3{AttackRange(), 0, 0};
  auto& burst = GetAttackObject<QuilloBurstObject>(IsTransform() ? TransValueRate() * 12 : 1);
  burst.Attack(HeroUnit().Center(), point, IsTransform(), IsTransform() ? 2 : 1, AddRateList(burst));
  burstInFlight = &burst;
}

Task<> QuilloBurstInvocation::WaitBetweenLaunches() {
  while (burstInFlight) co_await NextFrame();
}

void QuilloBurstObject::Attack(Vec3 start, Vec3 target, bool isUniverse, float scaleRate, Action<float> onRate) {
  const Rect box = skeletonAnimation->GetCollision("Collision");
  const float scale = CollisionSize / box.width * scaleRate;
  // The hit box gets the same scale as the drawing, so the two stay matched when scaleRate doubles
  // the ball.
  SetCollision(AttackScreenCollision(MoveTools::ScaledRect(box, scale)));
  skeletonAnimation->GetNode().SetScale(scale);
  SetPosition(start);
  rateCallback = std::move(onRate);
  MoveTools::PlaySe(SeDefine::QuilloBurstAppearance);
  Play(isUniverse ? UniverseLoopAnimationName : DefaultLoopAnimationName, true);
  StartRoutine(AttackRoutine(target, isUniverse));
}

Task<> QuilloBurstObject::AttackRoutine(Vec3 target, bool isUniverse) {
  co_await FlyTo({target.x, 50, target.z}, 1, true);
  // The flight takes about 1 + 2 + 0.1 = 3.1 seconds, or 1.6 with isUniverse. The loop clips have
  // to last longer than that, so check them when changing a time here.
  co_await WaitForBattleUpdate::Wait(isUniverse ? 0.5f : 2);
  co_await FlyTo({target.x, 0, target.z}, 0.1f, false);
  PlayOneShot(isUniverse ? UniverseAttackAnimationName : DefaultAttackAnimationName);
  MoveTools::PlaySe(SeDefine::QuilloBurstExplosion);
}

Task<> QuilloBurstObject::FlyTo(Vec3 end, float seconds, bool isEasedOut) {
  const Vec3 start = Position();
  for (float timer = 0; timer < seconds; timer += MoveTools::SpeedUpDeltaTime()) {
    const float left = 1 - timer / seconds;
    // Cubing what is left makes a fast start and a soft stop: at half time 1 - 0.125 = 0.875 of
    // the way is done.
    SetPosition(Lerp(start, end, 1 - (isEasedOut ? left * left * left : left)));
    co_await WaitForBattleUpdate::Wait();
  }
  // The loop ends without drawing the last step, so this puts the ball exactly on its end point.
  SetPosition(end);
}

void QuilloBurstObject::OnAttackEvent() {
  if (!HitAll().empty()) MoveTools::Shake(0.4f, 0.07f);
}

}  // namespace Vessil::MainGame::Battle
