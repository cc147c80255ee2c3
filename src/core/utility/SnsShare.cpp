/*
 * Runs the share sheet as a task started on the persistent root, and calls back or logs by its
 * result.
 */
#include "core/utility/SnsShare.h"

#include "engine/base/Log.h"
#include "engine/scene/World.h"
#include "platform/share/ShareSheet.h"

namespace Vessil::Utility {
namespace {

// The parameters are taken by value because the coroutine still needs them after the caller has
// returned.
Task<> ShareTask(ShareSheet::Payload payload, Action<> completed) {
  if (co_await ShareSheet::I().Commit(std::move(payload))) {
    completed();
  } else {
    Log::Info("投稿がキャンセルされました。");
  }
}

}  // namespace

void SnsShare::Share(std::optional<std::string> shareText, const Sprite* shareImage, Action<> completed) const {
  Start(&World::I().PersistentRoot(), ShareTask({std::move(shareText), shareImage}, std::move(completed)));
}

}  // namespace Vessil::Utility
