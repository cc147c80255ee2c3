/*
 * Answers for the main guardian in battle by combining two sources: attack and attack speed come
 * from the controller at each call, the attack type from the guardian's own record. Both are held
 * by pointer, so they must outlive this object, and Initialize must run before the getters.
 */
#pragma once

#include "battle/units/parameters/AllyParameter.h"
#include "rules/guardians/GuardianStatusController.h"
#include "rules/guardians/GuardianStatusData.h"

namespace Vessil::MainGame::Battle {

/// The main guardian's numbers, read live from the guardians' controller.
class GuardianParameter final : public AllyParameter {
 public:
  // The word `class` is needed because the method GuardianStatusData hides the type of that name
  // inside this class.
  void Initialize(const class GuardianStatusData& guardian, const GuardianStatusController& guardians,
                  const HeroStatusController& hero) {
    statusData = &guardian;
    controller = &guardians;
    AllyParameter::Initialize(hero);
  }
  const class GuardianStatusData& GuardianStatusData() const { return *statusData; }
  Vessil::GuardianAttackType GuardianAttackType() const { return statusData->MasterData().GuardianAttackType; }

  // A maximum of 1 makes the hit points equal to the share that the base keeps.
  NumeralEx MaxHitPoint() const override { return 1; }
  NumeralEx Attack() const override { return controller->GuardianAttack(); }
  float AttackSpeed() const override { return controller->GuardianAttackSpeed(); }

 private:
  const class GuardianStatusData* statusData = nullptr;
  const GuardianStatusController* controller = nullptr;
};

}  // namespace Vessil::MainGame::Battle
