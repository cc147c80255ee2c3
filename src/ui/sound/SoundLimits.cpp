/*
 * Looks an effect up in two fixed lists to settle how many copies of it may be heard and whether
 * it may lose its player to another sound. It keeps no state, and SoundManager asks it while it
 * starts an effect or searches for a player.
 */
#include "ui/sound/SoundLimits.h"

#include <algorithm>

namespace Vessil::SoundLimits {
namespace {

using enum SeDefine;

constexpr SeDefine Solo[] = {CommonScroll, Reinforce1,         Reinforce2, Reinforce3,
                             Reinforce4,   ReleaseKizunaBoost, Talk,       GetItem};
constexpr SeDefine Important[] = {GetHiddenTreasure,    LimitBreakHiddenTreasure,
                                  GetComrade,           StartAdventure,
                                  StartTraining,        StartResearch,
                                  FailureResearch,      StartCanning,
                                  IntroductionGacha,    StartGacha,
                                  RankUpRankingBattle,  RankDownRankingBattle,
                                  EnemyBossDead,        EnemyBossDirection,
                                  StageClear,           Defeat,
                                  HotWindStart,         ComradeEvolution,
                                  NewAdventureArea,     Reincarnation3,
                                  PreviousLifeDungeon2, Reincarnation4,
                                  GameSpeedUp,          Reincarnation1,
                                  Reincarnation2,       PreviousLifeDungeon1,
                                  DungeonSkip2,         DungeonSkip1};

}  // namespace

int Cap(SeDefine se) {
  // Solo effects get 1, so a start in a later frame makes SoundManager stop the copy that still
  // plays. DungeonSkip1 gets 3, and whatever is in neither case gets 2, DungeonSkip2 for example.
  if (std::ranges::count(Solo, se) > 0) return 1;
  return se == DungeonSkip1 ? 3 : 2;
}

bool IsImportant(SeDefine se) { return std::ranges::count(Important, se) > 0; }

}  // namespace Vessil::SoundLimits
