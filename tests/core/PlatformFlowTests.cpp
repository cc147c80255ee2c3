/*
 * Runs the store review and share flows against a platform scripted to agree or refuse, and checks
 * that the launch and the callback follow only when it agrees.
 */
#include <gtest/gtest.h>

#include "core/utility/RequestStoreReview.h"
#include "core/utility/SnsShare.h"
#include "platform/review/ReviewService.h"
#include "platform/share/ShareSheet.h"
#include "support/HeadlessEngine.h"

namespace Vessil {
namespace {

struct ScriptedPlatform : ReviewService, ShareSheet {
  Task<int> RequestReviewFlow() override { co_return isWilling ? 0 : 1; }
  // A first launch returns 0, the same code as a granted request, and later ones count upwards.
  Task<int> LaunchReviewFlow() override { co_return ++launches - 1; }
  Task<bool> Commit(Payload) override { co_return isWilling; }

  bool isWilling = false;
  int launches = 0;
};

TEST(PlatformFlowTest, ARefusedReviewOrShareGoesNoFurther) {
  const Testing::HeadlessEngine engine;
  for (const bool isWilling : {false, true}) {
    // A new platform for each round starts the launch count at zero.
    ScriptedPlatform platform;
    platform.isWilling = isWilling;
    bool isShared = false;
    RequestStoreReview::Request();
    SnsShare().Share("Join me", nullptr, [&] { isShared = true; });
    EXPECT_EQ(platform.launches, isWilling ? 1 : 0);
    EXPECT_EQ(isShared, isWilling);
  }
}

}  // namespace
}  // namespace Vessil
