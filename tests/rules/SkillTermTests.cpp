/*
 * Builds samples of the skill types and request kinds and checks that their wording is complete. A
 * brace left in a finished text means that a placeholder was not filled.
 */
#include <gmock/gmock.h>

#include "core/Director.h"
#include "core/define/Define.h"
#include "core/localization/TermStore.h"
#include "data/master/MasterDataManager.h"
#include "rules/skills/SkillWording.h"
#include "support/HeadlessEngine.h"
#include "support/SampleSkills.h"

namespace Vessil::MainGame::Data {

TEST(SkillTerms, EverySkillTypeAndRequestKindHasItsWords) {
  const Testing::HeadlessEngine engine;
  const TermStore terms;
  MasterDataManager master;
  Director director;
  director.managers.masterData = &master;

  for (const SkillType type : EnumValues<SkillType>()) {
    const int id = static_cast<int>(type);
    if (type == SkillType::None || type == SkillType::Reinforce4) continue;  // Some moves have that one.
    const SampleSkill skill(id < 100000 ? id : id + 1, 5);
    EXPECT_EQ((skill.SkillName() + skill.SkillText()).find('{'), std::string::npos) << EnumName(type);
  }

  // The kinds are walked as consecutive numbers, so one added after GuardianSortie is not covered
  // until this bound moves.
  for (int kind = 1; kind <= static_cast<int>(SkillRequestType::GuardianSortie); ++kind) {
    for (const std::size_t targets : {1, 2}) {
      const SkillRequestMasterData request{.Type = SkillRequestType{kind},
                                           .KnowledgeTypeBits = targets == 1 ? 0b1 : 0b11,
                                           .SpecialMoveCategoryList = std::vector(targets, SpecialMoveCategory::Sky)};
      EXPECT_EQ(SkillWording::GetRequestText(request, false, "").find('{'), std::string::npos) << kind;
      // Passing true must leave a {0} standing at the end of the text.
      EXPECT_TRUE(SkillWording::GetRequestText(request, true, "").ends_with("{0}")) << kind;
    }
  }
  // Has to come last, because the store gathers missing terms from the lookups above. Terms with
  // other prefixes may be missing.
  EXPECT_THAT(terms.MissingTerms(), testing::Each(testing::Not(testing::StartsWith("Skill/"))));
}

}  // namespace Vessil::MainGame::Data
