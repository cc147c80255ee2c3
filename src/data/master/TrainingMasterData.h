#pragma once

#include "data/master/SkillMasterData.h"

namespace Vessil::Data {

/// A node of the training tree.
struct TrainingMasterData : SkillMasterData {
  int Id = 0;
  float RisingValue = 0;
  int MaxLevel = 0;  ///< -1 for none.
  int BaseItemCount = 0;
  int ConnectId = 0;  ///< The node that this one hangs from.
  float BaseValue = 0;
  int BaseTrainingTime = 0;
  int RisingTrainingTime = 0;
  int RisingItemCount = 0;
  int NeedHeroLevel = 0;
  float Order = 0;  ///< Among its siblings.
  float ChildPositionRate = 0;

  void Fields(auto& field) {
    field("a", Id);
    field("b", SkillId);
    field("c", RisingValue);
    field("d", MaxLevel);
    field("e", BaseItemCount);
    field("f", ConnectId);
    field("h", BaseValue);
    field("i", BaseTrainingTime);
    field("j", RisingTrainingTime);
    field("k", RisingItemCount);
    field("l", NeedHeroLevel);
    field("m", Order);
    field("n", ChildPositionRate);
  }
};

}  // namespace Vessil::Data
