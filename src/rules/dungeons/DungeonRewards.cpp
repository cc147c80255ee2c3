/*
 * Works out what dungeon runs are worth and pays for them. A value comes from a stage or from the
 * dungeon's own table, is raised by the reward boost and the kind's rate, and becomes a whole
 * count only after it is multiplied by the runs. Paying spends the key items first and then
 * credits the dungeon's item; the challenge dungeon adds random draws on top. Those draws share
 * one saved seed, which every lottery and every split moves on, so their order decides the
 * outcome.
 */
#include <algorithm>
#include <cmath>
#include <limits>
#include <numeric>

#include "core/Director.h"
#include "data/item/EnumerableExtension.h"
#include "data/master/MasterDataManager.h"
#include "engine/base/Random.h"
#include "rules/PlayerDataManager.h"
#include "rules/boosts/SpecialStatusData.h"
#include "rules/dungeons/DungeonDataController.h"
#include "rules/items/ItemStatusController.h"
#include "rules/stages/StageDataController.h"

namespace Vessil::MainGame::Data {

namespace {

// Level -1 marks a band without an upper end. As the largest int it sorts last and covers whatever
// levels remain.
int TopLevel(const ChallengeDungeonRewardRateMasterData& band) {
  return band.Level == -1 ? std::numeric_limits<int>::max() : band.Level;
}

}  // namespace

float DungeonDataController::RewardRate() const { return rewardUp->IsActive() ? SpecialStatusRewardUpRate : 1; }

float DungeonDataController::KindRate(DungeonType type) const {
  const auto found = kindRates.find(type);
  return found != kindRates.end() ? found->second : 1;
}

void DungeonDataController::SetDungeonRewardRate(std::map<DungeonType, float> rateList) {
  // The list is replaced whole, so a kind missing from the new one falls back to 1.
  kindRates = std::move(rateList);
  OnChangeReward.Raise();
}

NumeralEx DungeonDataController::GetRewardValue(DungeonType type, int level) const {
  const DungeonData& dungeon = *GetStatusData(type);
  // Gold and matatabi scale with what the stage of that level yields; the other kinds use the
  // dungeon's own base value.
  if (type != DungeonType::GoldDungeon && type != DungeonType::MatatabiDungeon) {
    return dungeon.GetBaseItemValue(level) * RewardRate() * KindRate(type);
  }
  const DungeonLevelMasterData& row = DungeonData::GetLevelData(level);
  const BattleStageStatusData stage = stages->GetBattleStageStatusData(dungeon.GetStageId(level));
  const NumeralEx base = type == DungeonType::GoldDungeon ? stage.Gold * row.GoldDungeonRewardRate
                                                          : stage.Matatabi * row.MatatabiDungeonRewardRate;
  return base * RewardRate() * KindRate(type);
}

DungeonDataController::Reward DungeonDataController::GetDungeonReward(DungeonType type, int level, int rate) const {
  // Floored after multiplying by the runs: a value of 3.5 pays 10 for 3 runs, not 9.
  return {GetStatusData(type)->GettingItemId(), NumeralEx::Floor(GetRewardValue(type, level) * rate)};
}

std::optional<DungeonDataController::Payment> DungeonDataController::GetDungeonReward(PlayerDataManager& player,
                                                                                      NumeralEx defeatRewardValue,
                                                                                      bool isClear, DungeonType type,
                                                                                      int level, int rate,
                                                                                      bool isAddRealOnly) {
  const ItemStatusController& items = player.ItemStatusController();
  ItemStatusData* key = items.GetItemStatusData(GetStatusData(type)->ConsumItemId());
  if (!key || !key->Use(rate)) return std::nullopt;

  const Reward reward = GetDungeonReward(type, level, rate);
  // A lost run pays `defeatRewardValue` as it was passed in, not multiplied by `rate`.
  Payment payment{key, items.GetItemStatusData(reward.ItemId), isClear ? reward.ItemCount : defeatRewardValue, {}};
  if (ItemStatusData* item = payment.RewardItemData) {
    // Listed before the item is credited, so that the entry holds the quantity from before the
    // payment.
    payment.AddedItemDataList.emplace_back(*item, INumeralEx(payment.AddItemCount), item->Quantity());
    item->AddReal(payment.AddItemCount, PaymentType::Free);
    if (!isAddRealOnly) item->AddGame(payment.AddItemCount);
  }

  if (type == DungeonType::ChallengeDungeon) {
    auto drawn = player.AddItem(GetChallengeDungeonReward(player, level, rate), PaymentType::Free);
    std::ranges::sort(drawn, {}, [](const auto& each) { return std::pair{each.IItemStatusData->Rarity(), each.Id}; });
    payment.AddedItemDataList.insert(payment.AddedItemDataList.end(), drawn.begin(), drawn.end());
  }
  return payment;
}

std::vector<AddItemData> DungeonDataController::GetChallengeDungeonReward(const PlayerDataManager& player, int level,
                                                                          int rate) {
  auto bands = Director::I().MasterData().ChallengeDungeonRewardRateMasterDataList();
  std::ranges::stable_sort(bands, {}, TopLevel);
  Lottery lottery;
  lottery.Initialize(player);

  std::vector<AddItemData> rewards;
  for (int run = 0; run < rate; ++run) {
    int paidLevel = 0;
    for (const ChallengeDungeonRewardRateMasterData& band : bands) {
      // Each band pays for the levels between the previous band's top and its own, which needs the
      // ascending order. With tops 10, 30 and -1, level 25 gives 10 draws from the first band and
      // 15 from the second, and stops there.
      const int count = std::min(TopLevel(band), level) - paidLevel;
      Random state;
      lottery.SetRate(band);
      auto drawn = lottery.Lot(count, Lottery::LotteryType::NormalAll, challengeLotSeed, state, false);
      // The state after the draw becomes the seed, so that the split below and the next band do
      // not start from the same one again.
      challengeLotSeed = Define::GetSeed(state);

      SplitAtRandom(drawn, RewardRate() * band.ItemCountRate * static_cast<float>(count) *
                               KindRate(DungeonType::ChallengeDungeon));
      std::ranges::copy_if(drawn, std::back_inserter(rewards), [](const auto& item) { return item.IntCount() > 0; });

      paidLevel = TopLevel(band);
      if (paidLevel >= level) break;
    }
  }
  // The moved seed has to be saved, or the same draws would come again after loading.
  Dirty();
  return EnumerableExtension::Organize(rewards);
}

/// Each share is rounded up, so the last items may be left with nothing.
void DungeonDataController::SplitAtRandom(std::vector<AddItemData>& items, float total) {
  Random random(challengeLotSeed);
  std::vector<float> weights(items.size());
  for (float& weight : weights) weight = random.Value();
  challengeLotSeed = Define::GetSeed(random);

  std::vector<double> weightsLeft(weights.size());
  // Summed from the back, so each entry is the weight of its item and of those after it. The 0.0
  // makes the sums double.
  std::inclusive_scan(weights.rbegin(), weights.rend(), weightsLeft.rbegin(), std::plus{}, 0.0);
  for (std::size_t i = 0; i < items.size(); ++i) {
    // The share first: the last is then exactly 1, and rounding cannot pay an item too many.
    const float share = weightsLeft[i] > 0 ? weights[i] / static_cast<float>(weightsLeft[i]) : 1;
    // The counts add up to the total rounded up. With a total of 2 and three equal weights the
    // shares are 1/3, 1/2 and 1, and the counts 1, 1 and 0.
    const int count = SaturatingCast<int>(std::ceil(total * share));
    items[i] = AddItemData(items[i].Id, count);
    total -= static_cast<float>(count);
  }
}

}  // namespace Vessil::MainGame::Data
