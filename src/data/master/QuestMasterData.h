#pragma once

#include "core/define/MissionType.h"
#include "core/define/ReleaseRequestType.h"
#include "core/define/ReleaseRule.h"

namespace Vessil::Data {

/// A daily or repeat quest.
struct QuestMasterData {
  int Id = 0;
  Vessil::MissionType MissionType{};
  int QuestValue = 0;
  int ItemId = 0;
  int ItemCount = 0;
  bool IsRepeat = false;
  bool IsAd = false;  ///< A video pays its reward, and the notice badge shows that.
  float Order = 0;
  Vessil::ReleaseRequestType ReleaseRequestType{};
  float ReleaseValue = 0;

  ReleaseRule Release() const { return {ReleaseRequestType, ReleaseValue}; }

  void Fields(auto& field) {
    field("a", Id);
    field("b", MissionType);
    field("c", QuestValue);
    field("d", ItemId);
    field("e", ItemCount);
    field("f", IsRepeat);
    field("g", IsAd);
    field("h", Order);
    field("i", ReleaseRequestType);
    field("j", ReleaseValue);
  }
};

}  // namespace Vessil::Data
