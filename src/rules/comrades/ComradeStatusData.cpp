/*
 * Derives a comrade's price, attack, speed, knowledges and look from its master row and save row.
 * A level change runs through RefleshValue(), which finds the band, walks the prices forward and
 * then computes the attack. Evolution and selection changes rebuild the knowledge lists from the
 * save row. State is updated before the matching event is raised, so listeners can read it at
 * once.
 */
#include "rules/comrades/ComradeStatusData.h"

#include <algorithm>
#include <cassert>
#include <cmath>

#include "core/Director.h"
#include "data/assets/ResourceManager.h"
#include "data/assets/SkeletonDataAssetInstance.h"
#include "data/assets/SkeletonDataAssetManager.h"
#include "data/master/MasterDataManager.h"
#include "engine/skeleton/SkeletonData.h"

namespace Vessil::MainGame::Data {

namespace {

constexpr int NoCostume = 0;
// Keeps the speed above zero even at a rate of 0.
constexpr float MinAttackSpeed = 0.01f;

const LevelUpStatusMasterData& HeroAttackRow() {
  const auto& rows = Director::I().MasterData().LevelUpStatusMasterDataList();
  const auto row = std::ranges::find(rows, HeroStatusType::Attack, &LevelUpStatusMasterData::StatusType);
  assert(row != rows.end());
  return *row;
}

}  // namespace

ComradeStatusData::ComradeStatusData(const ComradeStatusMasterData& masterData, ComradeStatusSaveData saveData)
    : master(masterData),
      attackStatusData(HeroAttackRow()),
      save(std::move(saveData)),
      baseMatatabi(master.BaseMatatabi),
      statusGold(attackStatusData.BaseGold) {
  // A list too short for the slots is replaced by empty ones, so later code can count on
  // MaxSelectCount entries.
  if (std::ssize(save.EquipKnowledgeIndexList) < MaxSelectCount) {
    save.EquipKnowledgeIndexList.assign(MaxSelectCount, NoneSelect);
  }
  for (const KnowledgeStatusMasterData& row : master.KnowledgeDataList) {
    // The knowledge keeps a reference to this level and so follows each level-up; the comrade must
    // not move in memory.
    knowledges.push_back(std::make_unique<KnowledgeStatusData>(row, save.Level));
  }
  SetKnowledgeList();
  RefleshValue();

  const Director& director = Director::I();
  const SkeletonData* look =
      director.SkeletonDataAsset().GetCharacterSkeleton(master.SkeletonFileName, FileNumber(), NoCostume);
  if (look) skeletonEntry = look->Keep();
  iconSprite = director.Resource().GetIconComrade(master.IconFileName, FileNumber(), NoCostume);
  // If either part is missing, the number stays at NoFileNumber and the next
  // LoadSkeletonIconData() requests both.
  if (skeletonEntry && iconSprite) loadFileNumber = FileNumber();
}

void ComradeStatusData::Unlock() {
  isLock = false;
  OnUnlockCallback.Raise();
}

void ComradeStatusData::Open() {
  if (save.IsOpen) return;
  save.IsOpen = true;
  SetKnowledgeList();
  LoadSkeletonIconData();
  OnOpenCallback.Raise();
}

// The limit itself can be reached but not passed. With a limit of 10 and an unmet rule, level 9
// may still rise and level 10 may not; too few evolutions block in the same way.
bool ComradeStatusData::IsPossibleLevelUp() const {
  const bool isBlocked = !isClearLevelLimitRequest || save.EvolutionCount < nowLevelData.RequestEvolutionCount;
  return !(isBlocked && save.Level >= nowLevelData.LevelLimit) && !IsLevelMax();
}

void ComradeStatusData::SetMatatabiRate(float rate) {
  if (rate == matatabiRate) return;
  matatabiRate = rate;
  matatabi = NumeralEx::Floor(baseMatatabi * matatabiRate);
  OnChangeMatatabi.Raise();
}

void ComradeStatusData::LevelUp() {
  if (!IsPossibleLevelUp()) return;
  ++save.Level;
  RefleshValue();
  OnLevelUpCallback.Raise();
}

bool ComradeStatusData::IsPossibleEvolution() const {
  return !IsEvolutionMax() && save.Level >= master.EvolutionDataList[save.EvolutionCount].RequestLevel;
}

void ComradeStatusData::Evolution() {
  if (IsEvolutionMax()) return;
  ++save.EvolutionCount;
  // The new count opens one more knowledge, so the list must be rebuilt before IsMaxSelect()
  // decides whether there is anything to notify about.
  SetKnowledgeList();
  save.IsKnowledgeNoticeFlag = !IsMaxSelect();
  // The rate is unchanged; this announces the speed, which depends on the evolution count.
  SetAttackSpeedRate(attackSpeedRate);
  LoadSkeletonIconData();
  RefleshValue();
  OnEvolutionCallback.Raise();
}

// Starts from the unrated values each time, so rates replace one another instead of piling up. An
// unrated 250 at rate 1.5 gives 375, and the result never falls below 1.
void ComradeStatusData::SetAttackRate(NumeralEx rate) {
  valueRate = rate;
  attack = NumeralEx::Max(1, NumeralEx::Floor(attackRate * valueRate));
  nextAttack = NumeralEx::Max(1, NumeralEx::Floor(nextAttackRate * valueRate));
  OnChangeAttackCallback.Raise(attack);
}

void ComradeStatusData::SetAttackSpeedRate(float rate) {
  attackSpeedRate = rate;
  OnChangeAttackSpeedCallback.Raise(AttackSpeed());
}

float ComradeStatusData::AttackSpeedAt(int evolutionCount) const {
  const float growth = master.RisingAttackSpeed * static_cast<float>(evolutionCount) + 1;
  return std::max(MinAttackSpeed, attackSpeedRate * master.BaseAttackSpeed * growth);
}

// The last row is no band but a step repeated without end. With limits 10 and 50 and a step of 25,
// level 60 takes 1 step and gets limit 75; level 80 takes 2 and gets 100.
void ComradeStatusData::UpdateLevelData() {
  if (save.Level <= nowLevelData.LevelLimit) return;

  const std::vector<ComradeLevelMasterData>& rows = master.LevelDataList;
  assert(rows.size() >= 2);
  const auto step = rows.end() - 1;
  auto band = rows.begin();
  for (adjustLevel = 0; band != step && band->LevelLimit < save.Level; ++band) adjustLevel += band->AdjustLevel;

  if (band != step) {
    nowLevelData = *band;
  } else {
    nowLevelData = *(step - 1);
    const int steps = SaturatingCast<int>(
        std::ceil(static_cast<float>(save.Level - nowLevelData.LevelLimit) / static_cast<float>(step->LevelLimit)));
    // The loop has already added the last band's adjustment once, hence one step fewer.
    adjustLevel += nowLevelData.AdjustLevel * (steps - 1);
    nowLevelData.LevelLimit += steps * step->LevelLimit;
    nowLevelData.RequestValue += steps * step->RequestValue;
  }
  OnChangeLevelLimitCallback.Raise();
}

// Both curves continue from where they stopped. At level 3 without adjustment, a base of 10 and a
// rate of 1.5 give 15, then 23. Hero gold of 10 rising by 1.25 goes 13, 17, 22, 28, so the first
// level costing at least 23 is 5.
void ComradeStatusData::AdvancePrices() {
  for (; priceLevel < save.Level + adjustLevel; ++priceLevel) {
    baseMatatabi = NumeralEx::Ceil(baseMatatabi * master.RisingMatatabiRate);
  }
  for (; statusGold < baseMatatabi; ++statusLevel) {
    statusGold = NumeralEx::Ceil(statusGold * attackStatusData.RisingGold);
  }
  matatabi = NumeralEx::Floor(baseMatatabi * matatabiRate);
}

// The order matters: the band sets adjustLevel for the prices, and the prices set statusLevel for
// the attack.
void ComradeStatusData::RefleshValue() {
  UpdateLevelData();
  AdvancePrices();

  float levelFactor = 1;
  for (const ComradeLevelAttackMasterData& row : master.ComradeLevelAttackDataList) {
    // Reached rows multiply: factors 2 and 3 give 6.
    if (save.Level >= row.RequestLevel) levelFactor *= row.AttackRate;
  }
  const NumeralEx heroAttack =
      NumeralEx(attackStatusData.BaseValue) + NumeralEx(attackStatusData.RisingValue) * (statusLevel - 1);
  const auto attackAt = [&](std::size_t evolutionCount) {
    // Past the end of the list the last rate applies, so a "next" attack exists even at the final
    // evolution.
    return heroAttack * levelFactor * master.AttackRateList[std::min(evolutionCount, master.AttackRateList.size() - 1)];
  };
  attackRate = attackAt(save.EvolutionCount);
  nextAttackRate = attackAt(save.EvolutionCount + 1);
  SetAttackRate(valueRate);
}

bool ComradeStatusData::IsMaxSelect() const {
  if (std::ranges::count(save.EquipKnowledgeIndexList, NoneSelect) == 0) return true;
  // An open Innocence already works, so it never counts as left to select.
  return std::ranges::none_of(knowledges, [](const auto& each) { return each->IsOepn() && !each->IsValidity(); });
}

bool ComradeStatusData::AddKnowledgeIndex(int index) {
  if (index < 0 || index >= std::ssize(knowledges) || IsMaxSelect()) return false;
  if (knowledges[index]->IsSelect() || knowledges[index]->KnowledgeType() == KnowledgeType::Innocence) return false;

  *std::ranges::find(save.EquipKnowledgeIndexList, NoneSelect) = index;
  SetKnowledgeList();
  if (IsMaxSelect()) save.IsKnowledgeNoticeFlag = false;
  OnChangeKnowledgeCallback.Raise();
  return true;
}

void ComradeStatusData::RemoveKnowledgeIndex(int index) {
  std::ranges::replace(save.EquipKnowledgeIndexList, index, NoneSelect);
  SetKnowledgeList();
  OnChangeKnowledgeCallback.Raise();
}

// The list is taken by value, so a caller may pass this comrade's own EquipKnowledgeIndexList(),
// which is cleared first.
void ComradeStatusData::SetKnowledgeIndex(std::vector<int> indexList) {
  save.EquipKnowledgeIndexList.assign(MaxSelectCount, NoneSelect);
  SetKnowledgeList();
  OnChangeKnowledgeCallback.Raise();
  for (const int index : indexList) AddKnowledgeIndex(index);
}

void ComradeStatusData::SetKnowledgeList() {
  selectedKnowledges.clear();
  workingKnowledges.clear();
  for (int index = 0; index < std::ssize(knowledges); ++index) {
    KnowledgeStatusData& knowledge = *knowledges[index];
    // One knowledge is open on joining and one more after each evolution: a count of 1 opens
    // indexes 0 and 1.
    knowledge.SetOpen(save.IsOpen && index <= save.EvolutionCount);
    knowledge.SetSelect(std::ranges::count(save.EquipKnowledgeIndexList, index) > 0);
    if (knowledge.IsSelect()) selectedKnowledges.push_back(&knowledge);
    if (knowledge.IsValidity()) workingKnowledges.push_back(&knowledge);
  }
}

void ComradeStatusData::LoadSkeletonIconData() {
  if (loadFileNumber == FileNumber()) {
    OnLoadSkeletonEntryCallback.Raise();
    OnLoadIconDataCallback.Raise();
    return;
  }
  // The old number is kept for releasing its icon once the new request answers.
  const int oldNumber = std::exchange(loadFileNumber, FileNumber());

  // What fails to load leaves the old look in place.
  const auto takeSkeleton = [this](const SkeletonData* skeleton) {
    if (skeleton && !SkeletonDataAssetInstance::IsSame(skeleton, SkeletonEntry())) {
      SkeletonDataAssetInstance::Destroy(SkeletonEntry());
      skeletonEntry = SkeletonDataAssetInstance::Instantiate(skeleton);
    }
    OnLoadSkeletonEntryCallback.Raise();
  };
  const auto takeIcon = [this, oldNumber](const Sprite* icon) {
    if (icon) iconSprite = icon;
    if (oldNumber != NoFileNumber)
      Director::I().Resource().ReleaseIconComrade(master.IconFileName, oldNumber, NoCostume);
    OnLoadIconDataCallback.Raise();
  };
  const Director& director = Director::I();
  director.SkeletonDataAsset().RegisterCharacterSkeleton(master.SkeletonFileName, loadFileNumber, NoCostume,
                                                         Guard(this, takeSkeleton));
  director.Resource().RegisterIconComrade(master.IconFileName, loadFileNumber, NoCostume, Guard(this, takeIcon));
}

}  // namespace Vessil::MainGame::Data
