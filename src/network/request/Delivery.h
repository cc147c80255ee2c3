#pragma once

#include <functional>

#include "engine/base/Action.h"
#include "network/request/Payload.h"
#include "network/request/Senders.h"

// Turns a `ServerCall` into the callbacks that the REST clients promise.
namespace Vessil::Network {

/// Where a call's error goes.
struct ErrorRoute {
  Action<int> onError;             ///< Without one, the error dialog opens.
  bool alwaysOpensDialog = false;  ///< It opens even with one.
  bool isBackground = false;       ///< A reply that cannot be used is ignored.
};

/// Reads a payload and returns the callback that passes it on. The two steps are apart so that a malformed reply is an
/// error of the call, and a fault in the caller's code is not.
using PayloadReader = std::function<Action<>(const Json&)>;

Task<> Deliver(ServerCall call, PayloadReader read, ErrorRoute route);

/// Runs the task for as long as the current scene lasts.
void StartInScene(Task<> task);

template <class Completed, class Read>
PayloadReader PassOn(Read read, Completed completed) {
  return [=](const Json& payload) -> Action<> { return [completed, value = read(payload)] { completed(value); }; };
}

/// Makes the call, and gives `completed` what `read` makes of its payload.
template <class T, class Read>
void Subscribe(ServerCall call, Read read, Action<T> completed, ErrorRoute route) {
  StartInScene(Deliver(std::move(call), PassOn(std::move(read), std::move(completed)), std::move(route)));
}

/// The same where the whole payload is one record.
template <class T>
void Subscribe(ServerCall call, Action<const T&> completed, ErrorRoute route) {
  Subscribe(std::move(call), &FromJson<T>, std::move(completed), std::move(route));
}

/// The same where the payload is of no interest.
void Subscribe(ServerCall call, Action<> completed, ErrorRoute route);

}  // namespace Vessil::Network
