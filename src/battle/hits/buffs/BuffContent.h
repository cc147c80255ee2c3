#pragma once

#include "battle/hits/AttackParameter.h"
#include "battle/hits/AttackRelay.h"
#include "engine/base/Action.h"
#include "engine/base/Math.h"

namespace Vessil::MainGame::Battle {

/// One status effect on one unit. All six work alike, as a number of spans that may each end in damage, and differ in
/// their row of a table. Inflicting it again restarts it; nothing stacks.
class BuffContent {
 public:
  /// Any type but `Reinforce`.
  explicit BuffContent(BuffType type);

  BuffType Type() const { return type; }
  bool IsActive() const { return remainingCount > 0; }
  /// Factors on the unit's time and on the damage that it suffers, while active.
  float SpeedRate() const;
  float SuffDamageRate() const;
  Color GetColor() const;
  /// Fades over each span, so that burn and poison pulse with their ticks.
  float ColorAmount() const;

  /// With the damage of the hit that inflicts it.
  void StartBuff(NumeralEx damage);
  void Update(float deltaTime, const Action<AttackRelay>& onDamage);
  void Clear() { remainingCount = 0; }

 private:
  struct Rule;

  BuffType type;
  const Rule* rule;
  NumeralEx tickAttack;
  float time = 0;  ///< Seconds left of the present span.
  int remainingCount = 0;
};

}  // namespace Vessil::MainGame::Battle
