#pragma once

#include "battle/specialmoves/patterns/TargetedBurstInvocation.h"
#include "battle/specialmoves/patterns/TrackedAttackObject.h"
#include "engine/Forward.h"

namespace Vessil::MainGame::Battle {

/// Ghosts rise over the enemies, one each as far as they go round.
class GrudgeInvocation : public TargetedBurstInvocation {
 public:
  using TargetedBurstInvocation::TargetedBurstInvocation;

 private:
  void Action() override;
  void LaunchAt(SoldierUnitBase* target) override;

  float damageRate = 1;
};

/// One ghost. It strikes its own target from behind; in scope mode it brings company and strikes all that it covers.
class GhostObject : public TrackedAttackObject {
 public:
  static constexpr std::string_view AnimationName = "animation", AttackAnimationName = "Attack";

  void Attack(SoldierUnitBase* target, Vec3 position, bool scope, bool isPanic, Action<float> onRate);

  void Fields(FieldList& field) override;
  void Initialize() override;
  void ObjectUpdate() override;
  void SetSortingOrder(int order) override;

 private:
  void OnAttackEvent() override;

  SortingGroup* sortingGroup = nullptr;
  BattleSkeletonAnimation* sideSkeletonAnimation = nullptr;
  Handle<SoldierUnitBase> targetUnit;
  bool isScope = false;
};

}  // namespace Vessil::MainGame::Battle
