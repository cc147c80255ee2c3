#pragma once

#include "battle/units/DependUnit.h"
#include "battle/units/parameters/GuardianParameter.h"

namespace Vessil::MainGame::Battle {

/// The player's main guardian, which slashes or shoots at the hero's target.
class GuardianUnit : public DependUnit {
 public:
  /// Only its numbers: it cannot be stepped until `SummonGuardian`.
  void Initialize(ILeaderUnit& leader, const GuardianStatusData& guardianStatusData,
                  const GuardianStatusController& guardianStatusController,
                  const HeroStatusController& heroStatusController);
  void SummonGuardian(const SkeletonData* skeletonData);

  const class GuardianParameter& GuardianParameter() const { return guardianParameter; }
  using DependUnit::SoldierParameter;
  SoldierParameterBase& SoldierParameter() override { return guardianParameter; }
  int Number() const override { return guardianParameter.GuardianStatusData().Id(); }
  void ClearContent() override;

  Event<SoldierUnitBase&> OnSlash;
  Event<ShootObject&> OnShoot;

 private:
  void StartAttack() override;
  void Attack() override;
  void Slash();
  void Shoot(float scale);

  class GuardianParameter guardianParameter;
};

}  // namespace Vessil::MainGame::Battle
