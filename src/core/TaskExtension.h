#pragma once

#include "core/Namespaces.h"
#include "engine/task/CompletionSource.h"
#include "engine/task/Task.h"

namespace Vessil::TaskExtension {

/// Cancels the source if this task is stopped before the source has completed.
template <class T>
Task<> CancelWhenStopped(CompletionSource<T> source) {
  struct Canceller {
    const CompletionSource<T>& source;
    ~Canceller() { source.TrySetCanceled(); }
  } canceller{source};
  co_await source;
}

/// A source that is cancelled when `owner` goes, which also ends the tasks of other owners that await it. A task of
/// `owner` itself needs only a plain source.
template <class T = void>
CompletionSource<T> CreateCompletionTask(const Object* owner) {
  CompletionSource<T> source;
  Start(owner, CancelWhenStopped(source));
  return source;
}

}  // namespace Vessil::TaskExtension
