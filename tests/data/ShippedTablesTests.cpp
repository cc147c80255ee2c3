/*
 * Checks the master tables, texts and pictures against what the program assumes about them. SetUp
 * loads the tables through the headless engine and keeps the shared set in t, from which the tests
 * read. Small helpers turn columns into int lists, to be compared with runs of numbers from Span;
 * others follow references from row to row, down to enemies, backgrounds and asset keys. The last
 * test keeps a TermStore alive while it asks for texts, and reads the misses at the end.
 */
#include <fmt/format.h>
#include <gmock/gmock.h>

#include <algorithm>
#include <cmath>
#include <functional>
#include <map>
#include <set>
#include <utility>

#include "core/define/Define.h"
#include "core/define/ItemKind.h"
#include "core/define/ItemType.h"
#include "core/define/SeDefine.h"
#include "core/define/ShopItemType.h"
#include "core/define/SkillIconFileNameDefine.h"
#include "core/define/SpecialMoveType.h"
#include "core/define/SpecialStatusType.h"
#include "core/localization/TermStore.h"
#include "data/assets/ResourceManager.h"
#include "data/assets/SkeletonDataAssetManager.h"
#include "data/master/MasterDataManager.h"
#include "engine/assets/Assets.h"
#include "support/HeadlessEngine.h"

// What the code takes for granted in the game's own tables. Tuning a number should break nothing here.

namespace Vessil {
namespace {

using testing::Contains;
using testing::IsEmpty;
using testing::IsSupersetOf;
namespace Paths = Define::AssetBundle;

constexpr int Gem = Define::ItemId(ItemType::Gem);
constexpr int Gold = Define::ItemId(ItemType::Gold);

// std::invoke lets Column be a data member, a member function or a lambda. The cast to int makes
// enums and flags comparable with plain number lists.
template <class Rows, class Column>
std::vector<int> Values(const Rows& rows, Column column) {
  std::vector<int> values;
  for (const auto& row : rows) values.push_back(static_cast<int>(std::invoke(column, row)));
  return values;
}

std::vector<int> Ids(const auto& rows) {
  return Values(rows, [](const auto& row) { return row.Id; });
}

// Gives count numbers from first on: Span(1, 7) is 1 to 7, and Span(0, 4) ends at 3. Equality with
// it checks numbering, gaps and order at once.
std::vector<int> Span(int first, size_t count) {
  std::vector<int> values;
  while (values.size() < count) values.push_back(first++);
  return values;
}

class ShippedTables : public testing::Test {
 protected:
  void SetUp() override {
    masterData.LoadMasterData(resources);
    // The load finishes during engine steps. ASSERT ends the test here if it does not, before a
    // body can read tables that were not published.
    ASSERT_TRUE(engine.WaitUntil([&] { return masterData.IsLoadMasterData(); }));
    t = masterData.Tables();
  }

  void ExpectAsset(std::string_view keyTemplate, const auto&... parts) {
    // fmt::runtime is needed because the template arrives as an argument, so the format cannot be
    // checked at compile time.
    const std::string key = fmt::format(fmt::runtime(keyTemplate), parts...);
    EXPECT_TRUE(Assets::I().Contains(key)) << "nothing makes " << key;
  }

  void ExpectBackground(const std::string& name) {
    for (const char* layer : {"01", "02", "03", "04"}) ExpectAsset(Paths::BattleBGPath, name, layer);
  }

  // Takes the waves by value so that the boss can be appended as the last one; the limit of five
  // therefore includes it. Waves must contain enemies that exist, in positive numbers.
  void ExpectBattle(std::vector<EnemyGroupMasterData> waves, const EnemyGroupMasterData& boss,
                    const std::string& background) {
    waves.push_back(boss);
    EXPECT_LE(waves.size(), 5u);
    for (const auto& wave : waves) {
      EXPECT_FALSE(wave.EnemyAppearanceDataList.empty());
      for (const auto& kind : wave.EnemyAppearanceDataList) {
        EXPECT_TRUE(Enemy(kind.EnemyId)) << kind.EnemyId;
        EXPECT_GT(kind.EnemyCount, 0);
      }
    }
    ExpectBackground(background);
  }

  // Points into the shared tables, so the result is valid as long as t holds them. Null stands for
  // an unknown id.
  const EnemyStatusMasterData* Enemy(int id) const {
    const auto row = std::ranges::find(t->EnemyStatus, id, &EnemyStatusMasterData::Id);
    return row == t->EnemyStatus.end() ? nullptr : &*row;
  }

  // Gives a position in the chain, not an id: the first row is 0. A type that no mission asks for
  // gives the chain's size, which compares as later than every real position.
  size_t FirstMission(MissionType type) const {
    return std::ranges::find(t->MissionData, type, &MissionMasterData::MissionType) - t->MissionData.begin();
  }

  Testing::HeadlessEngine engine;
  ResourceManager resources;
  MasterDataManager masterData;
  std::shared_ptr<const MasterTables> t;
};

TEST_F(ShippedTables, FamiliesAreNumberedAsTheCodeCounts) {
  // The none argument does two jobs: its type selects the enum to walk through, and its value is
  // the member that needs no row. Rows beyond the enum are allowed.
  const auto expectEach = [](auto none, const std::vector<int>& ids) {
    for (const auto type : EnumValues<decltype(none)>()) {
      if (type != none) EXPECT_THAT(ids, Contains(static_cast<int>(type))) << "there is no row for " << EnumName(type);
    }
  };
  expectEach(ItemType::None, Ids(t->ItemStatus));
  expectEach(SpecialStatusType::None, Ids(t->SpecialStatus));
  expectEach(ShopItemType::None, Values(t->ShopData, &ShopMasterData::Group));
  for (const auto& item : t->ItemStatus) {
    EXPECT_EQ(item.IsItemPack, item.Id > 310000) << item.Id;
    EXPECT_EQ(item.RecoveryCount > 0, item.Id >= 300005 && item.Id <= 300010) << item.Id;
  }

  const auto expectFamily = [](const auto& rows, int first) {
    EXPECT_EQ(rows[0].Id, first);
    // Copies merge into the next id, up to the top rarity.
    for (std::size_t i = 1; i < rows.size(); ++i) {
      // An id may jump just after a top-rarity row, since nothing merges upwards from there.
      // Anywhere else a gap would make a merge produce an id without a row.
      EXPECT_TRUE(rows[i].Id == rows[i - 1].Id + 1 || rows[i - 1].Rarity == RarityType::God) << rows[i].Id;
    }
    const std::vector<int> rarities = Values(rows, &ILevelUpItemMasterData::Rarity);
    EXPECT_THAT(rarities, IsSupersetOf(Span(1, 7))) << first;
    EXPECT_TRUE(std::ranges::is_sorted(rarities)) << first;
    for (const auto& row : rows) EXPECT_GT(row.ExchangeQuantity, 0) << row.Id;
  };
  // A copy, since the rows that are not items are removed. The full table has to be free of gaps
  // too, up to the last three digits of LastSpecialMove.
  auto collectableMoves = t->SpecialMoveStatus;
  std::erase_if(collectableMoves, [](const auto& move) { return !move.IsItem; });
  expectFamily(t->WeaponStatus, 100001);
  expectFamily(t->ArmorStatus, 200001);
  expectFamily(collectableMoves, 400001);
  expectFamily(t->TacticsStatus, 500001);
  EXPECT_EQ(Ids(t->SpecialMoveStatus), Span(400001, static_cast<int>(LastSpecialMove) % 1000));
  EXPECT_THAT(Ids(t->ArmorStatus), Contains(200019));
  EXPECT_EQ(Ids(t->GuardianStatus), Span(600001, t->GuardianStatus.size()));
  EXPECT_THAT(Ids(t->HiddenTreasureStatus),
              testing::UnorderedElementsAreArray(Span(1, t->HiddenTreasureStatus.size())));
  EXPECT_THAT(Values(t->GuardianStatus, &GuardianStatusMasterData::RarityType), IsSupersetOf(Span(1, 7)));
  EXPECT_THAT(Values(t->SacredTreasureStatus, &SacredTreasureStatusMasterData::RarityType), IsSupersetOf(Span(1, 7)));

  // Comparing with Span pins both value and place, so in these tables number n must sit at index n
  // - 1.
  EXPECT_EQ(Values(t->LevelUpStatus, &LevelUpStatusMasterData::StatusType), Span(1, 9));
  EXPECT_EQ(Values(t->ComradeStatus, &ComradeStatusMasterData::Type), Span(1, 12));
  EXPECT_EQ(Values(t->LoginBonusData, &LoginBonusMasterData::Day), Span(1, t->LoginBonusData.size()));
  EXPECT_EQ(Values(t->RankingBattleData, &RankingBattleMasterData::Ranking), Span(1, 24));
  EXPECT_EQ(Values(t->ResearchData, &ResearchMasterData::Rarity), Span(1, 7));
  EXPECT_THAT(Values(t->DungeonStatus, &DungeonStatusMasterData::Type), testing::UnorderedElementsAreArray(Span(1, 6)));
  EXPECT_EQ(Ids(t->RankingStageContent), Span(1, t->RankingStageContent.size()));
  EXPECT_EQ(Ids(t->AdventureData), Span(1, t->AdventureData.size()));
  EXPECT_TRUE(std::ranges::is_sorted(t->AdventureData, {}, &AdventureMasterData::OpenItemCount));
  EXPECT_EQ(t->AdventureData.at(0).OpenItemCount, 0);
}

TEST_F(ShippedTables, CurvesRiseAndGoOnBeyondTheirLastRow) {
  // Growth must be above 1, or prices would stand still or fall as the level rises.
  for (const auto& status : t->LevelUpStatus) EXPECT_TRUE(status.BaseGold > 0 && status.RisingGold > 1);
  // The -1 rows describe what comes after the last numbered one, and 1 or 0 is where counting
  // starts.
  EXPECT_THAT(Values(t->StageStatus, &StageStatusMasterData::Cycle), IsSupersetOf({-1, 1}));
  EXPECT_THAT(Values(t->DungeonLevel, &DungeonLevelMasterData::Level), IsSupersetOf({-1, 1}));
  EXPECT_THAT(Values(t->ReincarnationData, &ReincarnationMasterData::ReincarnationCount), IsSupersetOf({-1, 0}));
  EXPECT_THAT(Values(t->ChallengeDungeonRewardRate, &ChallengeDungeonRewardRateMasterData::Level), Contains(-1));

  for (const auto* levels : {&t->GachaEmissionRate, &t->GuardianGachaEmissionRate}) {
    EXPECT_EQ(Values(*levels, &GachaEmissionRateMasterData::Level), Span(1, levels->size()));
    const std::vector<int> draws = Values(*levels, &GachaEmissionRateMasterData::LevelUpRequestCount);
    // The last level has no next one and says so with -1. It is left out of the sort check, where
    // -1 would break the rising order.
    EXPECT_EQ(draws.back(), -1);
    EXPECT_TRUE(draws[0] > 0 && std::is_sorted(draws.begin(), draws.end() - 1));
  }
  EXPECT_TRUE(std::ranges::is_sorted(t->SacredBoxDropData, {}, &SacredBoxDropMasterData::StageId));
  EXPECT_TRUE(std::ranges::is_sorted(t->SacredBoxAdjustData, {}, &SacredBoxAdjustMasterData::ReincarnationCount));
  // With rising thresholds, a first one of at most 10 leaves no later stage without a row at or
  // below it.
  EXPECT_LE(t->SacredBoxDropData.at(0).StageId, 10);
  EXPECT_LE(t->SacredBoxAdjustData.at(0).ReincarnationCount, 1);
  for (const auto& rarity : t->ResearchData) EXPECT_EQ(rarity.DetailDataList.size(), 3u);

  for (const auto& comrade : t->ComradeStatus) {
    ASSERT_GE(comrade.LevelDataList.size(), 2u);
    EXPECT_GT(comrade.LevelDataList.back().LevelLimit, 0);
    // One entry more than there are evolutions, because the form before the first evolution has
    // its own.
    EXPECT_EQ(comrade.AttackRateList.size(), comrade.EvolutionDataList.size() + 1);
    ASSERT_EQ(comrade.KnowledgeDataList.size(), comrade.EvolutionDataList.size() + 1);
    EXPECT_EQ(comrade.KnowledgeDataList[0].Knowledge, KnowledgeType::Innocence);
    EXPECT_THAT(Ids(t->AdventureData), IsSupersetOf({comrade.ForteAdventureId, comrade.WeakAdventureId}));
    for (const auto& step : comrade.EvolutionDataList) {
      EXPECT_THAT(Ids(t->ComradeEvolutionQuest), Contains(step.EvolutionQuestId));
    }
    for (const auto& band : comrade.LevelDataList) {
      // Zero means that the band needs no evolution. A count of n refers to entry n - 1, whose
      // required level may not exceed the band's limit.
      if (band.RequestEvolutionCount == 0) continue;
      EXPECT_LE(comrade.EvolutionDataList.at(band.RequestEvolutionCount - 1).RequestLevel, band.LevelLimit);
    }
  }
}

TEST_F(ShippedTables, NoLifeGivesLessThanTheOneBefore) {
  auto lives = t->ReincarnationData;
  std::ranges::sort(lives, {}, &ReincarnationMasterData::ReincarnationCount);
  // How far sacred boxes and guardian tickets reach, for how many hero levels the past life's dungeon is open, and the
  // wait for the ranking battle.
  const auto giftsOf = [](const ReincarnationMasterData& life) {
    // The figures are turned so that larger is better for the player; the level that opens the
    // ranking battle is negated because lower means sooner.
    return std::vector{life.PreviousDungeonLevelStageId,
                       life.PossibleReincarnationHeroLevel - life.PreviousDungeonPossibleHeroLevel,
                       -life.OpenRankingBattleHeroLevel};
  };
  // The first row is the step beyond the last, and the next is the first life, which has none before it.
  EXPECT_THAT(giftsOf(lives.at(0)), testing::Each(testing::Ge(0)));
  // Pointwise compares the three figures one by one, so a gain in one cannot hide a loss in
  // another. The first pair compared is positions 2 and 3.
  for (std::size_t i = 3; i < lives.size(); ++i) {
    EXPECT_THAT(giftsOf(lives[i]), testing::Pointwise(testing::Ge(), giftsOf(lives[i - 1]))) << "life " << i;
  }
}

TEST_F(ShippedTables, EveryBattleCanBeFought) {
  for (const auto& area : t->StageStatus) {
    std::vector<int> stages;
    // Stages belong to an area through StageNumber, and have to be listed as 1 to 100 in that
    // order; the endless area is included.
    for (const auto& stage : t->StageContent) {
      if (stage.StageNumber == area.StageNumber) stages.push_back(stage.Stage);
    }
    EXPECT_EQ(stages, Span(1, 100)) << area.Cycle;
  }
  const int endless = std::ranges::find(t->StageStatus, -1, &StageStatusMasterData::Cycle)->StageNumber;
  for (const auto& row : t->StageContent) {
    if (row.StageNumber == endless) continue;  // It takes after the lands.
    EXPECT_FALSE(row.NormalGroupList.empty());
    ExpectBattle(row.NormalGroupList, row.BossGroup, row.BackgroundFileName);
  }
  for (const auto& row : t->DungeonContents) ExpectBattle(row.Group, row.BossGroup, row.BackgroundFileName);
  for (const auto& row : t->RankingStageContent) ExpectBattle(row.NormalGroup, row.BossGroup, row.BackgroundFileName);
  const auto expectWholeSeconds = [](float time) { EXPECT_TRUE(time > 0 && time == std::floor(time)) << time; };
  for (const auto& row : t->ComradeEvolutionQuest) {
    ExpectBattle(row.NormalGroup, row.BossGroup, row.BackgroundFileName);
    expectWholeSeconds(row.BattleTime);
  }
  for (const auto& dungeon : t->DungeonStatus) {
    expectWholeSeconds(dungeon.BattleTime);
    for (const auto& level : t->DungeonLevel) {
      const auto content =
          std::ranges::find(t->DungeonContents, level.GetContentId(dungeon.Type), &DungeonContentMasterData::Id);
      ASSERT_NE(content, t->DungeonContents.end()) << level.Level;
      // The rest concerns the gold dungeon, where the first enemy of a wave is the wall: it has
      // armour, and must neither attack nor move.
      if (dungeon.Type != DungeonType::GoldDungeon) continue;
      EXPECT_GT(level.GoldDungeonWallArmor, 0);
      for (const auto& wave : content->Group) {
        const EnemyStatusMasterData* wall = Enemy(wave.EnemyAppearanceDataList.at(0).EnemyId);
        EXPECT_TRUE(wall && wall->EnemyAttackType == EnemyAttackType::None && wall->MoveSpeed == 0);
      }
    }
  }
}

TEST_F(ShippedTables, TreesGrowFromTheirFirstNodeAndNeverWaitOnAnEndlessOne) {
  const auto expectTree = [](const auto& nodes, auto parentsOf) {
    // With ids 1 to n in order, node p is at index p - 1, which the parent lookup below relies on.
    ASSERT_EQ(Ids(nodes), Span(1, nodes.size()));
    for (const auto& node : nodes) {
      const std::vector<int> parents = parentsOf(node);
      // Node 1 is the sole root. As parents must have lower ids than their children, no circle can
      // form and a walk upwards ends at node 1.
      EXPECT_EQ(parents.empty(), node.Id == 1);
      for (const int parent : parents) {
        ASSERT_LT(parent, node.Id);
        // A parent needs a positive level cap; without one it has no final level for its children
        // to wait for.
        EXPECT_GT(nodes.at(parent - 1).MaxLevel, 0) << node.Id;
      }
    }
  };
  expectTree(t->KizunaBoost, [](const auto& node) { return node.ConnectIdList; });
  // Here a node has a single parent or, with 0, none. The parentheses choose the constructor of
  // count and value, so 0 gives an empty list.
  expectTree(t->TrainingData,
             [](const auto& node) { return std::vector<int>(node.ConnectId ? 1 : 0, node.ConnectId); });

  std::set<std::pair<int, int>> places;
  // insert reports false for a place already taken, so two nodes cannot cover each other.
  for (const auto& node : t->KizunaBoost) EXPECT_TRUE(places.insert({node.XPosition, node.YPosition}).second);
}

TEST_F(ShippedTables, EveryKindOfSkillAndRequestIsUsedAndNoneIsUnknown) {
  std::set<SkillType> skills;
  std::set<int> requestKinds;
  // std::function gives the lambda a name it can call itself by, as a request may list other
  // requests as its parts. Id 0 means no condition and ends the walk.
  const std::function<void(int)> useRequest = [&](int id) {
    if (id == 0) return;
    const auto request = std::ranges::find(t->SkillRequests, id, &SkillRequestMasterData::Id);
    ASSERT_NE(request, t->SkillRequests.end()) << id;
    requestKinds.insert(static_cast<int>(request->Type));
    EXPECT_THAT(Ids(t->GuardianStatus), IsSupersetOf(request->GuardianIdList));
    for (const int part : request->MultiRequestIdList) useRequest(part);
  };
  const auto use = [&](const SkillMasterData& skill) {
    EXPECT_NE(skill.Skill(), SkillType::None) << skill.SkillId;
    skills.insert(skill.Skill());
    // Ids below 400000 refer to no status row. From there on 4xxxxx refers to a weapon and 5xxxxx
    // to a guardian, so 401003 needs weapon 100003 to exist.
    if (skill.SkillId < 400000) return;
    EXPECT_THAT(skill.SkillId < 500000 ? Ids(t->WeaponStatus) : Ids(t->GuardianStatus), Contains(skill.StatusId()));
  };
  const auto useAll = [&](const auto& rows) { std::ranges::for_each(rows, use); };

  useAll(t->KizunaBoost);
  useAll(t->TrainingData);
  useAll(t->CollectionData);
  useAll(t->RankingBattleData);
  for (const auto& row : t->ComradeStatus) useAll(row.KnowledgeDataList);
  for (const auto& row : t->SacredTreasureStatus) useAll(row.SacredTreasureMasterDataList);
  for (const auto& row : t->TacticsStatus) {
    EXPECT_EQ(Values(row.SkillDataList, &TacticsSkillMasterData::SkillNumber), Span(0, 4));
    EXPECT_EQ(row.RequestDataList.size(), 3u);
    useAll(row.SkillDataList);
    for (const auto& request : row.RequestDataList) useRequest(request.SkillRequestId);
  }
  for (const auto& row : t->GuardianStatus) {
    useAll(row.GuardianSkillMasterDataList);
    for (const auto& skill : row.GuardianSkillMasterDataList) useRequest(skill.SkillRequestId);
  }
  std::set<int> groups;
  for (const auto& row : t->HiddenTreasureStatus) {
    EXPECT_FALSE(row.SkillList.empty());
    useAll(row.SkillList);
    useRequest(row.SkillRequestId);
    groups.insert(row.Group);
  }
  // A std::set is sorted and free of repeats, so this asks for groups 1 to 6 and no others.
  EXPECT_THAT(groups, testing::ElementsAreArray(Span(1, 6)));
  for (const auto& league : t->RankingSkillData) {
    for (const auto& side : {league.Positive, league.Negative}) {
      use(side);
      useRequest(side.SkillRequestId);
      EXPECT_FALSE(side.SkillValueList.empty());
    }
  }

  // Gathering the leftovers first makes one failure show them together. A new SkillType fails here
  // until some row uses it.
  std::set<SkillType> typesWithoutRow;
  for (const SkillType type : EnumValues<SkillType>()) {
    if (type != SkillType::None && !skills.contains(type)) typesWithoutRow.insert(type);
  }
  EXPECT_THAT(typesWithoutRow, IsEmpty());
  EXPECT_THAT(requestKinds, IsSupersetOf(Span(1, 19)));
  EXPECT_THAT(requestKinds, Contains(static_cast<int>(SkillRequestType::MultiRequest)));
}

TEST_F(ShippedTables, RewardsAndPricesNameRealItems) {
  std::set<int> items;
  for (const auto& ids : {Ids(t->ItemStatus), Ids(t->WeaponStatus), Ids(t->ArmorStatus), Ids(t->TacticsStatus),
                          Ids(t->GuardianStatus), Ids(t->SacredTreasureStatus), Ids(t->SpecialStatus)}) {
    items.insert(ids.begin(), ids.end());
  }
  // Moves that are not items cannot be owned, so a reward naming one must fail.
  for (const auto& move : t->SpecialMoveStatus) {
    if (move.IsItem) items.insert(move.Id);
  }
  const auto expectItem = [&](int id, double count = 1) { EXPECT_TRUE(items.contains(id) && count > 0) << id; };
  // Remembers what the quests, bonuses, passes and shop hand out. The check on boosts further down
  // reads it, so it has to come after them.
  std::set<int> gifts;
  // Fragments start the treasure lesson, so nothing that a young hero can earn may pay them.
  const auto expectGift = [&](int id, int count) {
    expectItem(id, count);
    gifts.insert(id);
    EXPECT_NE(id, Define::ItemId(ItemType::HiddenTreasureFragment));
  };
  const auto expectQuests = [&](const auto& rows) {
    for (const auto& row : rows) {
      expectGift(row.ItemId, row.ItemCount);
      EXPECT_EQ(Define::GetItemKind(row.ItemId), ItemKind::Common);
    }
  };

  expectQuests(t->MissionData);
  expectQuests(t->QuestData);
  expectQuests(t->BeginnerQuestData);
  expectQuests(t->CooperationMissionData);
  for (const auto& day : t->LoginBonusData) {
    EXPECT_THAT(day.LoginBonusItemDataList.size(), testing::AllOf(testing::Ge(1u), testing::Le(4u)));
    for (const auto& item : day.LoginBonusItemDataList) expectGift(item.Id, item.Count);
  }
  for (const auto& rank : t->PassData) {
    expectGift(rank.NormalItemId, rank.NormalItemCount);
    if (rank.Rank == -1) {
      EXPECT_EQ(rank.PassItemId, 0) << "the loop row pays no premium reward";
    } else {
      expectGift(rank.PassItemId, rank.PassItemCount);
    }
  }
  for (const auto& line : t->ShopData) {
    for (const auto& item : line.ShopItemDataList) expectGift(item.Id, item.Count);
    // A flag of 0 means none; Gem takes its place as an id that is known to exist, so the check
    // passes.
    for (const int flag : {line.PossibleBuyFlagItemId, line.ImpossibleBuyFlagItemId}) expectItem(flag ? flag : Gem);
  }
  for (const auto& row : t->SpecialStatus) {
    if (!row.IsInfinityItem) continue;  // Each boost has one that is, whose subject is the other.
    EXPECT_TRUE(gifts.contains(row.Id) || gifts.contains(row.SubjectId))
        << "no offer or gift grants " << EnumName(static_cast<SpecialStatusType>(row.SubjectId));
  }
  for (const auto& line : t->RankingShopData) {
    expectItem(line.SaleItemId, line.SaleItemCount);
    expectItem(line.UseItemId, line.UseItemCount);
  }
  for (const auto& row : t->RankingBattleData) {
    for (const int id :
         {row.ClassUpRewardItemId, row.EveryDayRewardItemId, row.Order1ItemId1, row.Order1ItemId2, row.Order2ItemId1,
          row.Order2ItemId2, row.Order3ItemId1, row.Order3ItemId2, row.Order4_10ItemId1, row.Order4_10ItemId2}) {
      expectItem(id);
    }
  }
  for (const auto& row : t->DungeonStatus) EXPECT_THAT(items, IsSupersetOf({row.ConsumItemId, row.GettingItemId}));
  for (const auto& row : t->AdventureData) expectItem(row.ItemId, row.GetItemCount1Hour);
  for (const auto& row : t->CollectionData) EXPECT_THAT(items, IsSupersetOf(row.CollectionIdList));
  for (const auto& rarity : t->ResearchData) {
    for (const auto& level : rarity.DetailDataList) {
      for (const auto& material : level.ResearchMaterialDataList) expectItem(material.ItemId, material.ItemCount);
    }
  }
}

TEST_F(ShippedTables, MatchTheServer) {
  EXPECT_EQ(Ids(t->RankingSkillData), Span(1, 5));
  for (const auto& line : t->ShopData) EXPECT_TRUE(line.SaleStartTime == 0 && line.SaleEndTime > 1e11) << line.Id;
  // Mission ids start again at 1 for each title, so rows are filtered by title before their ids
  // are compared. MissionKind has to match in order.
  for (const int title : {101, 201, 301, 401}) {
    auto missions = t->CooperationMissionData;
    std::erase_if(missions, [&](const auto& row) { return static_cast<int>(row.Title) != title; });
    EXPECT_EQ(Ids(missions), Span(1, 8));
    EXPECT_THAT(Values(missions, &CooperationMissionMasterData::MissionKind),
                testing::ElementsAre(1, 1, 1, 1, 1, 11, 12, 13));
  }

  EXPECT_THAT(Ids(t->PassData), testing::Each(1));
  // Rank -1 is the loop row and comes in addition to ranks 1 to 50.
  EXPECT_THAT(Values(t->PassData, &PassMasterData::Rank), testing::AllOf(Contains(-1), IsSupersetOf(Span(1, 50))));
  EXPECT_TRUE(std::ranges::any_of(
      t->PassData, [](const auto& rank) { return Define::GetItemKind(rank.PassItemId) == ItemKind::Guardian; }));
  ExpectBackground(t->PassData.at(0).BackgroundFileName);
  EXPECT_GE(std::ranges::count(t->PassQuestData, false, &PassQuestMasterData::IsPremiumPass), 4);
  EXPECT_GE(std::ranges::count(t->PassQuestData, true, &PassQuestMasterData::IsPremiumPass), 2);
}

// A figure that outlasts the day would finish its quest at once, and the reset wipes the login that it follows.
TEST_F(ShippedTables, QuestsOfOneDayCountOnlyWhatStartsAfreshAfterTheReset) {
  using enum MissionType;
  // Kinds of mission whose counts may serve a one-day quest. Adding one is right only when its
  // figure begins again at the reset.
  const auto countsAfresh =
      testing::AnyOfArray({EnemyClash, GoldDungeon, MatatabiDungeon, TreasureDungeon, BossRushDungeon, ChallengeDungeon,
                           AdVideoCount, DailyQuest, WeaponArmorLevelUp, SpecialMoveLevelUp, TacticsLevelUp});
  for (const auto& quest : t->QuestData) {
    if (!quest.IsRepeat) EXPECT_THAT(quest.MissionType, countsAfresh) << quest.Id;
  }
  for (const auto& quest : t->PassQuestData) EXPECT_THAT(quest.MissionType, countsAfresh) << quest.Id;
}

TEST_F(ShippedTables, TheMissionChainPaysForItsLessonsAndAsksForNothingLocked) {
  using enum MissionType;
  const auto& chain = t->MissionData;
  // From here on a position in the chain is the id minus one, and chain[n - 1] is the mission just
  // before chain[n].
  ASSERT_EQ(Ids(chain), Span(1, chain.size()));
  // false sorts before true, so the looping missions form the tail of the chain.
  ASSERT_TRUE(chain.back().IsLoop && std::ranges::is_sorted(chain, {}, &MissionMasterData::IsLoop));

  const size_t stage20 =
      std::ranges::find_if(chain,
                           [](const auto& row) { return row.MissionType == StageProgress && row.MissionValue >= 20; }) -
      chain.begin();
  const std::vector<size_t> order = {FirstMission(WeaponArmorSummon), FirstMission(Comrade1Level),
                                     FirstMission(SpecialMoveSummon), FirstMission(GoldDungeonClearProgress), stage20};
  ASSERT_TRUE(std::ranges::is_sorted(order));
  // Up to there a finger leads the way, and these are the missions that it knows.
  const std::set guided{StageProgress,           HeroAttackLevel,   HeroHitPointLevel, HeroHitPointRecoveryLevel,
                        HeroAttackSpeedLevel,    WeaponArmorSummon, Comrade1Level,     SpecialMoveSummon,
                        GoldDungeonClearProgress};
  // Position 0 is left out, as it is the EnemyClash mission checked further down.
  for (size_t i = 1; i < stage20; ++i) EXPECT_TRUE(guided.contains(chain[i].MissionType)) << chain[i].Id;
  for (const MissionType later : {TacticsSummon, MatatabiDungeonClearProgress, BossRushDungeonClearProgress}) {
    // The second comparison rules out a type that is missing, whose position would be the chain's
    // size.
    ASSERT_TRUE(FirstMission(later) > stage20 && FirstMission(later) < chain.size());
  }
  // The second mission of a pair opens what the first one asks for. A first one that is missing
  // passes, provided that its opener exists, as its position is the chain's size.
  for (const auto& [mission, opener] : {std::pair{WeaponArmorLevelUp, WeaponArmorSummon},
                                        {AssauleLevel, WeaponArmorSummon},
                                        {HeartLevel, WeaponArmorSummon},
                                        {SpecialMoveLevelUp, SpecialMoveSummon},
                                        {SmashLevel, SpecialMoveSummon},
                                        {TacticsLevelUp, TacticsSummon},
                                        {StrategyLevel, TacticsSummon},
                                        {Comrade2Level, Comrade1Level},
                                        {HiddenTreasureReleaseCount, TreasureDungeonClearProgress}}) {
    EXPECT_GT(FirstMission(mission), FirstMission(opener)) << EnumName(mission);
  }
  for (const auto& status : t->LevelUpStatus) {
    // Missions 2 to 9 ask for statuses 1 to 8, and so do unlock conditions 1 to 8.
    const int needed = static_cast<int>(status.ReleaseRequestType);
    const size_t asked = FirstMission(static_cast<MissionType>(static_cast<int>(status.StatusType) + 1));
    // Skipped are statuses unlocked by something else and statuses that the chain does not ask
    // for.
    if (needed < 1 || needed > 8 || asked == chain.size()) continue;
    // Looks at earlier missions only: the one that satisfies the unlock must come before, with a
    // value at least as high. A status that needs status 1 at level 10 wants an earlier type 2
    // mission of 10 or more.
    EXPECT_TRUE(std::any_of(chain.begin(), chain.begin() + asked, [&](const auto& row) {
      return static_cast<int>(row.MissionType) == needed + 1 && row.MissionValue >= status.ReleaseValue;
    })) << chain[asked].Id;
  }

  std::map<MissionType, float> asked;
  for (const auto& row : chain) {
    if (row.MissionType >= EnemyClash && row.MissionType <= ChallengeDungeon) continue;  // These count from nothing.
    // std::exchange stores the new value and hands back the old, which starts at 0. A kind asked
    // for at 10 and then at 20 passes; 10 twice fails, as the second would be done on arrival.
    EXPECT_GT(row.MissionValue, std::exchange(asked[row.MissionType], row.MissionValue)) << row.Id;
  }

  // Adds up the price of going from level 1 to the mission's value, rounding up after each rise,
  // and wants the mission before to pay at least that. With price 10, growth 1.5 and value 4 the
  // sum is 10 + 15 + 23 = 48.
  const auto expectPaid = [&](size_t mission, int item, float price, float growth) {
    float total = 0;
    for (int level = 1; level < chain[mission].MissionValue; ++level, price = std::ceil(price * growth)) total += price;
    EXPECT_GT(total, 0);
    EXPECT_EQ(chain[mission - 1].ItemId, item);
    EXPECT_GE(chain[mission - 1].ItemCount, total);
  };
  EXPECT_EQ(chain[0].MissionType, EnemyClash);
  EXPECT_LE(chain[0].MissionValue, t->StageContent[0].NormalGroupList[0].EnemyAppearanceDataList[0].EnemyCount);
  ASSERT_EQ(FirstMission(HeroAttackLevel), 1u);
  ASSERT_EQ(FirstMission(HeroHitPointLevel), 2u);
  expectPaid(1, Gold, t->LevelUpStatus[0].BaseGold, t->LevelUpStatus[0].RisingGold);
  expectPaid(2, Gold, t->LevelUpStatus[1].BaseGold, t->LevelUpStatus[1].RisingGold);
  const auto& comrade = t->ComradeStatus[0];
  expectPaid(FirstMission(Comrade1Level), Define::ItemId(ItemType::Matatabi), comrade.BaseMatatabi,
             comrade.RisingMatatabiRate);
  // The chain pays for this comrade's levels but not for the release, so that must cost no gold
  // and have no condition.
  EXPECT_TRUE(comrade.ReleaseUseGold == 0 && comrade.ReleaseRequestType == ReleaseRequestType::None);
  for (const MissionType summon : {WeaponArmorSummon, SpecialMoveSummon, TacticsSummon}) {
    const size_t first = FirstMission(summon);
    EXPECT_EQ(chain[first].MissionValue, 10);
    // The gems for the ten draws have to come from the mission just before the lesson.
    EXPECT_TRUE(chain[first - 1].ItemId == Gem && chain[first - 1].ItemCount >= 300);
  }
  EXPECT_EQ(chain[FirstMission(GoldDungeonClearProgress)].MissionValue, 1);
  EXPECT_GE(t->DungeonLevel.at(1).TreasureDungeonRewardValue, 500);
  EXPECT_LE(t->GuardianStatus.at(0).BaseGuardianOrbUseValue, 1000);
}

TEST_F(ShippedTables, EveryEffectHasItsRecipe) {
  // Walking the enum makes a newly added effect fail until its sound exists.
  for (const SeDefine effect : EnumValues<SeDefine>()) ExpectAsset(Paths::SePath, Define::FileName(effect));
}

TEST_F(ShippedTables, EveryRowHasItsTextsAndPictures) {
  // Has to live through the whole test: the lookups below report to it, and the last line reads
  // what they missed.
  TermStore terms;
  const auto expectRows = [&](const auto& rows, std::string_view iconPath) {
    // Works in both directions: a row must have its picture, and what is left of the folder's list
    // after the rows are struck off has no row. The folder is the path up to its last slash.
    std::vector<std::string> picturesWithoutRow = Assets::I().KeysIn(iconPath.substr(0, iconPath.rfind('/')));
    for (const auto& row : rows) {
      row.Name();
      ExpectAsset(iconPath, row.FileName);
      std::erase(picturesWithoutRow, fmt::format(fmt::runtime(iconPath), row.FileName));
    }
    EXPECT_THAT(picturesWithoutRow, IsEmpty());
  };
  expectRows(t->WeaponStatus, Paths::IconWeaponPath);
  expectRows(t->ArmorStatus, Paths::IconGuardPath);
  expectRows(t->ItemStatus, Paths::IconItemPath);
  expectRows(t->SpecialMoveStatus, Paths::IconSpecialMovePath);
  expectRows(t->TacticsStatus, Paths::IconTacticsPath);
  expectRows(t->GuardianStatus, Paths::IconGuardianPath);
  expectRows(t->HiddenTreasureStatus, Paths::IconTreasurePath);
  expectRows(t->SacredTreasureStatus, Paths::IconSacredPath);
  const auto expectSkills = [&](const auto& rows) {
    for (const auto& row : rows) ExpectAsset(Paths::IconSkillPath, SkillIconFileNameDefine::FileName(row.SkillId));
  };
  expectSkills(t->CollectionData);
  expectSkills(t->KizunaBoost);
  expectSkills(t->TrainingData);
  for (const auto& row : t->WeaponStatus) ExpectAsset(Paths::BattleWeaponPath, row.BattleFileName);
  // Guardian skeletons share one name for folder and file; enemies below give the two separately.
  for (const auto& row : t->GuardianStatus)
    ExpectAsset(Paths::BattleUnitSkeletonPath, row.SkeletonName, row.SkeletonName);
  for (const auto& row : t->EnemyStatus) ExpectAsset(Paths::BattleUnitSkeletonPath, row.FolderName, row.FileName);

  // The store remembers every term that it was asked for in vain.
  const auto ask = [](LocalizeSheet sheet, std::initializer_list<const char*> keys, int number) {
    for (const char* key : keys) Localization::GetText(sheet, key, number);
  };
  for (const auto& row : t->ItemStatus) row.Description();
  for (const auto& row : t->StageStatus) row.Name();
  for (const auto& row : t->DungeonStatus) row.DungeonName();
  for (const auto& row : t->AdventureData) row.Name();
  for (const auto& row : t->CollectionData) row.Name();
  for (const auto& row : t->ShopData) ask(LocalizeSheet::Shop, {"ItemPackTitle", "ItemPackDescription"}, row.Group);
  for (const auto& row : t->CooperationMissionData) {
    // Ids repeat between titles, so the key needs both, as in CooperationMission_101_1.
    Localization::GetText(fmt::format("Cooperation/CooperationMission_{}_{}", static_cast<int>(row.Title), row.Id));
  }
  for (const auto& row : t->SpecialStatus) {
    ExpectAsset(Paths::IconSpecialStatus, row.FileName);
    if (!row.IsInfinityItem) ask(LocalizeSheet::SpecialStatus, {"SpecialStatus", "SpecialStatusDescription"}, row.Id);
  }
  for (const auto& row : t->SpecialMoveStatus) {
    ask(LocalizeSheet::SpecialMove, {"SpecialMoveDescription", "SpecialMoveUnit", "SpecialMoveAction"}, row.Id);
    if (!row.IsItem) continue;
    ask(LocalizeSheet::SpecialMove, {"SpecialMoveReinforce1", "SpecialMoveReinforce2", "SpecialMoveReinforce3"},
        row.Id);
  }
  for (const auto& row : t->TacticsStatus) {
    for (const auto& skill : row.SkillDataList) {
      const int move = static_cast<int>(skill.SkillSpecialMove());
      // These two texts belong to a move, and are demanded just where a tactics skill uses them.
      if (skill.Skill() == SkillType::Reinforce4) SpecialMoveStatusMasterData::GetReinforceDescription4(move);
      if (skill.Skill() == SkillType::SpecialMoveTransform) SpecialMoveStatusMasterData::GetTransformName(move);
    }
  }
  for (const auto& row : t->ComradeStatus) {
    ask(LocalizeSheet::Comrade, {"Comrade", "ComradeProfile", "ComradeTastes", "ComradeLikes", "ComradeDislike"},
        static_cast<int>(row.Type));
    for (const auto& step : row.EvolutionDataList) step.QuestName();
    // Looks count from 1, and there is one per attack rate: the first form plus the evolutions.
    for (const int look : Span(1, row.AttackRateList.size())) {
      const auto [folder, file] = SkeletonDataAssetManager::CharacterFileName(row.SkeletonFileName, look, 0);
      ExpectAsset(Paths::BattleUnitSkeletonPath, folder, file);
      // The name is a finished key already, so the template passes it through.
      ExpectAsset("{}", ResourceManager::IconComradeFileName(row.IconFileName, look, 0));
    }
  }
  EXPECT_THAT(terms.MissingTerms(), IsEmpty());
}

}  // namespace
}  // namespace Vessil
