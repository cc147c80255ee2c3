#pragma once

#include <string>
#include <vector>
#include "battle/Forward.h"
#include "battle/ISoldierUnitManager.h"
#include "battle/units/SoldierUnitBase.h"
#include "core/utility/ObjectManager.h"
#include "core/utility/Reference.h"
#include "rules/BattleSides.h"

namespace Vessil::MainGame::Battle {

/// The player's side: the hero, the comrades that have joined and the main guardian, kept in step with the player's
/// data. To the enemy it is the hero alone; the others follow and attack, but are never targeted or hit.
class AllyUnitManager : public ObjectManager<SoldierUnitBase, std::string>,
                        public ISoldierUnitManager,
                        public IAllySide {
 public:
  static constexpr const char* HeroName = "Hero";
  static constexpr const char* ComradeName = "Comrade";
  static std::string GuardianObjectName(int id) { return "Guardian_" + std::to_string(id); }

  void Initialize(ISoldierUnitManager& opponent, PlayerDataManager& player, Reference<bool> isPossibleSummon,
                  Reference<bool> isHeroInvincible);

  /// Null until `Initialize`.
  class HeroUnit* HeroUnit() const { return heroUnit; }
  /// In the order in which they joined.
  const std::vector<ComradeUnit*>& ComradeUnitList() const { return comradeUnitList; }
  /// Null if there is none, and hidden until its skeleton has loaded.
  class GuardianUnit* GuardianUnit() const { return guardianUnit; }

  void ObjectUpdate();
  /// The followers come along.
  void SetHeroPositionX(float positionX);
  /// Puts the party back at the start, with any comrades and looks that had to wait.
  void Reflesh();

  const UnitList& SoldierUnitList() const override { return heroUnitList; }
  bool IsExistUnit() const override { return true; }
  UnitList GetStandStillUnitList() const override { return heroUnitList; }
  SoldierUnitBase* GetLeaderUnit(Vec3 position, float targetDistance) const override;
  SoldierUnitBase* GetLeaderUnit(const SoldierUnitBase& soldierUnit, float targetDistance) const override;
  UnitList GetRangeUnits(Vec3 position, float targetDistance) const override;
  UnitList GetRangeUnits(const SoldierUnitBase& soldierUnit, float targetDistance) const override;
  SoldierUnitBase* GetHitUnit(const AttackCollision& attackCollision) const override;
  UnitList GetHitUnits(const AttackCollision& attackCollision) const override;

  std::optional<float> HeroConditionAttackRate() const override;

  void Fields(FieldList& field) override;

  /// An attack of a comrade or the guardian has struck that unit.
  Event<SoldierUnitBase&> OnComradeAttackUnit;

 protected:
  void CreateOriginalCallback(SoldierUnitBase& original, const std::string& key) override;

 private:
  void SummonHeroUnit();
  ComradeUnit& SummonComradeUnit(ComradeStatusData& comradeStatusData);
  void CheckGuardianUnit();
  void SummonGuardianUnit();
  void SetSkillValue();
  void ReportHitsOf(class ShootObject& shot);

  BattleSkeletonAnimation* reinforceEffect = nullptr;
  PlayerDataManager* playerDataManager = nullptr;
  ISoldierUnitManager* opponeneUnitManager = nullptr;
  Reference<bool> isPossibleSummonComrade;
  class HeroUnit* heroUnit = nullptr;
  UnitList heroUnitList;
  std::vector<ComradeUnit*> comradeUnitList;
  class GuardianUnit* guardianUnit = nullptr;
};

}  // namespace Vessil::MainGame::Battle
