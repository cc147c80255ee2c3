#pragma once

#include <string>

#include "core/localization/Localization.h"
#include "rules/skills/ISkillParent.h"

namespace Vessil::MainGame::Data {

/// The effects of all of a parent's skills, one below the other, without their requests.
inline std::string JoinedSkillText(const ISkillParent& parent) {
  std::string text;
  for (const SkillData* skill : parent.SkillDataList()) {
    if (!text.empty()) text += Localization::GetText("Common/Pause");
    if (skill->SkillType() != SkillType::None) text += skill->GetNoneRequestSkillText(false, false);
  }
  return text;
}

}  // namespace Vessil::MainGame::Data
