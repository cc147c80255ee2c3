/*
 * Draws from a small fixed set of items and compares the tallies with the weights. The fixture is
 * itself the lottery's item source, and Draw files one run under its item ids in a map, so results
 * come back in id order. Merging of rewards is checked separately at the end.
 */
#include "MasterFixture.h"
#include "data/item/EnumerableExtension.h"
#include "data/item/Lottery.h"

namespace Vessil {
namespace {

using enum Lottery::LotteryType;
using testing::ElementsAre;
using testing::Pair;

/// Each kind has one common item, with the id kind + 1, and one epic item, kind + 4.
class Lotteries : public MasterFixture, public ILotterySource {
 protected:
  Lotteries() {
    lottery.Initialize(*this);
    lottery.SetRate({.CommonRate = 3, .EpicRate = 1});
  }

  std::vector<Candidate> LotteryCandidates(ItemKind kind) const override {
    return {{static_cast<int>(kind) + 1, RarityType::Common}, {static_cast<int>(kind) + 4, RarityType::Epic}};
  }
  // One answer for every rule: kinds tied to a rule stay locked until a test sets the flag.
  bool IsRelease(const ReleaseRule&) const override { return isEverythingOpen; }

  std::map<int, int> Draw(int count, Lottery::LotteryType type, int seed = 1) {
    std::map<int, int> counts;
    for (const AddItemData& item : lottery.Lot(count, type, seed, state, true))
      counts[item.Id] = static_cast<int>(IntegerEx(item.Count));
    return counts;
  }

  Lottery lottery;
  Random state;
  bool isEverythingOpen = false;
};

TEST_F(Lotteries, FollowTheWeightsOverTheUnlockedKinds) {
  // Two open kinds share 8000 draws, 4000 each, split 3 to 1 into 3000 and 1000, with a margin of
  // under 150 either way.
  const auto near = [](int count) { return testing::AllOf(testing::Gt(count - 150), testing::Lt(count + 150)); };
  EXPECT_THAT(Draw(8000, NormalAll), ElementsAre(Pair(100001, near(3000)), Pair(100004, near(1000)),
                                                 Pair(200001, near(3000)), Pair(200004, near(1000))));
  EXPECT_THAT(Draw(5, SpecialMove), ElementsAre());
  isEverythingOpen = true;
  EXPECT_EQ(Draw(8000, NormalAll).size(), 8u);
}

TEST_F(Lotteries, RepeatFromTheirSeedAndLeaveTheSharedGeneratorAlone) {
  const SharedRandom shared(5);
  const auto first = Draw(100, WeaponArmor, 42);
  const int nextSeed = Define::GetSeed(state);
  EXPECT_EQ(Draw(100, WeaponArmor, 42), first);
  EXPECT_NE(Draw(100, WeaponArmor, nextSeed), first);
  // Equality with a fresh Random(5) proves that no draw advanced the shared generator.
  EXPECT_EQ(Random::Shared(), Random(5));
}

TEST_F(Lotteries, GiveTheNextLowerRarityWhenOneHasNoItems) {
  // No god item exists, and the ranks down to epic are empty too, so 600004 is reached.
  lottery.SetRate({.GodRate = 1});
  EXPECT_THAT(Draw(10, Guardian), ElementsAre(Pair(600004, 10)));
}

TEST(Rewards, MergeInTheOrderOfFirstAppearance) {
  const std::vector<AddItemData> rewards{{300002, 1e30}, {300001, 1234567891}, {300002, 2e30}};
  std::vector<std::pair<int, std::string>> merged;
  for (const auto& reward : EnumerableExtension::Organize(rewards))
    merged.emplace_back(reward.Id, reward.Count.ToString());
  // 1e30 and 2e30 add up to 3J, while the lone integer keeps its ten digits.
  EXPECT_THAT(merged, ElementsAre(Pair(300002, "3J"), Pair(300001, "1234567891")));
}

}  // namespace
}  // namespace Vessil
