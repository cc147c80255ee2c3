#include "battle/overlay/DamageUIManager.h"

#include <ranges>

#include "battle/ISoldierUnitManager.h"
#include "battle/units/SoldierUnitBase.h"

namespace Vessil::MainGame::Battle {

void DamageUIManager::Initialize(std::initializer_list<const ISoldierUnitManager*> sides) {
  for (const ISoldierUnitManager* side : sides) side->OnAddUnit.Subscribe(this, &DamageUIManager::Watch);
}

void DamageUIManager::Watch(const SoldierUnitBase& unit) {
  unit.OnReceaveDamageCallback.Subscribe(this, [this, &unit](const AttackRelay& hit) {
    if (UseCount(false) >= MostNumbers) return;
    DamageUI& number = GetObject(false);
    number.SetDamage(hit, unit.WorldCenter() + Vec2{0, 0.5f}, random, [this, &number] { ReturnObject(number, false); });
  });
}

void DamageUIManager::LateUpdate() {
  if (UseCount(false) < 2) return;
  numbers.clear();
  taken.clear();
  ExecutionUseObject([this](DamageUI& number) { numbers.push_back(&number); });
  for (DamageUI* number : numbers | std::views::reverse) number->GiveWay(taken);
}

}  // namespace Vessil::MainGame::Battle
