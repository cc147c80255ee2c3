/*
 * Computes a node's value and protein price from its level, and raises events as the level, its
 * parent or the hero makes it available. A parent's level-up leads to the child's `CheckOpen`.
 */
#include "rules/training/TrainingData.h"

#include <cmath>

namespace Vessil::MainGame::Data {

void TrainingData::LevelUp() {
  if (IsMaxLevel()) return;
  ++save.Level;
  OnLevelUpCallback.Raise();
}

void TrainingData::ReincarnationLevelUp(int addLevel) {
  save.Level += addLevel;
  OnLevelUpCallback.Raise();
}

// Level 1 gives the base value, level 3 the base plus two rises.
float TrainingData::ValueAt(int level) const {
  return level <= 0 ? 0 : master.BaseValue + master.RisingValue * static_cast<float>(level - 1);
}

std::int64_t TrainingData::ProteinCount() const {
  const std::int64_t fullPrice = master.BaseItemCount + std::int64_t{master.RisingItemCount} * Level();
  return SaturatingCast<std::int64_t>(std::floor(proteinRate * static_cast<float>(fullPrice)));
}

NumeralEx TrainingData::GetUseProtein(int level) const {
  // Sums the rises 0 to level - 1: three levels cost 3 bases and 0 + 1 + 2 = 3 rises.
  const std::int64_t steps = std::int64_t{level} * (level - 1) / 2;
  return NumeralEx(level) * master.BaseItemCount + NumeralEx(steps) * master.RisingItemCount;
}

void TrainingData::SetSourceData(const TrainingData* parent) {
  sourceData = parent;
  // A null parent is never dereferenced here, since a node without one is open.
  if (!IsOpen()) parent->OnLevelUpCallback.Subscribe(this, &TrainingData::CheckOpen);
}

void TrainingData::SetHeroLevel(int level) {
  // Once the requirement is met the stored level stays put, so `OnClearHeroLevel` is raised at
  // most once.
  if (IsClearHeroLevel()) return;
  heroLevel = level;
  if (IsClearHeroLevel()) OnClearHeroLevel.Raise();
  CheckOpen();
}

void TrainingData::CheckOpen() {
  if (IsActive()) OnOpen.Raise();
}

}  // namespace Vessil::MainGame::Data
