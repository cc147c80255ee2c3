#pragma once

#include <optional>
#include <vector>

#include "core/Namespaces.h"
#include "core/define/DungeonType.h"
#include "engine/base/Action.h"
#include "rules/Forward.h"
#include "rules/items/AddedItemData.h"

namespace Vessil::MainGame::UI {

/// The battles that a screen may ask the game scene for. The screen closes itself first.
struct BattleRequests {
  Action<DungeonData&> startDungeon;  ///< At its selected level.
  Action<ComradeStatusData&> startEvolutionQuest;
  Action<int> startRankingBattle;  ///< With the id of the lobby's entry.
};

/// What a won dungeon has paid. The shown quantity is still to be raised.
struct DungeonClearResult {
  DungeonData* dungeon = nullptr;
  int level = 0;
  AddItemData reward;
  bool isJump = false;  ///< The win also cleared levels beyond `level`.
};

/// Where those battles report their outcome. Each entry is set by the screen that presents it.
struct BattleScreens {
  Action<DungeonType> centerDungeon;
  Action<const DungeonClearResult&> openDungeonReward;
  // These items have been granted in full.
  Action<const NumeralEx& /*damage*/, const std::vector<AddedItemData>&> openChallengeReward;
  Action<const std::vector<AddedItemData>&> openPreviousLifeReward;
  /// There is no score unless a battle has just been fought to its end.
  Action<const std::optional<NumeralEx>& /*score*/, const NumeralEx& /*highScore*/> openRankingLobby;
  Action<> openEvolutionDialog;
  Action<ComradeStatusData&, Action<> /*onClose*/> playEvolution;
};

}  // namespace Vessil::MainGame::UI
