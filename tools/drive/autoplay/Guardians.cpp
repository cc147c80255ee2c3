#include <algorithm>

#include "drive/autoplay/Chores.h"
#include "drive/autoplay/Journal.h"

namespace Drive::Autoplay {
namespace {

void OpenSlots(GuardianStatusData& guardian) {
  const std::vector<int>& limitBreaks = guardian.MasterData().OpenSlotLevelList;
  for (int index = 0; index < std::ssize(limitBreaks); ++index) {
    if (guardian.LimitBreak() >= limitBreaks[index] && !guardian.IsOpenSlot(index)) guardian.OpenSlot(index);
  }
}

}  // namespace

void TendGuardians(const Turn& turn) {
  GuardianStatusController& guardians = turn.player.GuardianStatusController();
  std::vector<GuardianStatusData*> owned;
  for (const auto& guardian : guardians.GuardianStatusDataList()) {
    if (guardian->Has()) owned.push_back(&*guardian);
  }
  if (owned.empty()) return;
  std::ranges::stable_sort(owned, std::greater(), &GuardianStatusData::StatusAttack);

  for (int slot = 0; slot < std::ssize(owned) && slot < std::max(guardians.PossibleEquipCount(), 1); ++slot) {
    OpenSlots(*owned[slot]);
    if (guardians.GetEquipIndex(owned[slot]->Id()) == slot) continue;
    guardians.AddEquipmentId(owned[slot]->Id(), slot);
    turn.journal.First("guardian");
  }

  std::erase_if(owned, [](const auto* guardian) { return guardian->IsMaxLevel(); });
  const auto cheapest = std::ranges::min_element(owned, [](auto* a, auto* b) { return a->Orb() < b->Orb(); });
  if (cheapest != owned.end() && turn.Item(ItemType::GuardianOrb).Use((*cheapest)->Orb())) (*cheapest)->LevelUp();
  guardians.RequestLevelUpItemTotalPoint();
  guardians.SpiritPointLevelUp();
}

}  // namespace Drive::Autoplay
