#pragma once

#include <limits>

#include "core/utility/NumeralEx.h"
#include "data/master/TrainingMasterData.h"
#include "data/save/records/TrainingSaveData.h"
#include "engine/base/Event.h"
#include "rules/skills/SkillData.h"

namespace Vessil::MainGame::Data {

/// A node of the training tree: a passive skill that is raised for protein and time. It can be trained once its parent
/// is at its highest level and the hero's level is high enough.
class TrainingData : public SkillData {
 public:
  TrainingData(const TrainingMasterData& masterData, const TrainingSaveData& saveData)
      : SkillData(masterData), master(masterData), save(saveData) {}

  const TrainingMasterData& MasterData() const { return master; }
  const TrainingSaveData& SaveData() const { return save; }
  int Id() const { return master.Id; }
  int ConnectId() const { return master.ConnectId; }
  float Order() const { return master.Order; }
  float ChildPositionRate() const { return master.ChildPositionRate; }

  int Level() const { return save.Level; }
  /// Tells nobody.
  void SetLevel(int level) { save.Level = level; }
  /// -1 for none.
  int MaxLevel() const { return master.MaxLevel; }
  bool IsInfinite() const { return MaxLevel() == -1; }
  bool IsMaxLevel() const { return Level() >= (IsInfinite() ? std::numeric_limits<int>::max() : MaxLevel()); }
  void LevelUp();
  /// Gives back levels of an earlier life.
  void ReincarnationLevelUp(int addLevel);

  bool IsValidity() const override { return Level() > 0; }
  float Value() const override { return ValueAt(Level()); }
  float GetLastValue() const { return ValueAt(Level() - 1); }
  float GetNextValue() const { return IsMaxLevel() ? Value() : ValueAt(Level() + 1); }

  /// The price of the next level.
  std::int64_t ProteinCount() const;
  /// The seconds that the next level takes, before any rate.
  std::int64_t TrainingTime() const { return master.BaseTrainingTime * (Level() + std::int64_t{1}); }
  /// The full price of all levels up to `level`.
  NumeralEx GetUseProtein(int level) const;
  void SetProteinRate(float rate) { proteinRate = rate; }

  /// The parent; null for a root.
  const TrainingData* SourceData() const { return sourceData; }
  void SetSourceData(const TrainingData* parent);
  int NeedHeroLevel() const { return master.NeedHeroLevel; }
  void SetHeroLevel(int level);
  bool IsOpen() const { return !sourceData || sourceData->IsMaxLevel() || Level() > 0; }
  bool IsClearHeroLevel() const { return heroLevel >= NeedHeroLevel(); }
  bool IsActive() const { return IsOpen() && IsClearHeroLevel(); }
  void CheckOpen();

  Event<> OnOpen;
  Event<> OnClearHeroLevel;
  Event<> OnLevelUpCallback;

 private:
  float ValueAt(int level) const;

  const TrainingMasterData& master;
  TrainingSaveData save;
  const TrainingData* sourceData = nullptr;
  int heroLevel = 0;
  float proteinRate = 1;
};

}  // namespace Vessil::MainGame::Data
