/*
 * Turns a chore's wish for a button into gestures that land. `Reach` finds a point where a tap
 * would arrive, scrolling and dismissing whatever is in the way, and each gesture then ends in
 * `Settle`, which lets the screen come to rest. Time passes through `Step` and `WaitUntil`, which
 * throw `Interruption` once the scene is gone or a lesson begins, so chores need no checks of
 * their own. Being stuck for good is a `Failure`.
 */
#include "drive/autoplay/Hands.h"

#include "core/Director.h"
#include "drive/Gestures.h"
#include "drive/Playtest.h"
#include "drive/autoplay/Journal.h"
#include "engine/input/HitTest.h"
#include "gamescene/MainGameManager.h"
#include "hub/UIManager.h"
#include "hub/menu/EnergyConservationController.h"
#include "mainscreen/frame/ChangeDialogButton.h"
#include "mainscreen/frame/ChannelButton.h"
#include "mainscreen/frame/ChannelButtonManager.h"
#include "mainscreen/frame/ChannelPanel.h"
#include "tutorial/TutorialManager.h"
#include "ui/dialog/BaseDialog.h"
#include "ui/screen/BackKeyManager.h"
#include "ui/screen/OverlayManager.h"
#include "ui/screen/TapThroughScene.h"

namespace Drive::Autoplay {
namespace {

constexpr double ReactionSeconds = 0.3, LongPressSeconds = 0.5, LongestHold = 12, LongestCover = 30;
/// The battle runs on fixed steps whatever the frame, so long frames only spare the screen's work.
constexpr double WatchingFrame = 0.1;
/// Swipes and dismissals on the way to one node.
constexpr int MostMoves = 60;

/// How to leave the dialog that `front` is part of, taking what it gives for nothing.
std::optional<Vec2> WayOut(const Node* front, const Node& wanted) {
  while (front && !front->GetComponent<BaseDialog>()) front = front->Parent();
  // A dialog that holds the wanted node must stay open.
  if (!front || wanted.IsWithin(*front)) return std::nullopt;
  // The order counts: a reward is taken before a plain close is tried.
  for (const char* name : {"getRewardButton", "closeButtonObject", "closeButton", "closeScreenButton"}) {
    const Node* button = Named(front, name);
    if (const auto point = button ? FindTapPoint(*button) : std::nullopt) return point;
  }
  return std::nullopt;
}

bool IsVideoPlaying() {
  const auto& isPlaying = Director::I().Backkey().IsPlayingVideo;
  // The callback may be unset, and calling an empty one would throw.
  return isPlaying && isPlaying();
}

ChannelType ChannelOf(const Node& tab) { return tab.GetComponentInParent<ChannelPanel>()->ChannelType(); }

}  // namespace

Hands::Hands(Playtest& game, MainGameManager& scene, Journal& journal)
    : game(game), scene(&scene), hub(scene.Hub().GetNode()), journal(journal) {
  // Gathered once by node name, so `Tab` can answer without a search. A name that isn't among them
  // makes its `at` throw.
  for (const ChangeDialogButton* tab : Find("channelParent")->GetComponentsInChildren<ChangeDialogButton>()) {
    tabs.emplace(tab->GetNode().Name(), &tab->GetNode());
  }
}

Node* Hands::Tab(std::string_view name) const {
  Node* tab = tabs.at(std::string(name));
  const Node& barButton = scene->Hub().ChannelButtonManager().GetButton(ChannelOf(*tab));
  const auto* channel = barButton.GetComponent<ChannelButton>();
  // Null for a tab that can't be used yet or whose channel is locked. A bar button without a
  // `ChannelButton` counts as unlocked.
  return tab->GetComponent<ChangeDialogButton>()->IsUsable() && !(channel && channel->IsLock()) ? tab : nullptr;
}

bool Hands::IsBeingTaught() const { return scene->Lessons().IsInUse() || scene->Lessons().IsStopBattle(); }

void Hands::Step() {
  game.Step();
  // Checked after the frame, since that frame may have ended the scene or begun a lesson.
  if (!scene || IsBeingTaught()) throw Interruption();
}

void Hands::Wait(double seconds) {
  WaitUntil([] { return false; }, seconds);
}

bool Hands::WaitUntil(const Condition& condition, double seconds) {
  // The half frame keeps rounding from adding a step. If each frame moves the clock by 0.1, a wait
  // of 0.3 ends at the check past 0.25, which is after three steps, even if their sum falls just
  // short of 0.3.
  for (const double end = Time::RealNow() + seconds - WatchingFrame / 2;; game.Step(WatchingFrame)) {
    if (!scene || IsBeingTaught()) throw Interruption();
    if (IsVideoPlaying()) throw Failure("a video has begun, which this player never watches");
    journal.Observe(scene->Player());
    // Tested before the first step, so a condition that already holds costs no time, and once more
    // before giving up.
    if (condition()) return true;
    if (Time::RealNow() >= end) return false;
  }
}

void Hands::Settle() {
  const double end = Time::RealNow() + LongestCover;
  // Steps at least once before asking, so that a cover raised by the last gesture has a frame to
  // appear.
  do {
    Step();
    if (Time::RealNow() > end) throw Failure("the input stays covered");
  } while (Director::I().Overlay().IsCovering());
  Wait(ReactionSeconds);
}

void Hands::TapAt(Vec2 point) {
  // Noted before the tap, which may close the very screens it lands on.
  for (const Node* node = HitTest(point); node; node = node->Parent()) {
    if (node->GetComponent<BaseDialog>() || node->GetComponent<TapThroughScene>()) {
      journal.First("screen " + node->Parent()->Name() + "/" + node->Name());
    }
  }
  Drive::Tap(game, point);
  Settle();
}

bool Hands::Tap(Node* node) {
  const auto point = Reach(node);
  if (point) TapAt(*point);
  return point.has_value();
}

// True means that the button was pressed, not how much it bought. False means that it wasn't
// offered, wanted or reachable, which is what callers loop on.
bool Hands::Hold(Node* button, const Condition& isWanted) {
  const auto point = IsOffered(button) && isWanted() ? Reach(button) : std::nullopt;
  if (!point) return false;
  const double end = Time::RealNow() + LongestHold;
  // The scene is asked first because a purchase can end it, and the button must not be touched
  // after that.
  HoldWhile(game, *point, [&] { return scene && IsOffered(button) && isWanted() && Time::RealNow() < end; });
  Settle();
  return true;
}

bool Hands::Carry(Node* item, Node* slot) {
  // The item is reached last: reaching the slot may scroll or dismiss something, which would make
  // an earlier point for the item stale.
  const auto to = Reach(slot), from = Reach(item);
  if (!from || !to) return false;
  Drag(game, *from, *to, LongPressSeconds);
  Settle();
  return true;
}

void Hands::Swipe(ScrollView& scroll, Vec2 way) {
  constexpr float Room = 0.3f;
  constexpr double RestSeconds = 0.25;
  const Rect view = scroll.Viewport().WorldRect();
  // Half the way lies on each side of the centre, limited to 0.3 of the view so that the finger
  // stays inside. In a view 400 high, a way of 1000 is cut from 500 to 120 a side, a drag of 240,
  // and the callers' loops do the rest.
  const Vec2 half{scroll.IsHorizontal() ? std::clamp(way.x / 2, -Room * view.width, Room * view.width) : 0,
                  scroll.IsVertical() ? std::clamp(way.y / 2, -Room * view.height, Room * view.height) : 0};
  Drag(game, view.Center() - half, view.Center() + half, 0, RestSeconds);
  Settle();
}

void Hands::ScrollTo(InfinityScrollBase& list, int index) {
  for (int move = 0; move < MostMoves && (index < list.FirstIndex() || index > list.LastIndex()); ++move) {
    if (!Reach(&list.Scroll().Viewport())) return;
    // Aims to bring the wanted item to where the middle one is now. With 0 to 9 showing and 30
    // wanted, the way is the position of 4 less that of 30. It may end short of the item, so
    // callers check what `GetItem` gives.
    const int middle = (list.FirstIndex() + list.LastIndex()) / 2;
    Swipe(list.Scroll(), list.GetItemPosition(middle) - list.GetItemPosition(index));
  }
}

bool Hands::ScrollTowards(const Node& node) {
  ScrollView* scroll = node.GetComponentInParent<ScrollView>();
  if (!scroll || !node.IsWithin(scroll->Content())) return false;
  const Rect view = scroll->Viewport().WorldRect();
  const Node* front = HitTest(view.Center());
  // Something else lies over the list, and a swipe would go to that. False lets `Reach` dismiss it
  // first.
  if (!front || !front->IsWithin(scroll->GetNode())) return false;
  Swipe(*scroll, view.Center() - node.WorldRect().Center());
  return true;
}

void Hands::Dismiss(Vec2 point, const Node& wanted) {
  constexpr float CurtainWidth = 600;
  // Tried from the most specific to the least: the energy saver needs a hold, a dialog has its way
  // out, and a wide target is taken for a curtain. A narrower one is not tapped, as that might
  // press an unwanted button, so time is given instead.
  const Node *front = HitTest(point), *target = TapTargetAt(point);
  if (const auto* saver = front ? front->GetComponentInParent<EnergyConservationController>() : nullptr) {
    Hold(Named(&saver->GetNode(), "button"));
  } else if (const auto wayOut = WayOut(front, wanted)) {
    TapAt(*wayOut);
  } else if (target && target->WorldRect().width >= CurtainWidth) {
    TapAt(point);  // A celebration, or a dim.
  } else {
    Wait(ReactionSeconds);
  }
}

std::optional<Vec2> Hands::Reach(Node* node) {
  // The moves below can destroy the node. The handle notices, and `node` is used only while it
  // still holds.
  const Handle<Node> wanted(node);
  for (int move = 0; move < MostMoves && wanted && wanted->IsActiveInHierarchy(); ++move) {
    if (Director::I().Overlay().IsCovering()) {
      Settle();
    } else if (const auto point = FindTapPoint(*node)) {
      return point;
    } else if (!ScrollTowards(*node)) {
      const ScrollView* scroll = node->GetComponentInParent<ScrollView>();
      const bool isListed = scroll && node->IsWithin(scroll->Content());
      // A listed node may lie outside the view, where its own centre says nothing about what
      // covers the list, so the viewport's centre is used.
      Dismiss((isListed ? scroll->Viewport() : *node).WorldRect().Center(), *node);
    }
  }
  // Only noted, as chores can live with a missed button. A node that has vanished or been hidden
  // isn't worth a note.
  if (wanted && wanted->IsActiveInHierarchy()) journal.Note("could not reach " + node->Path());
  return std::nullopt;
}

Node* Hands::OpenTab(std::string_view name) {
  constexpr double GlideSeconds = 0.3;
  Node* tab = Tab(name);
  if (!tab) return nullptr;
  const ChannelButtonManager& bar = scene->Hub().ChannelButtonManager();
  // The channel comes before its tab, and neither is tapped when already chosen, since a tap on
  // the open channel's button is how `GoHome` closes it.
  if (bar.ChannelType() != ChannelOf(*tab)) Tap(&bar.GetButton(ChannelOf(*tab)));
  if (!tab->GetComponent<ChangeDialogButton>()->IsSelect()) Tap(tab);
  Wait(GlideSeconds);
  // Reached again after the glide to clear what may have come up meanwhile, and then checked to be
  // really selected.
  if (!Reach(tab) || !tab->GetComponent<ChangeDialogButton>()->IsSelect()) return nullptr;
  journal.First("tab " + tab->Name());
  return &tab->GetComponentInParent<ChannelPanel>()->GetNode();
}

Node* Hands::OpenDialog(std::string_view button, std::string_view dialog) {
  if (!Find(button)) return nullptr;
  GoHome();
  // Looked up again, as going home may have changed the screen since the first check.
  return Tap(Find(button)) && WaitUntil([&] { return Find(dialog); }, 2) ? Find(dialog) : nullptr;
}

void Hands::GoHome() {
  const ChannelButtonManager& bar = scene->Hub().ChannelButtonManager();
  Node* const menuButton = Find("menuButton");
  for (int attempt = 0; attempt < 5; ++attempt) {
    if (bar.ChannelType() != ChannelType::LevelUpStatus) {
      Tap(&bar.GetButton(bar.ChannelType()));
    } else if (Reach(menuButton) && bar.ChannelType() == ChannelType::LevelUpStatus) {
      return;
    }
  }
  const Node* front = HitTest(menuButton->WorldRect().Center());
  throw Failure("no way home from " + (front ? front->Path() : "nothing"));
}

}  // namespace Drive::Autoplay
