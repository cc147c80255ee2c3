#pragma once

#include <gmock/gmock.h>

#include <optional>
#include <sstream>

#include "drive/CommandTable.h"
#include "drive/Playtest.h"
#include "engine/assets/Asset.h"
#include "support/TemporaryFolder.h"
#include "support/TestServer.h"

namespace Testing {

/// The real program on a home folder, played in the words of quillo-drive, with its state open to the test between
/// lines and its files between launches.
class LaunchFixture : public testing::Test {
 protected:
  /// From the launch of a new player to the tap that accepts the terms.
  static constexpr auto AcceptTerms = R"(
      until tapToStartObject
      wait 0.5
      tap screenButton
      wait 0.5
      tap englishButton
      wait 0.5
      tap decisionButton
      wait 0.5
      tap okButton)";
  static constexpr auto Welcome = "Welcome home! Your game is now on this device.";

  /// Each has its own server unless `options` names one.
  void Launch(const std::string& home = "home") {
    game.reset();
    options.application.home = folder / home;
    options.traceFile = folder / "trace";
    game.emplace(options, output);
  }

  void Play(const std::string& script) {
    std::istringstream lines(script);
    for (std::string line; std::getline(lines, line);) {
      SCOPED_TRACE(line);
      Drive::CommandTable::All().RunLine(*game, line);
    }
  }

  /// Taps each in turn, as soon as it is there and the last has finished animating.
  void Tap(std::initializer_list<std::string> targets) {
    for (const std::string& target : targets) Play("until " + target + "\nwait 0.6\ntap " + target + "\nwait 0.6");
  }
  void Dismiss(const std::string& text) { Play("until \"" + text + "\"\nwait 0.6\nlint\nback\nwait 0.6"); }
  void SignIn(const std::string& button) { Tap({button, "linkTemplate"}); }

  /// This launch's requests.
  std::string Trace() const { return Engine::AssetFile{.path = folder / "trace"}.Read(); }

  TemporaryFolder folder;
  Drive::Playtest::Options options{.application = {.engine = {.seed = 1, .unixNow = TestServer::Monday}}};
  std::ostringstream output;
  std::optional<Drive::Playtest> game;
};

}  // namespace Testing
