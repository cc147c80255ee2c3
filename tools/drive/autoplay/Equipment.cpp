#include <algorithm>
#include <cmath>

#include "data/release/ReleaseContentDefine.h"
#include "drive/autoplay/Chores.h"
#include "drive/autoplay/Journal.h"

namespace Drive::Autoplay {
namespace {

void LevelUpFamily(LevelUpItemStatusController& family) {
  if (family.IsPossibleLevelUp()) family.AllLevelUp();
  family.RequestLevelUpItemTotalPoint();
  while (family.ItemPointLevelUp()) {
  }
}

void WearBest(IWeaponArmorStatusController& family) {
  const IWeaponArmorStatus* best = family.GetHighestStatusData();
  if (best && best->Id() != family.EquipmentId()) family.SetEquipmentId(best->Id());
}

/// Judges as a player does at a glance: a rarity is worth a good many levels.
double Appeal(const LevelUpItemStatusData* item) {
  return std::pow(1.7, static_cast<int>(item->Rarity())) * (1 + 0.07 * item->Level());
}

void FillSlots(SlottedItemController& family) {
  std::vector<LevelUpItemStatusData*> owned = family.LevelUpItemStatusDataList();
  std::erase_if(owned, [](const auto* item) { return !item->Has(); });
  std::ranges::stable_sort(owned, std::greater(), Appeal);
  const auto wanted = std::min<std::size_t>(owned.size(), family.PossibleEquipCount());
  for (std::size_t place = owned.size(); place-- > 0;) {
    const int id = owned[place]->Id();
    const bool isEquipped = family.GetEquipIndex(id) >= 0;
    if (place >= wanted && isEquipped) family.RemoveEquipmentId(id);
    if (place < wanted && !isEquipped) family.AddEquipmentId(id, -1);
  }
}

}  // namespace

void ImproveEquipment(const Turn& turn) {
  const PlayerDataManager& player = turn.player;
  if (player.IsRelease(ReleaseContentDefine::WeaponContent())) {
    LevelUpFamily(player.WeaponStatusController());
    LevelUpFamily(player.ArmorStatusController());
    WearBest(player.WeaponStatusController());
    WearBest(player.ArmorStatusController());
  }
  if (player.IsRelease(ReleaseContentDefine::SpecialMoveContent())) {
    LevelUpFamily(player.SpecialMoveStatusController());
    FillSlots(player.SpecialMoveStatusController());
  }
  if (player.IsRelease(ReleaseContentDefine::TacticsContent())) {
    LevelUpFamily(player.TacticsStatusController());
    FillSlots(player.TacticsStatusController());
  }
  if (!player.IsRelease(ReleaseContentDefine::CollectionContent())) return;
  for (const auto& collection : player.CollectionDataController().CollectionDataList()) {
    if (!collection->IsPossibleLevelUp()) continue;
    collection->LevelUp();
    turn.journal.First("collection");
  }
}

}  // namespace Drive::Autoplay
