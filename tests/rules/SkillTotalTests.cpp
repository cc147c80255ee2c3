/*
 * Checks the player's skill totals: how skills held by separate managers combine in the main one,
 * and how requests switch them on or off or multiply them. A test first adds its request rows to
 * the tables, then calls Boot, and only then equips skills, since Equip needs the main manager of
 * the booted player. Several tests go on to change the game through the comrade, weapon, guardian
 * or special move controllers and read the totals again. Values are percentages, so 50 reads as a
 * rate of 1.5.
 */
#include "rules/comrades/ComradeStatusController.h"
#include "rules/gear/WeaponStatusController.h"
#include "rules/guardians/GuardianStatusController.h"
#include "rules/hero/HeroStatusController.h"
#include "rules/moves/SpecialMoveStatusController.h"
#include "rules/skills/MainSkillManager.h"
#include "rules/skills/SkillManager.h"
#include "support/RulesFixture.h"
#include "support/SampleSkills.h"

namespace Vessil::MainGame::Data {

namespace {

using enum SkillRequestType;

/// A type that no row of the sample tables has.
constexpr int Speed = static_cast<int>(SkillType::MoveSpeedUp);

class SkillTotals : public Testing::RulesFixture {
 protected:
  MainSkillManager& Main() { return player->MainSkillManager(); }

  // The id comes from the table's size before the row goes in, so with three rows present the next
  // one gets 100 + 3 = 103. Since the table grows with every call, rows added here never share an
  // id. An id set by the caller is overwritten.
  int Request(SkillRequestMasterData row) {
    row.Id = 100 + static_cast<int>(tables.SkillRequests.size());
    return tables.SkillRequests.emplace_back(row).Id;
  }

  /// Puts the skills in force under a manager of their own.
  SkillManager& Equip(std::deque<SampleSkill> skills, bool isChained = false) {
    SampleParent& parent = parents.emplace_back();
    parent.skills = std::move(skills);
    parent.isChained = isChained;
    SkillManager& manager = managers.emplace_back(Main());
    manager.SetSkillData(parent);
    manager.AddSkillEquip(parent.Id());
    // Tests follow ClearSkillEquip with this same call before they go on, so that the main
    // manager's totals take up the change.
    manager.SkillUpdate();
    return manager;
  }

  // The id must be one that the controller knows, as the pointer is dereferenced at once. The
  // reference lets a test level the comrade up later.
  ComradeStatusData& Join(int id) {
    ComradeStatusData& comrade = *player->ComradeStatusController().GetComrade(id);
    comrade.Open();
    return comrade;
  }

  // The move is given first, so that it is owned when it goes into a slot. The -1 names no fixed
  // place: two calls in a row fill two slots. A failed ASSERT leaves just this helper, and the
  // test itself runs on.
  void EquipMove(int id) {
    Give(id);
    ASSERT_TRUE(player->SpecialMoveStatusController().AddEquipmentId(id, -1));
  }

  // A deque leaves references to its elements valid when more are added at the end. Tests hold on
  // to the managers that Equip returns, which a growing vector could move. Managers are declared
  // after the parents and so are destroyed before them.
  std::deque<SampleParent> parents;
  std::deque<SkillManager> managers;
};

// Within the first manager 20 + 30 gives 50, a factor of 1.5, and the second manager's 100 gives
// 2.0. GetMultiplRate multiplies these to 3.0, while GetRate adds all values first: 1 + 150 / 100
// = 2.5. With no skill at all the product is the neutral 1.0.
TEST_F(SkillTotals, AddWithinAManagerAndMultiplyAcrossThem) {
  Boot();
  EXPECT_FALSE(Main().IsContains(Speed));
  EXPECT_EQ(Main().GetMultiplRate(Speed), 1.0);

  Equip({{Speed, 20}, {Speed, 30}});
  SkillManager& second = Equip({{Speed, 100}});
  EXPECT_EQ(Main().GetValues(Speed), (std::vector{50.f, 100.f}));
  EXPECT_EQ(Main().GetRate(Speed), 2.5f);
  EXPECT_EQ(Main().GetMultiplRate(Speed), 3.0);
  EXPECT_EQ(Main().GetContents(Speed).size(), 3u);

  second.ClearSkillEquip();
  second.SkillUpdate();
  EXPECT_EQ(Main().GetValue(Speed), 50);
}

// The sole skill has no request, so a change of weapon level cannot alter any total and stays
// silent. A change of special move category is announced even then, and just once for the pass.
TEST_F(SkillTotals, AnnounceAPassOnceAndSkipChangesThatNothingDependsOn) {
  Boot();
  Equip({{Speed, 10}});
  int announcements = 0;
  Main().OnSkillUpdateCallback.Subscribe(&listener, [&] { ++announcements; });
  Main().SkillUpdate({SkillUpdateType::WeaponLevel});
  EXPECT_EQ(announcements, 0);
  Main().SkillUpdate({SkillUpdateType::SpecialMoveCategory});
  EXPECT_EQ(announcements, 1);
}

TEST_F(SkillTotals, AChainStopsAfterItsFirstIncompleteNumber) {
  const int unmet = Request({.Type = HeroLevel, .Value1 = 999});
  Boot();
  // The last column is the number in the chain. Number 2 is incomplete because one of its two
  // skills has an unmet request, yet its other skill still counts. Number 3 comes after it and is
  // cut off, so 1 + 8 = 9 remains of 15.
  Equip({{0, 0, 0, 0}, {Speed, 1, 0, 1}, {Speed, 2, unmet, 2}, {Speed, 4, 0, 3}, {Speed, 8, 0, 2}}, true);
  EXPECT_EQ(Main().GetValue(Speed), 9);
}

TEST_F(SkillTotals, MeetingARequestBringsItsSkillIn) {
  const int status = Request({.Type = HeroStatusLevel, .Value1 = 2, .HeroStatusType = HeroStatusType::Attack});
  const int comradeLevel = Request({.Type = ComradeLevel, .Value1 = 2, .ComradeBits = 1 << 1});
  // One comrade at level 3, not three at level 1, since a single comrade has joined. The case
  // before it brings that comrade to level 2, so one more level meets this request; the order of
  // the cases matters.
  const int comradeCount = Request({.Type = ComradeLevelCount, .Value1 = 1, .Value2 = 3});
  const int weapons = Request({.Type = WeaponLevelCount, .Value1 = 1, .Value2 = 2});
  const int move = Request(
      {.Type = SpecialMoveCategoryTotalCount, .Value1 = 1, .SpecialMoveCategoryList = {SpecialMoveCategory::CatPad}});
  Boot();
  ComradeStatusData& comrade = Join(1);
  const std::pair<int, std::function<void()>> cases[] = {
      {status, [&] { player->HeroStatusController().GetLevelUpData(HeroStatusType::Attack).LevelUp(); }},
      {comradeLevel, [&] { comrade.LevelUp(); }},
      {comradeCount, [&] { comrade.LevelUp(); }},
      {weapons,
       [&] {
         Give(100001, 10);
         player->WeaponStatusController().AllLevelUp();
       }},
      {move, [&] { EquipMove(400001); }},
  };
  // Meeting the request must update the total by itself, as no SkillUpdate is called in between.
  // Each manager is cleared afterwards so that the next case starts from 0 again.
  for (const auto& [request, meet] : cases) {
    SkillManager& manager = Equip({{Speed, 10, request}});
    EXPECT_EQ(Main().GetValue(Speed), 0) << request;
    meet();
    EXPECT_EQ(Main().GetValue(Speed), 10) << request;
    manager.ClearSkillEquip();
    manager.SkillUpdate();
  }
}

// The five comrades all count as Innocence and none as Fire. A total or any count over both
// elements therefore reaches 5, while a request for each of them fails on Fire. KnowledgePerCount
// pays once per full group: 5 / 2 gives 2, so 10 becomes 20, and a group size of 0 pays nothing.
TEST_F(SkillTotals, KnowledgeRequestsCountEachElementOnItsOwn) {
  constexpr int Innocence = 0b1, InnocenceAndFire = 0b11;
  const std::pair<int, float> cases[] = {
      {Request({.Type = KnowledgeTotalCount, .Value1 = 5, .KnowledgeTypeBits = InnocenceAndFire}), 10},
      {Request({.Type = KnowledgeEachCountUpward, .Value1 = 1, .KnowledgeTypeBits = InnocenceAndFire}), 0},
      {Request({.Type = KnowledgeAnyCount, .Value1 = 5, .KnowledgeTypeBits = InnocenceAndFire}), 10},
      {Request({.Type = KnowledgeEachCountMatch, .Value1 = 4, .KnowledgeTypeBits = Innocence}), 0},
      {Request({.Type = KnowledgeEachCountMatch, .Value1 = 5, .KnowledgeTypeBits = Innocence}), 10},
      {Request({.Type = KnowledgePerCount, .Value1 = 2, .KnowledgeTypeBits = InnocenceAndFire}), 20},
      {Request({.Type = KnowledgePerCount, .Value1 = 0, .KnowledgeTypeBits = Innocence}), 0},
      {Request({.Type = ComradeEquip, .KnowledgeTypeBits = Innocence, .ComradeBits = 0b110}), 10},
      {Request({.Type = ComradeEquip, .KnowledgeTypeBits = InnocenceAndFire, .ComradeBits = 0b10}), 0},
  };
  const int met = Request({.Type = HeroLevel}), unmet = Request({.Type = HeroLevel, .Value1 = 999});
  // A multiple request passes on the factor of its parts: the met one leaves the 2 of the
  // per-count case as it is, which makes 20. One unmet part blocks the skill altogether.
  const int doubled = Request({.Type = MultiRequest, .MultiRequestIdList = {met, cases[5].first}});
  const int blocked = Request({.Type = MultiRequest, .MultiRequestIdList = {cases[5].first, unmet}});
  Boot();
  for (int id = 1; id <= 5; ++id) Join(id);

  // This reads the equipping manager's own value, because the managers of earlier cases stay in
  // force and would add to the main total.
  for (const auto& [request, value] : cases) EXPECT_EQ(Equip({{Speed, 10, request}}).GetValue(Speed), value) << request;
  EXPECT_EQ(Equip({{Speed, 10, doubled}}).GetValue(Speed), 20);
  EXPECT_FALSE(Equip({{Speed, 10, blocked}}).IsContains(Speed));
}

// The values 1, 2 and 4 make each sum tell which skills are in. At first just the "not in support"
// skill counts. Putting the guardian in place 0 adds the sortie skill for 1 + 4 = 5, so that place
// is the field and not support.
TEST_F(SkillTotals, GuardianRequestsTellTheFieldFromSupport) {
  const int sortie = Request({.Type = GuardianSortie, .GuardianIdList = {600001}});
  const int support = Request({.Type = GuardianEquip, .GuardianIdList = {600001}});
  const int noSupport = Request({.Type = GuardianNotEquip, .GuardianIdList = {600001}});
  Boot();
  Equip({{Speed, 1, sortie}, {Speed, 2, support}, {Speed, 4, noSupport}});
  EXPECT_EQ(Main().GetValue(Speed), 4);
  Give(600001);
  player->GuardianStatusController().AddEquipmentId(600001, 0);
  EXPECT_EQ(Main().GetValue(Speed), 5);
}

// Three empty slots give 3 × 4 = 12, and two equipped moves leave one slot and 4. Four skills of
// 100 that merely added up could give no more than 5, so 8.0 for the category shows factors being
// multiplied within one manager. A slot number out of range gets the neutral rate 1.0.
TEST_F(SkillTotals, SpecialMoveRatesFollowSlotsAndCategories) {
  const int perEmptySlot = Request({.Type = EmptySpecialMoveCount, .Value1 = 1});
  DataStore::SpecialMove::SaveSmashLevel(12);
  Boot();
  Equip({{Speed, 4, perEmptySlot}, {201001, 100}, {6201, 100}, {6202, 100}, {6203, 100}, {6006, 50}, {105002, 25}});
  EXPECT_EQ(Main().GetValue(Speed), 12);
  EquipMove(400001);
  EquipMove(400002);
  EXPECT_EQ(Main().GetValue(Speed), 4);
  EXPECT_EQ(Main().GetSpecialMoveCategoryDamageUpValue(std::array{SpecialMoveCategory::CatPad}), 8.0);
  EXPECT_EQ(Main().GetSlotSpecialMoveDamageUpRate(5), 1.5);
  EXPECT_EQ(Main().GetSlotSpecialMoveDamageUpRate(200), 1.0);
  EXPECT_EQ(Main().IsSpecialMoveTransform(SpecialMoveType{400002}), 0.25f);
  EXPECT_FALSE(Main().IsSpecialMoveTransform(SpecialMoveType{400001}));
}

// The list has an order of its own, neither that of equipping nor that of the type numbers: 106001
// leads, then 102001 from the second manager, then 102002 from the first. Fire passed twice still
// applies its 100 once, giving 2.0.
TEST_F(SkillTotals, InvocationsAreGroupedByMoveAndRepeatedKnowledgeCountsOnce) {
  Boot();
  Equip({{102002, 1}, {106001, 2}, {301002, 100}});
  Equip({{102001, 3}});
  std::vector<float> values;
  for (const auto& content : Main().GetSpecialMoveInvocationList()) values.push_back(content->Value());
  EXPECT_EQ(values, (std::vector{2.f, 3.f, 1.f}));
  EXPECT_EQ(Main().GetKnowledgeEquipDamageUp(std::array{KnowledgeType::Fire, KnowledgeType::Fire}), 2.0);
}

}  // namespace

}  // namespace Vessil::MainGame::Data
