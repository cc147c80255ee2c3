/*
 * Runs the whole application against a temporary home folder and a virtual device, and checks what
 * outlives it: files, subscriptions and exit codes. Starting a second application on the same home
 * is how these tests read back what the first one saved. The last test feeds single options to the
 * command line and looks at the complaint.
 */
#include <gmock/gmock.h>
#include <sys/socket.h>

#include <CLI/CLI.hpp>

#include "app/CommandLine.h"
#include "data/save/DataStore.h"
#include "engine/base/Event.h"
#include "engine/device/VirtualDevice.h"
#include "engine/files/Preferences.h"
#include "engine/http/HttpClient.h"
#include "engine/scene/World.h"
#include "support/TemporaryFolder.h"

namespace Vessil {
namespace {

using namespace Engine;

TEST(ApplicationTest, HoldsItsHomeAloneAndLeavesNothingButItsFilesBehind) {
  const Testing::TemporaryFolder home;
  VirtualDevice device;
  const int subscriptionsBefore = SubscriptionCount::total;
  {
    Application first(device, {.home = home.Path()});
    first.GetRuntime().Tick(0.1);
    Preferences::I().SetString("mark", "kept");
    // While `first` lives, the home is taken, so a second application must refuse to start.
    EXPECT_THROW(Application(device, {.home = home.Path()}), std::runtime_error);
  }
  EXPECT_EQ(SubscriptionCount::total, subscriptionsBefore);

  // This start succeeds only if the end of the block gave the home back, and the mark shows that
  // the preferences were written without a call to `Quit`.
  const Application second(device, {.home = home.Path()});
  EXPECT_EQ(Preferences::I().GetString("mark"), "kept");
}

TEST(ApplicationTest, QuittingSaysWhetherEverythingWasSaved) {
  for (const bool isWritable : {true, false}) {
    const Testing::TemporaryFolder home;
    VirtualDevice device;
    Application application(device, {.home = home.Path()});
    DataStore::Quest::SaveMissionNumber(7);
    // A plain file under the folder's name keeps the save folder from being made, so the pending
    // number cannot be written.
    if (!isWritable) home.Write("saves", "a file where the folder should be");
    EXPECT_EQ(application.Quit(), isWritable);
  }
}

TEST(ApplicationTest, AnExitFromWithinAFrameSavesToo) {
  const Testing::TemporaryFolder home;
  const auto exitInAFrame = [&] {
    // In place of a library that cleans up, which would pull the rug from under the threads.
    std::atexit([] { std::_Exit(1); });
    VirtualDevice device;
    Application application(device, {.home = home.Path()});
    World::I().OnFrameStart.Subscribe(World::I().SceneOwner(), [] {
      DataStore::Quest::SaveMissionNumber(7);
      std::exit(3);
    });
    application.GetRuntime().Tick(0.1);
  };
  // The exit happens in a child process, so the number can reach the check below only through the
  // files in `home`.
  EXPECT_EXIT(exitInAFrame(), testing::ExitedWithCode(3), "");

  VirtualDevice device;
  const Application next(device, {.home = home.Path()});
  EXPECT_EQ(DataStore::Quest::LoadMissionNumber(), 7);
}

TEST(ApplicationTest, ItsOwnServerAnswersWithNoPort) {
  const Testing::TemporaryFolder home;
  VirtualDevice device;
  Application application(device, {.home = home.Path()});
  HttpClient& http = HttpClient::I();
  std::string statuses;
  const auto ask = [&](const std::string& url) {
    return http.Send({.url = url}, [&](const HttpResponse& reply) { statuses += std::to_string(reply.status) + ' '; });
  };
  ask(application.ServerUrl() + "/prod/html/help/en/index.html?refresh=1");
  http.Cancel(ask(application.ServerUrl() + "/style.css"));
  ask("http://127.0.0.1:1/");  // Nothing listens there.
  http.WaitForReplies(30);
  // The replies are in by now, but callbacks wait for `Update`, so nothing has been noted yet.
  EXPECT_EQ(statuses, "");
  http.Update();
  EXPECT_THAT(statuses, testing::AllOf(testing::HasSubstr("200 "), testing::HasSubstr("0 ")));

  for (const auto& handle : std::filesystem::directory_iterator("/proc/self/fd")) {
    // Stays 0 where `getsockopt` fails, so descriptors of plain files and folders pass the check
    // as well.
    int isListening = 0;
    socklen_t size = sizeof isListening;
    getsockopt(std::stoi(handle.path().filename()), SOL_SOCKET, SO_ACCEPTCONN, &isListening, &size);
    EXPECT_FALSE(isListening);
  }
}

TEST(CommandLineTest, RefusesWhatCouldNotWork) {
  struct Case {
    std::string option, value;
    bool isAccepted;
  } cases[] = {
      {"--home", "", false},
      {"--server", "http://127.0.0.1:8080", true},
      {"--server", "https://game.example/quillo/", true},
      {"--server", "http://game.example", false},
      {"--server", "localhost:8080", false},
      {"--server", "notaurl", false},
      {"--minimum-version", "1.0.10", true},
      {"--minimum-version", "9.0", false},
      {"--minimum-version", "1.0.x", false},
      {"--maintenance", "cooperation", true},
      {"--maintenance", "lunch", false},
  };
  for (const auto& [option, value, isAccepted] : cases) {
    // Fresh options and a fresh parser for each case keep one value from affecting the next.
    Application::Options options;
    CLI::App line;
    AddOptions(line, options);
    options.localServer.AddTo(line);
    std::string complaint;
    try {
      line.parse(std::vector{value, option});  // From the last word to the first.
    } catch (const CLI::ParseError& error) {
      complaint = error.what();
    }
    // A refusal has to name the option it concerns, so a complaint about something else does not
    // count as one.
    EXPECT_EQ(complaint.starts_with(option + ": "), !isAccepted) << option << ' ' << value << ": " << complaint;
  }
}

}  // namespace
}  // namespace Vessil
