#pragma once

#include <deque>

#include "core/utility/NumeralEx.h"
#include "data/save/records/ItemSaveData.h"
#include "engine/base/Event.h"
#include "rules/guardians/GuardianSkillData.h"
#include "rules/items/IItemStatusData.h"
#include "rules/skills/ISkillParent.h"

namespace Vessil::MainGame::Data {

/// The passive skills' factors on a guardian's three values.
struct GuardianStatusRate {
  float GuardianAttackRate = 1;
  float StatusAttackRate = 1;
  float StatusHpRate = 1;

  bool operator==(const GuardianStatusRate&) const = default;
};

/// A guardian. It is levelled with orbs, and every copy after the first is a limit break, which strengthens it and lets
/// it open sub slots.
class GuardianStatusData : public Object, public IItemPointData, public IItemStatusData, public ISkillParent {
 public:
  GuardianStatusData(const GuardianStatusMasterData& masterData, GuardianStatusSaveData saveData,
                     const Sprite* iconSprite);

  const GuardianStatusMasterData& MasterData() const { return master; }
  const GuardianStatusSaveData& SaveData() const { return save; }

  int Id() const override { return master.Id; }
  std::string Name() const override { return master.Name(); }
  std::string Description() const override { return Name(); }
  RarityType Rarity() const override { return master.RarityType; }
  const Sprite* IconSprite() const override { return iconSprite; }
  bool Has() const override { return save.Quantity > 0; }
  bool OverCheck(const INumeralEx& count) const override;

  int Level() const override { return save.Level; }
  int MaxLevel() const override { return master.MaxLevel; }
  int GetItemPoint() const override { return master.GetItemPoint; }
  int LevelUpItemPoint() const override { return master.LevelUpItemPoint; }
  int LevelMaxBonusItemPoint() const override { return master.LevelMaxBonusItemPoint; }
  /// The price of the next level.
  NumeralEx Orb() const;
  /// The caller has spent `Orb`.
  void LevelUp();

  int Quantity() const { return save.Quantity; }
  int MaxQuantity() const { return MaxLimitBreak() + 1; }
  int LimitBreak() const { return std::max(save.Quantity - 1, 0); }
  int MaxLimitBreak() const { return master.MaxLimitBreak; }
  bool IsMaxLimitBreak() const { return LimitBreak() >= MaxLimitBreak(); }
  int OverLimitBreakGetOrb() const { return master.OverLimitBreakGetOrb; }
  /// Tells how many of the copies were beyond the last limit break.
  int AddQuantity(int count);

  // Percent: its own attack, and what it adds to the hero's attack and hit points.
  float GuardianAttack() const;
  float StatusAttack() const;
  float StatusHp() const;
  float AttackSpeed() const { return master.AttackSpeed; }
  void SetStatusRate(const GuardianStatusRate& newRate);

  // `index` counts the sub slots from 0, as `OpenSlotLevelList` does.
  bool IsOpenSlot(int index) const;
  void OpenSlot(int index);
  /// Whether a limit break has earned a slot that the player has yet to open.
  bool IsPossibleOpenSlot() const;

  std::vector<const SkillData*> SkillDataList() const override { return ListSkills(skillList); }
  void SetMainFlag(bool isMain);

  Event<> OnHas;
  Event<> OnLevelUp;
  Event<> OnLimitBreak;  ///< Also for the first copy.
  Event<> OnOpenSlot;
  Event<> OnPossibleOpenSlot;
  Event<> OnUpdateStatusRate;

 private:
  float Grown(float base, float perLevel, float perLimitBreak) const;
  bool CanOpenSlot(int index) const;

  const GuardianStatusMasterData& master;
  GuardianStatusSaveData save;
  const Sprite* iconSprite;
  std::deque<GuardianSkillData> skillList;
  GuardianStatusRate rate;
};

}  // namespace Vessil::MainGame::Data
