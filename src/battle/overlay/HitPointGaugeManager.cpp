/*
 * Listens for units joining either side and hands out pooled gauges, which come back when they
 * raise OnDestroy. Enemy gauges are also taken back by Reflesh, while the hero's is kept and only
 * refilled.
 */
#include "battle/overlay/HitPointGaugeManager.h"

#include "battle/ISoldierUnitManager.h"
#include "battle/units/EnemyUnit.h"
#include "battle/units/HeroUnit.h"

namespace Vessil::MainGame::Battle {

void HitPointGaugeManager::Initialize(std::initializer_list<const ISoldierUnitManager*> sides) {
  for (const ISoldierUnitManager* side : sides) side->OnAddUnit.Subscribe(this, &HitPointGaugeManager::AddGauge);
}

void HitPointGaugeManager::Reflesh() {
  AllReturn(false);
  if (heroHitPointGauge) heroHitPointGauge->GaugeUpdate();
}

void HitPointGaugeManager::AddGauge(SoldierUnitBase& unit) {
  const bool isHero = dynamic_cast<HeroUnit*>(&unit) != nullptr;
  const auto* enemy = dynamic_cast<EnemyUnit*>(&unit);
  // Past this line a unit that is not the hero is an enemy, so the pointer can be used below.
  // Comrades and guardians leave here.
  if (!isHero && (!enemy || enemy->IsImmortal())) return;

  HitPointGauge& gauge = GetObject(isHero);
  gauge.SetUnit(unit, isHero || enemy->EnemyParameter().IsBoss());
  gauge.OnDestroy.Subscribe(this, [this, &gauge, isHero] { ReturnObject(gauge, isHero); });
  if (isHero) heroHitPointGauge = &gauge;
}

}  // namespace Vessil::MainGame::Battle
