/*
 * Holds the saved progress of comrades and, in a second record, of levelled boosts. Each `Fields`
 * passes its members to whatever visitor it is given under short keys, so a stored value is found
 * again only by its key.
 */
#pragma once

#include <vector>

#include "core/define/ComradeType.h"

namespace Vessil::Data {

struct ComradeStatusSaveData {
  ComradeType Type = ComradeType::None;
  int Level = 0;
  std::vector<int> EquipKnowledgeIndexList;
  bool IsOpen = false;     ///< The comrade has joined.
  int EvolutionCount = 0;  ///< The comrade's art number is one more.
  int Reserved = 0;
  bool IsKnowledgeNoticeFlag = false;

  void Fields(auto& field) {
    field("a", Type);
    field("b", Level);
    field("c", EquipKnowledgeIndexList);
    field("d", IsOpen);
    field("e", EvolutionCount);
    field("f", Reserved);
    field("g", IsKnowledgeNoticeFlag);
  }
};

struct KizunaBoostSaveData {
  int Id = 0;
  int Level = 0;

  void Fields(auto& field) {
    field("a", Id);
    field("b", Level);
  }
};

}  // namespace Vessil::Data
