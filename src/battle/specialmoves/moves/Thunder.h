#pragma once

#include "battle/specialmoves/patterns/BurstInvocation.h"
#include "battle/specialmoves/patterns/SkeletonAttackObject.h"

namespace Vessil::MainGame::Battle {

/// Calls lightning down on random enemies in range, each once before any is struck again.
class ThunderInvocation : public BurstInvocation {
 public:
  using BurstInvocation::BurstInvocation;

 private:
  void Action() override;
  void Shoot() override;
  SoldierUnitBase* PickTarget();

  float damageRate = 1;
  std::vector<int> targetUnitNumberList;  ///< Those struck in this round.
};

/// A bolt, which hits its one target wherever that has got to.
class ThunderObject : public SkeletonAttackObject {
 public:
  /// `electricRate` multiplies a hit on an enemy that is already electrified.
  void Attack(SoldierUnitBase* target, Vec3 position, bool isElectric, float electricRate);

  void SetSortingOrder(int order) override { SkeletonAttackObject::SetSortingOrder(order + 1); }

 protected:
  void Shock(SoldierUnitBase& unit);

 private:
  void OnAttackEvent() override;

  Handle<SoldierUnitBase> targetUnit;
  float electricDamageRate = 1;
};

/// The transformed bolt: a blade of lightning that hits all that is drawn under it.
class SwordflashObject : public ThunderObject {
 public:
  void Initialize() override;

 private:
  void OnAttackEvent() override;
};

}  // namespace Vessil::MainGame::Battle
