#include "battle/hits/buffs/BuffContent.h"

#include <cassert>

namespace Vessil::MainGame::Battle {

struct BuffContent::Rule {
  float span;  ///< Seconds.
  int count = 1;
  float speedRate = 1, suffDamageRate = 1;
  float damageRate = 0;  ///< Of the inflicting hit's damage, dealt at the end of each span.
  Color color;
  float colorSwing = 0.2f;  ///< How much stronger the tint is at the start of a span than at its end.
};

BuffContent::BuffContent(BuffType type) : type(type) {
  static constexpr Rule Rules[] = {
      {.span = 1, .speedRate = 0, .color = {1, 0.75f, 0}},                          // Paralysis
      {.span = 0.5f, .speedRate = 0, .color = {1, 1, 0}},                           // Electric
      {.span = 1.5f, .speedRate = 0.5f, .color = {1, 0, 1}},                        // Fright
      {.span = 0.5f, .count = 5, .damageRate = 0.1f, .color = {1, 0, 0}},           // Burn
      {.span = 1, .count = 5, .damageRate = 0.4f, .color = {0, 1, 0}},              // Poison
      {.span = 2, .suffDamageRate = 2, .color = {1, 0.5f, 1}, .colorSwing = 0.4f},  // Panic
  };
  assert(type != BuffType::Reinforce);
  rule = &Rules[static_cast<int>(type) - 1];
}

float BuffContent::SpeedRate() const { return rule->speedRate; }
float BuffContent::SuffDamageRate() const { return rule->suffDamageRate; }
Color BuffContent::GetColor() const { return rule->color; }
float BuffContent::ColorAmount() const { return 0.2f + rule->colorSwing * time / rule->span; }

void BuffContent::StartBuff(NumeralEx damage) {
  tickAttack = damage * rule->damageRate;
  time = rule->span;
  remainingCount = rule->count;
}

void BuffContent::Update(float deltaTime, const Action<AttackRelay>& onDamage) {
  time -= deltaTime;
  if (time > 0 || !IsActive()) return;
  time = rule->span;
  --remainingCount;
  if (rule->damageRate > 0) onDamage(AttackRelay(AttackParameter(tickAttack)));
}

}  // namespace Vessil::MainGame::Battle
