#pragma once

#include "core/Namespaces.h"
#include "engine/base/Action.h"
#include "rules/Forward.h"

namespace Vessil::MainGame::UI {

/// Grants the gems for a first link to a sign-in, marks them as given, and shows them.
void GiveAccountLinkReward(PlayerDataManager& player, IRewardPresenter& presenter, Action<> onClose = {});

}  // namespace Vessil::MainGame::UI
