/*
 * Builds the list of hero statuses as pairs of a text key and a formatted value. Plain statuses
 * come from the hero's controller and most bonuses from the skill manager, and each passes through
 * Number, Percent or Bonus according to how its source stores it. The result is a snapshot, so the
 * caller must ask again after a change. The keys are string literals, which stay valid for the
 * whole run, and are not translated here.
 */
#include "screens/portrait/HeroStatusTable.h"

#include "core/utility/NumberUnit.h"
#include "rules/hero/HeroStatusController.h"
#include "rules/reincarnation/ReincarnationController.h"
#include "rules/skills/MainSkillManager.h"

namespace Vessil::MainGame::UI {

namespace {

std::string Number(const auto& value) { return NumberUnit::ToReadableString(value); }
// Expects a value already in percent; a factor must be multiplied by 100 first.
std::string Percent(const auto& value) { return NumberUnit::ToReadableString(value, false, true); }
/// What a factor adds.
std::string Bonus(const auto& rate) { return Percent(rate * 100 - 100); }

}  // namespace

std::vector<HeroStatusLine> HeroStatusTable(const PlayerDataManager& player) {
  using enum HeroStatusType;
  const HeroStatusController& hero = player.HeroStatusController();
  const MainSkillManager& skills = player.MainSkillManager();
  // Both helpers return references, so the status objects are read in place and not copied.
  const auto levelled = [&](HeroStatusType type) -> const auto& { return hero.GetLevelUpData(type); };
  const auto fixed = [&](HeroStatusType type) -> const auto& { return hero.GetNormalData(type); };

  // The order here is the order of the result. The choice of helper matters: the two critical
  // rates are passed on as percentages, while critical attack is a factor shown whole, so 1.5
  // gives 150. Bonus shows only the part above 1, so the same 1.5 gives 50 and a factor of 1 gives
  // 0. Comrade attack multiplies its two factors before the conversion: 1.2 and 1.5 make 1.8,
  // shown as 80 and not 70.
  std::vector<HeroStatusLine> lines{
      {"Common/Attack", Number(levelled(Attack).Value())},
      {"Common/HP", Number(levelled(HitPoint).Value())},
      {"Common/HPRecovery", Number(levelled(HitPointRecovery).Value())},
      {"Common/AttackSpeed", Number(levelled(AttackSpeed).Value())},
      {"Common/CriticalRate", Percent(levelled(CriticalRate).Value())},
      {"Common/CriticalAttack", Percent(levelled(CriticalAttack).FloatValue() * 100)},
      {"Common/SuperCriticalRate", Percent(levelled(SuperCriticalRate).Value())},
      {"Common/SuperCriticalAttack", Percent(levelled(SuperCriticalAttack).FloatValue() * 100)},
      {"Common/MoveSpeed", Number(fixed(MoveSpeed).Value())},
      {"Common/AttackRange", Number(fixed(AttackRange).Value())},
      {"Common/BossDamage", Bonus(fixed(BossDamage).Value())},
      {"Common/NormalDamage", Bonus(fixed(NormalAttack).Value())},
      {"Common/ComradeAttack", Bonus(skills.GetMultiplRate(SkillType::ComradeAttackUp) *
                                     skills.GetMultiplRate(SkillType::NormalAttackAndComradeDamageUp))},
      {"Common/ComradeAttackSpeed", Bonus(skills.GetRate(SkillType::ComradeAttackSpeedUp))},
      {"Common/SpecialMoveDamage", Bonus(fixed(SpecialMoveDamage).Value())},
      {"Common/SpecialMoveCoolTime", Percent(fixed(SpecialMoveCoolTime).FloatValue() * 100)},
      {"Common/DropGold", Bonus(skills.GetRate(SkillType::DropGoldUp))},
      {"Common/DropMatatabi", Bonus(skills.GetRate(SkillType::DropMatatabiUp))},
      {"Common/AdventureGetItemRate", Bonus(skills.GetRate(SkillType::AdventureGetItemRate))},
      {"Common/OfflineGold", Bonus(skills.GetRate(SkillType::OfflineGoldUp))},
      {"Common/OfflineMatatabi", Bonus(skills.GetRate(SkillType::OfflineMatatabiUp))},
  };
  // A player who has never reincarnated gets no such line. Otherwise it goes in front and moves
  // the other lines down by one.
  if (const int lives = player.ReincarnationController().ReincarnationCount(); lives > 0) {
    lines.insert(lines.begin(), {"Common/ReincarnationCount", std::to_string(lives)});
  }
  return lines;
}

}  // namespace Vessil::MainGame::UI
