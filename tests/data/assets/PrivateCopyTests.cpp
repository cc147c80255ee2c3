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
  PrivateCopyTest() { Copies::AllDestroy(); }

  /// How many places the sprite's file has in the atlas once the next frames have been drawn.
  std::ptrdiff_t PlacesOf(const Sprite& sprite) {
    for (int frame = 0; frame < 3; ++frame) engine.Step(), engine.runtime.Draw();
    return std::ranges::count(Assets::I().SpriteAtlas().Entries(), sprite.Place()->file,
                              [](const auto& entry) { return entry->file; });
  }
  SkeletonGraphic& View() { return engine.Scene().CreateChild().AddComponent<SkeletonGraphic>(); }

  Testing::HeadlessEngine engine;
};

TEST_F(PrivateCopyTest, ACopiedSpriteHasItsOwnPixelsAndGivesThemBack) {
  const Sprite& original = *Assets::I().GetSprite("Ui/Disc");
  std::unique_ptr<const Sprite> one = SpriteInstantiate::Instantiate(&original);
  const std::unique_ptr<const Sprite> other = SpriteInstantiate::Instantiate(&original);
  const AtlasEntry *shared = original.Place(), *kept = other->Place();
  EXPECT_TRUE(one->Place() != shared && one->Place() != kept && kept != shared);

  SpriteInstantiate::Destroy(one);
  EXPECT_EQ(PlacesOf(original), 2);
  EXPECT_TRUE(original.Place() == shared && other->Place() == kept);
}

TEST_F(PrivateCopyTest, EachSkeletonCopyHasItsOwnPicturesAndEndsAlone) {
  const SkeletonData* original = Testing::HeroSkeleton();
  const auto& slot = *std::ranges::find_if(original->slots, [](const auto& each) { return each.restPicture >= 0; });
  const Sprite& picture = *slot.pictures[slot.restPicture];
  SkeletonGraphic &one = View(), &other = View();
  View().SetData(original);
  Copies::Replace(one, original);
  Copies::Replace(other, original);
  other.Play("Run", true);
  ASSERT_EQ(Copies::Count(), 2u);
  EXPECT_EQ(PlacesOf(picture), 3);

  Copies::Replace(one, nullptr);
  Copies::Destroy(original);
  EXPECT_EQ(Copies::Count(), 1u);
  EXPECT_EQ(PlacesOf(picture), 2);

  // What is still on show at the end of all goes on until it changes.
  Copies::AllDestroy();
  EXPECT_EQ(Copies::Count(), 0u);
  EXPECT_EQ(PlacesOf(picture), 2);
  other.SetData(original);
  EXPECT_EQ(PlacesOf(picture), 1);
}

}  // namespace
}  // namespace Vessil::Data
