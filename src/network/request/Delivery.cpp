/*
 * Awaits a call, turns its outcome into one callback and runs that last, in a task tied to the
 * current scene.
 */
#include "network/request/Delivery.h"

#include "engine/scene/World.h"
#include "network/Api.h"
#include "network/request/RestException.h"

namespace Vessil::Network {
namespace {

Action<> Read(const PayloadReader& read, const ResultData& result, bool isBackground) {
  try {
    return read(result.JsonObject);
  } catch (const JsonError&) {
    // A background call drops the unreadable reply, so its completed callback does not run.
    if (isBackground) return {};
    throw BadResultException();
  }
}

void Report(const std::string& message, const ErrorRoute& route) {
  // "404" reports 404 and keeps its text for the dialog; "timeout" reports 0 and leaves the
  // dialog's text empty.
  const std::optional<int> code = ParseNumber<int>(message);
  route.onError(code.value_or(0));
  if (!route.onError || route.alwaysOpensDialog) Api::ErrorReturnTop(std::nullopt, code ? message : "");
}

}  // namespace

Task<> Deliver(ServerCall call, PayloadReader read, ErrorRoute route) {
  Action<> outcome;
  try {
    if (const std::optional<ResultData> result = co_await call) outcome = Read(read, *result, route.isBackground);
  } catch (const std::runtime_error& error) {
    // The message is copied because the exception is gone once outcome runs.
    outcome = [message = std::string(error.what()), route] { Report(message, route); };
  }
  outcome();
}

void StartInScene(Task<> task) { Start(World::I().SceneOwner(), std::move(task)); }

// The reader ignores the payload, so its content cannot make the call fail.
void Subscribe(ServerCall call, Action<> completed, ErrorRoute route) {
  StartInScene(Deliver(std::move(call), [completed](const Json&) { return completed; }, std::move(route)));
}

}  // namespace Vessil::Network
