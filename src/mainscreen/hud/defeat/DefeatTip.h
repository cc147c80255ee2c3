#pragma once

#include <string_view>

#include "core/Namespaces.h"
#include "mainscreen/frame/ChannelScreens.h"

namespace Vessil::MainGame::Data {
class BattleStageData;
class PlayerDataManager;
}  // namespace Vessil::MainGame::Data

namespace Vessil::MainGame::UI {

/// The term of the most useful thing that the player can do to grow stronger, after losing on `lostStage`.
std::string_view ChooseDefeatTip(const PlayerDataManager& player, const BattleStageData* lostStage,
                                 const ChannelScreens& screens = {});

}  // namespace Vessil::MainGame::UI
