/*
 * Turns a seed into a list of items: a rarity is drawn by weight, then an item among the
 * candidates of that rarity. `Initialize` and `SetRate` must both come before `Lot`, which reads
 * the player source and the rates they store. `Lot` gathers the rates and candidates of the
 * enabled types, reseeds the caller's generator and takes all its random numbers from it.
 */
#include "data/item/Lottery.h"

#include <iterator>

#include "core/define/ItemKind.h"
#include "core/utility/RandomEx.h"
#include "data/item/EnumerableExtension.h"
#include "data/release/ReleaseContentDefine.h"

namespace Vessil::Data {
namespace {

using Thresholds = std::map<RarityType, float>;
using IdsByRarity = std::map<RarityType, std::vector<int>>;

/// A paid draw must give something: a rarity without items gives way to the next lower one, or else the lowest.
const std::vector<int>& IdsNearest(const IdsByRarity& ids, RarityType rarity) {
  // The entry before the first higher rarity is the drawn one or the nearest below it. With items
  // only in Rare and Epic, a drawn Legend gives Epic and a drawn Common gives Rare. `ids` must not
  // be empty.
  const auto above = ids.upper_bound(rarity);
  return (above == ids.begin() ? above : std::prev(above))->second;
}

}  // namespace

RarityType Lottery::DrawRarity(const Thresholds& thresholds, Random& random) {
  using enum RarityType;
  // The threshold of `None` is the upper end of the draw. With 1 for God and 5 for Ultimate, a
  // draw of 3 fails God and wins Ultimate, so the order from God downwards matters.
  const float draw = random.Range(0.0f, thresholds.at(None));
  for (RarityType rarity : {God, Ultimate, Legend, Epic, Rare, Uncommon}) {
    // A draw of exactly zero must not win a rarity that has no weight.
    if (const float threshold = thresholds.at(rarity); threshold > 0 && threshold >= draw) return rarity;
  }
  return Common;
}

void Lottery::SetRate(const ILotteryData& weapon, const ILotteryData& specialMove, const ILotteryData& tactics,
                      const ILotteryData& guardian) {
  using enum LotteryType;
  lotteryDataList = {{WeaponArmor, weapon}, {SpecialMove, specialMove}, {Tactics, tactics}, {Guardian, guardian}};
}

std::vector<AddItemData> Lottery::Lot(int count, LotteryType lotteryType, int seed, Random& randomState,
                                      bool isSummarize) const {
  std::vector<Thresholds> enabledRates;
  IdsByRarity ids;
  // A type is wanted when its bit adds nothing to the request: `NormalAll`, 7, covers 1, 2 and 4
  // but not the 8 of `Guardian`.
  const auto wants = [&](LotteryType type) { return (lotteryType | type) == lotteryType; };
  const auto enable = [&](LotteryType type, std::initializer_list<ItemKind> kinds) {
    enabledRates.push_back(lotteryDataList.at(type).GetRateList());
    for (ItemKind kind : kinds) {
      for (const auto& [id, rarity] : source->LotteryCandidates(kind)) ids[rarity].push_back(id);
    }
  };
  if (wants(LotteryType::WeaponArmor)) enable(LotteryType::WeaponArmor, {ItemKind::Weapon, ItemKind::Armor});
  if (wants(LotteryType::SpecialMove) && source->IsRelease(ReleaseContentDefine::SpecialMoveContent())) {
    enable(LotteryType::SpecialMove, {ItemKind::SpecialMove});
  }
  if (wants(LotteryType::Tactics) && source->IsRelease(ReleaseContentDefine::TacticsContent())) {
    enable(LotteryType::Tactics, {ItemKind::Tactics});
  }
  if (wants(LotteryType::Guardian)) enable(LotteryType::Guardian, {ItemKind::Guardian});

  // Whatever state the caller passed in is replaced. Each round then selects a rate list, a rarity
  // and an item in that order; another order would change what a stored seed gives.
  randomState = Random(seed);
  std::vector<AddItemData> items;
  for (int i = 0; i < count && !ids.empty(); ++i) {
    // The type decides only the rates: the item comes from all enabled types alike.
    const RarityType rarity = DrawRarity(RandomEx::Select(enabledRates, randomState), randomState);
    items.emplace_back(RandomEx::Select(IdsNearest(ids, rarity), randomState), 1);
  }
  return isSummarize ? EnumerableExtension::Organize(items) : items;
}

}  // namespace Vessil::Data
