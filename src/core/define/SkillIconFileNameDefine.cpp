/*
 * Builds the names of skill icons from skill ids, for one id or for the fixed set listed here.
 */
#include "core/define/SkillIconFileNameDefine.h"

#include <fmt/format.h>

#include <utility>

namespace Vessil::SkillIconFileNameDefine {

// Pads the id with zeros to six digits, so 1001 gives IconSkill_001001.
std::string FileName(int skillId) { return fmt::format("{}{:06}", FileInitialName, skillId); }

std::vector<std::string> SkillIconFileNameList() {
  // Both ends of a run are included, and a single id is a run with equal ends. Ids between runs,
  // such as 2004 and 101022, get no entry.
  static constexpr std::pair<int, int> idRuns[] = {
      {1, 16},          {1001, 1001},     {2001, 2003},     {2005, 2008},     {101001, 101021}, {101023, 101023},
      {102023, 102023}, {103023, 103023}, {201001, 201005}, {202001, 202005}, {301002, 301006}, {302002, 302006},
  };
  std::vector<std::string> names;
  for (const auto& [first, last] : idRuns) {
    for (int id = first; id <= last; ++id) names.push_back(FileName(id));
  }
  return names;
}

}  // namespace Vessil::SkillIconFileNameDefine
