/*
 * Runs one playtest game against its built-in network, checking that a reply comes one step after
 * its request and that added faults change the reply by path. The game also writes a trace, which
 * must hold the requests and their statuses.
 */
#include <gmock/gmock.h>

#include "drive/Playtest.h"
#include "support/TemporaryFolder.h"

namespace Drive {
namespace {

using namespace Engine;
using enum NetworkFault::Kind;

TEST(TestNetworkTest, RepliesComeInTheNextFrameUnlessAFaultSaysOtherwise) {
  const Testing::TemporaryFolder folder;
  std::ostringstream out;
  Playtest game({.application = {.home = folder / "home"}, .traceFile = folder / "trace"}, out);
  const auto statusOf = [&](const std::string& path) {
    // Minus one stands for no reply yet. The callback shares ownership because a hanging request
    // may outlive this call.
    const auto status = std::make_shared<int>(-1);
    HttpClient::I().Send({.url = game.App().ServerUrl() + path},
                         [=](const HttpResponse& reply) { *status = reply.status; });
    EXPECT_EQ(*status, -1);
    game.Step();
    return *status;
  };

  EXPECT_EQ(statusOf("/nowhere"), 404);
  game.AddNetworkFault({Down});
  game.AddNetworkFault({Status, 503, "/busy"});
  game.AddNetworkFault({Hang, 0, "/slow"});
  game.Restart(0);
  EXPECT_EQ(statusOf("/nowhere"), 0);
  EXPECT_EQ(statusOf("/busy/now"), 503);
  EXPECT_EQ(statusOf("/slow"), -1);

  std::ostringstream trace;
  trace << std::ifstream(folder / "trace").rdbuf();
  EXPECT_THAT(trace.str(),
              testing::AllOf(testing::HasSubstr("GET /nowhere 404\n"), testing::HasSubstr("GET /busy/now 503\n")));
}

}  // namespace
}  // namespace Drive
