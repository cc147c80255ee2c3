/*
 * Describes one node by its place, its level limit, its cost and its values, and binds each to a
 * key of the table file.
 */
#pragma once

#include <vector>

#include "data/master/SkillMasterData.h"

namespace Vessil::Data {

/// A node of the kizuna boost tree.
struct KizunaBoostMasterData : SkillMasterData {
  // MasterTables sorts the nodes by this, ascending.
  int Id = 0;
  float RisingValue = 0;
  int MaxLevel = 0;
  int ConsumPoint = 0;  ///< Kizuna points per level.
  int XPosition = 0;
  int YPosition = 0;
  float BaseValue = 0;
  std::vector<int> ConnectIdList;
  bool IsRare = false;

  void Fields(auto& field) {
    field("a", Id);
    // Inherited from SkillMasterData, so it is bound here with the node's own members.
    field("b", SkillId);
    field("c", RisingValue);
    field("d", MaxLevel);
    field("e", ConsumPoint);
    field("f", XPosition);
    field("g", YPosition);
    field("h", BaseValue);
    field("i", ConnectIdList);
    field("j", IsRare);
  }
};

}  // namespace Vessil::Data
