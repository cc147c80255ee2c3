#pragma once

#include <string>
#include <vector>

#include "core/Namespaces.h"

/// The file names of the skill icons.
namespace Vessil::SkillIconFileNameDefine {

inline constexpr const char* FileInitialName = "IconSkill_";

std::string FileName(int skillId);
/// The icons that start-up loads.
std::vector<std::string> SkillIconFileNameList();

}  // namespace Vessil::SkillIconFileNameDefine
