#include "data/assets/ResourceManager.h"
#include "support/PlayerFixture.h"

namespace Vessil::MainGame::Data {
namespace {

/// The pictures that the rules hand to the screens, over the shipped assets.
class LookTest : public Testing::PlayerFixture {};

TEST_F(LookTest, DopingAndSeasonPointsHaveTheirOwnIcons) {
  Boot();
  const Sprite* doping = player->RankingBattleDataController().DopingItemStatusData().IconSprite();
  ASSERT_TRUE(doping);
  // An ordinary item has a file of the same name.
  EXPECT_NE(doping, Director::I().Resource().GetIconItem(ResourceManager::RankingBattleDopingFileName));
  EXPECT_TRUE(player->PassController().SeasonPointStatusData().IconSprite());
}

TEST_F(LookTest, AnEvolvedComradeKeepsItsLookUntilTheNextHasLoaded) {
  Boot();
  ComradeStatusData& comrade = *player->ComradeStatusController().GetComrade(1);
  int arrived = 0;
  comrade.OnLoadIconDataCallback.Subscribe(&listener, [&] { ++arrived; });
  comrade.OnLoadSkeletonEntryCallback.Subscribe(&listener, [&] { ++arrived; });
  comrade.Open();
  ASSERT_EQ(arrived, 2);

  while (!comrade.IsEvolutionMax()) {
    const Sprite* icon = comrade.IconSprite();
    const SkeletonData* skeleton = comrade.SkeletonEntry();
    arrived = 0;
    comrade.Evolution();
    EXPECT_EQ(comrade.IconSprite(), icon);
    Director::I().Resource().StartLoad();
    ASSERT_TRUE(engine.WaitUntil([&] { return arrived == 2; }));
    EXPECT_NE(comrade.IconSprite(), icon);
    EXPECT_NE(comrade.SkeletonEntry(), skeleton);
  }
}

}  // namespace
}  // namespace Vessil::MainGame::Data
