/*
 * Maps each kind of projectile to a number in the pool of `BattleObjectManager`, and maps the
 * number back to a picture. The `Get` methods add the caller's id to the start of its range, and
 * the sum becomes part of the pool key, so each kind has its own original. When the pool makes
 * such an original, `OnCreateOriginal` reads the range from the number and dresses it.
 * `Initialize` must come before the first shot is taken, or that shot's original would miss its
 * picture.
 */
#include "battle/objects/ShootObjectManager.h"

#include "battle/hits/ShootObject.h"
#include "core/define/ComradeType.h"
#include "core/define/EnemyAttackType.h"
#include "engine/assets/AssetField.h"
#include "engine/skeleton/SkeletonData.h"

namespace Vessil::MainGame::Battle {

namespace {

// An index off either end gives null instead of reading outside the list.
const Sprite* SpriteAt(const std::vector<const Sprite*>& sprites, int index) {
  return index >= 0 && index < std::ssize(sprites) ? sprites[index] : nullptr;
}

}  // namespace

void ShootObjectManager::Fields(FieldList& field) {
  field("comradeSpriteList", comradeSpriteList);
  field("enemySpriteList", enemySpriteList);
  field("comrade12AttackAnimation", comrade12AttackAnimation);
  field("guardianAttackAnimation", guardianAttackAnimation);
}

void ShootObjectManager::Initialize(BattleObjectManager& manager) {
  battleObjectManager = &manager;
  manager.OnCreateOriginal.Subscribe(this, &ShootObjectManager::OnCreateOriginal);
}

ShootObject& ShootObjectManager::GetComradeShootObject(const SoldierParameterBase& soldierParameter,
                                                       ISoldierUnitManager& opponentUnitManager, int comradeType) {
  return battleObjectManager->GetAttackObject<ShootObject>(soldierParameter, opponentUnitManager,
                                                           ComradeShootObjectStartId + comradeType);
}

ShootObject& ShootObjectManager::GetEnemyShootObject(const SoldierParameterBase& soldierParameter,
                                                     ISoldierUnitManager& opponentUnitManager, int enemyAttackType) {
  return battleObjectManager->GetAttackObject<ShootObject>(soldierParameter, opponentUnitManager,
                                                           EnemyShootObjectStartId + enemyAttackType);
}

ShootObject& ShootObjectManager::GetGuardianShootObject(const SoldierParameterBase& soldierParameter,
                                                        ISoldierUnitManager& opponentUnitManager, int id) {
  return battleObjectManager->GetAttackObject<ShootObject>(soldierParameter, opponentUnitManager,
                                                           GuardianShootObjectStartId + id);
}

// The pool also reports originals of other classes; the cast lets those pass untouched.
void ShootObjectManager::OnCreateOriginal(BattleObjectBase& original, const BattleObjectKey& key) const {
  auto* shot = dynamic_cast<ShootObject*>(&original);
  const int number = key.second;
  if (!shot || number < 0) return;

  // The ranges tell the shooter: 5 is comrade type 5, 1000003 is enemy attack type 3, and 2000001
  // is guardian id 1. Guardians count as allies along with the comrades.
  const bool isEnemy = number >= EnemyShootObjectStartId && number < GuardianShootObjectStartId;
  shot->SetAllyAttack(!isEnemy);
  if (isEnemy) {
    const int attackType = number - EnemyShootObjectStartId;
    // The list starts at `NormalShoot`, so the attack type one above it takes index 1.
    shot->SetSprite(SpriteAt(enemySpriteList, attackType - static_cast<int>(EnemyAttackType::NormalShoot)));
  } else if (number >= GuardianShootObjectStartId) {
    // One animation serves all guardians, whatever the id.
    shot->SetSkeleton(guardianAttackAnimation);
  } else if (ComradeType{number} == ComradeType::Comrade12) {
    shot->SetSkeleton(comrade12AttackAnimation);
  } else {
    shot->SetSprite(SpriteAt(comradeSpriteList, number - static_cast<int>(ComradeType::Comrade1)));
  }
}

}  // namespace Vessil::MainGame::Battle
