#pragma once

#include "battle/units/DependUnit.h"
#include "battle/units/parameters/ComradeParameter.h"

namespace Vessil::MainGame::Battle {

/// One of the player's comrades, throwing things from behind the hero.
class ComradeUnit : public DependUnit {
 public:
  /// After the skeleton has its data.
  void Initialize(ILeaderUnit& leader, const ComradeStatusData& comradeStatusData,
                  const HeroStatusController& heroStatusController);

  const class ComradeParameter& ComradeParameter() const { return comradeParameter; }
  using DependUnit::SoldierParameter;
  SoldierParameterBase& SoldierParameter() override { return comradeParameter; }
  int Number() const override { return comradeParameter.ComradeStatusData().Id(); }
  void ClearContent() override;

  Event<ShootObject&> OnShoot;

 private:
  void Attack() override;

  class ComradeParameter comradeParameter;
};

}  // namespace Vessil::MainGame::Battle
