#pragma once

#include "engine/base/Service.h"
#include "engine/task/Task.h"

namespace com::tolvek {

/// The store's prompt for a rating. The store alone decides whether it shows, and the game never learns the rating.
/// Both steps answer an error code, 0 for none.
class ReviewService : public Engine::Service<ReviewService> {
 public:
  virtual ~ReviewService() = default;

  virtual Engine::Task<int> RequestReviewFlow() = 0;
  /// Runs the flow that was last requested.
  virtual Engine::Task<int> LaunchReviewFlow() = 0;
};

}  // namespace com::tolvek
