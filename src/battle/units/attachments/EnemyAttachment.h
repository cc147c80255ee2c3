#pragma once

#include <memory>

#include "battle/Forward.h"
#include "core/Namespaces.h"
#include "engine/base/Object.h"

namespace Vessil::MainGame::Battle {

/// The rules of a special type of enemy, carried by the unit for one summons.
class EnemyAttachment : public Object {
 public:
  /// The enemy counts as alive at any hit points.
  virtual bool IsImmortal() const { return false; }
  /// After each of the enemy's steps, dead or alive.
  virtual void Update() {}
  /// Before the enemy goes back to its pool.
  virtual void Clear() {}
};

/// An enemy that shows its damage and never dies of it.
class ImmortalEnemyAttachment : public EnemyAttachment {
 public:
  bool IsImmortal() const override { return true; }
};

/// The attachment for a newly summoned enemy's type, or null if that needs none.
std::unique_ptr<EnemyAttachment> MakeEnemyAttachment(EnemyUnit& enemy, const EnemyUnitManager& enemies,
                                                     ISoldierUnitManager& opponents,
                                                     PlayerDataManager& playerDataManager);

}  // namespace Vessil::MainGame::Battle
