#pragma once

#include <string_view>

#include "core/Namespaces.h"
#include "rules/Forward.h"

namespace Vessil::MainGame::Data {

/// The term of the most useful thing that the player can do to grow stronger, after losing on `lostStage`.
std::string_view ChooseDefeatTip(const PlayerDataManager& player, const BattleStageData* lostStage);

}  // namespace Vessil::MainGame::Data
