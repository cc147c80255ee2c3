#pragma once

#include <deque>

#include "rules/families/LevelUpItemStatusData.h"
#include "rules/skills/ISkillParent.h"
#include "rules/tactics/TacticsSkillData.h"

namespace Vessil::MainGame::Data {

/// A tactic: a levelled item that carries passive skills. They are numbered from 0 and count only in that order; one
/// number may stand for several skills.
class TacticsStatusData : public LevelUpItemOf<TacticsStatusMasterData, TacticsStatusSaveData>, public ISkillParent {
 public:
  static constexpr int TacticsSkillCount = 4;

  TacticsStatusData(const TacticsStatusMasterData& masterData, TacticsStatusSaveData saveData,
                    const Sprite* iconSprite);

  int Id() const override { return master.Id; }
  std::string Description() const override;
  std::vector<const SkillData*> SkillDataList() const override { return ListSkills(tacticsSkillDataList); }
  bool IsRequestConnection() const override { return true; }

  /// Rich text. A skill that is still closed shows the value that it will open with.
  std::string GetSkillText(int skillNumber) const;
  /// The first of that number; null if there is none.
  const SkillContent* GetSkillContent(int skillNumber) const;
  int GetTacticsRequestOpenLevel(int skillNumber) const { return RequestOf(skillNumber).OpenLevel; }
  /// Whether the skill is open and its request met, whatever the lower numbers say.
  bool IsValidity(int skillNumber) const;

 private:
  TacticsSkillRequestMasterData RequestOf(int skillNumber) const;

  std::deque<TacticsSkillData> tacticsSkillDataList;
};

}  // namespace Vessil::MainGame::Data
