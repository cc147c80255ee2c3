#pragma once

#include "core/utility/NumeralEx.h"
#include "data/master/LevelUpStatusMasterData.h"
#include "data/save/records/UserSaveData.h"
#include "engine/base/Event.h"

namespace Vessil::MainGame::Data {

/// A hero status that is raised for gold: its value grows linearly with its level, and its price geometrically. While
/// locked it keeps the value of its level, but shows the price of the first.
class HeroLevelUpStatusData : public Object {
 public:
  HeroLevelUpStatusData(const LevelUpStatusMasterData& masterData, const LevelUpStatusSaveData& saveData);

  const LevelUpStatusMasterData& MasterData() const { return master; }
  const LevelUpStatusSaveData& SaveData() const { return save; }
  std::string Name() const { return master.Name(); }
  HeroStatusType StatusType() const { return master.StatusType; }
  Vessil::ReleaseRequestType ReleaseRequestType() const { return master.ReleaseRequestType; }
  float ReleaseValue() const { return master.ReleaseValue; }
  ReleaseRule Release() const { return master.Release(); }

  bool IsOpen() const { return isOpen; }
  int Level() const { return save.Level; }
  bool IsLevelMax() const { return Level() >= master.MaxLevel(); }
  const NumeralEx& Value() const { return value; }
  float FloatValue() const { return static_cast<float>(value); }
  /// The value before `ValueRate`.
  float BaseValue() const { return static_cast<float>(baseValue); }
  /// Added to the four critical statuses; a factor on the others.
  const NumeralEx& ValueRate() const { return valueRate; }
  /// The price of the next level.
  const NumeralEx& Gold() const { return gold; }

  void Open();
  void Lock();
  /// The caller has spent `Gold`.
  void LevelUp();
  /// Tells nobody; value and price follow at the next level-up, opening or locking.
  void SetLevel(int newLevel) { save.Level = newLevel; }
  void SetValueRate(NumeralEx rate);
  void SetGoldRate(float rate);

  Event<> OnOpenCallback;
  Event<> OnLevelUpCallback;
  Event<> OnChangeGold;  ///< For a change of the gold rate, but not for a level-up.
  Event<> OnChangeValueCallback;

 private:
  void Recompute();
  void RefleshValue();
  NumeralEx RatedValue() const;
  void SetGold() { gold = NumeralEx::Floor(baseGold * goldRate); }

  const LevelUpStatusMasterData& master;
  LevelUpStatusSaveData save;
  NumeralEx valueRate, baseValue, value;
  NumeralEx baseGold, gold;
  int level = 0;  ///< The level that `baseGold` belongs to; 0 for none.
  float goldRate = 1;
  bool isOpen = false;
};

}  // namespace Vessil::MainGame::Data
