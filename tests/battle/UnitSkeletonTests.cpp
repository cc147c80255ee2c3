/*
 * Loads the skeleton of the hero and of each comrade look, guardian and enemy in the tables, and
 * checks that it has the bones, clips, slots and events that battle code looks up by name. The one
 * test walks the tables and describes each figure's demands in a Needs; Check() fetches the data
 * through Find(), inspects it, then poses an instance to compare positions.
 */
#include <gtest/gtest.h>

#include "battle/units/HeroUnit.h"
#include "core/Director.h"
#include "data/assets/ResourceManager.h"
#include "data/assets/SkeletonDataAssetManager.h"
#include "data/master/MasterTables.h"
#include "support/BattleFixture.h"

namespace Vessil::MainGame::Battle {
namespace {

/// Holds every figure that the tables can put on the field to what the battle asks of a skeleton.
class UnitSkeletons : public Testing::BattleFixture {
 protected:
  // The defaults suit a guardian: no Wait clip, no weapon slot, one blow. Designated initializers
  // must name the members in this order.
  struct Needs {
    bool isCat = false, isArmed = false;
    int blows = 1;  ///< In one attack clip.
  };

  void Check(const SkeletonName& name, Needs needs) {
    SCOPED_TRACE(name.second);
    const SkeletonData* data = Find(name);
    ASSERT_TRUE(data);

    for (const char* bone : {"Main", "Center", "Shoot", "HPBone"}) EXPECT_GE(data->FindBone(bone), 0) << bone;
    // Fatal, unlike the bone check, because the clips are dereferenced below.
    for (const char* clip : {"Run", "Attack", "Death"}) ASSERT_TRUE(data->FindClip(clip)) << clip;
    // Reads as "if a cat, then it has a Wait clip"; the next line has the same form for the weapon
    // slot.
    EXPECT_TRUE(!needs.isCat || data->FindClip("Wait"));
    EXPECT_TRUE(!needs.isArmed || data->FindSlot(HeroUnit::WeaponSlotName) >= 0);

    EXPECT_EQ(std::ranges::count(data->FindClip("Attack")->events, "Attack", &SkeletonEvent::name), needs.blows);
    for (const char* clip : {"Run", "Death"}) EXPECT_FALSE(data->FindClip(clip)->FindEvent("Attack")) << clip;
    // A blow at the very start would be struck by merely entering the clip.
    for (const SkeletonEvent& event : data->FindClip("Attack")->events) EXPECT_GT(event.time, 0);

    // Collision boxes and bone positions depend on a pose, so they are read from an instance and
    // not from the shared data.
    BattleSkeletonAnimation skeleton;
    skeleton.SetSkeletonEntry(data);
    const Rect box = skeleton.GetCollision("Collision");
    const Vec2 center = skeleton.BonePosition(skeleton.FindBone("Center"));
    EXPECT_TRUE(box.Contains(center));
    EXPECT_GT(skeleton.BonePosition(skeleton.FindBone("HPBone")).y, center.y);
    EXPECT_GT(skeleton.BonePosition(skeleton.FindBone("Shoot")).y, 0);  // Or its shots would start underground.
  }

  const SkeletonData* Find(const SkeletonName& name) {
    // The order matters: the name is registered, Load() brings it in, and only then can it be
    // fetched.
    Director::I().Resource().RegisterBattleUnitSkeleton(name.first, name.second);
    Load();
    return Director::I().Resource().GetBattleUnitSkeleton(name.first, name.second);
  }
};

TEST_F(UnitSkeletons, AllThatTheTablesNameKeepTheContract) {
  Check(ResourceManager::HeroFileName, {.isCat = true, .isArmed = true});
  for (const ComradeStatusMasterData& comrade : tables.ComradeStatus) {
    // Looks count from 1 and there is one more than there are evolutions, so three evolutions give
    // looks 1 to 4.
    for (int look = 1; look <= std::ssize(comrade.EvolutionDataList) + 1; ++look) {
      Check(SkeletonDataAssetManager::CharacterFileName(comrade.SkeletonFileName, look, 0),
            {.isCat = true, .blows = comrade.AttackCount});
    }
  }
  for (const GuardianStatusMasterData& guardian : tables.GuardianStatus) {
    Check({guardian.SkeletonName, guardian.SkeletonName}, {});
  }
  for (const EnemyStatusMasterData& enemy : tables.EnemyStatus) {
    // Only enemies that slash like the hero must have the hero's weapon slot.
    Check(enemy.FolderFileName(), {.isArmed = enemy.EnemyAttackType == EnemyAttackType::HeroSlash});
  }
}

}  // namespace
}  // namespace Vessil::MainGame::Battle
