#pragma once

#include <vector>

#include "rules/PlayerDataManager.h"
#include "rules/adventures/AdventureData.h"
#include "rules/comrades/ComradeStatusController.h"
#include "rules/comrades/ComradeStatusData.h"

namespace Vessil::MainGame::Data {

/// The comrades of an area in slot order, without its empty slots.
inline std::vector<const ComradeStatusData*> MembersOf(const AdventureData& area, const PlayerDataManager& player) {
  std::vector<const ComradeStatusData*> members;
  for (const int id : area.AdventureComradeList()) {
    if (id != AdventureData::NoneComrade) members.push_back(player.ComradeStatusController().GetComrade(id));
  }
  return members;
}

/// Null for an empty slot.
inline const ComradeStatusData* MemberOf(const AdventureData& area, int slot, const PlayerDataManager& player) {
  const int id = area.AdventureComradeList().at(slot);
  return id == AdventureData::NoneComrade ? nullptr : player.ComradeStatusController().GetComrade(id);
}

}  // namespace Vessil::MainGame::Data
