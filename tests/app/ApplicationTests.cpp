#include <gmock/gmock.h>
#include <sys/socket.h>

#include "app/Application.h"
#include "data/save/DataStore.h"
#include "engine/base/Event.h"
#include "engine/device/VirtualDevice.h"
#include "engine/files/Preferences.h"
#include "engine/http/HttpClient.h"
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
    EXPECT_THROW(Application(device, {.home = home.Path()}), std::runtime_error);
  }
  EXPECT_EQ(SubscriptionCount::total, subscriptionsBefore);

  const Application second(device, {.home = home.Path()});
  EXPECT_EQ(Preferences::I().GetString("mark"), "kept");
}

TEST(ApplicationTest, QuittingSaysWhetherEverythingWasSaved) {
  for (const bool isWritable : {true, false}) {
    const Testing::TemporaryFolder home;
    VirtualDevice device;
    Application application(device, {.home = home.Path()});
    DataStore::Quest::SaveMissionNumber(7);
    if (!isWritable) home.Write("saves", "a file where the folder should be");
    EXPECT_EQ(application.Quit(), isWritable);
  }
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
  EXPECT_EQ(statuses, "");
  http.Update();
  EXPECT_THAT(statuses, testing::AllOf(testing::HasSubstr("200 "), testing::HasSubstr("0 ")));

  for (const auto& handle : std::filesystem::directory_iterator("/proc/self/fd")) {
    int isListening = 0;
    socklen_t size = sizeof isListening;
    getsockopt(std::stoi(handle.path().filename()), SOL_SOCKET, SO_ACCEPTCONN, &isListening, &size);
    EXPECT_FALSE(isListening);
  }
}

}  // namespace
}  // namespace Vessil
