#pragma once

#include <vector>

#include "data/master/SkillMasterData.h"

namespace Vessil::Data {

/// One skill of a league.
struct RankingSkillContentMasterData : SkillMasterData {
  int SkillRequestId = 0;
  std::vector<float> SkillValueList;  ///< By class, from the first that has league skills.

  void Fields(auto& field) {
    field("a", SkillRequestId);
    field("b", SkillId);
    field("c", SkillValueList);
  }
};

/// The help and the handicap of a league; the server names the current one by `Id`.
struct RankingSkillMasterData {
  int Id = 0;
  RankingSkillContentMasterData Positive;
  RankingSkillContentMasterData Negative;

  void Fields(auto& field) {
    field("a", Id);
    field("b", Positive);
    field("c", Negative);
  }
};

}  // namespace Vessil::Data
