/*
 * Keeps a family's equipped items in slots, along with the number of open slots and the set of
 * slots still untouched. LoadEquipment fills the slots from saved ids, then recounts the open ones
 * whenever OnItemPointLevelUp is raised. Successful adds, removals and swaps end in
 * AnnounceEquipment, so the derived class updates itself before listeners hear of the change.
 */
#include "rules/families/SlottedItemController.h"

#include <algorithm>

namespace Vessil::MainGame::Data {

void SlottedItemController::LoadEquipment(const std::vector<int>& idList) {
  for (int index = 0; index < std::ssize(idList); ++index) {
    slots.Set(index, GetDataLevelUpData(idList[index]));
    if (idList[index] == NeverSetId) neverSetIndexList.insert(index);
  }
  possibleEquipCount = CountOpenSlots();
  OnItemPointLevelUp.Subscribe(this, &SlottedItemController::UpdatePossibleEquipCount);
}

// Tells an untouched slot (-1) from an emptied one (0), which lets LoadEquipment rebuild the
// never-set indexes from the same list.
std::vector<int> SlottedItemController::EquipmentIdList() const {
  std::vector<int> idList;
  for (int index = 0; index < possibleEquipCount; ++index) {
    const LevelUpItemStatusData* item = slots.At(index);
    idList.push_back(item ? item->Id() : neverSetIndexList.contains(index) ? NeverSetId : EmptyId);
  }
  return idList;
}

bool SlottedItemController::AddEquipmentId(int equipmentId, int index) {
  LevelUpItemStatusData* item = GetDataLevelUpData(equipmentId);
  if (!item || !item->Has()) return false;
  // Taking the item out first keeps it from sitting in two slots. Its old slot also counts as free
  // in the search below, and putting an item back where it was displaces nobody.
  slots.Remove(equipmentId);
  Dirty();
  if (index < 0 || index >= possibleEquipCount) {
    if (EquipCount() >= possibleEquipCount) return false;
    index = EmptyIndex();
  }
  if (const LevelUpItemStatusData* occupant = slots.At(index)) Displace(*occupant);
  slots.Set(index, item);
  neverSetIndexList.erase(index);
  AnnounceEquipment();
  return true;
}

void SlottedItemController::RemoveEquipmentId(int equipmentId) {
  const LevelUpItemStatusData* item = GetDataLevelUpData(equipmentId);
  if (!item || !item->Has() || !slots.Remove(equipmentId)) return;
  Dirty();
  AnnounceEquipment();
}

void SlottedItemController::SwapIndexId(int index1, int index2) {
  Dirty();
  slots.Swap(index1, index2);
  neverSetIndexList.erase(index1);
  neverSetIndexList.erase(index2);
  AnnounceEquipment();
}

void SlottedItemController::AnnounceEquipment() {
  EquipmentChanged();
  OnChangeEquipment.Raise();
}

int SlottedItemController::CountOpenSlots() const {
  // A slot opens at its exact level: with open levels 0, 10 and 20, item-point level 10 gives 2.
  return static_cast<int>(
      std::ranges::count_if(slotOpenLevels, [this](int level) { return level <= ItemPointLevel(); }));
}

void SlottedItemController::UpdatePossibleEquipCount() {
  const int count = CountOpenSlots();
  if (count == possibleEquipCount) return;
  possibleEquipCount = count;
  neverSetIndexList.insert(count - 1);
  OnPossibleEquipCount.Raise();
}

}  // namespace Vessil::MainGame::Data
