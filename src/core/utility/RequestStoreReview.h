#pragma once

#include "core/Namespaces.h"
#include "engine/task/Task.h"

/// Asks the store to show its prompt for a rating. Errors are only logged.
namespace Vessil::Utility::RequestStoreReview {

void Request();
Task<> RequestTask();

}  // namespace Vessil::Utility::RequestStoreReview
