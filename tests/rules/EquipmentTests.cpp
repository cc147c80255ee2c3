/*
 * Tests the weapon, armor, special move and tactics controllers: what may be equipped, how slots
 * open and are remembered, and what the equipped items add to totals. Where a player is booted, an
 * equipment change can be followed into the skill totals; two tests build a controller by itself
 * and leave the player out. Saved ids and levels are written before loading, because that is when
 * they are read.
 */
#include <cmath>

#include "rules/gear/ArmorStatusController.h"
#include "rules/gear/WeaponStatusController.h"
#include "rules/moves/SpecialMoveStatusController.h"
#include "rules/skills/MainSkillManager.h"
#include "rules/tactics/TacticsStatusController.h"
#include "support/RulesFixture.h"

namespace Vessil::MainGame::Data {

class EquipmentTest : public Testing::RulesFixture {
 protected:
  WeaponStatusController& Weapons() const { return player->WeaponStatusController(); }
  SpecialMoveStatusController& Moves() const { return player->SpecialMoveStatusController(); }
  TacticsStatusController& Tactics() const { return player->TacticsStatusController(); }
};

TEST_F(EquipmentTest, GearThatTheTablesHaveLostGivesWayToTheFirst) {
  DataStore::Weapon::SaveEquipmentId(100099);
  DataStore::Armor::SaveEquipmentId(200099);
  Boot();
  // The first row takes the place of an unknown id, but that does not make it owned: there is
  // still no highest weapon.
  EXPECT_EQ(Weapons().EquipmentId(), 100001);
  EXPECT_EQ(player->ArmorStatusController().EquipmentId(), 200001);
  EXPECT_EQ(Weapons().GetHighestStatusData(), nullptr);
}

TEST_F(EquipmentTest, OnlyOwnedWeaponsAreEquippedAndTotalled) {
  Boot();
  int changes = 0;
  Weapons().OnChangeEquipment.Subscribe(&listener, [&] { ++changes; });
  EXPECT_FALSE(Weapons().SetEquipmentId(100002));
  Give(100002, 5);
  Give(100003);
  EXPECT_TRUE(Weapons().SetEquipmentId(100002));
  // Equipping the same weapon again succeeds without raising a second change event.
  EXPECT_TRUE(Weapons().SetEquipmentId(100002));
  EXPECT_EQ(changes, 1);
  Weapons().AllLevelUp();
  Reload();
  EXPECT_EQ(Weapons().GetHighestStatusData()->Id(), 100003);

  // The ranking includes this extra rate, so 100002 overtakes 100003, which was the highest
  // before.
  Weapons().SetAttackRate({{100002, 2.f}});
  EXPECT_FLOAT_EQ(Weapons().EquipmentWeaponData().AttackRate(), 3.4f);
  EXPECT_NEAR(Weapons().TotalAttackValue().GetValueD(), 440, 1e-3);
  EXPECT_EQ(Weapons().GetHighestStatusData()->Id(), 100002);
}

TEST_F(EquipmentTest, TheHeartRateSlowsWithEachHundredLevels) {
  // Growth is 12 % a level for the first hundred levels and 11 % for the next, so level 150 gives
  // 1.12^100 * 1.11^50. The check below divides by the expected value, as a fixed tolerance would
  // not suit numbers of such different sizes.
  for (const auto [level, growth] : {std::pair{0, 1.0}, {150, std::pow(1.12, 100) * std::pow(1.11, 50)}}) {
    DataStore::Armor::SaveHeartLevel(level);
    ArmorStatusController armor;
    armor.Initialize();
    EXPECT_NEAR(armor.HeartRate().GetValueD() / (1 + growth / 10), 1, 1e-4);
  }
}

TEST_F(EquipmentTest, SlotsOpenWithTheFamilyLevelAndRememberThatTheyAreNew) {
  DataStore::SpecialMove::SaveSmashLevel(5);
  Boot();
  for (int id = 400001; id <= 400007; ++id) Give(id, 20);
  Moves().AllLevelUp();
  // An index of -1 asks for a free slot. There is just one so far, so the second move is refused,
  // and ItemPointLevelUp() then opens another.
  EXPECT_TRUE(Moves().AddEquipmentId(400001, -1));
  EXPECT_FALSE(Moves().AddEquipmentId(400002, -1));
  ASSERT_TRUE(Moves().ItemPointLevelUp());
  Reload();
  // A slot that has never been filled is saved as -1 and one that has been emptied as 0, which is
  // how a new slot is still known after a reload.
  EXPECT_EQ(DataStore::SpecialMove::LoadEquipmentIdList(), (std::vector{400001, -1}));
  EXPECT_EQ(Moves().NeverSetIndexList(), std::set{1});

  // Moving an equipped move frees its old slot 0, and 400002 then pushes it out of slot 1
  // altogether.
  Moves().AddEquipmentId(400001, 1);
  EXPECT_EQ(Moves().EmptyIndex(), 0);
  Moves().AddEquipmentId(400002, 1);
  EXPECT_EQ(Moves().GetEquipIndex(400001), -1);
  Moves().SwapIndexId(0, 1);
  Reload();
  EXPECT_EQ(DataStore::SpecialMove::LoadEquipmentIdList(), (std::vector{400002, 0}));
}

TEST_F(EquipmentTest, CategoriesComeFromRowsResearchAndSkillsAndCountOnce) {
  using enum SpecialMoveCategory;
  tables.SpecialMoveStatus[6].Id = 400008;
  tables.SpecialMoveStatus[5].IsItem = false;
  SpecialMoveStatusController moves;  // By itself, or the player's own skills would set the granted list.
  moves.Initialize();
  moves.AddItem(400008, 1);
  moves.AddEquipmentId(400008, 0);
  for (int level = 1; level <= 3; ++level) {
    moves.EquipmentSpecialMoveDataList()[0]->ResearchLevelUp();
    // Fire is added at the third research level and not before, although the move is equipped
    // throughout.
    EXPECT_EQ(moves.CategoryCountList().at(Fire), level == 3 ? 1 : 0);
  }
  moves.SetSpecialMoveCategoryGrantList({CatPad, Magic});
  EXPECT_EQ(moves.CategoryCountList().at(CatPad), 1);
  EXPECT_EQ(moves.CategoryCountList().at(Magic), 1);

  EXPECT_NE(moves.GetSpecialMoveStatusData(400006), nullptr);
  EXPECT_FALSE(moves.AddEquipmentId(400006, 0));
}

TEST_F(EquipmentTest, AnEquippedTacticsSkillsOpenWithItsLevel) {
  tables.TacticsStatus[0].SkillDataList[0].MaxLevel = 2;
  Boot();
  const auto total = [&](SkillType type) { return player->MainSkillManager().GetValue(type); };
  Give(500001, 5);
  Give(500002);
  const float attackWithout = total(SkillType::AttackUp);
  Tactics().AddEquipmentId(500001, 0);
  EXPECT_EQ(total(SkillType::AttackUp), attackWithout + 10);
  EXPECT_FALSE(Tactics().GetTacticsStatusData(500001)->IsValidity(2));

  Tactics().AllLevelUp();
  EXPECT_EQ(total(SkillType::HitPointUp), 12);
  Reload();
  // The first skill stops at its maximum of 2 and so gains just 1, from 10 to 11, while the
  // tactics' level has gone on and brought the other skill to 12.
  EXPECT_EQ(total(SkillType::AttackUp), attackWithout + 11);

  int changes = 0;
  Tactics().OnChangeEquipment.Subscribe(&listener, [&] { ++changes; });
  Tactics().AddEquipmentId(500002, 0);
  EXPECT_EQ(changes, 2);
  EXPECT_EQ(total(SkillType::HitPointUp), 0);
}

}  // namespace Vessil::MainGame::Data
