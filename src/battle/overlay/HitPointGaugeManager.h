#pragma once

#include <initializer_list>
#include "battle/Forward.h"
#include "battle/overlay/HitPointGauge.h"

namespace Vessil::MainGame::Battle {

/// Gives the hero and every mortal enemy a gauge. The key says whether it is the hero's.
class HitPointGaugeManager : public ObjectManager<HitPointGauge, bool> {
 public:
  void Initialize(std::initializer_list<const ISoldierUnitManager*> sides);
  void Reflesh();

 protected:
  std::string GetName(const bool& isHero) const override { return isHero ? "HeroHitPoint" : "EnemyHitPoint"; }

 private:
  void AddGauge(SoldierUnitBase& unit);

  HitPointGauge* heroHitPointGauge = nullptr;
};

}  // namespace Vessil::MainGame::Battle
