#include <gtest/gtest.h>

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

  std::vector<int> ids = {101001, 102001, 103001, 104001, 105001, 106001, 201001, 202001,
                          203001, 301001, 302001, 401001, 501001, 502001, 503001};
  for (int id = 1; id < 10000; ++id) {
    if (Define::GetSkillType(id).Skill != SkillType::None) ids.push_back(id);
  }
  for (const int id : ids) {
    const SampleSkill skill(id, 5);
    EXPECT_EQ((skill.SkillName() + skill.SkillText()).find('{'), std::string::npos) << skill.SkillText();
  }

  for (int kind = 1; kind <= static_cast<int>(SkillRequestType::GuardianSortie); ++kind) {
    for (const std::size_t targets : {1, 2}) {
      const SkillRequestMasterData request{.Type = SkillRequestType{kind},
                                           .KnowledgeTypeBits = targets == 1 ? 0b1 : 0b11,
                                           .SpecialMoveCategoryList = std::vector(targets, SpecialMoveCategory::Sky)};
      EXPECT_EQ(SkillWording::GetRequestText(request, false, "").find('{'), std::string::npos) << kind;
      EXPECT_TRUE(SkillWording::GetRequestText(request, true, "").ends_with("{0}")) << kind;
    }
  }
  for (const std::string& term : terms.MissingTerms()) EXPECT_FALSE(term.starts_with("Skill/")) << term;
}

}  // namespace Vessil::MainGame::Data
