/*
 * Fires blasts one at a time, each held back until the one before has reported its hits. Launch
 * clears isAttackEnd and starts a SupernovaObject; the clip's attack event makes that strike and
 * call back with the hit count. The callback sets the size of the next blast and releases
 * WaitBetweenLaunches.
 */
#include "battle/specialmoves/moves/Supernova.h"

#include "engine/task/Waits.h"

namespace Vessil::MainGame::Battle {

void SupernovaInvocation::Reset() {
  nextSizeRate = 1;
  TrackedInvocation::Reset();
}

void SupernovaInvocation::Launch() {
  isAttackEnd = false;
  const SoldierUnitBase* leader = GetLeaderUnit();
  const Vec3 point = leader ? leader->Center() : HeroUnit().Position() + Vec3{AttackRange(), 0, 0};
  const auto onHits = ForThisRun([this](int hitCount) {
    // Worked out from the last blast alone, so growth does not compound: 3 hits make the next
    // square 1.3 times the base side, and a miss brings it back to 1.
    nextSizeRate = IsReinforce1() ? 1 + 0.1f * static_cast<float>(hitCount) : 1;
    isAttackEnd = true;
  });
  auto& blast = GetAttackObject<SupernovaObject>();
  blast.Attack(point, nextSizeRate, IsReinforce3() ? 0.6f : 0, onHits, AddRateList(blast));
}

Task<> SupernovaInvocation::WaitBetweenLaunches() {
  while (!isAttackEnd) co_await NextFrame();
}

void SupernovaInvocation::Finished() {
  if (IsReinforce2() && IsEquipped(SpecialMoveType::UFO)) AddCoolTimeAmount(0.2f);
}

void SupernovaObject::Attack(Vec3 position, float sizeRate, float risingRate, Action<int> onHits,
                             Action<float> onRate) {
  risingDamageRate = risingRate;
  hitCountCallback = std::move(onHits);
  rateCallback = std::move(onRate);
  const float side = CollisionSize * sizeRate;
  SetCollision(AttackScreenCollision(MoveTools::CenteredRect({side, side})));
  SetPosition(position);
  GetNode().SetScale(side / skeletonAnimation->GetCollision("Collision").width);
  PlayOneShot(AnimationName);
  MoveTools::PlaySe(SeDefine::Supernova);
}

void SupernovaObject::OnAttackEvent() {
  const int hitCount = HitCrowd(risingDamageRate);
  if (hitCount > 0) MoveTools::Shake(0.4f, 0.07f);
  // Reported even when nothing was hit, since WaitBetweenLaunches would otherwise never end.
  hitCountCallback(hitCount);
}

void SupernovaObject::ClearContent() {
  TrackedAttackObject::ClearContent();
  hitCountCallback = {};
}

}  // namespace Vessil::MainGame::Battle
