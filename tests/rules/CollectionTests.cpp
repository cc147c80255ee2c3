/*
 * Checks that a weapon and armour collection levels up only when all its members are owned, and
 * then no further than its lowest member, with the skill value following and surviving a reload.
 */
#include "rules/PlayerControllers.h"
#include "support/RulesFixture.h"

namespace Vessil::MainGame::Data {

namespace {

using CollectionTest = Testing::RulesFixture;

TEST_F(CollectionTest, RisesToItsLowestMemberOnceAllAreOwned) {
  // Caps one member at 3, which thereby caps the collection.
  tables.WeaponStatus[1].MaxLevel = 3;
  Boot();
  const auto collection = [&]() -> CollectionData& {
    return *player->CollectionDataController().CollectionDataList()[0];
  };
  const auto climb = [&] {
    // Nine tries are more than the levels on hand; the surplus calls must do nothing.
    for (int times = 0; times < 9; ++times) collection().LevelUp();
    return collection().Level();
  };
  int notices = 0;
  player->CollectionDataController().OnPossibleLevelUp.Subscribe(&listener, [&] { ++notices; });

  Give(100002, 100);
  player->WeaponStatusController().AllLevelUp();
  // A hundred copies of one member do not make up for the missing one.
  EXPECT_EQ(climb(), 0);
  Give(200002);
  EXPECT_EQ(notices, 1);
  EXPECT_EQ(climb(), 1);

  Give(200002, 100);
  player->ArmorStatusController().AllLevelUp();
  EXPECT_FLOAT_EQ(collection().GetLevelUpValue(), 20);
  EXPECT_EQ(climb(), 3);
  EXPECT_FLOAT_EQ(player->MainSkillManager().GetValue(SkillType::AttackUp), 20);
  Reload();
  EXPECT_TRUE(collection().IsMaxLevel());
  EXPECT_FLOAT_EQ(player->MainSkillManager().GetValue(SkillType::AttackUp), 20);
}

}  // namespace

}  // namespace Vessil::MainGame::Data
