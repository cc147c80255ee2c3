#pragma once

#include "battle/field/FieldManager.h"
#include "battle/specialmoves/patterns/SkeletonAttackObject.h"
#include "battle/specialmoves/patterns/SummonedShooterInvocation.h"

namespace Vessil::MainGame::Battle {

/// A sludge wells up behind the hero and lobs gas shells at the nearest enemy. The run lasts until their clouds have
/// done their work.
class SummonSludgeInvocation : public SummonedShooterInvocation {
 public:
  using SummonedShooterInvocation::SummonedShooterInvocation;

 private:
  void Action() override;
  void Shoot() override;
};

/// A shell that bursts on the ground into a cloud, which hits all that is drawn under it at even spans.
class GasObject : public SkeletonAttackObject {
 public:
  static constexpr int GasDamageCount = 5;
  /// Seconds: between two ticks, and until the shell is back at the height that it started from.
  static constexpr float AttackSpan = 0.5f, FlightTime = 2.5f;
  /// The cloud's width, in field units.
  static constexpr float AttackRange = 25;
  static constexpr Rect CollisionRect =
      MoveTools::CenteredRect(FieldManager::FieldToScreenPositionRate.XY() * AttackRange);
  static constexpr std::string_view AnimationBulletName = "Bullet", AnimationStartName = "SmokeStart",
                                    AnimationLoopName = "SmokeRoop", AnimationEndName = "SmokeEnd";

  struct Cloud {
    float attackRangeRate = 1;
    bool isPoison = false;
    float gasDamageCountRate = 1;
    float attackSpanRate = 1;  ///< More ticks in the same time.
  };

  void Attack(Vec3 startPosition, Vec3 targetPosition, const Cloud& cloud, Action<float> onRate = {});

  float Gravity() const override { return SkeletonAttackObject::Gravity() * 5; }
  void Initialize() override;
  void ObjectUpdate() override;
  void SetSortingOrder(int order) override;
  void ClearContent() override;

 private:
  void Burst();
  Task<> GasAttackRoutine();

  float defaultScale = 1;
  float attackSpanRate = 1;
  int gasDamageCount = 0;
  bool isExplosion = false;
  Action<float> rateCallback;
};

}  // namespace Vessil::MainGame::Battle
