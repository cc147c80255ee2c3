/*
 * Describes a sacred treasure and its skills as table rows; the name is looked up by `Id` on each
 * call and not kept in the row.
 */
#pragma once

#include <string>
#include <vector>

#include "core/define/RarityType.h"
#include "core/localization/Localization.h"
#include "data/master/SkillMasterData.h"

namespace Vessil::Data {

struct SacredTreasureSkillMasterData : SkillMasterData {
  float BaseValue = 0;
  float AddValue = 0;

  // `SkillId` lives in the base, which has no `Fields`, so it must be listed here.
  void Fields(auto& field) {
    field("a", SkillId);
    field("b", BaseValue);
    field("c", AddValue);
  }
};

struct SacredTreasureStatusMasterData {
  int Id = 0;
  // `Vessil::` is needed because the member has the type's own name.
  Vessil::RarityType RarityType{};
  std::vector<SacredTreasureSkillMasterData> SacredTreasureMasterDataList;
  int MaxLevel = 0;
  std::string FileName;

  std::string Name() const { return Localization::GetText(LocalizeSheet::SacredTreasure, Id); }

  void Fields(auto& field) {
    field("a", Id);
    field("b", RarityType);
    field("c", SacredTreasureMasterDataList);
    field("d", MaxLevel);
    field("e", FileName);
  }
};

}  // namespace Vessil::Data
