/*
 * Listens for units joining either side, then for the hits on each, and shows every hit as a
 * pooled number while fewer than the limit are in use. Once a frame the numbers in use are laid
 * out again so that they do not overlap.
 */
#include "battle/overlay/DamageUIManager.h"

#include <ranges>

#include "battle/BattleUtility.h"
#include "battle/ISoldierUnitManager.h"
#include "battle/field/MoveCamera.h"
#include "battle/overlay/BattleUIManager.h"
#include "battle/units/SoldierUnitBase.h"
#include "engine/field/Camera.h"

namespace Vessil::MainGame::Battle {

/// Of a number with its drift, in world units.
static constexpr float UsualWidth = 1;

void DamageUIManager::Initialize(std::initializer_list<const ISoldierUnitManager*> sides) {
  for (const ISoldierUnitManager* side : sides) side->OnAddUnit.Subscribe(this, &DamageUIManager::Watch);
}

void DamageUIManager::Watch(const SoldierUnitBase& unit) {
  unit.OnReceaveDamageCallback.Subscribe(this, [this, &unit](const AttackRelay& hit) {
    if (UseCount(false) >= MostNumbers) return;
    DamageUI& number = GetObject(false);
    Vec2 point = unit.WorldCenter() + Vec2{0, 0.5f};
    if (unit.SoldierParameter().IsBoss()) {
      const float left = BattleUtility::I()->Camera().Selfcamera().GetNode().WorldPosition().x - Camera::Width / 2;
      point.x -= BattleUIManager::PushFromSideButtons(point.x - left, UsualWidth);
    }
    // The number hands itself back through this callback, which frees its place under the limit.
    number.SetDamage(hit, point, random, [this, &number] { ReturnObject(number, false); });
  });
}

void DamageUIManager::LateUpdate() {
  if (UseCount(false) < 2) return;
  numbers.clear();
  taken.clear();
  // Collected first, because GiveWay may return a number to the pool, which must not happen while
  // the pool is being walked.
  ExecutionUseObject([this](DamageUI& number) { numbers.push_back(&number); });
  for (DamageUI* number : numbers | std::views::reverse) number->GiveWay(taken);
}

}  // namespace Vessil::MainGame::Battle
