#pragma once

#include "battle/specialmoves/patterns/SkeletonAttackObject.h"
#include "battle/specialmoves/patterns/SummonerInvocation.h"

namespace Vessil::MainGame::Battle {

/// A cannon rolls up behind the hero and lobs bombs at the nearest enemy. The run ends as the cannon turns to leave,
/// with fuses still burning.
class BombInvocation : public SummonerInvocation {
 public:
  static constexpr float ExplosionTime = 3;
  static constexpr float ShootAngle = 18;

  using SummonerInvocation::SummonerInvocation;

 private:
  void Action() override;
  void CannonAttack();
  void ShootBomb();
  void ReinforceHero() const;

  int remainingAttackCount = 0, attackCount = 0;
};

/// A bomb bounces and rolls, throbbing ever faster, until its fuse ends wherever it is by then.
class BombObject : public SkeletonAttackObject {
 public:
  static constexpr Rect CollisionRect = MoveTools::CenteredRect({1, 1});
  static constexpr std::string_view AnimationNameWait = "BoomWait", AnimationNameAttack = "BoomAttack";
  /// How much larger and whiter it is at the height of a throb.
  static constexpr float AnimationScale = 1.3f, AnimationFlash = 0.4f;
  /// Its radius, in skeleton units.
  static constexpr float DefaultOffset = 0.143f;

  void Attack(Vec3 startPosition, Vec3 velocity, float fuse, float scale, bool knocksBack, Action<> onExplosion);

  float Gravity() const override { return SkeletonAttackObject::Gravity() * 10; }
  void Initialize() override;
  void ObjectUpdate() override;
  void SetSortingOrder(int order) override;
  void ClearContent() override;

 private:
  void Roll();
  void Deceleration(float rate);
  void Explode();
  void Swell(float scale);
  Task<> AnimationRoutine();
  Task<> FlashRoutine();

  float bombScale = 1;
  float addAngle = 0, startPositionX = 0;
  float rotateRate = 0;     ///< Degrees for each field unit rolled.
  float explosionTime = 0;  ///< Seconds of fuse left.
  bool isExplosion = false, isKnockback = false;
  TaskHandle flashRoutine;
  Action<> onExplotion;
};

}  // namespace Vessil::MainGame::Battle
