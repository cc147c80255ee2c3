/*
 * Tests how guardians turn copies into limit breaks and orbs, how their prices and values are
 * capped, and how the main guardian in slot 0 governs the sub slots behind it. Opening a slot
 * belongs to the main guardian, so swapping or removing that one changes which of the others
 * count. The effects are read from the controller's attack rate and from the player's skill
 * totals.
 */
#include "rules/guardians/GuardianStatusController.h"
#include "rules/skills/MainSkillManager.h"
#include "support/RulesFixture.h"

namespace Vessil::MainGame::Data {

class GuardianTest : public Testing::RulesFixture {
 protected:
  GuardianStatusController& Guardians() const { return player->GuardianStatusController(); }
};

TEST_F(GuardianTest, CopiesBeyondTheLastLimitBreakBecomeOrbs) {
  Boot();
  EXPECT_TRUE(Guardians().AddItem(600001, 1)->AddedItemDataOptionList.empty());
  const auto added = Guardians().AddItem(600001, 7);
  // One copy is the guardian itself and five more are its limit breaks, which makes the quantity
  // 6. The 2 left of the 8 become 20 orbs.
  EXPECT_EQ(added->FindOption<LimitBreakItemData>()->NowLimitBreak, 5);
  EXPECT_TRUE(added->FindOption<ChangeItemData>()->ChangeItemCount == 20);
  EXPECT_EQ(Count(ItemType::GuardianOrb), 20);
  EXPECT_EQ(Guardians().GetData(600001)->Quantity(), 6);
  EXPECT_FALSE(Guardians().AddItem(699999, 1));
}

TEST_F(GuardianTest, PriceAndHitPointsStopAtTheirCaps) {
  tables.GuardianStatus[0].MaxStatusHp = 150;
  Boot();
  Give(600001);
  GuardianStatusData& guardian = *Guardians().GetData(600001);
  EXPECT_EQ(guardian.Orb().GetValueD(), 100);
  // Twenty calls run past the limit: without a limit break the level stops at 10, the price at 400
  // and the hit points at the 150 set above.
  for (int i = 0; i < 20; ++i) guardian.LevelUp();
  EXPECT_EQ(guardian.Level(), 10);
  EXPECT_EQ(guardian.Orb().GetValueD(), 400);
  EXPECT_EQ(guardian.StatusHp(), 150);
  ASSERT_TRUE(Guardians().SpiritPointLevelUp());
  Reload();
  EXPECT_NEAR(Guardians().SpiritAttackRate().GetValueD(), 1.1175, 1e-6);
}

TEST_F(GuardianTest, TheMainGuardianDecidesWhichSubSlotsCount) {
  Boot();
  Give(600001, 3);
  Give(600002);
  Give(600003);
  const auto attackRate = [&] { return Guardians().StatusAttackRate().GetValueD(); };
  const auto bossDamage = [&] { return player->MainSkillManager().GetValue(SkillType::BossDamageUp); };
  EXPECT_EQ(attackRate(), 1);

  EXPECT_TRUE(Guardians().AddEquipmentId(600001, -1));
  EXPECT_TRUE(Guardians().AddEquipmentId(600002, -1));
  EXPECT_FALSE(Guardians().AddEquipmentId(600003, -1));
  EXPECT_TRUE(Guardians().MainGuardian()->IsPossibleOpenSlot());
  // The argument counts the sub slots from 0, so 1 opens the slot with equipment index 2.
  Guardians().MainGuardian()->OpenSlot(1);
  EXPECT_TRUE(Guardians().AddEquipmentId(600003, -1));
  EXPECT_NEAR(attackRate(), 2, 1e-6);
  EXPECT_EQ(bossDamage(), 20);

  Guardians().SwapIndexId(0, 1);  // The new main guardian has not opened the last slot.
  EXPECT_NEAR(attackRate(), 1.75, 1e-6);
  EXPECT_EQ(bossDamage(), 20);
  EXPECT_FALSE(Guardians().AddEquipmentId(600003, -1));
  // A closed slot keeps its guardian but no longer counts it, so 600003 stays at index 2 while the
  // attack rate falls to 1.75.
  EXPECT_EQ(Guardians().GetEquipIndex(600003), 2);
  Guardians().RemoveEquipmentId(600001);
  EXPECT_TRUE(Guardians().AddEquipmentId(600001, -1)) << "one that waits in a closed slot takes up no open one";
  EXPECT_EQ(Guardians().GetEquipIndex(600001), 1);

  Guardians().RemoveEquipmentId(600001);
  Reload();
  EXPECT_EQ(DataStore::Guardian::LoadEquipmentIdList(), (std::vector{600002, 0, 600003}));
  // Without a main guardian no sub slot is open, so the count is 0 although 600003 was saved in
  // the last slot.
  Guardians().RemoveEquipmentId(600002);
  EXPECT_EQ(Guardians().EquipCount(), 0);
  EXPECT_EQ(bossDamage(), 0);
}

TEST_F(GuardianTest, ASlotOpenedOutOfTurnIsTheOneThatIsFilled) {
  tables.GuardianStatus[0].OpenSlotLevelList = {1, 2};
  Boot();
  Give(600001, 3);
  Give(600002);
  Guardians().AddEquipmentId(600001, 0);
  // Slot 2 is opened while slot 1 is still closed. Whichever index is asked for, the guardian must
  // land in the open one and not in the first empty one.
  Guardians().MainGuardian()->OpenSlot(1);
  for (const int askedIndex : {2, 1, -1}) {
    EXPECT_TRUE(Guardians().AddEquipmentId(600002, askedIndex));
    EXPECT_EQ(Guardians().GetEquipIndex(600002), 2) << askedIndex;
  }
}

TEST_F(GuardianTest, InASubSlotABonusHalvesAndTheWaitForAnInvocationDoubles) {
  tables.GuardianStatus[0].GuardianSkillMasterDataList[0].SkillId = 1001;
  Boot();
  // A guardian that is not the main one already reports its sub value. A wait of 10 becomes 20
  // there, a bonus of 10 becomes 5, and the text shows 10 in both places.
  for (const auto& [id, main, sub] : {std::tuple(600001, 10, 20), std::tuple(600002, 10, 5)}) {
    SCOPED_TRACE(id);
    const SkillData& skill = *Guardians().GetData(id)->SkillDataList()[0];
    EXPECT_EQ(skill.Value(), sub);
    EXPECT_EQ(skill.TextValue(), 10);
    Give(id);
    Guardians().AddEquipmentId(id, 0);
    // The same reference is read again, so the value has to follow the equipment without the skill
    // being fetched anew.
    EXPECT_EQ(skill.Value(), main);
  }
}

}  // namespace Vessil::MainGame::Data
