#pragma once

#include <optional>

#include "app/Game.h"
#include "core/Director.h"
#include "support/LayoutFixture.h"
#include "support/TestServer.h"

namespace Testing {

/// The whole game, headless and in English, with its director, its saves in memory and a real server, but no scene.
/// `Show` puts a screen up, and the rest plays it through real input. Nodes are found by name anywhere in the world.
class GameFixture : public LayoutFixture {
 protected:
  GameFixture();

  /// Quits if the game is running, and starts it on the files as they are.
  void Launch();
  void Quit() { game.reset(); }

  /// The frontmost active node of that name, or null.
  static Engine::Node* Visible(std::string_view name);
  /// Whether an active label shows this, as part of its text or as all of it.
  static bool Shows(std::string_view text);
  /// Waits for any animation that blocks input, taps, and waits again. Fails the test if the node is hidden or covered.
  void Tap(std::string_view name);
  void Back();
  /// Runs frames until nothing covers the input.
  void Settle();
  /// Lets the server answer what has been sent.
  void AwaitReplies();

  TestServer server;
  std::optional<Vessil::Game> game;
};

}  // namespace Testing
