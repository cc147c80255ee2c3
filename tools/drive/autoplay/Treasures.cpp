
#include "drive/autoplay/Chores.h"
#include "drive/autoplay/Journal.h"
#include "screens/hero/treasures/HiddenTreasureDialog.h"
#include "screens/hero/treasures/HiddenTreasureGroupButton.h"

namespace Drive::Autoplay {
namespace {

/// The player saves for a new treasure once it costs no more than this many of the cheapest level.
constexpr int LevelsWorthAFind = 25;
constexpr int MostPurchases = 5;
/// A treasure is levelled until its price has risen by this factor.
constexpr float PriceStep = 2;
constexpr auto NextCost = HiddenTreasureDialog::NextCost;

/// Opens the group's dialog on the treasure.
Node* Select(Hands& hands, const Node* channel, const HiddenTreasureStatusData& treasure) {
  const auto isItsGroup = [&](const auto& place) { return place.GroupNumber() == treasure.Group(); };
  if (!hands.Tap(Named(Where<HiddenTreasureGroupButton>(channel, isItsGroup), "button"))) return nullptr;
  Node* dialog = Named(channel, "hiddenTreasureDialog");
  const auto isIt = [&](const auto& button) { return button.HiddenTreasureStatusData() == &treasure; };
  return hands.Tap(Where<HiddenTreasureSelectEquipButton>(dialog, isIt)) ? dialog : nullptr;
}

/// Finds a treasure or levels the cheapest, and answers whether the screen let it.
bool SpendFragments(const Turn& turn, const Node* channel) {
  const HiddenTreasureStatusController& treasures = turn.player.HiddenTreasureStatusController();
  const HiddenTreasureStatusData* cheapest = nullptr;
  for (const auto& treasure : treasures.HiddenTreasureStatusDataList()) {
    if (!treasure->IsOpen() || HiddenTreasureDialog::IsFinished(*treasure)) continue;
    if (!cheapest || NextCost(*treasure) < NextCost(*cheapest)) cheapest = &*treasure;
  }

  Node* findButton = Named(channel, "getTreasureButton");
  const bool isFindDue = !cheapest || turn.Errand() == MissionType::HiddenTreasureReleaseCount ||
                         (turn.Errand() != MissionType::HiddenTreasureReinforceCount &&
                          treasures.ReleaseUseFragmentCount() <= NextCost(*cheapest) * LevelsWorthAFind);
  if (isFindDue && findButton) return turn.hands.TapIfOffered(findButton);
  if (!cheapest) return false;
  const NumeralEx limit = NextCost(*cheapest) * PriceStep;
  return turn.hands.Hold(Named(Select(turn.hands, channel, *cheapest), "levelUpButton"),
                         [&] { return NextCost(*cheapest) < limit; });
}

}  // namespace

void TendHiddenTreasures(const Turn& turn) {
  const Node* channel = turn.OpenIfLit("hiddenTreasureButton");
  if (!channel) return;
  for (int purchases = 0; purchases < MostPurchases && SpendFragments(turn, channel);) ++purchases;
  const HiddenTreasureStatusController& treasures = turn.player.HiddenTreasureStatusController();
  for (const auto& treasure : treasures.HiddenTreasureStatusDataList()) {
    if (!treasure->IsOpen()) continue;
    turn.journal.First("hidden treasure");
    if (EquippedTreasureOf(treasures, treasure->Group())) continue;
    turn.hands.TapIfOffered(Named(Select(turn.hands, channel, *treasure), "equipButton"));
  }
  turn.RaisePointLevel(channel);
}

void TendSacredTreasures(const Turn& turn) {
  // The boxes open as the tab does.
  Node* allButton = Named(turn.OpenIfLit("sacredTreasureButton"), "allLevelUpButton");
  if (!turn.hands.Reach(allButton)) return;
  turn.journal.First("sacred treasure");
  turn.hands.TapIfOffered(allButton);
}

}  // namespace Drive::Autoplay
