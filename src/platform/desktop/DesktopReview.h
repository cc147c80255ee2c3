#pragma once

#include "platform/desktop/sheets/Sheet.h"
#include "platform/review/ReviewService.h"

namespace com::tolvek {

/// Asks for stars, and tells nobody.
class DesktopReview : public ReviewService {
 public:
  Task<int> RequestReviewFlow() override { co_return 0; }
  Task<int> LaunchReviewFlow() override {
    co_await Sheet::Open("ReviewSheet").Answer();
    co_return 0;
  }
};

}  // namespace com::tolvek
