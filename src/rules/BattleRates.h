#pragma once

#include "core/Namespaces.h"
#include "core/define/HeroStatusType.h"
#include "core/utility/NumeralEx.h"
#include "engine/base/Object.h"
#include "rules/Forward.h"

namespace Vessil::MainGame::Data {

/// Gathers the multipliers that come from everywhere (gear, family levels, guardians, treasures, the lab, cans, passive
/// skills) and hands each to the controller whose values it scales. Every update computes afresh from the present
/// state, so running one twice does no harm.
class BattleRates : public Object {
 public:
  explicit BattleRates(PlayerDataManager& player) : player(player) {}

  void SetAllySide(const IAllySide& side) { allySide = &side; }
  /// From now on each rate follows the events that can change its inputs.
  void Connect();

  void UpdateAllStatus();
  /// The hero's, and the comrades' and the guardian's, which build on it.
  void UpdateAttackRate();

 private:
  void UpdateFeatureRates();
  void UpdateWeaponStatus();
  void UpdateHitPointRate();
  void UpdateComradeAttackSpeedRate();
  void UpdateSpecialMoveDamageRate();
  void UpdateSpecialMoveCoolTimeRate();
  void UpdateDropRates();
  void UpdateBattleTimes();
  void UpdateHiddenTreasureAddLevel();
  void UpdateGuardianStatus();

  NumeralEx HeroAttackRate() const;
  float GuardianBaseAttack() const;
  void SetRate(HeroStatusType type, const NumeralEx& rate) const;
  MainSkillManager& Skills() const;

  PlayerDataManager& player;
  const IAllySide* allySide = nullptr;
};

}  // namespace Vessil::MainGame::Data
