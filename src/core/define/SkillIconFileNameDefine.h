#pragma once

#include <string>
#include <vector>

#include "core/Namespaces.h"

namespace Vessil::SkillIconFileNameDefine {

inline constexpr const char* FileInitialName = "IconSkill_";

std::string FileName(int skillId);
/// The icons that start-up loads.
std::vector<std::string> SkillIconFileNameList();

}  // namespace Vessil::SkillIconFileNameDefine
