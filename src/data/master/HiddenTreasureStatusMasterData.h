/*
 * Holds the figures of one hidden treasure: its skills, the fragments that its levels and limit
 * breaks cost, and its collector points. Skill rows are nested in the treasure's row and have keys
 * of their own.
 */
#pragma once

#include <string>
#include <vector>

#include "core/localization/Localization.h"
#include "data/master/SkillMasterData.h"

namespace Vessil::Data {

// Each skill has separate steps for levels and limit breaks.
struct HiddenTreasureSkillMasterData : SkillMasterData {
  float BaseValue = 0;
  float AddValue = 0;
  float LimitBreakAddValue = 0;

  void Fields(auto& field) {
    field("a", SkillId);
    field("b", BaseValue);
    field("c", AddValue);
    field("d", LimitBreakAddValue);
  }
};

struct HiddenTreasureStatusMasterData {
  int Id = 0;
  std::vector<HiddenTreasureSkillMasterData> SkillList;
  // One value for the whole treasure, whereas a guardian has one for each skill.
  int SkillRequestId = 0;
  int BaseFragment = 0;
  float RisingFragment = 0;  ///< The factor on the cost per level.
  int Group = 0;
  int LevelUpCollectorPoint = 0;
  std::string FileName;
  float Rate = 0;
  int GetCollectorPoint = 0;
  int LimitBreakRisingPoint = 0;
  float LimitBreakRigingFragment = 0;  ///< The factor on the cost per limit break.

  std::string Name() const { return Localization::GetText(LocalizeSheet::HiddenTreasure, Id); }

  // Only the key and the member are passed on, so a member can be renamed freely, but a key must
  // stay as the data has it.
  void Fields(auto& field) {
    field("a", Id);
    field("b", SkillList);
    field("c", SkillRequestId);
    field("d", BaseFragment);
    field("e", RisingFragment);
    field("f", Group);
    field("g", LevelUpCollectorPoint);
    field("h", FileName);
    field("i", Rate);
    field("j", GetCollectorPoint);
    field("k", LimitBreakRisingPoint);
    field("l", LimitBreakRigingFragment);
  }
};

}  // namespace Vessil::Data
