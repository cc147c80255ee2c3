/*
 * Awaits the store's review flow and launches it only if the request returned 0. A single check at
 * the end logs the code of whichever step failed.
 */
#include "core/utility/RequestStoreReview.h"

#include "engine/base/Log.h"
#include "engine/scene/World.h"
#include "platform/review/ReviewService.h"

namespace Vessil::Utility::RequestStoreReview {

void Request() { Start(&World::I().PersistentRoot(), RequestTask()); }

Task<> RequestTask() {
  int error = co_await ReviewService::I().RequestReviewFlow();
  if (error == 0) error = co_await ReviewService::I().LaunchReviewFlow();
  if (error != 0) Log::Error(std::to_string(error));
}

}  // namespace Vessil::Utility::RequestStoreReview
