#include <gtest/gtest.h>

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

TEST(ApplicationTest, ItsOwnServerAnswersNoOtherProgram) {
  const Testing::TemporaryFolder home;
  VirtualDevice device;
  const Application::Options options{.home = home.Path()};
  Application application(device, options);
  int status = 0;
  HttpClient::I().Send(
      {.url = application.ServerUrl() + "/prod/time", .headers = {{"ApiKey", options.localServer.apiKey}}},
      [&](const HttpResponse& response) { status = response.status; });
  HttpClient::I().WaitForReplies(30);
  application.GetRuntime().Tick(0.1);
  EXPECT_EQ(status, 403);
}

}  // namespace
}  // namespace Vessil
