#pragma once

#include <algorithm>
#include <optional>
#include <vector>

#include "data/master/ILevelUpItemMasterData.h"
#include "data/save/records/ItemSaveData.h"
#include "engine/base/Event.h"
#include "rules/families/IItemPointData.h"
#include "rules/items/IItemStatusData.h"

namespace Vessil::MainGame::Data {

/// One item's rise in level.
struct LevelUpData {
  int Id = 0;
  int StartLevel = 0;
  int EndLevel = 0;

  bool operator==(const LevelUpData&) const = default;
};

/// A weapon, armour piece, special move or tactic. Its level is a threshold on the copies received, by one table for
/// all four families; at the highest level spare copies can be exchanged. Derive from `LevelUpItemOf`.
class LevelUpItemStatusData : public Object, public IItemPointData, public IItemStatusData {
 public:
  static constexpr int MaxQuantity = 999'999'999;

  virtual const ILevelUpItemMasterData& MasterData() const = 0;
  virtual const LevelUpItemSaveData& SaveData() const = 0;

  int Id() const override { return MasterData().Id; }
  std::string Name() const override { return MasterData().Name(); }
  RarityType Rarity() const final { return MasterData().Rarity; }
  const Sprite* IconSprite() const final { return iconSprite; }
  const std::string& FileName() const { return MasterData().FileName; }
  bool Has() const final { return SaveData().Has(); }
  int Level() const final { return SaveData().Level; }
  int MaxLevel() const final { return MasterData().MaxLevel; }
  int ExchangeQuantity() const { return MasterData().ExchangeQuantity; }
  int GetItemPoint() const final { return MasterData().GetItemPoint; }
  int LevelUpItemPoint() const final { return MasterData().LevelUpItemPoint; }
  int LevelMaxBonusItemPoint() const final { return MasterData().LevelMaxBonusItemPoint; }
  bool OverCheck(const INumeralEx& value) const override;

  /// Every copy received and not exchanged; levels consume none.
  int TotalQuantity() const { return SaveData().Quantity; }
  /// The copies beyond those that the present level took.
  int Quantity() const { return TotalQuantity() - RequestPreviousTotalCount(); }
  /// The copies that the step to the next level takes.
  int LevelUpRequestCount() const;
  /// All the copies that the next level takes, or at the highest level, that it took.
  int LevelUpRequestTotalCount() const;
  /// All the copies that the present level took.
  int RequestPreviousTotalCount() const;
  virtual bool IsPossibleLevelUp() const;
  bool IsPossibleExchange() const { return PossibleExchangeCount() > 0; }
  /// The last of a family has nothing to be exchanged into.
  void SetHasSuccessor(bool value) { hasSuccessor = value; }
  /// Further copies are of no use.
  bool IsComplete() const { return IsMaxLevel() && !hasSuccessor; }

  void AddQuantity(int count);
  /// Rises as far as the copies allow.
  std::optional<LevelUpData> LevelUp();
  /// Gives up spare copies, `ExchangeQuantity` at a time, and tells how many times.
  int Exchange();

  Event<> OnHas;
  Event<> OnLevelUp;
  Event<> OnChangeQuantity;

 protected:
  explicit LevelUpItemStatusData(const Sprite* iconSprite) : iconSprite(iconSprite) {}

 private:
  virtual LevelUpItemSaveData& EditSaveData() = 0;
  int PossibleExchangeCount() const;

  const Sprite* iconSprite;
  bool hasSuccessor = true;
};

/// A levelled item over its family's own kinds of row. A stored level above the highest is lowered to it.
template <class Master, class Save, class Base = LevelUpItemStatusData>
class LevelUpItemOf : public Base {
 public:
  const Master& MasterData() const final { return master; }
  const Save& SaveData() const final { return save; }

  /// The item's row among those saved, or else that of an item not yet owned.
  static Save FindSaveData(const std::vector<Save>& saved, int id) {
    if (const auto found = std::ranges::find(saved, id, &Save::Id); found != saved.end()) return *found;
    Save fresh;
    fresh.Id = id;
    fresh.Level = 1;
    return fresh;
  }

 protected:
  LevelUpItemOf(const Master& masterData, Save saveData, const Sprite* iconSprite)
      : Base(iconSprite), master(masterData), save(std::move(saveData)) {
    save.Level = std::min(save.Level, master.MaxLevel);
  }

  const Master& master;
  Save save;

 private:
  LevelUpItemSaveData& EditSaveData() final { return save; }
};

}  // namespace Vessil::MainGame::Data
