/*
 * Decides whether a move can be researched and carries out the attempt. Attempt checks the
 * conditions, spends the materials and draws against the chance that ResearchData works out. A
 * success raises the move's level; a failure raises its later chance and grants consolation items,
 * whose number depends on the level and a boost and whose rarity depends on the move's.
 */
#include "rules/research/LabRules.h"

#include <algorithm>

#include "core/localization/Localization.h"
#include "core/utility/NumberUnit.h"
#include "core/utility/RandomEx.h"
#include "rules/account/UserStatusManager.h"

namespace Vessil::MainGame::Data::LabRules {
namespace {

using ResearchRewardRateData = ILotteryData;

/// The weights of a consolation's rarity, from common to epic, by the rarity of the move.
const std::map<RarityType, ResearchRewardRateData> RateList{
    {RarityType::Common, {5, 3, 2, 0}}, {RarityType::Uncommon, {4, 4, 2, 0}},
    {RarityType::Rare, {3, 3, 3, 1}},   {RarityType::Epic, {2.5f, 2.5f, 2.5f, 2.5f}},
    {RarityType::Legend, {1, 3, 3, 3}}, {RarityType::Ultimate, {0, 2, 4, 4}},
    {RarityType::God, {0, 2, 3, 5}},
};

std::vector<AddItemData> DrawConsolation(const ResearchData& research, const PlayerDataManager& player) {
  constexpr int Draws = 10, BoostedDraws = 12, DrawsPerLevel = 5;
  const bool isBoosted = player.UserStatusManager().GetData(SpecialStatusType::ResearchFailureRewardUp)->IsActive();
  // At level 0 without the boost this is 10 draws; at level 2 with it, 12 + 2 * 5 = 22.
  const int count = (isBoosted ? BoostedDraws : Draws) + research.Level() * DrawsPerLevel;
  const int seed = Random::Shared().Range(std::numeric_limits<int>::min(), std::numeric_limits<int>::max());

  Lottery lottery;
  lottery.Initialize(player);
  lottery.SetRate(RateList.at(research.SpecialMoveStatusData().Rarity()));
  Random state;
  std::vector items = lottery.Lot(count, Lottery::LotteryType::NormalAll, seed, state, true);
  // The pair compares rarity first and falls back on the id between items of equal rarity, which
  // gives the order that Outcome promises.
  std::ranges::sort(items, {}, [&](const AddItemData& item) {
    return std::pair(player.GetItemStatusData(item.Id)->Rarity(), item.Id);
  });
  return items;
}

}  // namespace

std::vector<const ItemStatusData*> Materials(const ResearchData& research, const ItemStatusController& items) {
  std::vector<const ItemStatusData*> records;
  for (const ResearchDetailData& level : research.MasterData().DetailDataList) {
    for (const ResearchMaterialData& material : level.ResearchMaterialDataList) {
      const ItemStatusData* record = items.GetItemStatusData(material.ItemId);
      // Records are compared by address, so an item used at several levels appears once, at the
      // place of its first use. Ids without a record are skipped.
      if (record && std::ranges::find(records, record) == records.end()) records.push_back(record);
    }
  }
  return records;
}

bool IsEnough(const ResearchMaterialData& material, const ItemStatusController& items) {
  const ItemStatusData* record = items.GetItemStatusData(material.ItemId);
  return record && record->Quantity() >= material.ItemCount;
}

// The level check comes before the materials because GetResearchDetailData clamps: at the maximum
// level it would answer with the last level's materials.
bool IsPossible(const ResearchData& research, const ItemStatusController& items) {
  return research.Has() && !research.IsMaxLevel() &&
         std::ranges::all_of(research.GetResearchDetailData().ResearchMaterialDataList,
                             [&](const ResearchMaterialData& material) { return IsEnough(material, items); });
}

std::string RateText(float rate) {
  return NumberUnit::ToRateString(rate * 100) + Localization::GetText("Common/UPercent");
}

std::optional<Outcome> Attempt(ResearchData& research, PlayerDataManager& player) {
  const ItemStatusController& items = player.ItemStatusController();
  if (!IsPossible(research, items)) return std::nullopt;
  for (const ResearchMaterialData& material : research.GetResearchDetailData().ResearchMaterialDataList) {
    // The record can be dereferenced because IsPossible has just found one for each material.
    items.GetItemStatusData(material.ItemId)->Use(material.ItemCount);
  }
  // The draw uses the chance before this attempt's failure bonus, which ResearchFailure adds only
  // afterwards.
  if (Utility::RandomEx::Lottery(research.GetSuccessRate())) {
    research.ResearchLevelUp();
    return Outcome{true, {}};
  }
  research.ResearchFailure();
  std::vector consolation = DrawConsolation(research, player);
  player.AddItemReal(consolation, PaymentType::Free);
  return Outcome{false, std::move(consolation)};
}

}  // namespace Vessil::MainGame::Data::LabRules
