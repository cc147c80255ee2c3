/*
 * Declares the number ranges that keep three families of projectile apart in one shared pool, and
 * a method for each family that takes a shot by the family's own id.
 */
#pragma once

#include <vector>
#include "battle/Forward.h"
#include "battle/objects/BattleObjectManager.h"

namespace Vessil::MainGame::Battle {

/// Hands out the projectiles of comrades, enemies and guardians, each kind dressed once in its own picture.
class ShootObjectManager : public Component {
 public:
  // Each range ends where the next begins, so comrade and enemy types must lie from 0 to 999999. A
  // comrade type of 1000000 would be dressed as enemy attack type 0.
  static constexpr int ComradeShootObjectStartId = 0;
  static constexpr int EnemyShootObjectStartId = 1000000;
  static constexpr int GuardianShootObjectStartId = 2000000;

  void Initialize(BattleObjectManager& manager);

  ShootObject& GetComradeShootObject(const SoldierParameterBase& soldierParameter,
                                     ISoldierUnitManager& opponentUnitManager, int comradeType);
  ShootObject& GetEnemyShootObject(const SoldierParameterBase& soldierParameter,
                                   ISoldierUnitManager& opponentUnitManager, int enemyAttackType);
  ShootObject& GetGuardianShootObject(const SoldierParameterBase& soldierParameter,
                                      ISoldierUnitManager& opponentUnitManager, int id);

  void Fields(FieldList& field) override;

 private:
  // Runs when the pool makes an original, not each time a shot is taken.
  void OnCreateOriginal(BattleObjectBase& original, const BattleObjectKey& key) const;

  std::vector<const Sprite*> comradeSpriteList;  ///< From `ComradeType::Comrade1` on.
  std::vector<const Sprite*> enemySpriteList;    ///< From `EnemyAttackType::NormalShoot` on.
  const SkeletonData* comrade12AttackAnimation = nullptr;
  const SkeletonData* guardianAttackAnimation = nullptr;
  // Not owned, and null until `Initialize`, which therefore precedes the `Get` methods.
  BattleObjectManager* battleObjectManager = nullptr;
};

}  // namespace Vessil::MainGame::Battle
