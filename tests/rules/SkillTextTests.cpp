/*
 * Tests the wording of skills: signs, units, colours, requests and links. The fixture supplies its
 * own short terms and request rows, so the expected strings depend on those and not on the game's
 * texts.
 */
#include "core/localization/TermStore.h"
#include "rules/skills/SkillLinks.h"
#include "support/RulesFixture.h"
#include "support/SampleSkills.h"

namespace Vessil::MainGame::Data {

namespace {

class SkillTexts : public Testing::RulesFixture {
 protected:
  SkillTexts() {
    // In the request terms {2} takes the request's value and {1} the skill's effect, so four empty
    // moves read "per 4: " followed by the effect.
    for (const auto& [term, text] : std::initializer_list<std::pair<const char*, const char*>>{
             {"Skill/Skill_1", "Attack {0}"},
             {"Skill/Skill_15", "Cooldown {0}"},
             {"Skill/Skill_CoolTimeInvocation", "{1} every {0}"},
             {"Skill/SkillRequest_Level", "Lv{2}"},
             {"Skill/SkillRequest_End_Level", "Lv{2}: {1}"},
             {"Skill/SkillRequest_End_EmptySpecialMoveCount", "per {2}: {1}"},
             {"Skill/SkillRequest_MultiRequest", "{0} & {1}"},
             {"SpecialMove/SpecialMove_400001", "Punch"},
             {"SpecialMove/SpecialMoveReinforce4_400004", "Stuns for <color={0}>{1}</color>"},
             {"Define/SpecialMoveCategory_3", "Fire"},
             {"Other/Enclose", "[{0}]"},
             {"Common/Second", "s"}}) {
      terms.Add(term, text);
    }
    using enum SkillRequestType;
    // Request 5 combines the others, with the counted request 4 between the levels and an id 99
    // that has no row.
    tables.SkillRequests = {{.Id = 1, .Type = HeroLevel, .Value1 = 1},
                            {.Id = 2, .Type = HeroLevel, .Value1 = 2},
                            {.Id = 3, .Type = HeroLevel, .Value1 = 3},
                            {.Id = 4, .Type = EmptySpecialMoveCount, .Value1 = 4},
                            {.Id = 5, .Type = MultiRequest, .MultiRequestIdList = {1, 4, 2, 99, 3}}};
  }

  static std::string Good(const std::string& text) { return "<color=#ff360e>" + text + "</color>"; }
  static std::string Bad(const std::string& text) { return "<color=#0055ff>" + text + "</color>"; }
  static std::string Link(const std::string& id, const std::string& text) {
    return Good("<u><link=\"" + id + "\">" + text + "</link></u>");
  }

  // The lookup finds nothing, so the store knows just the terms added by the constructor. As a
  // member it is ready before the constructor body fills it.
  TermStore terms{[](const std::string&) { return std::nullopt; }, "en"};
};

TEST_F(SkillTexts, FollowTheValueAndColourItByWhetherItHelps) {
  SampleSkill attack(1, 10);
  EXPECT_EQ(attack.SkillText(), "Attack " + Good("+10%"));
  EXPECT_EQ(attack.RequestText(), "");
  EXPECT_TRUE(attack.RequestTextList().empty());
  attack.value = -10;
  EXPECT_EQ(attack.SkillText(), "Attack " + Bad("-10%"));
  // For a cooldown less is better, so the sign that earns the good colour is the opposite of
  // attack's.
  EXPECT_EQ(SampleSkill(15, -10).SkillText(), "Cooldown " + Good("-10%"));
  EXPECT_EQ(SampleSkill(15, 10).SkillText(), "Cooldown " + Bad("+10%"));
  EXPECT_EQ(SampleSkill(102001, 7.5f).SkillText(), "[" + Link("Status_400001", "Punch") + "] every " + Good("7.5s"));
}

TEST_F(SkillTexts, WriteEachTypeOfValueItsOwnWay) {
  // The same 2.5 goes through each id, and 9001 loses the fraction to give +2.
  for (const auto& [id, text] :
       {std::pair{8101, "2.5%"}, {9001, "+2"}, {1003, "2.5"}, {23, "+2.5s"}, {4001, "+2.5"}, {107004, "2.5"}}) {
    EXPECT_EQ(SampleSkill(id, 0).ToReadableString(2.5f), text) << id;
  }
}

TEST_F(SkillTexts, KeepBlockingRequestsApartFromCountedOnes) {
  const SampleSkill skill(1, 10, 5);
  const std::string effect = "Attack " + Good("+10%");
  // The joining term is applied twice, first to Lv1 and Lv2 and then to that result and Lv3.
  // Request 4 and the unknown 99 leave no gap.
  EXPECT_EQ(skill.SkillText(), "Lv1 & Lv2 & Lv3: " + effect);
  EXPECT_EQ(skill.RequestText(), "Lv1 & Lv2 & Lv3");
  EXPECT_EQ(skill.RequestTextList().size(), 3u);
  EXPECT_EQ(*skill.RequestTextList().Find(3), "Lv3");
  EXPECT_EQ(skill.GetNoneRequestSkillText(false, true), "per 4: \n" + effect);
  EXPECT_EQ(skill.GetNoneRequestSkillText(true, true), effect);
  EXPECT_TRUE(SampleSkill(1, 10, 4).RequestTextList().empty());
}

TEST_F(SkillTexts, ShowTheNextLevel) {
  EXPECT_EQ(SampleSkill(1, 10).ChangeValue(1, false, 12, "00FF00"), "10% → <color=#00FF00>12%</color>");
  EXPECT_EQ(SampleSkill(1, 10).ChangeValue(9, true, 12, "00FF00"), "10%");
  EXPECT_EQ(SampleSkill(29, 1).ChangeValue(1, false, 2, ""), "1s → 2s");
  // A first argument of 0 puts a dash in place of the current value.
  EXPECT_EQ(SampleSkill(1001, 0).ChangeValue(0, false, 30, ""), "- → 30s");
  // Two decimals are shown and rounded; cutting 9.559999 would give 9.55.
  EXPECT_EQ(SampleSkill(1001, 9.559999f).ChangeValue(1, false, 9.5f, ""), "9.56s → 9.5s");
  EXPECT_EQ(SampleSkill(107004, 0).ChangeValue(0, false, 2, ""), "- → Stuns for " + Good("2s"));
}

TEST_F(SkillTexts, TurnEveryPieceOfMarkupOnALineIntoItsOwnLink) {
  // A match must stop at the nearest closing tag, or A and B would fall into one link. Category 3
  // has no text of its own and takes Fire from its term. Category 12 has no term here and Status=1
  // no closing tag, and both pass through unchanged.
  EXPECT_EQ(SkillLinks::GetLinkText("<Status=400004>A</Status>, <Status=100001>B</Status>, <SpecialMoveCategory=3>, "
                                    "<SkillSpecialMove>C</SkillSpecialMove> <SpecialMoveCategory=12> <Status=1>"),
            Link("Status_400004", "A") + ", " + Link("Status_100001", "B") + ", " +
                Link("SpecialMoveCategory_3", "Fire") + ", " + Link("SkillSpecialMove", "C") +
                " <SpecialMoveCategory=12> <Status=1>");
}

}  // namespace

}  // namespace Vessil::MainGame::Data
