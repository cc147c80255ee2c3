#pragma once

#include <string>
#include <string_view>

#include "data/master/SkillRequestMasterData.h"
#include "rules/Forward.h"

namespace Vessil::MainGame::Data {

/// How each type of skill and each kind of request is put into words. `SkillData` keeps the results.
namespace SkillWording {

std::string Name(const SkillData& skill);
/// The effect, with the value slot still to fill.
std::string Effect(const SkillData& skill);
std::string Value(const SkillData& skill, float value);
std::string Change(const SkillData& skill, int level, bool isMaxLevel, float nextValue, std::string_view color);
/// One request row. The end form leads into the effect, and has the effect slot.
std::string GetRequestText(const SkillRequestMasterData& data, bool isEnd, std::string_view requestColor);

}  // namespace SkillWording

}  // namespace Vessil::MainGame::Data
