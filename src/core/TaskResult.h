#pragma once

#include "core/Namespaces.h"
#include "engine/base/Action.h"
#include "engine/task/CompletionSource.h"

namespace Vessil {

/// How a call that reports through a success and an error callback ended, with its values if it has any.
template <class... T>
struct TaskResult;

template <>
struct TaskResult<> {
  bool IsSuccess = false;
  int ErrorCode = 0;
};

template <class T>
struct TaskResult<T> : TaskResult<> {
  T ResultData{};
};

template <class T1, class T2>
struct TaskResult<T1, T2> : TaskResult<> {
  T1 ResultData1{};
  T2 ResultData2{};
};

namespace CompletionSourceExtension {

/// A success callback that completes `source`.
template <class... T>
auto SetResult(CompletionSource<TaskResult<T...>> source) {
  return [source](T... results) {
    source.TrySetResult(TaskResult<T...>{TaskResult<>{.IsSuccess = true}, std::move(results)...});
  };
}

/// An error callback that completes `source`.
template <class... T>
auto SetErrorCode(CompletionSource<TaskResult<T...>> source) {
  return [source](int errorCode) { source.TrySetResult(TaskResult<T...>{TaskResult<>{.ErrorCode = errorCode}}); };
}

}  // namespace CompletionSourceExtension

/// Makes a callback-style call at once, with `parameters` first and then the two callbacks, and answers something to
/// await. The first report wins. The waiting task ends with its owner, so nothing has to cancel the source.
///
///     const auto time = co_await CallbackAwait<std::int64_t>(AppRestClient::GetServerTime);
template <class... T>
CompletionSource<TaskResult<T...>> CallbackAwait(auto&& method, auto&&... parameters) {
  CompletionSource<TaskResult<T...>> source;
  method(std::forward<decltype(parameters)>(parameters)..., CompletionSourceExtension::SetResult(source),
         CompletionSourceExtension::SetErrorCode(source));
  return source;
}

}  // namespace Vessil
