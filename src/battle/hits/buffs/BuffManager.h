#pragma once

#include <array>
#include <vector>

#include "battle/hits/buffs/BuffContent.h"
#include "core/define/SpecialMoveCategory.h"

namespace Vessil::MainGame::Battle {

/// The status effects on one unit, and the reinforcements that special moves give it by category. They run on the
/// unit's battle steps.
class BuffManager {
 public:
  BuffManager();
  BuffManager(const BuffManager&) = delete;

  /// Burn and poison hand their ticks to `damageRelay`.
  void Initialize(Action<AttackRelay> damageRelay) { onDamage = std::move(damageRelay); }
  void Update(float deltaTime) {
    if (!buffContentList.empty() || !reinforcementList.empty()) UpdateActive(deltaTime);
  }
  void Clear();

  /// Inflicts the effects of a resolved hit.
  void StartBuff(const AttackRelay& attackRelay) { StartBuff(attackRelay.BuffTypeList(), attackRelay.Damage()); }
  /// With no damage to go by, burn and poison tick for the least that a hit can deal.
  void StartBuff(std::span<const BuffType> types, NumeralEx damage = {});
  const BuffContent& GetBuffContent(BuffType type) const { return contents[IndexOf(type)]; }
  bool IsActive(BuffType type) const { return GetBuffContent(type).IsActive(); }

  float GetSuffDamageRate() const;
  float GetUnitTimeRate() const;
  /// Of the effect that was started last; white and 0 without one.
  Color GetBuffColor() const { return coloringBuffContent ? coloringBuffContent->GetColor() : Color::White(); }
  float GetBuffColorAmount() const { return coloringBuffContent ? coloringBuffContent->ColorAmount() : 0; }

  /// Raises the category by the factor 1 + `value` for `time` seconds. A source replaces its own earlier
  /// reinforcement; different sources multiply.
  void StartBuff(SpecialMoveCategory category, int source, NumeralEx value, float time);
  void EndBuff(SpecialMoveCategory category, int source);
  NumeralEx GetRate(std::span<const SpecialMoveCategory> categories) const;

 private:
  struct Reinforcement {
    SpecialMoveCategory category;
    int source;
    NumeralEx value;
    float time;  ///< Seconds left.
  };

  static std::size_t IndexOf(BuffType type) { return static_cast<std::size_t>(type) - 1; }
  void UpdateActive(float deltaTime);

  std::vector<BuffContent*> buffContentList;  ///< The active ones, in the order in which they became so.
  std::vector<Reinforcement> reinforcementList;
  const BuffContent* coloringBuffContent = nullptr;
  std::array<BuffContent, 6> contents;
  Action<AttackRelay> onDamage;
};

}  // namespace Vessil::MainGame::Battle
