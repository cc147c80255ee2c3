#pragma once

#include "battle/specialmoves/SpecialMoveInvocationBase.h"
#include "battle/units/BattleSkeletonAnimation.h"
#include "engine/Forward.h"

namespace Vessil::MainGame::Battle {

/// Fills the sky with stars, which wait there for an enemy. The firing itself is over at once.
class GlitteringStarsInvocation : public SpecialMoveInvocationBase {
 public:
  using SpecialMoveInvocationBase::SpecialMoveInvocationBase;

  bool IsForceAction() const override { return true; }

 private:
  void Action() override;
};

/// One star of a swarm, which steps it: it lights up, waits, shoots at its target and bursts.
class Star : public Component {
 public:
  enum class StarStatus { None, FadeIn, Wait, Move, Destroy };

  static constexpr Rect RectHitBox = MoveTools::CenteredRect({0.16f, 0.16f});
  static constexpr float AttackSpeed = 20;  ///< World units a second.

  StarStatus Status() const { return status; }
  /// Its burst has played out.
  bool IsSpent() const { return status == StarStatus::Destroy && starAnimation->FirstItem()->IsComplete(); }

  /// Takes a place in the sky, unseen.
  void Prepare(Node& sky);
  void Appear();
  /// Leaves the sky for `field`, a node that stays put.
  void Launch(Node& field, SoldierUnitBase& unit);
  void Step(const IAttackParameter& attack);

  void Fields(FieldList& field) override;

 private:
  void Fly(const IAttackParameter& attack);

  BattleSkeletonAnimation* starAnimation = nullptr;
  TrailRenderer* trailRenderer = nullptr;
  SortingGroup* sortingGroup = nullptr;
  SmoothMotion* motion = nullptr;
  StarStatus status = StarStatus::None;
  Handle<SoldierUnitBase> target;
  Rect targetBox;  ///< Where the target last was alive.
};

/// The stars of one firing. It lasts until the last of them has burst.
class GlitteringStarsObject : public AttackObjectBase {
 public:
  static constexpr float AttackInterval = 0.1f, FadeInterval = 0.05f;

  void Attack(const SoldierUnitBase& hero, float range, int count);

  void Fields(FieldList& field) override;
  void ObjectUpdate() override;
  void ClearContent() override;

 private:
  void GenerateStar();
  void Retire(Star& star);
  void FollowCamera();
  void LaunchNext();
  void ShowNext();
  Star* FirstStar(Star::StarStatus status) const;

  SmoothMotion* lightParent = nullptr;  ///< Follows the camera.
  Node* sky = nullptr;                  ///< Within it; holds the stars while they wait.
  Star* originalStar = nullptr;
  std::vector<Star*> starPoolList, activeStarList;
  const SoldierUnitBase* followUnit = nullptr;
  float attackInterval = 0, fadeInterval = 0, attackRange = 0;
};

}  // namespace Vessil::MainGame::Battle
