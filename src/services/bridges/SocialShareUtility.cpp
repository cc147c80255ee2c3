/*
 * Hands a message to the share sheet as a task on the world's root node, and returns without
 * waiting for its outcome.
 */
#include "services/bridges/SocialShareUtility.h"

#include "core/Namespaces.h"
#include "engine/base/Log.h"
#include "engine/scene/World.h"
#include "platform/share/ShareSheet.h"

namespace Vessil::SocialShareUtility {

void ShareMessage(const std::string& msg) {
  Log::Info("ShareMessage");
  ShareSheet::Payload payload;
  if (!msg.empty()) payload.text = msg;
  Start(&World::I().Root(), ShareSheet::I().Commit(std::move(payload)));
}

}  // namespace Vessil::SocialShareUtility
