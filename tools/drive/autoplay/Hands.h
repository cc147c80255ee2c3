#pragma once

#include <functional>
#include <map>
#include <optional>

#include "drive/autoplay/Looks.h"
#include "engine/base/Handle.h"
#include "engine/widgets/ScrollView.h"
#include "startup/Forward.h"
#include "ui/list/InfinityScrollBase.h"

namespace Drive {
class Playtest;
}

namespace Drive::Autoplay {

class Journal;

/// Ends whatever the player was doing: a lesson has begun, or the scene has ended.
struct Interruption {};

/// The player's only way to act on one game scene, at a person's speed. To reach a node they scroll to it and close
/// whatever lies over it; if it is null, hidden or stays out of reach, they do nothing and answer false. Whatever lets
/// time pass may throw `Interruption`.
class Hands {
 public:
  using Condition = std::function<bool()>;

  Hands(Playtest& game, Vessil::MainGame::MainGameManager& scene, Journal& journal);

  /// Anywhere on the main screen.
  Node* Find(std::string_view path) const { return Named(&hub, path); }
  /// The tab of a channel, open or not; null while it is locked.
  Node* Tab(std::string_view name) const;
  bool IsBeingTaught() const;

  void Wait(double seconds);
  /// Answers whether it came to hold in time.
  bool WaitUntil(const Condition& condition, double seconds);

  bool Tap(Node* node);
  bool TapIfOffered(Node* button) { return IsOffered(button) && Tap(button); }
  /// Holds the button down for as long as it is offered and `isWanted`, but not for ever.
  bool Hold(Node* button, const Condition& isWanted = [] { return true; });
  /// Picks the item up by a long press, and drops it on the slot.
  bool Carry(Node* item, Node* slot);
  /// Drags by so much, or by as much of it as the view has room for.
  void Swipe(Engine::ScrollView& scroll, Engine::Vec2 way);
  /// Until the list has a cell for that item.
  void ScrollTo(Vessil::InfinityScrollBase& list, int index);

  /// Opens the tab and its channel, and answers the channel.
  Node* OpenTab(std::string_view name);
  /// Taps a button of the home screen, and answers the dialog of that name.
  Node* OpenDialog(std::string_view button, std::string_view dialog);
  /// Closes every dialog and channel. Throws `Failure` if there is no way.
  void GoHome();
  /// Closes what has popped up over the node, and answers where it can then be tapped.
  std::optional<Engine::Vec2> Reach(Node* node);

 private:
  void Step();
  /// Until the game takes input again and the player has seen what came of the last.
  void Settle();
  void TapAt(Engine::Vec2 point);
  /// False if the node needs no scrolling, or its view is covered.
  bool ScrollTowards(const Node& node);
  /// One move towards getting rid of what lies at this point over `wanted`.
  void Dismiss(Engine::Vec2 point, const Node& wanted);

  Playtest& game;
  Engine::Handle<Vessil::MainGame::MainGameManager> scene;
  Node& hub;
  Journal& journal;
  std::map<std::string, Node*, std::less<>> tabs;
};

}  // namespace Drive::Autoplay
