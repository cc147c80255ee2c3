#pragma once

#include <variant>
#include <vector>

#include "battle/Forward.h"
#include "battle/hits/AttackFieldCollision.h"
#include "battle/hits/AttackParameter.h"
#include "battle/hits/AttackScreenCollision.h"
#include "battle/objects/BattleObjectBase.h"

namespace Vessil::MainGame::Battle {

/// A battle object that hits: it holds a snapshot of its attacker's numbers, a shape that moves with it, and the side
/// that it can hit.
class AttackObjectBase : public BattleObjectBase {
 public:
  void SetOpponentUnitManager(const SoldierParameterBase& soldierParameter, ISoldierUnitManager& opponents);
  ISoldierUnitManager& OpponentUnitManager() const { return *opponentUnitManager; }
  class AttackParameter& AttackParameter() { return attackParameter; }
  void DamageRate(NumeralEx damageRate) { attackParameter.SetAttackRate(damageRate); }

  /// Each is null while the object has no shape of that kind.
  AttackCollision* Collision();
  AttackScreenCollision* ScreenCollision() { return std::get_if<AttackScreenCollision>(&collision); }
  AttackFieldCollision* FieldCollision() { return std::get_if<AttackFieldCollision>(&collision); }
  /// The shape takes its place when the object next moves.
  void SetCollision(const std::derived_from<AttackCollision> auto& shape) { collision = shape; }

  void SetPosition(Vec3 value) override;
  virtual void SetColliderPosition(Vec3 value);

  /// The nearest of the living opponents in contact, or null.
  SoldierUnitBase* GetHitUnit();
  std::vector<SoldierUnitBase*> GetHitUnits();

 private:
  ISoldierUnitManager* opponentUnitManager = nullptr;
  std::variant<std::monostate, AttackScreenCollision, AttackFieldCollision> collision;
  class AttackParameter attackParameter;
};

}  // namespace Vessil::MainGame::Battle
