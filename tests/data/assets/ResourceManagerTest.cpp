/*
 * Tests how asset loads are queued, shared, cancelled and swept, and how asset names are built. A
 * hand-driven loader holds each accepted load until a test completes it, so the state between
 * start and arrival can be inspected. The usual path is to register requests, start the batch,
 * complete loads, then compare the order of noted callbacks with the keys requested and released.
 * The last test runs on the headless engine instead.
 */
#include <gmock/gmock.h>

#include <deque>

#include "core/Director.h"
#include "data/assets/ResourceManager.h"
#include "data/assets/SkeletonDataAssetManager.h"
#include "data/master/MasterDataManager.h"
#include "data/save/DataStore.h"
#include "data/save/SaveStore.h"
#include "engine/base/Log.h"
#include "engine/draw/Sprite.h"
#include "engine/skeleton/SkeletonData.h"
#include "support/HeadlessEngine.h"

namespace Vessil::Data {
namespace {

using Define::AssetBundle::ResourceType;
using testing::ElementsAre;
using testing::EndsWith;
using testing::IsEmpty;

/// Completes loads when told to. Keys with "refused" in them never start, and those with "missing" give nothing.
struct ManualLoader : AssetLoader {
  // A refusal returns before anything is recorded and never calls completed, so the caller must
  // finish that request itself. A missing asset is accepted and recorded, but completes with null.
  bool Load(const std::string& key, ResourceType type, Action<const Asset*> completed) override {
    if (key.find("refused") != std::string::npos) return false;
    const Asset* asset = type == ResourceType::Skeleton ? static_cast<Asset*>(&skeleton) : &sprite;
    if (key.find("missing") != std::string::npos) asset = nullptr;
    requested.push_back(key);
    inFlight.emplace_back([=] { completed(asset); });
    return true;
  }
  void Release(const std::string& key) override { released.push_back(key); }

  void CompleteOne() {
    // Copied and popped before the call, because popping destroys the stored action and a
    // completion may itself queue further loads.
    const Action<> complete = inFlight.front();
    inFlight.pop_front();
    complete();
  }
  void CompleteAll() {
    while (!inFlight.empty()) CompleteOne();
  }

  Sprite sprite;
  SkeletonData skeleton;
  std::deque<Action<>> inFlight;
  std::vector<std::string> requested, released;
};

class ResourceManagerTest : public testing::Test {
 protected:
  ResourceManagerTest() { Log::SetEnabled(false); }

  auto Note(std::string name) {
    return [this, name](auto&&...) { calls.push_back(name); };
  }
  void Start() {
    resource.SetCompleteAll(Note("all"));
    resource.StartLoad();
  }

  Log log;
  std::unique_ptr<ManualLoader> newLoader = std::make_unique<ManualLoader>();
  // Bound before the next member takes ownership; moving the pointer leaves the loader at the same
  // address, so the declaration order matters here.
  ManualLoader& loader = *newLoader;
  ResourceManager resource{std::move(newLoader)};
  SkeletonDataAssetManager skeletons{resource};
  std::vector<std::string> calls;
};

TEST_F(ResourceManagerTest, ABatchKeepsAHundredLoadsInFlightAndCompletesOnce) {
  for (int index = 0; index < 250; ++index) resource.RegisterIconItem(std::to_string(index));
  Start();
  EXPECT_EQ(resource.LoadProgress(), 0);
  for (int done = 0; done < 250; ++done) {
    // Of 250 loads, 100 stay in flight until 150 are done; after 200, the remaining 50 are.
    ASSERT_EQ(std::ssize(loader.inFlight), std::min(100, 250 - done));
    ASSERT_THAT(calls, IsEmpty());
    loader.CompleteOne();
  }
  EXPECT_EQ(resource.LoadProgress(), 1);
  // The first batch used up the callback, so this adds no call, whereas setting it again completes
  // an empty batch at once.
  resource.StartLoad();
  EXPECT_THAT(calls, ElementsAre("all"));
  Start();
  EXPECT_THAT(calls, ElementsAre("all", "all"));
}

TEST_F(ResourceManagerTest, RequestsForOneKeyShareOneLoadAndKeepTheirOrder) {
  resource.RegisterBattleWeapon("gem", Note("first"));
  resource.RegisterBattleWeapon("gem", Note("second"));
  Start();
  // Two requests wait on one load, and progress reads half before the loader has completed
  // anything.
  EXPECT_EQ(resource.LoadProgress(), 0.5f);
  resource.LoadBattleWeapon("gem", Note("single"));
  EXPECT_EQ(resource.GetBattleWeapon("gem"), nullptr);
  loader.CompleteAll();
  resource.LoadBattleWeapon("gem", Note("cached"));

  EXPECT_THAT(calls, ElementsAre("first", "second", "single", "all", "cached"));
  EXPECT_THAT(loader.requested, ElementsAre("Assets/AssetBundle/BattleWeapon/gem.png"));
  EXPECT_EQ(resource.GetBattleWeapon("gem"), &loader.sprite);
}

TEST_F(ResourceManagerTest, RefusedAndEmptyLoadsFinishWithoutAnAsset) {
  const auto expectNone = [this](const Sprite* sprite) { calls.push_back(sprite ? "some" : "none"); };
  resource.RegisterBattleWeapon("refused", expectNone);
  resource.RegisterBattleWeapon("missing", expectNone);
  Start();
  loader.CompleteAll();
  // Nothing is completed after this point, so both calls must answer at once. The earlier missing
  // result is not requested again, which keeps the loader's list at one key.
  resource.LoadBattleWeapon("refused alone", expectNone);
  resource.LoadBattleWeapon("missing", expectNone);
  EXPECT_THAT(calls, ElementsAre("none", "none", "all", "none", "none"));
  EXPECT_EQ(loader.requested.size(), 1u);
}

TEST_F(ResourceManagerTest, ALoadReleasedInFlightIsGivenBackAndTheBatchGoesOn) {
  resource.RegisterBattleBG("Hills", 1, Note("cancelled"));
  Start();
  // The released request loses its callback although its load still arrives. The batch goes on
  // with an icon registered after it started, and "all" waits for that.
  resource.ReleaseBattleBG("Hills", 1);
  resource.RegisterIconItem("late", Note("late"));
  loader.CompleteAll();
  EXPECT_THAT(calls, ElementsAre("late", "all"));
  EXPECT_THAT(loader.released, ElementsAre("Assets/AssetBundle/BattleBG/Hills/Hills_01.png"));
  EXPECT_EQ(resource.GetBattleBG("Hills", 1), nullptr);
}

TEST_F(ResourceManagerTest, ACompletionMayStartTheNextBatch) {
  resource.RegisterIconItem("refused 1");
  resource.RegisterIconItem("refused 2");
  resource.SetCompleteAll([this] {
    // Runs inside the batch completion, so a new completion is set and a new batch started while
    // the old one is still being reported. Releasing everything from the load's own callback must
    // not stop "all" from following.
    resource.RegisterIconItem("next", [this](const Sprite*) { resource.ReleaseAllData(); });
    Start();
  });
  resource.StartLoad();
  EXPECT_THAT(calls, IsEmpty());
  loader.CompleteAll();
  EXPECT_THAT(calls, ElementsAre("all"));
  EXPECT_THAT(loader.released, ElementsAre(EndsWith("next.png")));
}

TEST_F(ResourceManagerTest, ACostumeReplacesTheEvolutionNumber) {
  EXPECT_EQ(ResourceManager::IconComradeFileName(ResourceManager::HeroIconFileName, 1, 0),
            "Assets/AssetBundle/IconComrade/IconCharacter_00000101.png");
  // Costume 2 wins over evolution 3: {0} becomes 0002, giving Cat_000201, and the second name adds
  // 00.
  EXPECT_EQ(SkeletonDataAssetManager::CharacterFileName("Cat_{0}01", 3, 2), SkeletonName("Cat_000201", "Cat_00020100"));
}

TEST_F(ResourceManagerTest, ThePreloadFollowsTheSaveAndDropsTheRest) {
  MemoryFileSystem files;
  SaveStore store(files);
  MasterDataManager master;
  Director director;
  director.managers = {.resource = &resource, .skeletonDataAsset = &skeletons, .masterData = &master};
  MasterTables& tables = master.EditTables();
  tables.ComradeStatus = {{.Type = ComradeType::Comrade1, .SkeletonFileName = "A{0}", .IconFileName = "A{0}"},
                          {.Type = ComradeType::Comrade2, .SkeletonFileName = "B{0}", .IconFileName = "B{0}"}};
  for (const int id : {3, 2}) {
    WeaponStatusMasterData& weapon = tables.WeaponStatus.emplace_back();
    weapon.Id = id;
    weapon.FileName = weapon.BattleFileName = "Weapon" + std::to_string(id);
  }
  // An evolution count of 2 leads to number 3 below, while Comrade1, absent from the save, gets
  // number 1.
  DataStore::Comrade::SaveComradeStatusData({{.Type = ComradeType::Comrade2, .EvolutionCount = 2}});
  resource.LoadBattleBG("Hills", 1);
  resource.SingleLoadData("Assets/AssetBundle/IconWeapon/Weapon3.png", ResourceType::Sprite);
  loader.CompleteAll();

  resource.GameNecessaryResourceRegister();
  Start();
  loader.CompleteAll();
  EXPECT_THAT(loader.released, ElementsAre(EndsWith("Hills_01.png")));
  EXPECT_TRUE(skeletons.GetCharacterSkeleton("A{0}", 1, 0));
  EXPECT_TRUE(skeletons.GetCharacterSkeleton("B{0}", 3, 0));
  EXPECT_TRUE(resource.GetIconComrade("B{0}", 3, 0));
  EXPECT_TRUE(resource.GetHeroSkeleton());
  EXPECT_TRUE(resource.GetBattleWeapon("Weapon2"));
  EXPECT_FALSE(resource.GetBattleWeapon("Weapon3"));
}

TEST_F(ResourceManagerTest, SkeletonsUnusedSinceTheLastSweepGoOnceThereAreEleven) {
  const auto [heroFolder, heroFile] = ResourceManager::HeroFileName;
  skeletons.LoadBattleUnitSkeleton(heroFolder, heroFile);
  for (int index = 1; index < 10; ++index) skeletons.LoadGuardianSkeleton(std::to_string(index));
  // Leaves no skeleton behind, so the hero and guardians 1 to 9 make ten, and the first two sweeps
  // release nothing.
  skeletons.LoadGuardianSkeleton("missing");
  loader.CompleteAll();
  skeletons.Organize();
  skeletons.Organize();
  skeletons.LoadGuardianSkeleton("10");
  loader.CompleteAll();
  // Eleven are held now, yet this sweep still spares them all; those not asked for again go in the
  // next one.
  skeletons.Organize();
  EXPECT_THAT(loader.released, IsEmpty());

  skeletons.RegisterEnemySkeleton({"1", "1"}, Note("at once"));
  EXPECT_THAT(calls, ElementsAre("at once"));
  skeletons.Organize();
  // Of the eleven, 1 was just used and the hero is still held by the resource manager, so 2 to 10
  // are released, which makes nine.
  EXPECT_EQ(loader.released.size(), 9u);
  EXPECT_TRUE(skeletons.GetEnemySkeleton("1"));
  EXPECT_FALSE(skeletons.GetEnemySkeleton("2"));
  EXPECT_FALSE(skeletons.GetBattleUnitSkeleton(heroFolder, heroFile));
  EXPECT_TRUE(resource.GetHeroSkeleton());
}

TEST(EngineAssetLoaderTest, LoadsArriveInALaterFrameUnlessTheirManagerHasGone) {
  Testing::HeadlessEngine engine;
  ResourceManager resource;
  resource.SingleLoadData("Ui/Disc", ResourceType::Sprite);
  // This temporary manager is destroyed at the end of the statement, before the engine steps, so
  // its callback must never run.
  ResourceManager().SingleLoadData("Ui/Disc", ResourceType::Sprite, [](const std::string&) { FAIL(); });
  EXPECT_FALSE(resource.GetSprite("Ui/Disc"));
  engine.Step();
  EXPECT_TRUE(resource.GetSprite("Ui/Disc"));
}

}  // namespace
}  // namespace Vessil::Data
