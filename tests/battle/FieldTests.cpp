/*
 * Boots a battle and checks screen mapping, body gaps, the camera, shaking, the boss glow and the
 * object pools. Most tests set one thing going, let a number of steps or seconds pass and compare
 * positions, active flags or lists. A step is 0.02 seconds. Two geometry tests need no battle and
 * work on fixed points.
 */
#include "battle/field/FieldManager.h"
#include "battle/field/MoveCamera.h"
#include "battle/field/Sorting.h"
#include "battle/objects/BattleObjectManager.h"
#include "battle/objects/DropItemObject.h"
#include "battle/objects/EffectManager.h"
#include "engine/field/Camera.h"
#include "engine/field/SpriteRenderer.h"
#include "support/BattleFixture.h"

namespace Vessil::MainGame::Battle {
namespace {

struct BattleField : Testing::BattleFixture {
  BattleField() { Boot(); }
  static MoveCamera& Eye() { return BattleUtility::I()->Camera(); }
  static BattleObjectManager& Objects() { return BattleUtility::I()->BattleObject(); }
};

struct Probe : BattleObjectBase {
  void ObjectUpdate() override { ++updates, onUpdate(); }
  int updates = 0;
  Action<> onUpdate;
};

TEST(FieldGeometry, MapsToTheScreenAndBack) {
  const Vec2 point = FieldManager::FieldToScreenPosition({50, 10, 66.6f});
  EXPECT_NEAR(point.x, 0, 1e-5);
  EXPECT_NEAR(point.y, 1.8492, 1e-5);
  EXPECT_LT((FieldManager::ScreenToFieldPosition(point, 10) - Vec3{50, 10, 66.6f}).Length(), 1e-3);
  EXPECT_EQ(Sorting::Order(66.6f), 3340);
}

TEST(FieldGeometry, BodiesMeasureGapsAndOverlaps) {
  UnitCollision walker, flyer;
  walker.Initialize({-0.27f, 0.1f, 0.6f, 0.14f}, true, false);
  flyer.Initialize({-0.3f, 0.3f, 0.6f, 0.6f}, false, true);
  // On a scale of 0.06 screen units to one field unit, the top of the box at 0.1 + 0.14 = 0.24
  // gives a height of 4.
  EXPECT_NEAR(walker.BodyHeight(), 4, 1e-4) << "a walker's box reaches down to the ground";
  EXPECT_NEAR(walker.ScreenRect().x, -3.33, 1e-4);

  flyer.SetPosition({11.5f, 0, 30});
  // The walker's box is mirrored, so its right edge is 0.27 / 0.06 = 4.5. The flyer's left edge is
  // 11.5 - 5 = 6.5, which leaves 2. The depth of 30 does not count.
  EXPECT_NEAR(walker.GetDistance(flyer), 2, 1e-4);
  flyer.SetPosition({7.5f, 0, 0});
  EXPECT_EQ(walker.GetDistance(flyer), 0);
  EXPECT_TRUE(walker.IsCollision(flyer, false));
  // With height heeded the bodies miss, since the flyer's underside is at 0.3 / 0.06 = 5 and the
  // walker ends at 4.
  EXPECT_FALSE(walker.IsCollision(flyer, true));
}

TEST_F(BattleField, CameraTrailsTheHeroAndMakesRoomForComrades) {
  EXPECT_FLOAT_EQ(Eye().Position().x, 65);
  Wait(10);
  // The camera aims 30 ahead of the hero and settles about 25 behind that aim while he walks. One
  // comrade shortens the lead to 18, two to 11.
  EXPECT_NEAR(Hero().Position().x + 30 - Eye().Position().x, 25, 1.5);
  Join(ComradeType::Comrade4);
  Eye().SettingCameraPosition();
  EXPECT_NEAR(Eye().Position().x - Hero().Position().x, 18, 1e-3);

  // While this is false a joining comrade is held back, and Reflesh takes it in.
  isPossibleSummonComrade = false;
  Join(ComradeType::Comrade6);
  EXPECT_EQ(Allies().ComradeUnitList().size(), 1u);
  battle->Reflesh();
  EXPECT_EQ(Allies().ComradeUnitList().size(), 2u);
  EXPECT_NEAR(Eye().Position().x, 35 + 11, 1e-3) << "a comrade that had to wait is in view too";
}

TEST_F(BattleField, ShakingObeysTheOptionAndLeavesTheFightAlone) {
  isBattle = false;
  const Node& eye = Eye().Selfcamera().GetNode();
  const Random before = Random::Shared();
  Eye().Shake(0.1f, 0.8f);
  // Had this call replaced the first, its ten seconds would still be shaking the camera at 0.2
  // seconds.
  Eye().Shake(10, 0.5f);
  Wait(0.05);
  EXPECT_NE(eye.Position(), Vec2{});
  Wait(0.15);
  EXPECT_EQ(eye.Position(), Vec2{}) << "the weaker shake was ignored";
  EXPECT_EQ(Random::Shared(), before);

  player->UserStatusManager().SetShakeScreenFlag(false);
  Eye().Shake(1, 1);
  Wait(0.2);
  EXPECT_EQ(eye.Position(), Vec2{});
}

TEST_F(BattleField, TheNextSceneryEndsTheBossGlowEvenInMidFade) {
  const Node& glow = *battle->GetNode().FindDescendant("bossBackgroundRenderer");
  battle->FieldManager().StartBossBackgroundFade(true);
  Wait(0.13);
  EXPECT_NEAR(glow.GetComponent<SpriteRenderer>()->GetColor().a, 0.5, 0.1);
  // The change comes with the glow about half faded in, so a fade left running would show it
  // again.
  battle->FieldManager().RegisterBackgroundData("BattleBG_0001", true);
  Wait(1);
  EXPECT_FALSE(glow.IsActiveSelf());
}

TEST_F(BattleField, AnObjectMayEndItselfAndOthersWithinItsUpdate) {
  Probe &first = Objects().GetBattleObject<Probe>(), &second = Objects().GetBattleObject<Probe>();
  Probe &third = Objects().GetBattleObject<Probe>(), &last = Objects().GetBattleObject<Probe>();
  last.onUpdate = [&] { first.Destroy(); };
  third.onUpdate = [&] { third.Destroy(); };
  Step();
  // The first object was ended before its turn, so the last one ran before it, as in a walk from
  // newest to oldest. The survivors keep their order.
  EXPECT_EQ((std::vector{first.updates, second.updates, third.updates, last.updates}), (std::vector{0, 1, 1, 1}));
  EXPECT_EQ(Objects().BattleObjectList(), (std::vector<BattleObjectBase*>{&second, &last}));
  // The third was ended after the first and is handed out again before it.
  EXPECT_EQ(&Objects().GetBattleObject<Probe>(), &third);
}

TEST_F(BattleField, DropsAndEffectsGoBackToTheirPools) {
  const Handle<DropItemObject> drop = &Objects().GetBattleObject<DropItemObject>();
  drop->SetDropItem(DropItemObject::ItemType::Gold, {50, 0, 30}, {0, 85, 0}, 360);
  // 43 steps are 0.86 seconds, enough to use up the upward speed of 85.
  Step(43);
  EXPECT_NEAR(drop->Velocity().y, 0, 1);

  std::vector<Handle<EffectObject>> effects;
  for (const EffectType type : EnumValues<EffectType>()) {
    effects.push_back(&BattleUtility::I()->Effect().GetEffect(type, 0, Sorting::Unit));
  }
  Wait(4);
  EXPECT_FALSE(drop);
  for (const EffectObject* effect : effects) EXPECT_FALSE(effect);
}

}  // namespace
}  // namespace Vessil::MainGame::Battle
