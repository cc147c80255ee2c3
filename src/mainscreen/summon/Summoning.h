#pragma once

#include <span>
#include <string>
#include <vector>

#include "data/item/Lottery.h"
#include "engine/base/Action.h"
#include "mainscreen/Forward.h"
#include "mainscreen/rewards/gauges/PointLevelGauge.h"
#include "rules/gacha/GachaData.h"
#include "rules/items/AddedItemData.h"

namespace Vessil::MainGame::UI {

// What every summon does, whichever screen it is made on.

/// Tells the server what was drawn, in the background.
void ReportDraw(Lottery::LotteryType lotteryType, std::span<const AddItemData> items);
/// Turns the granted items over one by one, to the sound of the machine. `onEnd` runs when all are face up, and
/// `onEndComplete` when all are still.
void RevealDraw(GetDirectionItemIconScroll& grid, const std::vector<AddedItemData>& items, Action<> onEnd,
                Action<> onEndComplete = {});
/// The label of a button that draws `count` items.
std::string LotCountText(int count);
/// The totals at which the machine's levels start, for its gauge.
std::vector<std::int64_t> LevelThresholds(const GachaData& machine);
/// Marks a gauge that the level boost is speeding up.
void ShowLevelBoost(bool isBoosted, PointLevelGauge& gauge, Node& badge);

}  // namespace Vessil::MainGame::UI
