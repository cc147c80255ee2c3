/*
 * Checks that private copies of a sprite or a skeleton draw from the same atlas entries as the
 * original, and that ending one leaves the others drawing. The tests make copies, draw a few
 * frames headlessly and then compare atlas entries or their count.
 */
#include <gtest/gtest.h>

#include "data/assets/SkeletonDataAssetInstance.h"
#include "data/assets/SpriteInstantiate.h"
#include "engine/assets/Assets.h"
#include "engine/draw/Atlas.h"
#include "engine/skeleton/SkeletonGraphic.h"
#include "support/HeadlessEngine.h"
#include "support/HeroSkeleton.h"

namespace Vessil::Data {
namespace {

using Copies = SkeletonDataAssetInstance;

class PrivateCopyTest : public testing::Test {
 protected:
  // The copies are tracked in static state that outlasts a test, so it is emptied before each one;
  // the counts below rely on that.
  PrivateCopyTest() { Copies::AllDestroy(); }

  void Draw() {
    for (int frame = 0; frame < 3; ++frame) engine.Step(), engine.runtime.Draw();
  }
  SkeletonGraphic& View() { return engine.Scene().CreateChild().AddComponent<SkeletonGraphic>(); }

  Testing::HeadlessEngine engine;
};

TEST_F(PrivateCopyTest, CopiesOfASpriteShareOnePlaceUntilTheLastHasEnded) {
  const Sprite* const original = Assets::I().GetSprite("Ui/Disc");
  std::unique_ptr<const Sprite> one = SpriteInstantiate::Instantiate(original);
  std::unique_ptr<const Sprite> other = SpriteInstantiate::Instantiate(original);
  // The handle tests false once its entry is gone, so it can still be asked after the sprites have
  // ended.
  const Handle<const AtlasEntry> shared = original->Place();
  EXPECT_EQ(one->Place(), shared.Get());

  // Hidden meanwhile, the other copy must not be decoded anew when it shows again.
  Assets::I().Release("Ui/Disc");
  SpriteInstantiate::Destroy(one);
  Draw();
  ASSERT_TRUE(shared);
  EXPECT_EQ(other->Place(), shared.Get());

  SpriteInstantiate::Destroy(other);
  Assets::I().Release("Ui/Disc");
  Draw();
  EXPECT_FALSE(shared);
}

TEST_F(PrivateCopyTest, CopiesOfASkeletonShareItsPicturesAndEndAlone) {
  const SkeletonData* original = Testing::HeroSkeleton();
  SkeletonGraphic &one = View(), &other = View();
  // Draws first, so that the count reflects what the views show now.
  const auto places = [this] { return Draw(), Assets::I().SpriteAtlas().Entries().size(); };
  View().SetData(original);
  const std::size_t placesOfOne = places();
  EXPECT_TRUE(std::ranges::any_of(Assets::I().SpriteAtlas().Entries(), &AtlasEntry::isAwaited,
                                  [](const auto& entry) -> const AtlasEntry& { return *entry; }))
      << "a window must not show it in pieces";
  Copies::Replace(one, original);
  Copies::Replace(other, original);
  other.Play("Run", true);
  ASSERT_EQ(Copies::Count(), 2u);
  EXPECT_EQ(places(), placesOfOne);

  // These three calls take the count from 2 to 1: the copy in the other view outlives the release
  // of the original's key.
  Copies::Replace(one, nullptr);
  Copies::Destroy(original);
  Assets::I().Release(original->key);
  EXPECT_EQ(Copies::Count(), 1u);
  // What is still on show at the end of all goes on until it changes.
  Copies::AllDestroy();
  EXPECT_EQ(Copies::Count(), 0u);
  EXPECT_EQ(places(), placesOfOne);
}

}  // namespace
}  // namespace Vessil::Data
