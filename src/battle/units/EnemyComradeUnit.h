#pragma once

#include "battle/units/DependUnit.h"
#include "battle/units/parameters/EnemyParameter.h"

namespace Vessil::MainGame::Battle {

/// A comrade of the previous life, fighting for the boss that the hero once was.
class EnemyComradeUnit : public DependUnit {
 public:
  void Initialize(ILeaderUnit& leader, const class EnemyParameter& parameter, ComradeType type,
                  const SkeletonData* skeletonData);

  const class EnemyParameter& EnemyParameter() const { return enemyParameter; }
  using DependUnit::SoldierParameter;
  SoldierParameterBase& SoldierParameter() override { return enemyParameter; }
  int Number() const override { return 0; }
  void Destroyed() override {}  ///< Its skeleton data is the enemies' side's.

 private:
  void AnimationUpdate() override { SkeletonAnimation().SetTimeScale(IsAlive() ? 1 : 0); }
  void Attack() override;

  class EnemyParameter enemyParameter;
  ComradeType comradeType{};
};

}  // namespace Vessil::MainGame::Battle
