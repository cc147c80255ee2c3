/*
 * Builds the passive skills of one tactic from its table row and puts their text together. The
 * constructor pairs each skill row with the request of the same number, and the text methods read
 * the resulting list. Validity by number goes through the skill contents instead, where the first
 * match decides.
 */
#include "rules/tactics/TacticsStatusData.h"

#include <algorithm>

namespace Vessil::MainGame::Data {

TacticsStatusData::TacticsStatusData(const TacticsStatusMasterData& masterData, TacticsStatusSaveData saveData,
                                     const Sprite* iconSprite)
    : LevelUpItemOf(masterData, saveData, iconSprite) {
  for (const TacticsSkillMasterData& row : master.SkillDataList) {
    tacticsSkillDataList.emplace_back(row, RequestOf(row.SkillNumber), *this);
  }
}

TacticsSkillRequestMasterData TacticsStatusData::RequestOf(int skillNumber) const {
  // Requests are counted from 1, so skill 1 reads entry 0. Skill 0 and numbers past the end get a
  // default request.
  if (skillNumber < 1 || skillNumber > std::ssize(master.RequestDataList)) return {};
  return master.RequestDataList[skillNumber - 1];
}

std::string TacticsStatusData::Description() const {
  return tacticsSkillDataList.empty() ? "" : tacticsSkillDataList.front().SkillText();
}

std::string TacticsStatusData::GetSkillText(int skillNumber) const {
  // Counted beforehand, because the first skill's text is already told whether others share its
  // number.
  const bool isNewline = std::ranges::count(tacticsSkillDataList, skillNumber, &TacticsSkillData::SkillNumber) > 1;
  std::string text;
  bool hasText = false;
  for (const TacticsSkillData& skill : tacticsSkillDataList) {
    if (skill.SkillNumber() != skillNumber) continue;
    if (hasText) text += '\n';
    if (skill.SkillType() == SkillType::None) continue;
    // Skill 0 has no open level: it comes with the tactic, at level 1.
    const float openingValue = skill.ValueAt(std::max(skill.OpenLevel(), 1));
    // A skill that is not valid yet is passed the opening value and a colour explicitly.
    text += skill.IsValidity() ? skill.GetNoneRequestSkillText(hasText, isNewline)
                               : skill.GetNoneRequestSkillText(SkillData::ValueColor, openingValue, hasText, isNewline);
    hasText = true;
  }
  return text;
}

const SkillContent* TacticsStatusData::GetSkillContent(int skillNumber) const {
  for (const auto& content : SkillContentList()) {
    if (content->SkillData().SkillNumber() == skillNumber) return content.get();
  }
  return nullptr;
}

bool TacticsStatusData::IsValidity(int skillNumber) const {
  // An unknown number yields null and so counts as not valid.
  const SkillContent* content = GetSkillContent(skillNumber);
  return content && content->IsValidity();
}

}  // namespace Vessil::MainGame::Data
