/*
 * Holds one node's level and derives its value from it, while the nodes it depends on decide
 * whether it is active.
 */
#include "rules/kizuna/KizunaBoostData.h"

#include <algorithm>
#include <limits>

namespace Vessil::MainGame::Data {

KizunaBoostData::KizunaBoostData(const KizunaBoostMasterData& masterData, KizunaBoostSaveData saveData)
    : SkillData(masterData), master(masterData), save(saveData) {
  if (!IsInfinite()) save.Level = std::min(save.Level, master.MaxLevel);
}

bool KizunaBoostData::IsMaxLevel() const {
  return save.Level == (IsInfinite() ? std::numeric_limits<int>::max() : master.MaxLevel);
}

// A node without sources is always active.
bool KizunaBoostData::IsActive() const { return std::ranges::all_of(sources, &KizunaBoostData::IsMaxLevel); }

float KizunaBoostData::ValueAt(int level) const {
  // With base 5 and rise 2, level 3 gives 5 + 2 * 2 = 9.
  return level == 0 ? 0 : master.BaseValue + master.RisingValue * static_cast<float>(level - 1);
}

void KizunaBoostData::SetSourceBoost(std::vector<KizunaBoostData*> sourceList) {
  sources = std::move(sourceList);
  for (const KizunaBoostData* source : sources) {
    source->OnLevelUpCallback.Subscribe(this, [this] {
      // A source at its highest level raises no more level-ups, so OnOpen comes when the last
      // source gets there.
      if (IsActive()) OnOpen.Raise();
    });
  }
}

void KizunaBoostData::LevelUp() {
  if (IsMaxLevel()) return;
  ++save.Level;
  OnLevelUpCallback.Raise();
}

}  // namespace Vessil::MainGame::Data
