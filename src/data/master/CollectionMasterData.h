/*
 * Describes one collection: the ids that make it up, the skill it grants and the figures for that
 * skill's value.
 */
#pragma once

#include <string>
#include <vector>

#include "core/define/CollectionType.h"
#include "core/localization/Localization.h"
#include "data/master/SkillMasterData.h"

namespace Vessil::Data {

/// A set of items that grants a skill.
struct CollectionMasterData : SkillMasterData {
  int Id = 0;
  Vessil::CollectionType CollectionType{};
  float BaseValue = 0;
  float RisingValue = 0;
  std::vector<int> CollectionIdList;

  std::string Name() const { return Localization::GetText(LocalizeSheet::Collection, Id); }

  // `SkillId` is inherited from `SkillMasterData`, which is why it has a key here but no
  // declaration above.
  void Fields(auto& field) {
    field("a", Id);
    field("b", CollectionType);
    field("c", SkillId);
    field("d", BaseValue);
    field("e", RisingValue);
    field("f", CollectionIdList);
  }
};

}  // namespace Vessil::Data
