/*
 * Applies gained copies and level rises to the treasure's own save record, raising events once the
 * record holds the new values.
 */
#include "rules/sacredtreasures/SacredTreasureStatusData.h"

#include "rules/skills/JoinedSkillText.h"

namespace Vessil::MainGame::Data {

SacredTreasureStatusData::SacredTreasureStatusData(const SacredTreasureStatusMasterData& masterData,
                                                   const SacredTreasureStatusSaveData& saveData,
                                                   const Sprite* iconSprite)
    : master(masterData), save(saveData), iconSprite(iconSprite) {
  for (const SacredTreasureSkillMasterData& row : master.SacredTreasureMasterDataList)
    skillList.emplace_back(row, save);
}

bool SacredTreasureStatusData::OverCheck(const INumeralEx& count) const { return count >= MaxLevel() - Quantity(); }

// With a cap of 10 and 8 held, a gain of 5 adds 2. At the cap a gain adds 0 but still raises
// `OnChangeQuantity`.
void SacredTreasureStatusData::AddQuantity(int count) {
  const bool had = Has();
  save.Quantity += std::min(count, MaxLevel() - Quantity());
  if (count > 0) {
    // The quantity has to rise first, since `RiseTo` refuses while the level is not below it.
    if (!IsOpen()) LevelUp();
    OnChangeQuantity.Raise();
  }
  if (Has() != had) OnHas.Raise();
}

void SacredTreasureStatusData::RiseTo(int level) {
  if (IsMaxLevel() || !IsPossibleLevelUp()) return;
  save.Level = level;
  OnLevelUp.Raise();
}

std::string SacredTreasureStatusData::SkillText() const { return JoinedSkillText(*this); }

}  // namespace Vessil::MainGame::Data
