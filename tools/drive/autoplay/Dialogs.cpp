/*
 * Clears dialogs by plain taps, without the scrolling and waiting of `Hands`. One call deals with
 * the topmost dialog at most, so a stack of them takes repeated calls. The kind of dialog decides
 * how it is left, and a tap that can't land is simply not made.
 */
#include "drive/autoplay/Dialogs.h"

#include <ranges>

#include "drive/Gestures.h"
#include "drive/Playtest.h"
#include "drive/Screen.h"
#include "engine/input/HitTest.h"
#include "engine/scene/World.h"
#include "mainscreen/hud/offline/OfflineRewardDialog.h"
#include "mainscreen/summon/ItemLotteryManager.h"
#include "ui/dialog/StandardCommonDialog.h"

namespace Drive::Autoplay {
namespace {

using namespace Vessil;
using namespace Vessil::MainGame::UI;

// True means that a tap was sent, not that it had an effect.
bool TapIfReachable(Playtest& game, const Node& node) {
  const auto point = node.IsActiveInHierarchy() ? FindTapPoint(node) : std::nullopt;
  if (point) Tap(game, *point);
  return point.has_value();
}

/// The one that is drawn last.
Node* TopDialog(Node& node) {
  // Children are searched before their parent and the last child first, so a dialog inside another
  // is found before the one around it.
  for (Node* child : node.ActiveChildren() | std::views::reverse) {
    if (Node* found = TopDialog(*child)) return found;
  }
  return node.GetComponent<BaseDialog>() || node.GetComponent<ITaskDialog>() ? &node : nullptr;
}

}  // namespace

bool TapIfReachable(Playtest& game, const std::string& target) {
  const std::vector<Node*> found = Screen::Find({target});
  return !found.empty() && TapIfReachable(game, *found.front());
}

void DismissDialogs(Playtest& game) {
  if (TapIfReachable(game, "comradeEvolutionAnimation")) return;
  Node* node = TopDialog(World::I().Root());
  if (!node) return;
  BaseDialog* top = node->GetComponent<BaseDialog>();
  // Asked before the test for a missing `BaseDialog`, which would take a summon box without one
  // for the defeat screen.
  if (const auto* summonBox = node->GetComponent<ItemLotteryManager>()) {
    TapIfReachable(game, summonBox->CloseButtonObject());
  } else if (!top) {
    TapIfReachable(game, *node);  // The defeat screen.
  } else if (dynamic_cast<OfflineRewardDialog*>(top)) {
    TapIfReachable(game, "getRewardButton");
  } else if (dynamic_cast<StandardCommonDialog*>(top)) {
    if (const auto buttons = Screen::Buttons(); !buttons.empty()) TapIfReachable(game, *buttons.back());
  } else {
    // Closed by a direct call, so this works even where no button can be reached.
    top->CloseDialog();
  }
}

}  // namespace Drive::Autoplay
