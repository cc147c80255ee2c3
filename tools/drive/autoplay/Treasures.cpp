#include <algorithm>

#include "data/release/ReleaseContentDefine.h"
#include "drive/autoplay/Chores.h"
#include "drive/autoplay/Journal.h"

namespace Drive::Autoplay {
namespace {

/// The player saves for an opening once it costs no more than this many of the cheapest level.
constexpr int LevelsWorthAnOpening = 25;

void OpenOne(const Turn& turn, const std::vector<HiddenTreasureStatusData*>& closed) {
  HiddenTreasureStatusController& treasures = turn.player.HiddenTreasureStatusController();
  if (!turn.Item(ItemType::HiddenTreasureFragment).Use(treasures.ReleaseUseFragmentCount())) return;
  float roll = 0;
  for (const auto* treasure : closed) roll += treasure->Rate();
  roll *= turn.luck.Value();
  auto drawn = closed.begin();
  while (drawn + 1 != closed.end() && (roll -= (*drawn)->Rate()) > 0) ++drawn;
  (*drawn)->Open();
  const auto& worn = treasures.EquipDataList();
  if (std::ranges::find(worn, (*drawn)->Group(), &HiddenTreasureStatusData::Group) == worn.end()) {
    treasures.SetEquipId((*drawn)->Id());
  }
  turn.journal.First("hidden treasure");
}

NumeralEx NextPrice(const HiddenTreasureStatusData& treasure) {
  return treasure.IsMaxLevel() ? treasure.LimitBreakFragment() : treasure.Fragment();
}

void TendHiddenTreasures(const Turn& turn) {
  HiddenTreasureStatusController& treasures = turn.player.HiddenTreasureStatusController();
  std::vector<HiddenTreasureStatusData*> closed;
  HiddenTreasureStatusData* cheapest = nullptr;
  for (const auto& treasure : treasures.HiddenTreasureStatusDataList()) {
    if (!treasure->IsOpen()) {
      closed.push_back(&*treasure);
    } else if (treasure->Level() < HiddenTreasureStatusData::MaxLimitLevel &&
               (!cheapest || NextPrice(*treasure) < NextPrice(*cheapest))) {
      cheapest = &*treasure;
    }
  }

  const bool isOpeningDue = !cheapest || turn.Errand() == MissionType::HiddenTreasureReleaseCount ||
                            (turn.Errand() != MissionType::HiddenTreasureReinforceCount &&
                             treasures.ReleaseUseFragmentCount() <= NextPrice(*cheapest) * LevelsWorthAnOpening);
  if (isOpeningDue && !closed.empty()) {
    OpenOne(turn, closed);
  } else if (cheapest && turn.Item(ItemType::HiddenTreasureFragment).Use(NextPrice(*cheapest))) {
    cheapest->IsMaxLevel() ? cheapest->LimitBreakUp() : cheapest->LevelUp();
  }
  treasures.RequestLevelUpCollectorTotalPoint();
  treasures.CollectorLevelUp();
}

void TendSacredTreasures(const Turn& turn) {
  SacredTreasureStatusController& treasures = turn.player.SacredTreasureStatusController();
  if (!treasures.SacredTreasureBoxList().empty()) {
    treasures.OpenSacredBox();
    turn.journal.First("sacred treasure");
  }
  for (const auto& treasure : treasures.SacredTreasureStatusDataList()) {
    if (treasure->IsPossibleLevelUp()) treasure->MaxLevelUp();
  }
}

}  // namespace

void TendTreasures(const Turn& turn) {
  if (turn.player.IsRelease(ReleaseContentDefine::HiddenTreasureContent())) TendHiddenTreasures(turn);
  TendSacredTreasures(turn);
}

}  // namespace Drive::Autoplay
