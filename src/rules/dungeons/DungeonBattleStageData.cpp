/*
 * Scores one dungeon run from the events of its enemies. `Track` and `FollowChallengeBoss`
 * subscribe to a wave's summon callback, so they must be called before that wave's enemies appear.
 * Each enemy that `Track` sees gets an entry in `tracked`, and its damage events then update the
 * reward, the largest hit and the single-blow flag.
 */
#include "rules/dungeons/DungeonBattleStageData.h"

#include <algorithm>

#include "data/item/EnumerableExtension.h"
#include "rules/dungeons/DungeonData.h"
#include "rules/stages/ISummonedEnemy.h"

namespace Vessil::MainGame::Data {

DungeonBattleStageData::DungeonBattleStageData(Vessil::DungeonType dungeonType, float battleTime,
                                               std::vector<EnemyGroupData> groupList, std::string backgroundFileName,
                                               std::string stageName, int level, const BattleStageStatusData& strength)
    : BattleStageData(std::move(groupList), std::move(backgroundFileName), std::move(stageName), level,
                      strength.WithoutDrops()),
      dungeonType(dungeonType),
      battleTime(battleTime) {}

void DungeonBattleStageData::SetRewardValue(NumeralEx value) {
  rewardValue = value;
  OnChangeRewardValue.Raise();
}

void DungeonBattleStageData::Track(const EnemyGroupData& wave, std::optional<NumeralEx> enemyValue) {
  wave.OnSummonEnemyCallback.Subscribe(this, [this, enemyValue](ISummonedEnemy& enemy) {
    // The handler keeps an index, not a reference, because `tracked` may reallocate when later
    // enemies are summoned.
    const std::size_t slot = tracked.size();
    tracked.emplace_back();
    enemy.OnDamaged.Subscribe(this, [this, enemyValue, slot, &enemy](const NumeralEx& damage) {
      if (enemyValue) {
        // Derived afresh from the hit points left, so repeated hits never count twice. With a
        // value of 5, two enemies at rate 0.7 have earned 1.5 each, and flooring only the sum
        // gives 3 instead of 2.
        tracked[slot].earned = *enemyValue * std::clamp(1 - enemy.HitPointRate(), 0.f, 1.f);
        SetRewardValue(NumeralEx::Floor(EnumerableExtension::Sum(tracked, &TrackedEnemy::earned)));
      }
      SetMaxDamage(damage);
      // The first hit only marks the enemy. A second one finds the mark set and ends the
      // single-blow run.
      if (std::exchange(tracked[slot].wasHit, true)) NotSingleBlow();
    });
  });
}

void DungeonBattleStageData::FollowChallengeBoss(const EnemyGroupData& wave, DungeonData& dungeon) {
  wave.OnSummonEnemyCallback.Subscribe(this, [this, &dungeon](ISummonedEnemy& enemy) {
    if (challengeBoss) return;
    challengeBoss = enemy.Presence();
    dungeon.SetSelection(1);
    enemy.OnChallengeLevel.Subscribe(this, [&dungeon](int level) { dungeon.SetSelection(level + 1); });
  });
}

}  // namespace Vessil::MainGame::Data
