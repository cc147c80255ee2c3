/*
 * Builds the battle stage for a dungeon level and settles the level progress once it is won.
 * `GetBattleStageData` turns the level's content rows into waves, joins them with the stage's
 * strength, and lets `SetDefeatReward` hook scoring onto the finished stage. The hits scored there
 * during the run are what `DungeonBattleClear` later reads to decide whether the win counts for
 * more than the selected level.
 */
#include <algorithm>

#include "rules/boosts/SpecialStatusData.h"
#include "rules/dungeons/DungeonBattleStageData.h"
#include "rules/dungeons/DungeonDataController.h"
#include "rules/stages/StageDataController.h"

namespace Vessil::MainGame::Data {

namespace {

constexpr int MaxJumpLevels = 4;

/// What a dungeon's waves are made of.
struct EnemyKinds {
  EnemyType normal = EnemyType::Normal;
  EnemyGrade normalGrade = EnemyGrade::Normal;
  EnemyType boss = EnemyType::Normal;
};

// Kinds left unnamed keep the defaults of `EnemyKinds`. The boss rush, for instance, changes only
// the grade of its normal waves.
EnemyKinds EnemyKindsOf(DungeonType type) {
  switch (type) {
    case DungeonType::GoldDungeon: return {.normal = EnemyType::GoldDungeonWall, .boss = EnemyType::GoldDungeonRock};
    case DungeonType::MatatabiDungeon:
      return {.normal = EnemyType::MatatabiDungeon, .boss = EnemyType::MatatabiDungeonBoss};
    case DungeonType::TreasureDungeon:
      return {.normal = EnemyType::TreasureDungeon, .boss = EnemyType::TreasureDungeonBoss};
    case DungeonType::BossRushDungeon: return {.normalGrade = EnemyGrade::Boss};
    case DungeonType::ChallengeDungeon: return {.boss = EnemyType::Challenge};
    case DungeonType::PreviousLifeDungeon: return {.boss = EnemyType::PreviousLife};
    default: return {};
  }
}

/// The share of a lost run's reward that all the enemies of one type carry between them.
double RewardShareOf(EnemyType type) {
  // The shares of one dungeon's types add up to 1, as 0.3 and 0.7 do for the Matatabi dungeon. A
  // type at 0, such as the gold dungeon's wall, is not tracked at all, so hits on it affect
  // neither the largest hit nor the single-blow flag.
  switch (type) {
    case EnemyType::GoldDungeonRock: return 1;
    case EnemyType::MatatabiDungeon: return 0.3;
    case EnemyType::MatatabiDungeonBoss: return 0.7;
    case EnemyType::TreasureDungeon: return 0.1;
    case EnemyType::TreasureDungeonBoss: return 0.9;
    default: return 0;
  }
}

// Counts over all waves of the stage, since a type's share is split among all its enemies and not
// per wave.
int CountEnemies(const BattleStageData& stage, EnemyType type) {
  int count = 0;
  for (const EnemyGroupData& wave : stage.GroupList()) {
    if (wave.EnemyType() != type) continue;
    for (const EnemyAppearanceMasterData& appearance : wave.EnemyAppearanceDataList()) count += appearance.EnemyCount;
  }
  return count;
}

/// The other two are fought against one boss, whose strength the player does not choose.
bool HasLevelLadder(DungeonType type) {
  return type != DungeonType::ChallengeDungeon && type != DungeonType::PreviousLifeDungeon;
}

}  // namespace

std::shared_ptr<DungeonBattleStageData> DungeonDataController::GetBattleStageData(DungeonType type, int level) const {
  const DungeonData& dungeon = *GetStatusData(type);
  const DungeonContentMasterData& content = dungeon.GetContentData(level);
  const EnemyKinds kinds = EnemyKindsOf(type);

  std::vector<EnemyGroupData> waves;
  for (const EnemyGroupMasterData& wave : content.Group) {
    waves.emplace_back(wave.EnemyAppearanceDataList, kinds.normal, kinds.normalGrade, false);
  }
  // The boss wave is optional and, when present, comes last.
  if (const auto& bosses = content.BossGroup.EnemyAppearanceDataList; !bosses.empty()) {
    EnemyGroupData& wave = waves.emplace_back(bosses, kinds.boss, dungeon.IsBossDirection());
    wave.SetBossFieldFlag(wave.IsBoss() && HasLevelLadder(type));
  }

  auto stage = std::make_shared<DungeonBattleStageData>(type, dungeon.BattleTime() + addBattleTime, std::move(waves),
                                                        content.BackgroundFileName, dungeon.DungeonName(), level,
                                                        stages->GetBattleStageStatusData(dungeon.GetStageId(level)));
  // Has to follow the construction, because it walks the stage's own group list and subscribes the
  // stage to it.
  SetDefeatReward(*stage, level);
  return stage;
}

void DungeonDataController::SetDefeatReward(DungeonBattleStageData& stage, int level) const {
  const DungeonType type = stage.DungeonType();
  for (const EnemyGroupData& wave : stage.GroupList()) {
    // Without an enemy value the run earns nothing from damage, but its hits still count towards
    // the largest hit and the single-blow flag that a jump needs.
    if (type == DungeonType::BossRushDungeon) {
      stage.Track(wave, std::nullopt);
    } else if (wave.EnemyType() == EnemyType::Challenge) {
      stage.FollowChallengeBoss(wave, *GetStatusData(type));
    } else if (const double share = RewardShareOf(wave.EnemyType()); share > 0) {
      // With 6 enemies of type `MatatabiDungeon`, each carries `DefeatRewardRate` / 6 * 0.3, which
      // is 0.05 of that rate, times the level's reward. The lower bound of 1 keeps an empty count
      // from dividing by zero.
      const float perEnemy = DefeatRewardRate / static_cast<float>(std::max(1, CountEnemies(stage, wave.EnemyType())));
      stage.Track(wave, GetRewardValue(type, level) * (perEnemy * share));
    }
  }
}

// Returns true if the win jumped over levels. The selected level is read first, as the base for
// the count of extra levels.
bool DungeonDataController::DungeonBattleClear(const DungeonBattleStageData& stage) {
  DungeonData& dungeon = *GetStatusData(stage.DungeonType());
  const int selected = dungeon.SelectLevel();
  int reached = selected;
  // A jump needs an active boost, a run in which no tracked enemy was hit twice, and a level not
  // cleared before.
  if (HasLevelLadder(stage.DungeonType()) && jump->IsActive() && stage.IsSingleBlow() &&
      selected > dungeon.ClearMaxLevel()) {
    // The loop below climbs one level at a time and stops at the first whose rate the largest hit
    // doesn't reach. From level 10, a hit that meets the rates of 11 and 12 but not of 13 records
    // 12; level 14 is the furthest it can get.
    const auto bossRate = [&](int level) {
      return stages->GetBattleStageStatusData(dungeon.GetStageId(level)).BossHitPointRate;
    };
    while (reached - selected < MaxJumpLevels && stage.MaxDamage() >= bossRate(reached + 1)) ++reached;
  }
  if (reached == selected) {
    dungeon.DungeonClear(1);
    return false;
  }
  dungeon.DungeonJump(reached);
  return true;
}

}  // namespace Vessil::MainGame::Data
