/*
 * Declares the move that launches tornadoes and the object that carries out each run. The move
 * settles range, speed and damage from its reinforcements, and the tornado keeps its own copy of
 * the distance and the knock-back choice, so a later change to the move does not reach one already
 * under way.
 */
#pragma once

#include "battle/field/FieldManager.h"
#include "battle/specialmoves/patterns/SkeletonAttackObject.h"
#include "battle/specialmoves/patterns/TrackedInvocation.h"

namespace Vessil::MainGame::Battle {

/// A storm breaks, and tornadoes run down the road one after another.
class TornadoInvocation : public TrackedInvocation {
 public:
  // Negative, so that a tornado starts behind its anchor and sweeps over it.
  static constexpr float AttackPositionOffsetX = -60;

  using TrackedInvocation::TrackedInvocation;

  // Range grows with speed, so a faster tornado also goes further: a base range of 40 becomes 52
  // at the rate of 1.3.
  float AttackRange() const override { return TrackedInvocation::AttackRange() * SpeedRate(); }
  void Reset() override;

 private:
  void Action() override;
  void Launch() override;
  Task<> WaitBetweenLaunches() override;
  void Finished() override { UpdateRain(); }
  float SpeedRate() const { return IsReinforce1() ? 1.3f : 1; }
  /// It rains while the move runs.
  void UpdateRain();

  float damageRate = 1;
};

/// One tornado, which hits each enemy that it passes once.
class TornadoObject : public SkeletonAttackObject {
 public:
  static constexpr float CollisionSize = FieldManager::GameFieldSize.z * 3 / 5;
  static constexpr float Speed = 20;
  static constexpr std::string_view AnimationStartName = "WindStart", AnimationLoopName = "WindRoop",
                                    AnimationEndName = "WindEnd";

  void Attack(Vec3 position, float distance, float speedRate, bool knocksBack, Action<float> onRate);

  void Initialize() override;
  void ObjectUpdate() override;
  void ClearContent() override;

 private:
  void PlayPhase(std::string_view clip, Action<> onComplete);
  void FadeShadow(bool isFadeIn);

  // Both are in field units along x; their job is to turn the position into the share of the run
  // covered.
  float attackRange = 0, startPositionX = 0;
  bool isAttack = false, isKnockBack = false, isFadeOut = false;
  Action<float> updateCallback;
};

}  // namespace Vessil::MainGame::Battle
