#pragma once

#include <map>
#include <vector>

#include "core/define/ReleaseRule.h"
#include "data/item/AddItemData.h"
#include "data/master/ILotteryData.h"
#include "engine/base/Random.h"

namespace Vessil::Data {

/// What the lottery needs to know of the player.
class ILotterySource {
 public:
  struct Candidate {
    int Id = 0;
    RarityType Rarity{};
  };

  virtual ~ILotterySource() = default;

  /// Every item that can be won of one kind: `Weapon`, `Armor`, `SpecialMove`, `Tactics` or `Guardian`.
  virtual std::vector<Candidate> LotteryCandidates(ItemKind kind) const = 0;
  virtual bool IsRelease(const ReleaseRule& rule) const = 0;
};

/// The seeded draw behind the gacha machines and the item rewards: first a rarity by weight, then any item of that
/// rarity. It never touches the game's shared generator, so a stored seed always gives the same items.
class Lottery {
 public:
  /// Bit flags.
  enum class LotteryType { WeaponArmor = 1, SpecialMove = 2, Tactics = 4, Guardian = 8, NormalAll = 7 };

  /// `thresholds` is an `ILotteryData`'s rate list.
  static RarityType DrawRarity(const std::map<RarityType, float>& thresholds, Random& random);

  void Initialize(const ILotterySource& playerData) { source = &playerData; }

  void SetRate(const ILotteryData& rates) { SetRate(rates, rates, rates, rates); }
  void SetRate(const ILotteryData& weapon, const ILotteryData& specialMove, const ILotteryData& tactics,
               const ILotteryData& guardian);

  /// Draws `count` items, leaving out the types that the player has not unlocked; with none left it draws nothing.
  /// `Define::GetSeed(randomState)` afterwards is the seed of the next draw. `isSummarize` merges equal items.
  std::vector<AddItemData> Lot(int count, LotteryType lotteryType, int seed, Random& randomState,
                               bool isSummarize) const;

 private:
  const ILotterySource* source = nullptr;
  std::map<LotteryType, ILotteryData> lotteryDataList;
};

constexpr Lottery::LotteryType operator|(Lottery::LotteryType a, Lottery::LotteryType b) {
  return static_cast<Lottery::LotteryType>(static_cast<int>(a) | static_cast<int>(b));
}

}  // namespace Vessil::Data
