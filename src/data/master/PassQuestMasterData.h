/*
 * Describes one quest of the season pass: its mission type, its target, its reward and whether it
 * belongs to the premium pass.
 */
#pragma once

#include "core/define/MissionType.h"

namespace Vessil::Data {

struct PassQuestMasterData {
  int Id = 0;
  Vessil::MissionType MissionType{};
  int QuestValue = 0;
  int Value = 0;  ///< The reward.
  bool IsPremiumPass = false;

  void Fields(auto& field) {
    field("a", Id);
    field("b", MissionType);
    field("c", QuestValue);
    field("d", Value);
    field("e", IsPremiumPass);
  }
};

}  // namespace Vessil::Data
