/*
 * Places the strongest guardians the player has into the open slots, then spends orbs on the
 * cheapest to raise. Without a guardian the tab isn't opened at all. The two passes sort the same
 * list differently, first by attack and then by price, and both find a guardian's cell by
 * scrolling to its place in the game's full list.
 */
#include <algorithm>

#include "drive/autoplay/Chores.h"
#include "drive/autoplay/Journal.h"
#include "mainscreen/rewards/equipment/SlotBoard.h"
#include "screens/comrades/guardians/SelectEquipGuardianItemIcon.h"
#include "screens/comrades/guardians/UIGuardianContent.h"

namespace Drive::Autoplay {
namespace {

/// A guardian is levelled until its price has risen by this factor.
constexpr float PriceStep = 2;

Node* CellOf(Hands& hands, UIGuardianContent& list, const GuardianStatusController& guardians,
             const GuardianStatusData* guardian) {
  const auto& all = guardians.GuardianStatusDataList();
  // The index counts guardians the player lacks as well, since the grid is scrolled by places in
  // the full list.
  const auto found = std::ranges::find(all, guardian, [](const auto& each) { return each.get(); });
  const int index = static_cast<int>(found - all.begin());
  hands.ScrollTo(list, index);
  return list.GetItem(index) ? Named(&list.GetItem(index)->GetNode(), "button") : nullptr;
}

}  // namespace

void TendGuardians(const Turn& turn) {
  Hands& hands = turn.hands;
  const GuardianStatusController& guardians = turn.player.GuardianStatusController();
  std::vector<const GuardianStatusData*> owned;
  for (const auto& guardian : guardians.GuardianStatusDataList()) {
    if (guardian->Has()) owned.push_back(&*guardian);
  }
  const Node* channel = owned.empty() ? nullptr : hands.OpenTab("guardianButton");
  if (!channel) return;
  UIGuardianContent& list = *All<UIGuardianContent>(channel).at(0);

  // Stable, so that equals keep their order and don't trade slots from one call to the next.
  std::ranges::stable_sort(owned, std::greater(), &GuardianStatusData::StatusAttack);
  for (std::size_t next = 0; const SelectEquipItemIcon* icon : All<SlotBoard>(channel).at(0)->Slots()) {
    const auto* slot = static_cast<const SelectEquipGuardianItemIcon*>(icon);
    Node* button = Named(&slot->GetNode(), "button");
    if (slot->IsPossibleOpen() && hands.Tap(button)) hands.WaitUntil([slot] { return slot->IsOpen(); }, 2);
    // Goes on instead of stopping, so later slots can still be opened. `next` moves only at an
    // open slot: attacks 90, 70 and 40 with the middle slot shut put 90 in the first and 70 in the
    // third.
    if (!slot->IsOpen() || next == owned.size()) continue;
    const GuardianStatusData* guardian = owned[next++];
    if (slot->ItemStatusData() != guardian) hands.Carry(CellOf(hands, list, guardians, guardian), button);
  }
  if (guardians.MainGuardian()) turn.journal.First("guardian");

  std::ranges::stable_sort(owned, [](auto* a, auto* b) { return a->Orb() < b->Orb(); });
  for (const GuardianStatusData* guardian : owned) {
    if (guardian->IsMaxLevel()) continue;
    if (!turn.Item(ItemType::GuardianOrb).Has()) break;
    hands.Tap(CellOf(hands, list, guardians, guardian));
    // From a price of 10 orbs the button is held while the price is below 20.
    const NumeralEx limit = guardian->Orb() * PriceStep;
    // The list runs from cheap to dear, so when this one can't be raised, those after it are not
    // tried.
    if (!hands.Hold(hands.Find("guardianStatusDialog/levelUpButton"), [&] { return guardian->Orb() < limit; })) break;
  }
  turn.RaisePointLevel(channel);
}

}  // namespace Drive::Autoplay
