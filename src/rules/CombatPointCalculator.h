#pragma once

#include "core/Namespaces.h"
#include "core/utility/NumeralEx.h"
#include "engine/base/ReactiveValue.h"
#include "engine/task/Task.h"
#include "rules/Forward.h"

namespace Vessil::MainGame::Data {

/// Sums the party's damage per second into the combat point. Levelling changes its inputs many times a second, so it
/// waits for a quiet moment and then computes once.
class CombatPointCalculator : public Object {
 public:
  /// Scaled seconds.
  static constexpr float QuietTime = 0.25f;

  explicit CombatPointCalculator(PlayerDataManager& player) : player(player) {}

  /// From now on it follows the hero, the comrades and the skills.
  void Connect();
  void Calculate();
  void CalculateSoon();

  const ReactiveValue<NumeralEx>& CombatPoint() const { return combatPoint; }
  const ReactiveValue<NumeralEx>& HeartPoint() const { return heartPoint; }

 private:
  Task<> CalculateWhenQuiet();

  PlayerDataManager& player;
  ReactiveValue<NumeralEx> combatPoint, heartPoint;
  float delay = 0;
  TaskHandle pending;
};

}  // namespace Vessil::MainGame::Data
