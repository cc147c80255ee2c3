#pragma once

#include <vector>

#include "core/define/ComradeType.h"
#include "core/define/HeroStatusType.h"
#include "core/define/KnowledgeType.h"
#include "core/define/SkillRequestType.h"
#include "core/define/SpecialMoveCategory.h"

namespace Vessil::Data {

/// A condition under which a skill is active; skill rows name it by `SkillRequestId`.
struct SkillRequestMasterData {
  int Id = 0;
  SkillRequestType Type{};
  float Value1 = 0;           ///< A level or a count.
  int KnowledgeTypeBits = 0;  ///< Bit 0 is `Innocence`, bit 5 `Dark`.
  int ComradeBits = 0;        ///< Bit n is comrade n.
  std::vector<SpecialMoveCategory> SpecialMoveCategoryList;
  std::vector<int> MultiRequestIdList;  ///< The rows that a `MultiRequest` stands for.
  float Value2 = 0;                     ///< The second threshold of the kinds that count things at a level.
  Vessil::HeroStatusType HeroStatusType{};
  std::vector<int> GuardianIdList;

  std::vector<KnowledgeType> KnowledgeTypeList() const;
  std::vector<ComradeType> ComradeIdList() const;

  void Fields(auto& field) {
    field("a", Id);
    field("b", Type);
    field("c", Value1);
    field("d", KnowledgeTypeBits);
    field("e", ComradeBits);
    field("f", SpecialMoveCategoryList);
    field("g", MultiRequestIdList);
    field("h", Value2);
    field("i", HeroStatusType);
    field("j", GuardianIdList);
  }
};

}  // namespace Vessil::Data
