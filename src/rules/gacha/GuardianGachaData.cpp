/*
 * Keeps the guardian machine's ticket and ad-draw counts, raising both together and spending one
 * per draw.
 */
#include "rules/gacha/GuardianGachaData.h"

#include <algorithm>

namespace Vessil::MainGame::Data {

void GuardianGachaData::AddGachaCount() {
  ++save.RemainingCount;
  ++save.AdRemainingCount;
  OnAddGachaCount.Raise();
  OnStatusUpdate.Raise();
}

void GuardianGachaData::SpendDraw(bool isAd) {
  if (isAd) {
    // The size of the next ad draw grows by one up to its maximum.
    save.AdGachaLotCount = std::min(save.AdGachaLotCount + 1, DataStore::Gacha::GuardianAdGachaMaxCount);
    --save.AdRemainingCount;
  } else {
    --save.RemainingCount;
  }
}

}  // namespace Vessil::MainGame::Data
