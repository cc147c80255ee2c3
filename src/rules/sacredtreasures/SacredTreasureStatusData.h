/*
 * Pairs a treasure's fixed master row with its own copy of the save record and derives its state
 * from the two. The copies held are the ceiling for the level: `AddQuantity` raises the quantity,
 * and `LevelUp` and `MaxLevelUp` go through `RiseTo`, which spends nothing and does nothing when
 * no rise is possible.
 */
#pragma once

#include <deque>

#include "engine/base/Event.h"
#include "rules/items/IItemStatusData.h"
#include "rules/sacredtreasures/SacredTreasureSkillData.h"
#include "rules/skills/ISkillParent.h"

namespace Vessil::MainGame::Data {

/// A sacred treasure. Its first copy opens it, and each further one allows a level at no other cost.
class SacredTreasureStatusData : public Object, public IItemStatusData, public ISkillParent {
 public:
  SacredTreasureStatusData(const SacredTreasureStatusMasterData& masterData,
                           const SacredTreasureStatusSaveData& saveData, const Sprite* iconSprite);

  const SacredTreasureStatusMasterData& MasterData() const { return master; }
  const SacredTreasureStatusSaveData& SaveData() const { return save; }

  int Id() const override { return master.Id; }
  std::string Name() const override { return master.Name(); }
  std::string Description() const override { return Name(); }
  RarityType Rarity() const override { return master.RarityType; }
  const Sprite* IconSprite() const override { return iconSprite; }
  bool Has() const override { return Quantity() > 0; }
  /// True already when that many more would reach the cap.
  bool OverCheck(const INumeralEx& count) const override;

  int Quantity() const { return save.Quantity; }
  /// Copies beyond `MaxLevel` are lost.
  void AddQuantity(int count);

  bool IsOpen() const { return Level() > 0; }
  int Level() const { return save.Level; }
  int MaxLevel() const { return master.MaxLevel; }
  bool IsMaxLevel() const { return Level() >= MaxLevel(); }
  bool IsPossibleLevelUp() const { return Level() < Quantity(); }
  void LevelUp() { RiseTo(Level() + 1); }
  // With 4 copies at level 1 this goes straight to 4 and raises `OnLevelUp` once.
  void MaxLevelUp() { RiseTo(Quantity()); }

  std::vector<const SkillData*> SkillDataList() const override { return ListSkills(skillList); }
  std::string SkillText() const;

  Event<> OnHas;
  Event<> OnChangeQuantity;
  Event<> OnLevelUp;

 private:
  void RiseTo(int level);

  // Held by reference, so the master row must outlive this object.
  const SacredTreasureStatusMasterData& master;
  // Declared before `skillList`, whose rows the constructor builds from this member.
  SacredTreasureStatusSaveData save;
  const Sprite* iconSprite;
  // A deque leaves its elements in place when it grows at the end, so pointers from
  // `SkillDataList` stay valid.
  std::deque<SacredTreasureSkillData> skillList;
};

}  // namespace Vessil::MainGame::Data
