/*
 * Keeps the best gear worn, the best items slotted and the collection rising. Each page is first
 * levelled, and only then is the best item looked for, because levels can change which one that
 * is. Weapons and armour have one place and take the game's own ranking, while slotted families
 * are compared by `Appeal`.
 */
#include <algorithm>
#include <cmath>
#include <ranges>

#include "drive/autoplay/Chores.h"
#include "drive/autoplay/Journal.h"
#include "mainscreen/rewards/equipment/ReinforceLevelUpItemIconScroll.h"
#include "mainscreen/rewards/equipment/SlotBoard.h"
#include "screens/portrait/CollectionButton.h"
#include "screens/portrait/UICollectionContent.h"

namespace Drive::Autoplay {
namespace {

void LevelUpFamily(const Turn& turn, const Node* channel) {
  turn.hands.TapIfOffered(Named(channel, "allLevelUpButton"));
  turn.RaisePointLevel(channel);
}

/// Scrolls the page's grid to the item.
Node* CellOf(Hands& hands, const Node* channel, int id) {
  for (auto* grid : All<ReinforceLevelUpItemIconScroll>(channel)) {
    // A grid that is still gliding would move under the swipes, so it gets up to two seconds to
    // come to rest.
    hands.WaitUntil([grid] { return !grid->IsAnimationScroll(); }, 2);
    const auto& items = grid->LevelUpItemStatusDataList();
    const int index = static_cast<int>(std::ranges::find(items, id, &LevelUpItemStatusData::Id) - items.begin());
    hands.ScrollTo(*grid, index);
    // With several grids on the page, the first that can show a cell at its index is used.
    if (const auto* cell = grid->GetItem(index)) return Named(&cell->GetNode(), "button");
  }
  return nullptr;
}

void ImproveGear(const Turn& turn, const char* tab, const IWeaponArmorStatusController& family) {
  const Node* channel = turn.OpenIfLit(tab);
  if (!channel) return;
  LevelUpFamily(turn, channel);
  const IWeaponArmorStatus* best = family.GetHighestStatusData();
  if (!best || best->Id() == family.EquipmentId()) return;
  turn.hands.Tap(CellOf(turn.hands, channel, best->Id()));
  turn.hands.TapIfOffered(turn.hands.Find("weaponArmorStatusDialog/equipButton"));
}

/// Judges as a player does at a glance: a rarity is worth a good many levels.
double Appeal(const LevelUpItemStatusData* item) {
  // An empty slot scores 0 and so is filled first. Ten levels make up for one rarity: rarity 2 at
  // level 10 gives 2.89 * 1.7 = 4.913, the same as rarity 3 at level 0.
  return item ? std::pow(1.7, static_cast<int>(item->Rarity())) * (1 + 0.07 * item->Level()) : 0;
}

/// The best item that has no slot and the slot of the worst that has, if a swap would be a gain.
std::optional<std::pair<int, int>> BestSwap(const SlottedItemController& family) {
  std::vector<LevelUpItemStatusData*> spare = family.LevelUpItemStatusDataList();
  std::erase_if(spare, [&](const auto* item) { return !item->Has() || family.GetEquipIndex(item->Id()) >= 0; });
  // `max` and `min` below need at least one element, so no spare item or no slot must end it here.
  if (spare.empty() || family.PossibleEquipCount() == 0) return std::nullopt;
  const auto appealAt = [&](int slot) { return Appeal(family.EquipmentAt(slot)); };
  const LevelUpItemStatusData* best = std::ranges::max(spare, {}, Appeal);
  const int slot = std::ranges::min(std::views::iota(0, family.PossibleEquipCount()), {}, appealAt);
  // Strictly greater: with equal items a swap would gain nothing and could be repeated back and
  // forth.
  return Appeal(best) > appealAt(slot) ? std::optional(std::pair(best->Id(), slot)) : std::nullopt;
}

void ImproveSlots(const Turn& turn, const char* tab, const SlottedItemController& family) {
  // A waiting swap opens the tab even without a lit badge.
  const Node* channel = BestSwap(family) ? turn.hands.OpenTab(tab) : turn.OpenIfLit(tab);
  if (!channel) return;
  LevelUpFamily(turn, channel);
  // One swap per slot at most, each judged on the data left by the last. With 5, 0 and 3 in the
  // slots and 8 and 4 spare, 8 goes to the empty slot, 4 replaces 3, and then no gain is left.
  for (int swaps = 0; swaps < family.PossibleEquipCount(); ++swaps) {
    const auto swap = BestSwap(family);
    if (!swap) return;
    Node* slot = &All<SlotBoard>(channel).at(0)->Slots().at(swap->second)->GetNode();
    turn.hands.Carry(CellOf(turn.hands, channel, swap->first), Named(slot, "button"));
  }
}

}  // namespace

void ImproveEquipment(const Turn& turn) {
  ImproveGear(turn, "weaponButton", turn.player.WeaponStatusController());
  ImproveGear(turn, "armorButton", turn.player.ArmorStatusController());
  ImproveSlots(turn, "specialMoveButton", turn.player.SpecialMoveStatusController());
  ImproveSlots(turn, "tacticsButton", turn.player.TacticsStatusController());
}

void RaiseCollections(const Turn& turn) {
  const Node* channel = turn.OpenIfLit("collectionButton");
  for (auto* pages : All<UICollectionContent>(channel)) {
    for (const CollectionButton* book : All<CollectionButton>(channel)) {
      if (!IsLit(&book->GetNode())) continue;
      turn.hands.Tap(&book->GetNode());
      // The book turns by itself to each page that can rise.
      do {
        // The page must have stopped turning before its button is pressed. `Central` is asked
        // again each round because another page may be there by then, and the first hold that
        // finds nothing on offer ends the book.
        turn.hands.Wait(UICollectionContent::AnimationMoveTime);
        turn.journal.First("collection");
      } while (turn.hands.Hold(Named(&pages->Central()->GetNode(), "levelUpButton")));
    }
  }
}

}  // namespace Drive::Autoplay
