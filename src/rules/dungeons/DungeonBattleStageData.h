#pragma once

#include <optional>

#include "core/define/DungeonType.h"
#include "engine/base/Handle.h"
#include "rules/Forward.h"
#include "rules/stages/BattleStageData.h"

namespace Vessil::MainGame::Data {

/// One run of a dungeon, and its score: the reward earned so far, the largest hit, and whether every enemy has fallen
/// to a single blow. Its enemies drop nothing.
class DungeonBattleStageData : public BattleStageData {
 public:
  DungeonBattleStageData(Vessil::DungeonType dungeonType, float battleTime, std::vector<EnemyGroupData> groupList,
                         std::string backgroundFileName, std::string stageName, int level,
                         const BattleStageStatusData& strength);

  StageType Type() const override { return StageType::Dungeon; }
  Vessil::DungeonType DungeonType() const { return dungeonType; }
  /// Seconds.
  float BattleTime() const { return battleTime; }

  /// Only the challenge dungeon counts it.
  const NumeralEx& TotalDamage() const { return totalDamage; }
  void AddDamage(NumeralEx damage) { totalDamage += damage; }
  const NumeralEx& RewardValue() const { return rewardValue; }
  void SetRewardValue(NumeralEx value);
  const NumeralEx& MaxDamage() const { return maxDamage; }
  void SetMaxDamage(NumeralEx damage) { maxDamage = NumeralEx::Max(maxDamage, damage); }
  bool IsSingleBlow() const { return isSingleBlow; }
  void NotSingleBlow() { isSingleBlow = false; }

  /// Scores the hits on the enemies of one of this stage's waves. With `enemyValue`, each of them also earns that
  /// reward as its hit points fall.
  void Track(const EnemyGroupData& wave, std::optional<NumeralEx> enemyValue);
  /// Keeps the dungeon's selection at the level to which the wave's immortal boss has grown.
  void FollowChallengeBoss(const EnemyGroupData& wave, DungeonData& dungeon);

  Event<> OnChangeRewardValue;

 private:
  struct TrackedEnemy {
    NumeralEx earned;
    bool wasHit = false;
  };

  Vessil::DungeonType dungeonType;
  float battleTime;
  NumeralEx totalDamage, rewardValue, maxDamage;
  bool isSingleBlow = true;
  std::vector<TrackedEnemy> tracked;
  Handle<Object> challengeBoss;
};

}  // namespace Vessil::MainGame::Data
