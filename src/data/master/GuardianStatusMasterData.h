/*
 * Holds the figures of one guardian together with the skills it brings. Attack, status attack and
 * status hit points each have a base, a rise per level and a rise per limit break. The skills are
 * rows of their own, nested in the guardian's row, with keys that start again at "a".
 */
#pragma once

#include <string>
#include <vector>

#include "core/define/GuardianAttackType.h"
#include "core/define/RarityType.h"
#include "core/localization/Localization.h"
#include "data/master/SkillMasterData.h"

namespace Vessil::Data {

// `SkillId` is inherited, and `SkillRequestId` belongs to the single skill, so the skills of one
// guardian can differ in it.
struct GuardianSkillMasterData : SkillMasterData {
  float BaseValue = 0;
  float AddValue = 0;
  int SkillRequestId = 0;

  void Fields(auto& field) {
    field("a", SkillId);
    field("b", BaseValue);
    field("c", AddValue);
    field("d", SkillRequestId);
  }
};

struct GuardianStatusMasterData {
  int Id = 0;
  // The type is written with its namespace because the member has the same name and hides it
  // inside the struct.
  Vessil::RarityType RarityType{};
  float BaseGuardianAttack = 0;
  float LevelRisingGuardianAttack = 0;
  float BaseStatusAttack = 0;
  float LevelRisingStatusAttack = 0;
  float BaseGuardianOrbUseValue = 0;
  float RisingGuardianOrbUseValue = 0;
  int MaxLevel = 0;
  int GetItemPoint = 0;
  int LevelUpItemPoint = 0;
  int LevelMaxBonusItemPoint = 0;
  // The length is the number of sub slots: 0, 1, 3 means three of them, the first open from the
  // start, the others earned at limit breaks 1 and 3.
  std::vector<int> OpenSlotLevelList;  ///< The limit break that earns each sub slot; 0 for an open one.
  std::vector<GuardianSkillMasterData> GuardianSkillMasterDataList;
  std::string FileName;
  // Inside this struct the name means this string, not the `SkeletonName` pair of the same
  // namespace.
  std::string SkeletonName;
  int MaxLimitBreak = 0;
  Vessil::GuardianAttackType GuardianAttackType{};
  float AttackSpeed = 0;
  float LimitBreakRisingGuardianAttack = 0;
  float LimitBreakRisingStatusAttack = 0;
  float MaxGuardianOrbUseValue = 0;
  int OverLimitBreakGetOrb = 0;  ///< Orbs for a copy beyond the last limit break.
  float BaseStatusHp = 0;
  float LevelRisingStatusHp = 0;
  float LimitBreakRisingStatusHp = 0;
  float MaxStatusHp = 0;

  std::string Name() const { return GetName(Id); }
  // Static, so a name can be had from an id alone, without the guardian's row.
  static std::string GetName(int id) { return Localization::GetText(LocalizeSheet::Guardian, id); }

  void Fields(auto& field) {
    field("a", Id);
    field("b", RarityType);
    field("c", BaseGuardianAttack);
    field("d", LevelRisingGuardianAttack);
    field("e", BaseStatusAttack);
    field("f", LevelRisingStatusAttack);
    // The keys "g" and "h" are not used, so a key cannot be worked out from a member's position.
    field("i", BaseGuardianOrbUseValue);
    field("j", RisingGuardianOrbUseValue);
    field("k", MaxLevel);
    field("l", GetItemPoint);
    field("m", LevelUpItemPoint);
    field("n", LevelMaxBonusItemPoint);
    field("o", OpenSlotLevelList);
    field("p", GuardianSkillMasterDataList);
    field("q", FileName);
    field("r", SkeletonName);
    field("s", MaxLimitBreak);
    field("t", GuardianAttackType);
    field("u", AttackSpeed);
    field("v", LimitBreakRisingGuardianAttack);
    field("w", LimitBreakRisingStatusAttack);
    field("x", MaxGuardianOrbUseValue);
    field("y", OverLimitBreakGetOrb);
    field("z", BaseStatusHp);
    field("aa", LevelRisingStatusHp);
    field("ab", LimitBreakRisingStatusHp);
    field("ac", MaxStatusHp);
  }
};

}  // namespace Vessil::Data
