#pragma once

#include <set>
#include <span>

#include "rules/families/EquipmentSlots.h"
#include "rules/families/LevelUpItemStatusController.h"

namespace Vessil::MainGame::Data {

/// A levelled-item family whose items are equipped in slots, which open as the family's item-point level rises.
class SlottedItemController : public LevelUpItemStatusController {
 public:
  // What the saved list holds for a slot without an item.
  static constexpr int EmptyId = 0;
  static constexpr int NeverSetId = -1;

  /// The number of open slots.
  int PossibleEquipCount() const { return possibleEquipCount; }
  int EquipCount() const { return slots.Count(); }
  /// The slots that have held nothing since they opened.
  const std::set<int>& NeverSetIndexList() const { return neverSetIndexList; }
  /// Null for an empty slot.
  LevelUpItemStatusData* EquipmentAt(int index) const { return slots.At(index); }
  /// -1 if the item is not equipped.
  int GetEquipIndex(int id) const { return slots.IndexOf(id); }
  /// The lowest open slot that is free, or -1.
  int EmptyIndex() const { return slots.EmptyIndex(possibleEquipCount); }

  /// Moves an owned item into a slot, replacing what is there. An index that is no open slot asks for the first free
  /// one, and fails if there is none.
  bool AddEquipmentId(int equipmentId, int index);
  void RemoveEquipmentId(int equipmentId);
  void SwapIndexId(int index1, int index2);

  Event<> OnChangeEquipment;
  Event<> OnPossibleEquipCount;

 protected:
  /// `slotOpenLevels` must outlive the controller.
  explicit SlottedItemController(std::span<const int> slotOpenLevels) : slotOpenLevels(slotOpenLevels) {}

  /// Call once the family is initialised.
  void LoadEquipment(const std::vector<int>& idList);
  std::vector<int> EquipmentIdList() const;

  template <class Item>
  std::vector<Item*> Equipped() const {
    std::vector<Item*> equipped;
    for (const auto& [index, item] : slots.ByIndex()) equipped.push_back(static_cast<Item*>(item));
    return equipped;
  }
  template <class Item>
  std::map<int, Item*> EquippedByIndex() const {
    std::map<int, Item*> equipped;
    for (const auto& [index, item] : slots.ByIndex()) equipped[index] = static_cast<Item*>(item);
    return equipped;
  }

  /// Runs before `OnChangeEquipment`.
  virtual void EquipmentChanged() = 0;
  /// Runs before another item takes the slot of `occupant`.
  virtual void Displace(const LevelUpItemStatusData& /*occupant*/) {}

 private:
  int CountOpenSlots() const;
  void UpdatePossibleEquipCount();
  void AnnounceEquipment();

  std::span<const int> slotOpenLevels;
  EquipmentSlots<LevelUpItemStatusData> slots;
  std::set<int> neverSetIndexList;
  int possibleEquipCount = static_cast<int>(slotOpenLevels.size());
};

}  // namespace Vessil::MainGame::Data
