/*
 * Describes a tactic as a table row with two nested lists: the conditions for its skills and the
 * skills themselves. The conditions belong to the tactic as a whole, so no skill row names one.
 */
#pragma once

#include <string>
#include <vector>

#include "core/localization/Localization.h"
#include "data/master/ILevelUpItemMasterData.h"
#include "data/master/SkillMasterData.h"

namespace Vessil::Data {

/// A condition of a tactic's skills, and the level from which it applies.
struct TacticsSkillRequestMasterData {
  int OpenLevel = 0;
  // The `Id` of a `SkillRequestMasterData` row.
  int SkillRequestId = 0;

  void Fields(auto& field) {
    field("a", OpenLevel);
    field("b", SkillRequestId);
  }
};

struct TacticsSkillMasterData : SkillMasterData {
  int SkillNumber = 0;
  float BaseValue = 0;
  float AddValue = 0;
  // Separate from the tactic's own `MaxLevel`, which comes from its base.
  int MaxLevel = 0;

  // `SkillId` is listed here because the base `SkillMasterData` has no `Fields`.
  void Fields(auto& field) {
    field("a", SkillNumber);
    field("b", SkillId);
    field("c", BaseValue);
    field("d", AddValue);
    field("e", MaxLevel);
  }
};

struct TacticsStatusMasterData : ILevelUpItemMasterData {
  std::vector<TacticsSkillRequestMasterData> RequestDataList;
  std::vector<TacticsSkillMasterData> SkillDataList;

  std::string Name() const override { return Localization::GetText(LocalizeSheet::Tactics, Id); }

  void Fields(auto& field) {
    field("a", Id);
    field("b", Rarity);
    field("c", MaxLevel);
    field("d", ExchangeQuantity);
    field("e", LevelUpItemPoint);
    field("f", LevelMaxBonusItemPoint);
    field("g", RequestDataList);
    field("h", SkillDataList);
    field("i", FileName);
    field("j", GetItemPoint);
  }
};

}  // namespace Vessil::Data
