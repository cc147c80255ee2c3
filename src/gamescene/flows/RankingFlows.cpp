/*
 * Runs a ranking battle and enters its score. StartRankingBattle checks the id and leaves a task
 * waiting for a moment at which the challenge is accepted. The battle then ends in one of three
 * ways, no groups left, a fallen hero or time up, and all three take the result, pass it through
 * RankingBattleEndFlow and show the lobby before normal play resumes. Cancelling skips the
 * scoring.
 */
#include "battle/BattleManager.h"
#include "battle/sides/AllyUnitManager.h"
#include "battle/units/HeroUnit.h"
#include "core/Director.h"
#include "core/TaskResult.h"
#include "engine/base/Log.h"
#include "engine/task/Waits.h"
#include "gamescene/MainGameManager.h"
#include "hub/UIManager.h"
#include "rules/PlayerDataManager.h"
#include "rules/ranking/RankingBattleDataController.h"
#include "rules/ranking/RankingBattleStageData.h"
#include "ui/dialog/DialogManager.h"

namespace Vessil::MainGame {

void MainGameManager::StartRankingBattle(int id) {
  // Checked before anything is queued, since ChallengeRankingBattle looks the stage up again by
  // the same id and passes it on unchecked.
  if (!Player().RankingBattleDataController().GetBattleStageData(id)) {
    return Log::Defect("No ranking battle has the id " + std::to_string(id));
  }
  awaitedBattle = Start(this, EnterRankingBattle(id));
}

// The player has paid for it, so it waits for a battle that is paying its reward and would refuse it.
Task<> MainGameManager::EnterRankingBattle(int id) {
  // Relies on the order of the BattleType values: those after BattleCancel hold the task back.
  // Inserting or moving a value changes when a paid battle may begin.
  co_await WaitWhile([this] { return battleType > BattleType::BattleCancel; });
  StartBattleProgressRoutine(ChallengeRankingBattle(id), BattleType::BattleCancel);
}

Task<> MainGameManager::ChallengeRankingBattle(int id) {
  co_await Challenge(Player().RankingBattleDataController().GetBattleStageData(id),
                     &MainGameManager::CancelChallengeRanking);
}

Task<> MainGameManager::CancelChallengeRanking() {
  Hub().CloseBattleStatusPanel();
  battleType = BattleType::BattleCancel;
  co_await ClearField();
  // No score is passed, as a cancelled run has none to show.
  Hub().OpenRankingBattleDialog(std::nullopt, 0);
  co_await ResumeNormalBattle(true);
}

Task<> MainGameManager::RankingBattleStartNextGroup() {
  if (const EnemyGroupData* next = battleStageData->GetNext()) {
    // Only a boss group sets battleType to Battle here, and only once the field is cleared for it.
    // Other groups leave battleType as it is.
    if (next->IsBoss()) {
      co_await ClearFieldForBoss();
      battleType = BattleType::Battle;
    }
    co_await SetEnemyGroup(next);
    co_return;
  }

  // The clock must not run out while the server is asked, or the battle would be entered twice.
  battleType = BattleType::RankingBattleEnd;
  // Must be read before RankingBattleEndFlow stores the new score. With 500 stored and 800 damage
  // done, the result is {800, 500}; read later, the stored score could already be the new one.
  const RankingScore result = GetRankingBattleData();
  co_await RankingBattleEndFlow(result.score);
  Hub().OpenRankingBattleDialog(result.score, result.highScore);
  co_await ClearField();
  battleType = BattleType::GameStop;
  co_await StartNormalBattle(false);
}

Task<> MainGameManager::RankingBattleDeadlyHero() {
  battleType = BattleType::RankingBattleEnd;
  const RankingScore result = GetRankingBattleData();
  co_await RankingBattleEndFlow(result.score);
  co_await RankingBattleDefeatFlow(result);
}

Task<> MainGameManager::RankingBattleTimeup() {
  battleType = BattleType::RankingBattleEnd;
  // The clock ran out with the hero still standing, so he is brought down by hand. battleType is
  // already RankingBattleEnd at that point.
  Field().AllyUnitManager().HeroUnit()->Defeat();
  const RankingScore result = GetRankingBattleData();
  co_await RankingBattleEndFlow(result.score);
  co_await Hub().StartTimeupAnimation();
  co_await RankingBattleDefeatFlow(result);
}

MainGameManager::RankingScore MainGameManager::GetRankingBattleData() const {
  return {StageAs<RankingBattleStageData>().TotalDamage(), Player().RankingBattleDataController().Score()};
}

Task<> MainGameManager::RankingBattleEndFlow(NumeralEx score) {
  RankingBattleDataController& ranking = Player().RankingBattleDataController();
  ranking.AddConsecutive();
  ranking.SetChallengeBonusStatus(RankingBattleChallengeBonusStatus::Play);
  ranking.SetScore(score);
  // Saved before the score is sent, so the attempt and its score are kept even if the server
  // cannot be reached.
  Player().SaveData(SaveDataUpload::Normal);

  // Suspends until SendScore calls back. std::cref matters because bind_front would otherwise try
  // to store a copy of the whole player data.
  const TaskResult<> entry =
      co_await CallbackAwait<>(std::bind_front(&RankingBattleDataController::SendScore, &ranking, std::cref(Player())));
  if (entry.IsSuccess) {
    Log::Info("ランキングバトルにエントリー");
  } else {
    // A failed entry is only reported. The callers go on to the lobby and the normal battle as
    // after a success.
    Director::I().Dialog().OpenErrorDialog(entry.ErrorCode);
  }
}

// The result is taken by value, so it lives in the coroutine's own frame through both waits.
Task<> MainGameManager::RankingBattleDefeatFlow(RankingScore result) {
  Hub().OpenRankingBattleDialog(result.score, result.highScore);
  Hub().CloseBattleStatusPanel();
  co_await ClearField();
  co_await StartNormalBattle(false);
}

}  // namespace Vessil::MainGame
