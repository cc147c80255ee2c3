/*
 * Loads master tables from JSON files in a temporary folder and checks order, refusal and
 * replacement, then exercises single rows built in memory. A test rewrites chosen tables with
 * Write and then calls Load, which steps the engine and reports the answer. Tables are published
 * as one set, so a bad file keeps the others back as well.
 */
#include <fmt/format.h>
#include <gmock/gmock.h>

#include <fstream>

#include "core/define/MasterDataDefine.h"
#include "data/assets/ResourceManager.h"
#include "data/master/MasterDataManager.h"
#include "engine/assets/Assets.h"
#include "engine/data/Record.h"
#include "support/HeadlessEngine.h"
#include "support/TemporaryFolder.h"

namespace Vessil {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::Pair;

/// All tables as files of their own, with one blank row until a test writes them.
class MasterLoading : public testing::Test {
 protected:
  MasterLoading() {
    std::filesystem::create_directories(PathOf("Any").parent_path());
    // A table without rows is refused, so even tables that a test leaves alone need this blank
    // one.
    for (const auto& [kind, name] : Define::MasterData::MasterDataList) Write(name, R"({"i": [{}]})");
    Assets::I().AddRoot(folder.Path());
  }

  std::filesystem::path PathOf(std::string_view name) const {
    return std::filesystem::path(folder.Path()) / fmt::format(Define::AssetBundle::MasterDataPath, name);
  }
  void Write(std::string_view name, std::string_view text) { std::ofstream(PathOf(name)) << text; }

  bool Load() {
    std::vector<bool> answers;
    // The callback has to come exactly once, within the five steps; two answers or none count as
    // failure.
    masterData.LoadMasterData(resources, [&](bool isSuccess) { answers.push_back(isSuccess); });
    engine.Step(5);
    EXPECT_EQ(answers.size(), 1u);
    return answers == std::vector{true};
  }

  Testing::TemporaryFolder folder;
  Testing::HeadlessEngine engine;
  ResourceManager resources;
  MasterDataManager masterData;
};

TEST_F(MasterLoading, SortsOnlyTheSortedTablesAndKeepsTiesInOrder) {
  // Sorted by a, the order is -1, the missing a read as 0, then the two rows with 2 in file order:
  // items 2, 4, 1, 3. The key unknown is skipped.
  const char* rows = R"({"i": [{"a": 2, "d": 1}, {"a": -1, "d": 2, "unknown": 0}, {"a": 2, "d": 3}, {"d": 4}]})";
  Write("MissionData", rows);
  Write("QuestData", rows);
  Write("GuardianGachaEmissionRate", rows);
  ASSERT_TRUE(Load());
  EXPECT_TRUE(masterData.IsLoadMasterData());

  const auto items = [](const auto& list) {
    std::vector<int> ids;
    for (const auto& row : list) ids.push_back(row.ItemId);
    return ids;
  };
  EXPECT_THAT(items(masterData.MissionMasterDataList()), ElementsAre(2, 4, 1, 3));
  EXPECT_THAT(items(masterData.QuestMasterDataList()), ElementsAre(1, 2, 3, 4));
  EXPECT_EQ(masterData.GuardianGachaEmissionRateMasterDataList().at(0).RareRate, 2);
  EXPECT_EQ(masterData.GachaEmissionRateMasterDataList().size(), 1u);
}

TEST_F(MasterLoading, ReportsAnInvalidEmptyOrMissingTableAndLoadsNothing) {
  engine.allowsDefects = true;
  // This table is valid, and must still stay unpublished when PassData fails.
  Write("QuestData", R"({"i": [{"a": 1}]})");
  // In turn: nothing at all, a cut-off document, no list, a list as the root, a list without rows,
  // and a value of the wrong type.
  for (const char* text : {"", R"({"i": [{"a": 1})", "{}", "[]", R"({"i": []})", R"({"i": [{"a": "one"}]})"}) {
    Write("PassData", text);
    EXPECT_FALSE(Load()) << text;
  }
  std::filesystem::remove(PathOf("PassData"));
  EXPECT_FALSE(Load());

  EXPECT_FALSE(masterData.IsLoadMasterData());
  EXPECT_TRUE(masterData.QuestMasterDataList().empty());
  EXPECT_THAT(engine.defects, testing::Contains(HasSubstr("PassData")));
}

TEST_F(MasterLoading, AReloadLeavesHeldRowsAlive) {
  Write("QuestData", R"({"i": [{"a": 1}]})");
  ASSERT_TRUE(Load());
  // Holding the shared table set keeps the old rows readable; a reload builds a new set beside it.
  const auto held = masterData.Tables();
  Write("QuestData", R"({"i": [{"a": 2}]})");
  ASSERT_TRUE(Load());
  EXPECT_EQ(held->QuestData.at(0).Id, 1);
  EXPECT_EQ(masterData.QuestMasterDataList().at(0).Id, 2);
}

TEST(MasterRows, RarityThresholdsAddUpFromTheRarest) {
  using enum RarityType;
  const ILotteryData weights{50, 30, 15, 4, 1, 0, 0};
  // Excluded rarities drop out of the running sum: Ultimate 0, Legend 1, Rare 1 + 15 = 16,
  // Uncommon 16 + 30 = 46. None carries the total.
  EXPECT_THAT(weights.GetRateList({Common, Epic, God}),
              ElementsAre(Pair(None, 46), Pair(Uncommon, 46), Pair(Rare, 16), Pair(Legend, 1), Pair(Ultimate, 0)));
  EXPECT_EQ(weights.GetRateList().at(None), weights.GetRate(None));
  EXPECT_THAT(weights.GetRateList({Common, Uncommon, Rare, Epic, Legend, Ultimate, God}), ElementsAre());
}

TEST(MasterRows, SkillRequestsUnpackTheirBitSets) {
  // Some set bits name nobody: three bits yield two kinds of knowledge, and four yield two
  // comrades.
  const auto request = FromJson<SkillRequestMasterData>(Json::Object({{"d", 0b1100001}, {"e", 0b11000000000011}}));
  EXPECT_THAT(request.KnowledgeTypeList(), ElementsAre(KnowledgeType::Innocence, KnowledgeType::Dark));
  EXPECT_THAT(request.ComradeIdList(), ElementsAre(ComradeType::Comrade1, ComradeType::Comrade12));
}

TEST(MasterRows, DungeonLevelsAnswerByKind) {
  Json keys;
  // A value equal to its own key letter shows at once which column was read.
  for (char key = 'a'; key <= 'r'; ++key) keys.Set(std::string(1, key), int{key});
  const auto level = FromJson<DungeonLevelMasterData>(keys);
  const std::tuple<int, int, double> byKind[] = {
      {'b', 'd', 'e'}, {'b', 'd', 'e'}, {'f', 'g', 'h'}, {'i', 'j', 'k'}, {'l', 'm', 'n'}, {'o', 'p', 'q'}, {0, 'r', 0},
  };
  for (int kind = 0; kind <= 6; ++kind) {
    const auto type = static_cast<DungeonType>(kind);
    EXPECT_EQ(std::tuple(level.GetStageId(type), level.GetContentId(type), level.GetRewardValue(type)), byKind[kind]);
  }
}

}  // namespace
}  // namespace Vessil
