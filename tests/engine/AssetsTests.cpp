/*
 * Exercises the asset store inside a headless engine whose only content is a temporary folder.
 * Loads are queued with an owner and a callback, and Step delivers them. The tests then compare
 * what the callbacks saw with the defects that the engine collected. Sprites take another path:
 * their description is read at lookup, their picture only when placed.
 */
#include <gmock/gmock.h>

#include "engine/assets/Assets.h"
#include "engine/assets/TextAsset.h"
#include "engine/base/ContentError.h"
#include "engine/draw/Sprite.h"
#include "support/HeadlessEngine.h"
#include "support/TemporaryFolder.h"

namespace Engine {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

struct BrokenAsset : Asset {
  static std::unique_ptr<BrokenAsset> Load(const AssetFile& file) { throw ContentError(file.key, 3, "broken"); }
};

struct AssetsTest : testing::Test, Testing::HeadlessEngine {
  AssetsTest() {
    root.Write("a.txt", "alpha");
    root.Write("b.txt", "beta");
    Assets::I().AddRoot(root.Path());
  }

  Testing::TemporaryFolder root;
};

TEST_F(AssetsTest, LoadsCompleteInALaterFrameInOrderAndOnlyForLivingOwners) {
  std::vector<std::string> arrived;
  const auto note = [&](const TextAsset* asset) { arrived.push_back(asset ? asset->Text() : "none"); };
  auto departed = std::make_unique<Object>();
  Assets::I().LoadAsync<TextAsset>("a.txt", departed.get(), note);
  Assets::I().LoadAsync<TextAsset>("absent.txt", this, note);
  // Asking for more from within a callback queues the new load for the following step, even though
  // b.txt has just been loaded.
  Assets::I().LoadAsync<TextAsset>("b.txt", this, [&](const TextAsset* asset) {
    note(asset);
    Assets::I().LoadAsync<TextAsset>("b.txt", this, note);
  });
  departed.reset();

  Step();
  // Alpha is missing because its owner died before the step. The absent file still completes, with
  // a null asset.
  EXPECT_THAT(arrived, ElementsAre("none", "beta"));
  Step();
  EXPECT_THAT(arrived, ElementsAre("none", "beta", "beta"));
  EXPECT_THAT(Assets::I().MissingKeys(), ElementsAre("absent.txt"));
}

TEST_F(AssetsTest, AMalformedAssetIsReportedAndItsLoadStillCompletes) {
  allowsDefects = true;
  bool isComplete = false;
  Assets::I().LoadAsync<BrokenAsset>("a.txt", this, [&](const BrokenAsset* asset) { isComplete = !asset; });
  Step();
  EXPECT_TRUE(isComplete);
  EXPECT_THAT(defects, ElementsAre("a.txt:3: broken"));
}

TEST_F(AssetsTest, ACallbackThatThrowsCostsNoOtherLoad) {
  allowsDefects = true;
  bool isComplete = false;
  Assets::I().LoadAsync<TextAsset>("a.txt", this, [](const TextAsset*) { throw std::runtime_error("thrown"); });
  Assets::I().LoadAsync<TextAsset>("b.txt", this, [&](const TextAsset*) { isComplete = true; });
  Step();
  EXPECT_TRUE(isComplete);
  EXPECT_THAT(defects, ElementsAre("thrown"));
}

TEST_F(AssetsTest, NoKeyLeadsOutOfTheAssetTree) {
  std::filesystem::create_directory(root / "inner");
  // With inner as a root, "../a.txt" would name a file that does exist, so the refusal is not
  // merely a failed lookup.
  Assets::I().AddRoot(root / "inner");
  EXPECT_FALSE(Assets::I().Contains("../a.txt"));
  EXPECT_FALSE(Assets::I().Contains(root / "a.txt"));
}

TEST_F(AssetsTest, ASpriteReadsNoFileUntilDrawnAndThenReportsABadOneOnce) {
  allowsDefects = true;
  root.Write("sprites.json", R"({"Bad": {"file": "a.txt", "size": [10, 20], "border": [1, 2, 3, 4]}})");
  // The fixture added this root before sprites.json existed, so it is added again before the
  // lookup.
  Assets::I().AddRoot(root.Path());
  const Sprite* sprite = Assets::I().GetSprite("Bad");
  EXPECT_EQ(sprite->border, (Border{1, 2, 3, 4}));
  EXPECT_TRUE(defects.empty());

  // Placing is what opens the picture. The second call must not add a second defect.
  sprite->Place();
  sprite->Place();
  EXPECT_THAT(defects, ElementsAre(HasSubstr("a.txt:1: not a PNG")));
}

}  // namespace
}  // namespace Engine
