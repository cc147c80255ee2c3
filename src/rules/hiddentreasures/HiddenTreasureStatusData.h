#pragma once

#include <deque>

#include "core/utility/NumeralEx.h"
#include "data/save/records/ItemSaveData.h"
#include "engine/base/Event.h"
#include "engine/draw/Sprite.h"
#include "rules/families/IItemPointData.h"
#include "rules/hiddentreasures/HiddenTreasureSkillData.h"
#include "rules/skills/ISkillParent.h"

namespace Vessil::MainGame::Data {

/// A hidden treasure: opened, levelled and limit-broken for fragments, which the screen spends before it calls.
class HiddenTreasureStatusData : public Object, public IItemPointData, public ISkillParent {
 public:
  static constexpr int FirstLimitLevel = 100;
  static constexpr int AddLimitLevel = 20;
  static constexpr int MaxLimitBreakCount = 5;
  static constexpr int MaxLimitLevel = FirstLimitLevel + AddLimitLevel * MaxLimitBreakCount;

  HiddenTreasureStatusData(const HiddenTreasureStatusMasterData& masterData,
                           const HiddenTreasureStatusSaveData& saveData, const Sprite* iconSprite);

  const HiddenTreasureStatusMasterData& MasterData() const { return master; }
  const HiddenTreasureStatusSaveData& SaveData() const { return save; }
  int Id() const override { return master.Id; }
  std::string Name() const { return master.Name(); }
  const Sprite* IconSprite() const { return iconSprite; }
  int Group() const { return master.Group; }
  /// Its weight when the next opening is drawn.
  float Rate() const { return master.Rate; }

  bool IsOpen() const { return save.IsOpen; }
  bool Has() const override { return IsOpen(); }
  int Level() const override { return save.Level; }
  int LimitBreak() const { return save.LimitBreak; }
  int MaxLevel() const override { return FirstLimitLevel + AddLimitLevel * LimitBreak(); }
  int GetItemPoint() const override { return master.GetCollectorPoint; }
  int LevelUpItemPoint() const override { return master.LevelUpCollectorPoint; }
  int LevelMaxBonusItemPoint() const override { return 0; }

  void Open();
  void LevelUp();
  /// Only at the highest level. The caller stops at `MaxLimitBreakCount`.
  void LimitBreakUp();
  /// Opens it if need be, and gives back what an earlier life had reached.
  void ReincarnationLevelUp(int addedLevels, int addLimitBreak);

  /// The price of the next level.
  NumeralEx Fragment() const { return Discounted(fragment); }
  /// The price of the limit break, once at the highest level.
  NumeralEx LimitBreakFragment() const { return Discounted(GetLimitBreakFragment(fragment, LimitBreak())); }
  static NumeralEx GetLimitBreakFragment(NumeralEx levelFragment, int limitBreak);
  /// What the way from level 1 is worth, leaving out the rise in price that each limit break brings.
  NumeralEx GetUseHiddenTreasureFlagment(int targetLevel, int targetLimitBreak) const;
  void SetHiddenTreasureFragmentRate(float rate) { fragmentRate = rate; }

  std::vector<const SkillData*> SkillDataList() const override { return ListSkills(skillList); }
  std::string SkillText() const;
  /// Levels that passive skills lend to its skills.
  int AddLevel() const { return addLevel; }
  void SetAddLevel(int value) { addLevel = value; }

  Event<> OnOpenCallback;
  Event<> OnLevelUpCallback;
  Event<> OnLimitBreakCallback;

 private:
  NumeralEx Discounted(NumeralEx price) const { return NumeralEx::Floor(price * fragmentRate); }
  NumeralEx NextFragment(NumeralEx price) const { return NumeralEx::Ceil(price * master.RisingFragment); }
  void RefreshFragment();

  const HiddenTreasureStatusMasterData& master;
  HiddenTreasureStatusSaveData save;
  const Sprite* iconSprite;
  std::deque<HiddenTreasureSkillData> skillList;
  NumeralEx fragment;
  float fragmentRate = 1;
  int addLevel = 0;
};

}  // namespace Vessil::MainGame::Data
