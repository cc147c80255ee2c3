/*
 * Turns a skill into its name, its effect sentence, its formatted value and the preview of its
 * next level, each chosen by skill type. `Effect` leaves {0} for the colour and {1} for the
 * number, and `Value` writes a number to go with it. The two must agree on units: where `Effect`
 * already puts a unit behind the slot, `Value` returns the bare number. `Change` stands apart from
 * that sentence and so adds the units itself.
 */
#include "rules/skills/SkillWording.h"

#include <array>
#include <cmath>

#include "core/define/Define.h"
#include "core/localization/Localization.h"
#include "core/utility/NumberUnit.h"
#include "data/master/GuardianStatusMasterData.h"
#include "data/master/SpecialMoveStatusMasterData.h"
#include "data/master/WeaponStatusMasterData.h"
#include "engine/text/Format.h"
#include "rules/skills/SkillData.h"
#include "rules/skills/SkillLinks.h"

namespace Vessil::MainGame::Data {

namespace SkillWording {
namespace {

using enum SkillType;
using Localization::GetText;
using Move = SpecialMoveStatusMasterData;

constexpr std::string_view Arrow = " → ";

std::string Term(std::string_view key, const auto&... arguments) {
  return Format(GetText(LocalizeSheet::Skill, key), arguments...);
}

std::string TypeTerm(std::string_view key, SkillType type) {
  return GetText(LocalizeSheet::Skill, key, static_cast<int>(type));
}

int MoveId(const SkillData& skill) { return static_cast<int>(skill.SkillSpecialMove()); }

// The range relies on the random invocation types standing next to each other in the enum, from
// common to god.
bool IsInSeconds(SkillType type) {
  return type == SpecialMoveCoolTimeInvocation ||
         (CommonSpecialMoveRandomInvocation <= type && type <= GodSpecialMoveRandomInvocation);
}

bool IsInTimes(SkillType type) { return type == OneTimeAvoidance || type == SpecialMoveComradeAttackInvocation; }

/// The word after a value that is a time or a count.
std::string Unit(SkillType type) {
  // Other types get an empty string, so callers can append the result without checking.
  return IsInSeconds(type) ? GetText("Common/Second") : IsInTimes(type) ? GetText("Common/Times") : "";
}

// Passing "{0}" as the colour writes the slot back into the result, so the colour can be chosen
// when the effect is filled in.
std::string InValueColor(std::string_view text) { return Format(SkillData::ValueColorFormat, "{0}", text); }

std::string ReinforceEffect(const SkillData& skill) {
  const std::string text = SkillLinks::GetLinkText(Move::GetReinforceDescription4(MoveId(skill)));
  if (skill.SkillSpecialMove() != SpecialMoveType::FlySwatter) return text;
  // A second pass over the finished description: {0} is put back unchanged and {1} becomes {1}
  // followed by the word for seconds. `Value` treats this move as a time to match.
  return Format(text, "{0}", "{1}" + GetText("Common/Second"));
}

}  // namespace

std::string Name(const SkillData& skill) {
  const auto ofMove = [&](std::string_view key) { return Term(key, Move::GetName(MoveId(skill))); };
  const auto ofCategory = [&](std::string_view key) {
    return Term(key, SkillLinks::GetName(skill.SkillSpecialMoveCategory()));
  };
  // The type's number selects the text, so a type without a case below needs only an entry in the
  // sheet.
  const auto own = [&] { return TypeTerm("SkillName", skill.SkillType()); };

  switch (skill.SkillType()) {
    case SpecialMoveDamageUp: return ofMove("SkillName_DamageValue");
    case SpecialMoveCoolTimeInvocation:
    case SpecialMoveComradeAttackInvocation: return ofMove("SkillName_Invocation");
    case SpecialMoveAddition: return ofMove("SkillName_Addition");
    case SpecialMoveCoolTime: return ofMove("SkillName_CoolTime");
    case SpecialMoveTransform: return ofMove("SkillName_Transform");
    case Reinforce4: return ofMove("SkillName_Reinforce");
    case SpecialMoveCategoryDamageUp: return ofCategory("SkillName_DamageValue");
    case SpecialMoveCategoryCoolTime: return ofCategory("SkillName_CoolTime");
    case KnowledgeEquipDamageUp:
    case KnowledgeEquipSpeedUp: return Format(own(), SkillLinks::GetName(skill.SkillKnowledge()));
    // Shares its sentence with `Reinforce4`, with a weapon's name in place of a move's.
    case WeaponReinforce: return Term("SkillName_Reinforce", WeaponStatusMasterData::GetName(skill.StatusId()));
    case GuardianDamageAttackUp:
    case GuardianStatusAttackUp:
    case GuardianStatusHpUp: return Format(own(), GuardianStatusMasterData::GetName(skill.StatusId()));
    default: return own();
  }
}

std::string Effect(const SkillData& skill) {
  using namespace SkillLinks;
  const char* color = SkillData::ValueColor;
  // For a type counted in seconds this is the coloured {1} followed by the word for seconds; for
  // types without a unit it is {1} alone.
  const std::string value = InValueColor("{1}" + Unit(skill.SkillType()));
  const auto move = [&] { return GetSpecialMoveType(color, skill.SkillSpecialMove()); };
  // The one-element array is a temporary that lives until the call has read it, which is long
  // enough because the names are returned as a string.
  const auto category = [&] { return GetSpecialMoveCategoryType(color, std::array{skill.SkillSpecialMoveCategory()}); };
  const auto own = [&] { return TypeTerm("Skill", skill.SkillType()); };

  switch (skill.SkillType()) {
    case SkillSpecialMoveAttackUp:
    // Links are made before the value goes in, because `GetLinkText` strips the tags from the
    // words it links and would take the value's colour with them.
    case SkillSpecialMoveCoolTime: return Format(GetLinkText(own()), value);
    case SpecialMoveDamageUp: return Term("Skill_DamageValue", value, move());
    case SpecialMoveCoolTimeInvocation: return Term("Skill_CoolTimeInvocation", value, move());
    case SpecialMoveAddition: return Term("Skill_Addition", value, move(), Move::GetActionName(MoveId(skill)));
    case SpecialMoveCoolTime: return Term("Skill_CoolTime", value, move());
    case SpecialMoveTransform: {
      // The form's name stands where other effects have their number, so this text has a colour
      // slot but no value slot from here.
      const std::string form = InValueColor(Move::GetTransformName(MoveId(skill)));
      return Term("Skill_Transform", Format(GetText("Other/Enclose"), form), move());
    }
    case SpecialMoveComradeAttackInvocation: return Term("Skill_ComradeAttackInvocation", value, move());
    case Reinforce4: return ReinforceEffect(skill);
    case SpecialMoveCategoryDamageUp: return Term("Skill_DamageValue", value, category());
    case SpecialMoveCategoryCoolTime: return Term("Skill_CoolTime", value, category());
    // Granting a category has no amount, so the value is left out. The sentence is one of the name
    // texts.
    case SpecialMoveCategoryGrant: return Term("SkillName_AllSpecialMoveGrant", category());
    case KnowledgeEquipDamageUp:
    case KnowledgeEquipSpeedUp: return Format(own(), value, GetKnowledge(color, std::array{skill.SkillKnowledge()}));
    case WeaponReinforce: return Term("Skill_AttackValue", value, GetWeapon(color, std::array{skill.StatusId()}));
    case GuardianDamageAttackUp:
    case GuardianStatusAttackUp:
    case GuardianStatusHpUp: return Format(own(), value, GetGuardian(color, std::array{skill.StatusId()}));
    default: return Format(own(), value);
  }
}

std::string Value(const SkillData& skill, float value) {
  const auto withSign = [](float number) { return NumberUnit::ToReadableString(number, true, false); };
  const SkillType type = skill.SkillType();
  const bool isSwatterTime = type == Reinforce4 && skill.SkillSpecialMove() == SpecialMoveType::FlySwatter;
  // Tested before the other types, and without a unit, since the effect sentence already has it
  // behind the slot.
  if (IsInSeconds(type) || IsInTimes(type) || isSwatterTime) return NumberUnit::ToRateString(value);
  if ((WeaponArmorGachaUp <= type && type <= GuardianGachaUp) || type == OfflineItemUp) return withSign(value);
  // Truncation goes toward zero: 2.7 counts as 2 levels.
  if (HiddenTreasureGroup1AddLevel <= type && type <= HiddenTreasureGroup6AddLevel) return withSign(std::trunc(value));

  switch (type) {
    case Revive:
    case ArmorStatusAffectAttack:
    case GuardianAttackAffectAttack:
    case GuardianAttackAffectComradeAttack:
    case WeaponAttackAffectAttack:
    case GuardianAttackAffectSpecialMoveDamage:
    case WeaponTotalAttackAttackUp: return NumberUnit::ToReadableString(value, false, true);
    case DungeonAndBossBattleAddTime:
    // `Unit` gives nothing for these two types, so the word for seconds has to be added here.
    case RankingBattleAddTime: return withSign(value) + GetText("Common/Second");
    // The move's own unit text is a pattern, and the signed number fills its slot.
    case SpecialMoveAddition: return Format(Move::GetUnitName(MoveId(skill)), withSign(value));
    default: return NumberUnit::ToReadableString(value, true, true);
  }
}

// Shows the present value, an arrow and the next value in `color`, or a single value at the
// highest level. The types that unlock something show a before and an after instead of two
// numbers.
std::string Change(const SkillData& skill, int level, bool isMaxLevel, float nextValue, std::string_view color) {
  // Both texts are built by the caller, so `next` exists at the highest level too and is simply
  // dropped.
  const auto join = [&](const std::string& now, const std::string& next) {
    return isMaxLevel ? now : now + std::string(Arrow) + Define::ColorHtmlText(next, color);
  };
  // At the highest level the thing is already unlocked, so `after` stands alone, where `join`
  // would keep the first text.
  const auto unlock = [&](const std::string& before, const std::string& after) {
    return isMaxLevel ? after : join(before, after);
  };
  const SkillType type = skill.SkillType();

  // `OneTimeAvoidance` also has a unit but is not listed here, and takes the plain numbers of the
  // default case.
  if (IsInSeconds(type) || type == SpecialMoveComradeAttackInvocation) {
    const auto withUnit = [&](float value) { return Value(skill, value) + Unit(type); };
    // At level 0 there is no present value to show: with a next value of 5 the text is a dash, the
    // arrow and 5 with its unit.
    return join(level == 0 ? "-" : withUnit(skill.TextValue()), withUnit(nextValue));
  }
  switch (type) {
    case SpecialMoveAddition: {
      const std::string pattern = Move::GetUnitName(MoveId(skill));
      // The raw numbers go into the pattern, without the sign that `Value` gives them.
      return join(Format(pattern, skill.TextValue()), Format(pattern, nextValue));
    }
    case DungeonAndBossBattleAddTime:
    case RankingBattleAddTime: {
      const auto seconds = [](float value) { return NumberUnit::ToReadableString(value) + GetText("Common/Second"); };
      return join(seconds(skill.TextValue()), seconds(nextValue));
    }
    case SpecialMoveTransform: return unlock(Move::GetName(MoveId(skill)), Move::GetTransformName(MoveId(skill)));
    case Reinforce4: {
      // Only one text is shown, so it takes the present value at the highest level and the next
      // value before that.
      const float value = isMaxLevel ? skill.TextValue() : nextValue;
      return unlock("-", skill.GetNoneRequestSkillText(SkillData::ValueColor, value, true, false));
    }
    default:
      return join(NumberUnit::ToReadableString(skill.TextValue(), false, true),
                  NumberUnit::ToReadableString(nextValue, false, true));
  }
}

}  // namespace SkillWording

}  // namespace Vessil::MainGame::Data
