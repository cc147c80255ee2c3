/*
 * Adds up the damage per second of hero, comrades and guardian. Events from the inputs lead to
 * CalculateSoon, which resets a countdown watched by one task, and that task calls Calculate when
 * the countdown runs out. Calculate can also be called directly and then leaves a pending
 * countdown as it is.
 */
#include "rules/CombatPointCalculator.h"

#include "engine/task/Waits.h"
#include "rules/PlayerControllers.h"
#include "rules/PlayerDataManager.h"

namespace Vessil::MainGame::Data {

using enum HeroStatusType;

// Walks the comrades once, so their list must be filled before this call.
void CombatPointCalculator::Connect() {
  const auto follow = [this](const auto& event) { event.Subscribe(this, &CombatPointCalculator::CalculateSoon); };
  HeroStatusController& hero = player.HeroStatusController();
  follow(hero.OnChangeValueCallback);
  for (const HeroStatusType type : {NormalAttack, BossDamage, SpecialMoveDamage, SpecialMoveCoolTime}) {
    follow(hero.GetNormalData(type).OnChangeValue);
  }
  follow(player.MainSkillManager().OnSkillUpdateCallback);
  for (const auto& comrade : player.ComradeStatusController().ComradeStatusDataList()) {
    follow(comrade->OnChangeAttackCallback);
    follow(comrade->OnChangeAttackSpeedCallback);
  }
}

void CombatPointCalculator::CalculateSoon() {
  delay = QuietTime;
  // A task already waiting reads the renewed delay, so it needs no second one beside it.
  if (!pending.IsRunning()) pending = Start(this, CalculateWhenQuiet());
}

Task<> CombatPointCalculator::CalculateWhenQuiet() {
  while (delay > 0) {
    co_await NextFrame();
    delay -= Time::Delta();
  }
  // First, so that a change made by an observer starts a wait of its own.
  pending = {};
  Calculate();
}

void CombatPointCalculator::Calculate() {
  HeroStatusController& hero = player.HeroStatusController();
  const auto value = [&](HeroStatusType type) -> NumeralEx { return hero.GetLevelUpData(type).Value(); };
  const auto chance = [&](HeroStatusType type) { return hero.GetLevelUpData(type).FloatValue() / 100; };
  const auto rate = [&](HeroStatusType type) -> NumeralEx { return hero.GetNormalData(type).Value(); };
  // With a share of 1 a critical hit replaces the normal one: a 20% chance at value 3, with no
  // super critical, gives 1 + 0.2 * (3 - 1) = 1.4.
  const auto criticalRate = [&](int normalShare) {
    return 1 + chance(CriticalRate) * (value(CriticalAttack) - normalShare) +
           chance(SuperCriticalRate) * (value(SuperCriticalAttack) - normalShare);
  };

  heartPoint.Set(NumeralEx::Floor(value(HitPoint)));

  const NumeralEx hit = value(Attack) * criticalRate(1);
  // Attack speed scales normal attacks only; special moves depend on the cool time instead, and
  // halving its rate doubles their part.
  NumeralEx total =
      hit * value(AttackSpeed) * rate(NormalAttack) + hit * rate(SpecialMoveDamage) / rate(SpecialMoveCoolTime);

  // A follower's critical hit is counted on top of its normal one.
  const NumeralEx followerRate = criticalRate(0);
  for (const auto& comrade : player.ComradeStatusController().ComradeStatusDataList()) {
    if (comrade->IsOpen()) total += comrade->Attack() * followerRate * comrade->UIAttackSpeed();
  }
  if (const GuardianStatusController& guardians = player.GuardianStatusController(); guardians.IsSetMainGuardian()) {
    total += guardians.GuardianAttack() * followerRate * guardians.GuardianAttackSpeed();
  }
  combatPoint.Set(NumeralEx::Floor(total * rate(BossDamage)));
}

}  // namespace Vessil::MainGame::Data
