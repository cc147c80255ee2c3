#pragma once

#include <optional>
#include <vector>

#include "core/define/MissionType.h"
#include "engine/base/Action.h"
#include "engine/base/Object.h"
#include "rules/Forward.h"

namespace Vessil::MainGame::Data {

/// The one whose progress a kind counts; null for a kind that counts something else.
const ComradeStatusData* ComradeOf(const PlayerDataManager& player, MissionType type);
const DungeonData* DungeonOf(const PlayerDataManager& player, MissionType type);

/// The player's progress by `MissionType`: where each figure stands, and the event that moves it. Quests and missions
/// both count through it, and each keeps only its own exceptions.
class GameProgress {
 public:
  GameProgress(const PlayerDataManager& player, const IEnemySide& enemies) : player(player), enemies(enemies) {}

  const PlayerDataManager& Player() const { return player; }

  /// The families whose level-ups a kind counts; none for other kinds.
  std::vector<const LevelUpItemStatusController*> LevelledFamilies(MissionType type) const;

  /// The figure as it stands. Kills and dungeon clears have none: whoever wants a total adds them up.
  std::optional<int> Value(MissionType type) const;
  /// Calls `onProgress` with the number of occurrences each time there are some. Logins have no event.
  void Watch(MissionType type, const Object* owner, Action<int> onProgress) const;

 private:
  const PlayerDataManager& player;
  const IEnemySide& enemies;
};

}  // namespace Vessil::MainGame::Data
