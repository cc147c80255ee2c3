#pragma once

#include <memory>
#include <vector>

#include "engine/task/Task.h"
#include "rules/Forward.h"
#include "rules/messages/MessageData.h"

namespace Vessil::MainGame::Data {

using SharedMessage = std::shared_ptr<const MessageData>;

/// Takes the messages out of the box and grants what they carry, both in one save, and then shows it. Ends when the
/// player has seen it all, the daily gems of a mailed pack included. What belongs to a season of the pass stays in the
/// box while no season runs.
Task<> ReceiveMessages(PlayerDataManager* player, IRewardPresenter* rewards, std::vector<SharedMessage> messages);

}  // namespace Vessil::MainGame::Data
