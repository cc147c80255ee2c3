/*
 * Answers battle code's questions about one comrade by asking its record at each call, so a change
 * in the record counts at once. Initialize must run before the getters, and the record must
 * outlive this object.
 */
#pragma once

#include "battle/units/parameters/AllyParameter.h"
#include "rules/comrades/ComradeStatusData.h"

namespace Vessil::MainGame::Battle {

/// A comrade's numbers, read live from its record.
class ComradeParameter final : public AllyParameter {
 public:
  void Initialize(const class ComradeStatusData& comrade, const HeroStatusController& hero) {
    statusData = &comrade;
    AllyParameter::Initialize(hero);
  }
  const class ComradeStatusData& ComradeStatusData() const { return *statusData; }

  // With a maximum of 1, the hit points are the same number as the share that the base keeps.
  NumeralEx MaxHitPoint() const override { return 1; }
  NumeralEx Attack() const override { return statusData->Attack(); }
  float AttackSpeed() const override { return statusData->AttackSpeed(); }

 private:
  const class ComradeStatusData* statusData = nullptr;
};

}  // namespace Vessil::MainGame::Battle
