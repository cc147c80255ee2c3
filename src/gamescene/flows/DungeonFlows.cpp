/*
 * Carries a dungeon run from its start to its payout as coroutines over the shared battleStageData
 * and battleType. Starting a dungeon queues a challenge for its selected level, and the stage is
 * then asked for one enemy group after another until none is left, which counts as a win. A win
 * pays through PayRun, except in the PreviousLifeDungeon, whose reward comes from the
 * reincarnation controller. A defeat pays only in the ChallengeDungeon. The clear flows settle
 * payment and progress before their first wait, and only then play animations and open dialogs.
 */
#include "engine/task/Waits.h"
#include "gamescene/MainGameManager.h"
#include "hub/UIManager.h"
#include "rules/PlayerDataManager.h"
#include "rules/dungeons/DungeonBattleStageData.h"
#include "rules/dungeons/DungeonDataController.h"
#include "rules/items/ItemStatusController.h"
#include "rules/reincarnation/ReincarnationController.h"

namespace Vessil::MainGame {
namespace {

/// Spends one key on a won run of the selected level. Without a key, nothing is paid.
std::optional<DungeonDataController::Payment> PayRun(PlayerDataManager& player, DungeonBattleStageData& stage,
                                                     bool isAddRealOnly) {
  // The stage carries the amount in both directions: its RewardValue goes in as the basis of the
  // payment and is then replaced by the count really paid. A second call for the same stage would
  // therefore start from the paid amount.
  DungeonDataController& dungeons = player.DungeonDataController();
  const int level = dungeons.GetStatusData(stage.DungeonType())->SelectLevel();
  auto payment =
      dungeons.GetDungeonReward(player, stage.RewardValue(), true, stage.DungeonType(), level, 1, isAddRealOnly);
  stage.SetRewardValue(payment ? payment->AddItemCount : NumeralEx());
  return payment;
}

}  // namespace

void MainGameManager::StartDungeon(DungeonData& dungeon) {
  StartBattleProgressRoutine(ChallengeDungeon(&dungeon), BattleType::BattleCancel);
}

Task<> MainGameManager::ChallengeDungeon(DungeonData* dungeon) {
  co_await Challenge(
      Player().DungeonDataController().GetBattleStageData(dungeon->DungeonType(), dungeon->SelectLevel()),
      &MainGameManager::CancelChallengeDungeon);
}

Task<> MainGameManager::DungeonBattleStartNextGroup() {
  if (const EnemyGroupData* next = battleStageData->GetNext()) {
    battleType = BattleType::Battle;
    co_await SetEnemyGroup(next);
    co_return;
  }
  // Set before the first wait of the clear flow, so whatever looks at battleType during the
  // animations already sees a finished battle.
  battleType = BattleType::BattleClear;
  const bool isPreviousLife = StageAs<DungeonBattleStageData>().DungeonType() == DungeonType::PreviousLifeDungeon;
  co_await (isPreviousLife ? PreviousLifeDungeonDungeonClear() : DungeonClear());
  co_await ResumeNormalBattle(true);
}

Task<> MainGameManager::DungeonClear() {
  auto& stage = StageAs<DungeonBattleStageData>();
  DungeonData* dungeon = Player().DungeonDataController().GetStatusData(stage.DungeonType());
  // Kept from before DungeonBattleClear, so the reward dialog names the level that was fought,
  // whatever that call does to the selection.
  const int level = dungeon->SelectLevel();
  const auto payment = PayRun(Player(), stage, true);
  // Has to follow PayRun, which reads the selected level and leaves the paid amount in the stage
  // handed over here.
  const bool isJump = Player().DungeonDataController().DungeonBattleClear(stage);

  co_await Hub().StageClearAnimation();
  co_await ClearField();
  Hub().CloseBattleStatusPanel();
  Hub().battleScreens.centerDungeon(stage.DungeonType());
  // An unpaid win still centers the dungeon on its screen but has no reward to show.
  if (!payment) co_return;
  const AddItemData reward(payment->RewardItemData->Id(), payment->AddItemCount);
  Hub().battleScreens.openDungeonReward({dungeon, level, reward, isJump});
}

Task<> MainGameManager::PreviousLifeDungeonDungeonClear() {
  const ReincarnationController& reincarnation = Player().ReincarnationController();
  // The gold is charged here, on the win. DungeonBattleDefeatFlow charges none.
  Player().ItemStatusController().GoldStatusData().Use(reincarnation.GetPreviousLifeDungeonChallengeUseGold());
  const std::vector<AddedItemData> items = reincarnation.GetClearReward(Player());
  // This is the dungeon data's own DungeonClear, which takes a count, not the coroutine of the
  // same name above.
  Player().DungeonDataController().GetStatusData(DungeonType::PreviousLifeDungeon)->DungeonClear(1);

  co_await Hub().StageClearAnimation();
  co_await ClearField();
  Hub().CloseBattleStatusPanel();
  Hub().battleScreens.openPreviousLifeReward(items);
}

Task<> MainGameManager::DungeonBattleDefeatFlow() {
  if (StageAs<DungeonBattleStageData>().DungeonType() == DungeonType::ChallengeDungeon) {
    co_await ChallengeDungeonReward();
    co_return;
  }
  Hub().CloseBattleStatusPanel();
  // Timeup is still readable in battleType here and selects the dialog's variant, so the dialog
  // opens before the return to the normal battle.
  Hub().OpenHeroDeadDialog(*Stage(), battleType == BattleType::Timeup);
  co_await ReturnToNormalBattle(true);
}

// Its boss cannot fall, so this dungeon pays for the damage done by the time the hero does.
Task<> MainGameManager::ChallengeDungeonReward() {
  auto& stage = StageAs<DungeonBattleStageData>();
  DungeonDataController& dungeons = Player().DungeonDataController();
  DungeonData* dungeon = dungeons.GetStatusData(DungeonType::ChallengeDungeon);
  const int level = dungeon->SelectLevel();
  const auto payment = PayRun(Player(), stage, false);
  dungeons.SetChallengeDungeonHighestDamage(stage.TotalDamage(), level);
  dungeon->DungeonClear(1);

  Hub().CloseBattleStatusPanel();
  // Unlike DungeonClear, this opens its dialog without a payment too: the damage is shown beside
  // an empty item list.
  Hub().battleScreens.openChallengeReward(stage.TotalDamage(),
                                          payment ? payment->AddedItemDataList : std::vector<AddedItemData>());
  co_await ReturnToNormalBattle(true);
}

}  // namespace Vessil::MainGame
