/*
 * Builds a small, regular set of master tables for the rule tests. SampleTables() starts from a
 * new set and lets five functions fill it, none of which touches a table of another. Many rows
 * come from loops whose counter sets the id, the rarity or the values, so that an expected result
 * can be worked out by hand. Rows also refer to one another by id, even across functions, as the
 * waves do to the enemies, so an id should not be changed alone.
 */
#include "support/SampleTables.h"

#include "core/define/Define.h"
#include "core/define/ItemKind.h"
#include "core/define/ItemType.h"
#include "core/define/ShopItemType.h"
#include "core/define/SpecialStatusType.h"

namespace Testing {

namespace {

using namespace Vessil;

constexpr int Gem = Define::ItemId(ItemType::Gem), Gold = Define::ItemId(ItemType::Gold);
constexpr int AttackUp = static_cast<int>(SkillType::AttackUp), HitPointUp = static_cast<int>(SkillType::HitPointUp);
constexpr ILotteryData MostlyCommon{.CommonRate = 90, .UncommonRate = 10};

// One group holding a single kind of enemy. The ids are those of EnemyStatus in AddStages, where 1
// is a common enemy and 2 the boss.
EnemyGroupMasterData Wave(int enemyId, int count) { return {{{enemyId, count, 10, 0}}}; }

/// Seven items, one of each rarity, that reach level 10.
template <class Row>
void AddFamily(std::vector<Row>& table, ItemKind kind, auto fill) {
  for (int number = 1; number <= 7; ++number) {
    Row& row = table.emplace_back();
    row.Id = static_cast<int>(kind) + number;
    row.Rarity = RarityType{number};
    row.MaxLevel = 10;
    row.ExchangeQuantity = 5;
    row.GetItemPoint = 100;
    row.LevelUpItemPoint = 20;
    row.LevelMaxBonusItemPoint = 50;
    // Called last, so a family can override the shared values. It must not add rows to `table`,
    // since that could move the row it was given.
    fill(row, static_cast<float>(number));
  }
}

void AddItems(MasterTables& tables) {
  for (const ItemType type : EnumValues<ItemType>()) {
    if (type == ItemType::None) continue;
    // Both tests compare enum values, so they depend on the order of ItemType: the tickets must
    // stay together, and everything from LargeGold on counts as a pack. Tickets get 3 in the
    // column after the flag, other items 0.
    const bool isTicket = type >= ItemType::GoldDungeonTicket && type <= ItemType::RankingBattleTicket;
    const bool isPack = type >= ItemType::LargeGold;
    tables.ItemStatus.push_back({Define::ItemId(type), RarityType::Common, isTicket, isTicket ? 3 : 0, "", isPack});
  }
  for (const auto boost : EnumValues<SpecialStatusType>()) {
    if (boost != SpecialStatusType::None) tables.SpecialStatus.push_back({.Id = static_cast<int>(boost)});
  }
  tables.SpecialStatus.push_back({.Id = 910001, .IsInfinityItem = true, .SubjectId = 900001});
  tables.LoginBonusData = {{1, {{Gem, 100}}}, {2, {{Gem, 200}, {100002, 1}}}};

  // In seconds, and about 70 years past the harness's StartTime, so no offer runs out in a test
  // that stays near that date. The number is too large for a 32-bit int.
  constexpr std::int64_t Forever = 4'000'000'000;
  const auto offer = [&](int id, ShopItemType type, ShopItemStatus status, int limit, int paidGems,
                         std::vector<ShopItemData> items) {
    tables.ShopData.push_back({id, static_cast<int>(type), status, limit, std::move(items), paidGems});
    tables.ShopData.back().SaleEndTime = Forever;
  };
  offer(1, ShopItemType::ShopGem600, ShopItemStatus::None, 0, 600, {{Gem, 100}});
  offer(2, ShopItemType::PremiumPass, ShopItemStatus::None, 1, 0, {{900027, 60}, {Gold, 10}});
  offer(3, ShopItemType::KobanPack, ShopItemStatus::Daily, 1, 0, {{Gold, 1000}});
  offer(4, ShopItemType::DungeonPack, ShopItemStatus::Weekly, 1, 0, {{310003, 1}});
}

void AddHero(MasterTables& tables) {
  using enum HeroStatusType;
  tables.LevelUpStatus = {
      {Attack, 100, 10, -1, 10, 1.15f},          {HitPoint, 1000, 100, -1, 10, 1.15f},
      {HitPointRecovery, 10, 1, -1, 10, 1.15f},  {AttackSpeed, 1, 0.01f, 100, 10, 1.15f},
      {CriticalRate, 0, 1, 100, 10, 1.15f},      {CriticalAttack, 1, 0.1f, -1, 10, 1.15f},
      {SuperCriticalRate, 0, 1, 100, 10, 1.15f}, {SuperCriticalAttack, 1, 0.1f, -1, 10, 1.15f},
      {GuardianAttack, 100, 10, -1, 10, 1.15f},
  };
  tables.SkillRequests = {{.Id = 1}, {.Id = 2, .Type = SkillRequestType::HeroLevel, .Value1 = 5}};

  AddFamily(tables.WeaponStatus, ItemKind::Weapon, [](auto& row, float number) {
    row.BaseAttack = 100 * (number - 1);
    row.RisingAttack = 0.1f;
  });
  AddFamily(tables.ArmorStatus, ItemKind::Armor, [](auto& row, float number) {
    row.BaseHitPoint = 100 * (number - 1);
    row.RisingHitPoint = 0.1f;
  });
  AddFamily(tables.SpecialMoveStatus, ItemKind::SpecialMove, [](auto& row, float number) {
    row.CoolTime = 10;
    row.AttackRate = 100 * number;
    row.AttackRateRising = 0.1f;
    row.CategoryList = {SpecialMoveCategory{1}};
    row.IsItem = true;
  });
  AddFamily(tables.TacticsStatus, ItemKind::Tactics, [](auto& row, float number) {
    // Skills 1 and 3 raise attack, 2 and 4 hit points. Their requests begin with 1, 3, 5 and 7,
    // while the value depends on the item alone: 30 for all four skills of item 3.
    for (int skill = 1; skill <= 4; ++skill) {
      row.RequestDataList.push_back({2 * skill - 1, 1});
      row.SkillDataList.push_back({{skill % 2 ? AttackUp : HitPointUp}, skill, 10 * number, 1, 10});
    }
  });

  for (int number = 1; number <= 7; ++number) {
    const RarityType rarity{number};
    tables.GuardianStatus.push_back(
        {.Id = 600000 + number,
         .RarityType = rarity,
         .BaseGuardianAttack = 100,
         .LevelRisingGuardianAttack = 0.1f,
         .BaseStatusAttack = 50,
         .LevelRisingStatusAttack = 0.1f,
         .BaseGuardianOrbUseValue = 100,
         .RisingGuardianOrbUseValue = 0.5f,
         .MaxLevel = 10,
         .GetItemPoint = 100,
         .LevelUpItemPoint = 20,
         .OpenSlotLevelList = {0, 2},
         .GuardianSkillMasterDataList = {{{static_cast<int>(SkillType::BossDamageUp)}, 10, 1, 1}},
         .MaxLimitBreak = 5,
         .AttackSpeed = 1,
         .MaxGuardianOrbUseValue = 400,
         .OverLimitBreakGetOrb = 10,
         .BaseStatusHp = 100,
         .LevelRisingStatusHp = 0.1f,
         .MaxStatusHp = 500});
    tables.SacredTreasureStatus.push_back({700000 + number, rarity, {{{AttackUp}, 10, 5}}, 10});
    // The remainder makes one column run from 1 to 6 and then start over, so the seventh row has 1
    // there, like the first.
    tables.HiddenTreasureStatus.push_back(
        {number, {{{AttackUp}, 10, 1, 2}}, 1, 10, 1.1f, (number - 1) % 6 + 1, 10, "", 1, 100, 1, 2});
    const ResearchDetailData detail{{{Define::ItemId(ItemType::CleanShell), 10}}, 50, 10, 10};
    tables.ResearchData.push_back({rarity, {detail, detail, detail}});
  }
  tables.SacredBoxDropData = {{{.CommonValue = 9, .UncommonValue = 1}, 1, RarityType::Common}};
  tables.SacredBoxAdjustData = {{{1, 1, 1, 1, 1, 1, 1}, 0}};

  for (int id = 1; id <= 3; ++id) {
    // Row 1 is the root, with parent 0, and rows 2 and 3 both hang from it.
    const int parent = id == 1 ? 0 : 1;
    tables.TrainingData.push_back(
        {{AttackUp}, id, 5, id == 3 ? -1 : 3, 10, parent, 10, 600, 60, 5, 1, static_cast<float>(id), 1});
  }
  tables.CollectionData = {{{AttackUp}, 1, CollectionType::WeaponArmor, 10, 5, {100002, 200002}},
                           {{AttackUp}, 2, CollectionType::SpecialMove, 10, 5, {400001, 400002}},
                           {{AttackUp}, 3, CollectionType::Tactics, 10, 5, {500001, 500002}}};
  tables.GachaEmissionRate = {{MostlyCommon, 1, 100}, {{1, 1, 1, 1, 1, 1, 1}, 2, -1}};
  // A copy, so it must come after the original is filled; later changes to one table leave the
  // other alone.
  tables.GuardianGachaEmissionRate = tables.GachaEmissionRate;
}

/// Comrade n joins at stage 10 n.
void AddComrades(MasterTables& tables) {
  for (int number = 1; number <= 12; ++number) {
    ComradeStatusMasterData& row = tables.ComradeStatus.emplace_back();
    row.Type = ComradeType{number};
    row.AttackRateList = {1, 2, 3, 4, 5};
    for (int knowledge = 1; knowledge <= 5; ++knowledge) {
      row.KnowledgeDataList.push_back(
          {{static_cast<int>(SkillType::ComradeAttackUp)}, KnowledgeType{knowledge}, 10, 1, 100});
    }
    row.BaseAttackSpeed = 1;
    row.RisingAttackSpeed = 0.1f;
    row.AttackCount = 1;
    row.EvolutionDataList = {{10, 1}, {20, 1}, {30, 1}, {40, 1}};
    // Ids 1 and 2 are the two adventures set up at the end of this function, so each comrade is
    // strong in one and weak in the other.
    row.ForteAdventureId = 1;
    row.WeakAdventureId = 2;
    row.ReleaseRequestType = ReleaseRequestType::StageProgress;
    row.ReleaseValue = 10.f * static_cast<float>(number);
    row.LevelDataList = {{.LevelLimit = 50}, {.LevelLimit = 50}};
    row.BaseMatatabi = 10;
    row.RisingMatatabiRate = 1.1f;
    row.ComradeLevelAttackDataList = {{1, 1}};
  }
  tables.ComradeEvolutionQuest = {{1, {Wave(1, 2)}, Wave(2, 1), 5, 30}};
  tables.KizunaBoost = {{{AttackUp}, 1, 5, 3, 1, 0, 0, 10, {2}}, {{HitPointUp}, 2, 5, 3, 1, 0, 1, 10, {}}};
  tables.AdventureData = {{1, Define::ItemId(ItemType::Protein), 100, 10, 0},
                          {2, Define::ItemId(ItemType::CleanShell), 100, 10, 50}};
}

/// Cycles of five stages.
void AddStages(MasterTables& tables) {
  tables.EnemyStatus = {{1, EnemyAttackType::Slash, 100, 10, 2, 5}, {2, EnemyAttackType::Slash, 1000, 20, 2, 5}};
  // Index 1 is the row with id 2, the one that Wave(2, 1) brings. A row put in before it would
  // move the mark to another enemy.
  tables.EnemyStatus[1].IsBoss = true;
  for (int stage = 1; stage <= 5; ++stage) {
    // The rates equal the stage number, so stage 4 of the cycle has 4 in each of these columns,
    // and a result shows which stage it came from.
    const auto rate = static_cast<float>(stage);
    tables.StageContent.push_back(
        {stage, {Wave(1, 2), Wave(1, 3)}, Wave(2, 1), rate, rate, rate, rate, 1, "", 1, rate, rate});
  }
  tables.StageStatus = {{MostlyCommon, 1, 1, 1, 10, 2, 1, "#FFFFFF", 10, 2, 1, 1, 1},
                        {MostlyCommon, 2, 10, 10, 100, 20, 1, "#FFFFFF", 100, 20, 10, 10, 1},
                        {MostlyCommon, -1, 2, 2, 2, 2, 1, "#FFFFFF", 2, 2, 2, 2, 1}};

  // Indexed by dungeon number minus one, so it needs an entry for each of the six dungeons in the
  // loop below, even the fifth, which has None.
  const ItemType rewards[] = {ItemType::Gold, ItemType::Matatabi, ItemType::HiddenTreasureFragment,
                              ItemType::Gem,  ItemType::None,     ItemType::Gold};
  for (int number = 1; number <= 6; ++number) {
    // Dungeons 1 to 5 take consecutive ids from GoldDungeonTicket on, so dungeon 3 uses that id
    // plus 2, and the sixth has 0. This relies on the ids of the ticket types following one
    // another in dungeon order.
    const int ticket = number <= 5 ? Define::ItemId(ItemType::GoldDungeonTicket) + number - 1 : 0;
    tables.DungeonStatus.push_back(
        {DungeonType{number}, ticket, Define::ItemId(rewards[number - 1]), 100, 2, 30, false, number});
  }
  tables.DungeonContents = {{1, {Wave(1, 2)}, Wave(2, 1)}};
  for (const int level : {1, 2, -1}) {
    // Level -1 becomes 1 here, so its row holds the same numbers as that of level 1, while level 2
    // has 2 in these places.
    const int stage = std::abs(level);
    tables.DungeonLevel.push_back({level, stage, 1, 1, 10, stage, 1, 10, stage, 1, 100, stage, 1, 100, stage, 1, 1, 1});
  }
  tables.ChallengeDungeonRewardRate = {{MostlyCommon, 10, 1}, {MostlyCommon, -1, 1}};
  tables.ReincarnationData = {{0, 10, 5, 5, 20, 15}, {1, 10, 5, 5, 30, 15}, {-1, 5, 5, 5, 10, 0}};

  for (int number = 1; number <= 24; ++number) {
    tables.RankingBattleData.push_back({{AttackUp}, RankingClass{number}, 10, 40, 10, Gem, 100, Gem, 10, 0, number});
  }
  tables.RankingStageContent = {{1, {Wave(1, 2)}, Wave(2, 1)}};
  // The lists hold 24 values, as many as there are ranking classes above: 50 for attack and -20
  // for hit points throughout.
  tables.RankingSkillData = {{1, {{AttackUp}, 1, std::vector(24, 50.f)}, {{HitPointUp}, 1, std::vector(24, -20.f)}}};
  tables.RankingShopData = {{.Id = 1,
                             .Group1 = 1,
                             .GroupCount = 1,
                             .SaleItemId = Gold,
                             .SaleItemCount = 100,
                             .UseItemId = Gem,
                             .UseItemCount = 10}};
}

void AddQuests(MasterTables& tables) {
  using enum MissionType;
  // Only the first entry spells out its type; the others are read as the same pair, so its 2.f
  // makes every target a float.
  for (const auto& [type, target] : {std::pair{EnemyClash, 2.f},
                                     {HeroAttackLevel, 2},
                                     {HeroHitPointLevel, 2},
                                     {WeaponArmorSummon, 10},
                                     {Comrade1Level, 2},
                                     {SpecialMoveSummon, 10},
                                     {GoldDungeonClearProgress, 1},
                                     {StageProgress, 20},
                                     {TacticsSummon, 10},
                                     {MatatabiDungeonClearProgress, 1},
                                     {BossRushDungeonClearProgress, 1}}) {
    // The id is the row's place counted from 1, which needs the table to be empty at the start.
    // The list gives 1 to 11 and the row after the loop carries 12 by hand, so a mission added to
    // the list would clash with it unless that id moves too.
    tables.MissionData.push_back({static_cast<int>(tables.MissionData.size()) + 1, type, target, Gem, 300});
  }
  tables.MissionData.push_back({12, StageProgress, 30, Gem, 100, true, 5});
  tables.QuestData = {{1, EnemyClash, 10, Gem, 50}, {2, HeroAttackLevel, 10, Gem, 10, true}};
  tables.BeginnerQuestData = {
      {1, 1, StageProgress, 5, Gem, 100}, {2, 1, None, 1, Gem, 200, true}, {3, 0, None, 1, Gem, 500, false, true}};
  // Rank 3 has 600001, the first guardian of AddHero, in the column where the other ranks have
  // gems.
  for (const int rank : {1, 2, 3, -1}) tables.PassData.push_back({1, rank, Gem, 10, rank == 3 ? 600001 : Gem, 1});
  for (int id = 1; id <= 6; ++id) tables.PassQuestData.push_back({id, EnemyClash, 10 * id, 25, id > 4});
  tables.CooperationMissionData = {{1, CooperationAppTitle{101}, Gem, 100, CooperationMissionKind{1}}};
}

}  // namespace

Vessil::Data::MasterTables SampleTables() {
  MasterTables tables;
  // The functions must share one signature to stand in a braced list. Their order is free, as each
  // fills tables of its own.
  for (const auto add : {AddItems, AddHero, AddComrades, AddStages, AddQuests}) add(tables);
  return tables;
}

}  // namespace Testing
