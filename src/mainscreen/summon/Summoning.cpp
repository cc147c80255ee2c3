/*
 * Reports a draw, starts its reveal with the sounds, and prepares the labels and gauge values that
 * go with it. The functions keep no state and do not call one another, so the order is up to the
 * caller.
 */
#include "mainscreen/summon/Summoning.h"

#include "core/Director.h"
#include "core/define/ColorDefine.h"
#include "core/localization/Localization.h"
#include "engine/scene/Node.h"
#include "engine/text/Format.h"
#include "mainscreen/rewards/reveal/GetDirectionItemIconScroll.h"
#include "network/UserRestClient.h"
#include "ui/sound/SoundManager.h"

namespace Vessil::MainGame::UI {

void ReportDraw(Lottery::LotteryType lotteryType, std::span<const AddItemData> items) {
  std::vector<std::string> ids;
  for (const AddItemData& item : items) ids.push_back(std::to_string(item.Id));
  UserRestClient::SaveGachaResult(std::to_string(static_cast<int>(lotteryType)), ids, {}, {}, true);
}

void RevealDraw(GetDirectionItemIconScroll& grid, const std::vector<AddedItemData>& items, Action<> onEnd,
                Action<> onEndComplete) {
  constexpr float SecondsPerItem = 0.02f;
  // The cells have to be laid out before the animation can turn them. At 0.02 seconds a cell, 50
  // items take about one second.
  grid.SetData(std::vector<ItemIconData>(items.begin(), items.end()), false, true);
  grid.StartAnimation(SecondsPerItem, {}, std::move(onEnd), std::move(onEndComplete));
  Director::I().Sound().PlayUISe(SeDefine::IntroductionGacha);
  Director::I().Sound().PlayUISe(SeDefine::StartGacha);
}

std::string LotCountText(int count) { return Format(Localization::GetText("Common/LotteryCount"), count); }

std::vector<std::int64_t> LevelThresholds(const GachaData& machine) {
  // The leading 0 is where the first level starts. Rows that ask for nothing are skipped, so
  // requests of 0, 100 and 300 give 0, 100, 300 and not a second 0.
  std::vector<std::int64_t> thresholds{0};
  for (const GachaEmissionRateMasterData& row : machine.GachaEmissionRateMasterDataList()) {
    if (row.LevelUpRequestCount > 0) thresholds.push_back(row.LevelUpRequestCount);
  }
  return thresholds;
}

void ShowLevelBoost(bool isBoosted, PointLevelGauge& gauge, Node& badge) {
  gauge.SetPointTextColor(isBoosted ? ColorDefine::Yellow2 : Color::White());
  badge.SetActive(isBoosted);
}

}  // namespace Vessil::MainGame::UI
