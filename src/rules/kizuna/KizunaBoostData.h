#pragma once

#include <vector>

#include "data/master/KizunaBoostMasterData.h"
#include "data/save/records/ComradeSaveData.h"
#include "engine/base/Event.h"
#include "rules/skills/SkillData.h"

namespace Vessil::MainGame::Data {

/// A node of the kizuna boost tree. It counts as a skill only while every node that it connects from is at its highest
/// level.
class KizunaBoostData : public SkillData {
 public:
  KizunaBoostData(const KizunaBoostMasterData& masterData, KizunaBoostSaveData saveData);

  const KizunaBoostMasterData& MasterData() const { return master; }
  const KizunaBoostSaveData& SaveData() const { return save; }
  int Id() const { return master.Id; }
  float BaseValue() const { return master.BaseValue; }
  float RisingValue() const { return master.RisingValue; }
  int MaxLevel() const { return master.MaxLevel; }
  int ConsumPoint() const { return master.ConsumPoint; }
  int XPosition() const { return master.XPosition; }
  int YPosition() const { return master.YPosition; }
  const std::vector<int>& ConnectIdList() const { return master.ConnectIdList; }
  bool IsRare() const { return master.IsRare; }
  bool IsInfinite() const { return master.MaxLevel == -1; }

  int Level() const { return save.Level; }
  bool IsMaxLevel() const;
  bool IsActive() const;
  bool IsValidity() const override { return save.Level > 0 && IsActive(); }
  float Value() const override { return ValueAt(save.Level); }
  float GetNextValue() const { return IsMaxLevel() ? Value() : ValueAt(save.Level + 1); }

  const std::vector<KizunaBoostData*>& SourceBoostList() const { return sources; }
  void SetSourceBoost(std::vector<KizunaBoostData*> sourceList);
  /// The caller checks that the node is active and that the points suffice.
  void LevelUp();

  Event<> OnOpen;
  Event<> OnLevelUpCallback;

 private:
  float ValueAt(int level) const;

  const KizunaBoostMasterData& master;
  KizunaBoostSaveData save;
  std::vector<KizunaBoostData*> sources;
};

}  // namespace Vessil::MainGame::Data
