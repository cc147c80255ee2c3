#pragma once

#include <map>
#include <memory>
#include <span>

#include "rules/Forward.h"
#include "rules/items/AddedItemData.h"
#include "rules/sacredtreasures/SacredTreasureStatusData.h"

namespace Vessil::MainGame::Data {

/// The sacred treasures, whose skills all count once they are open, and the boxes that they come in. A box's content is
/// settled when it drops, from a seed that lasts the whole life, so restarting the game cannot change it.
class SacredTreasureStatusController : public Object {
 public:
  /// How the box of each rarity looks: 0 normal, 1 epic, 2 ultimate.
  static inline const std::map<RarityType, int> TreasureBoxList{
      {RarityType::Common, 0}, {RarityType::Uncommon, 0}, {RarityType::Rare, 0}, {RarityType::Epic, 1},
      {RarityType::Legend, 1}, {RarityType::Ultimate, 2}, {RarityType::God, 2}};

  void Initialize(const ReincarnationController& reincarnationController, SkillManager& skillManager);

  /// In order of id.
  const auto& SacredTreasureStatusDataList() const { return sacredTreasureStatusDataList; }
  SacredTreasureStatusData* GetData(int id) const;
  std::optional<AddedItemData> AddItem(int id, int count);
  std::optional<AddedItemData> AddItem(const AddItemData& item) { return AddItem(item.Id, item.IntCount()); }

  /// The fraction that passive skills add to the chance of a box.
  void SetSacredBoxDropAddRate(float rate) { dropAddRate = rate; }
  /// The treasure in each box that the first clear of a stage would drop. It changes nothing.
  std::vector<int> GetSacredBoxDrop(int stageId, int reincarnationCount) const;
  /// The treasure in each unopened box, in drop order.
  const std::vector<int>& SacredTreasureBoxList() const { return sacredTreasureBoxList; }
  void AddSacredBox(std::span<const int> idList);
  /// Opens all boxes, and tells which treasures are new.
  std::vector<int> OpenSacredBox();

  void Dirty() { isDirty = true; }
  void SaveSacredTreasureData();

  Event<> OnHas;
  Event<> OnLevelUp;
  Event<> OnChangeQuantity;
  Event<> OnAddSacredBox;

 private:
  /// One of that rarity of which `isWanted` holds, if there is any.
  std::optional<int> DrawTreasure(RarityType rarity, Random& random, auto isWanted) const;

  bool isDirty = false;
  std::vector<std::unique_ptr<SacredTreasureStatusData>> sacredTreasureStatusDataList;
  std::vector<int> sacredTreasureBoxList;
  int dropSeed = 0;
  int dropMaxStageId = 0;
  float dropAddRate = 0;
};

}  // namespace Vessil::MainGame::Data
