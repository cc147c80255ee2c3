/*
 * Drives the endless normal stages: the next group, the step to a boss, the clear and the defeat.
 * After each group, NormalBattleStartNextGroup chooses between clearing the stage, starting over,
 * bringing on a boss, and simply adding more enemies to the field.
 */
#include "battle/BattleManager.h"
#include "battle/BattleUtility.h"
#include "battle/field/MoveCamera.h"
#include "battle/objects/SacredTreasureBoxObjectManager.h"
#include "engine/base/Enum.h"
#include "engine/field/Camera.h"
#include "engine/scene/Node.h"
#include "engine/task/Waits.h"
#include "gamescene/MainGameManager.h"
#include "hub/UIManager.h"
#include "rules/PlayerDataManager.h"
#include "rules/sacredtreasures/SacredTreasureStatusController.h"
#include "rules/stages/NormalBattleStageData.h"
#include "rules/stages/StageDataController.h"

namespace Vessil::MainGame {

Task<> MainGameManager::ChallengeBoss() {
  // Marked as cancelled before the field is cleared, so the running battle no longer counts as
  // being fought during the wait.
  battleType = BattleType::BattleCancel;
  co_await ClearField();
  const auto stage = Player().StageDataController().GetBattleStageData(true);
  Hub().SetStageStatus(stage);
  Hub().SetBattleStatusPanel(stage);
  co_await StartBattle(stage, false);
}

Task<> MainGameManager::NormalBattleStartNextGroup() {
  // On a boss stage, one beaten group ends the stage, so GetNext is not asked.
  if (Stage()->IsBoss()) {
    co_await NormalStageClear();
    co_return;
  }

  const EnemyGroupData* next = battleStageData->GetNext();
  // A normal stage without further groups does not advance: NextStage is called only in
  // NormalStageClear.
  if (!next) {
    co_await WaitSeconds(1);
    co_await ClearField(FadeAnimation::RightOut);
    battleType = BattleType::GameStop;
    co_await ResumeNormalBattle(false);
  } else if (next->IsBoss()) {
    co_await ClearFieldForBoss();
    Hub().SetBattleStatusPanel(battleStageData);
    battleType = BattleType::Battle;
    co_await SetEnemyGroup(next);
  } else if (BattleUtility::I()->Camera().Selfcamera().GetNode().WorldPosition().x >= CameraSafeLimit) {
    co_await ClearField();
    co_await StartNormalBattle(false);
  } else {
    co_await SetEnemyGroup(next);
  }
}

Task<> MainGameManager::NormalStageClear() {
  battleType = BattleType::NormalBattleClear;
  Player().StageDataController().NextStage();
  // NextStage has moved the player on, but StageAs still yields the beaten stage, whose boxes are
  // due.
  Player().SacredTreasureStatusController().AddSacredBox(StageAs<NormalBattleStageData>().SacredBoxList());
  // Each box position gets its own icon: two boxes of one rarity and one of another make three.
  for (const auto& [rarity, positions] : Field().SacredTreasureBoxObjectManager().DisappearSacredBox()) {
    for (const Vec2 position : positions) {
      Hub().SacredBoxIconController().GenerateIcon(std::string(EnumName(rarity)), position, 1, 0, 0, true);
    }
  }

  Hub().CloseBattleStatusPanel();
  co_await Hub().StageClearAnimation();
  co_await ClearField(FadeAnimation::RightOut);
  co_await ResumeNormalBattle(false);
}

Task<> MainGameManager::NormalBattleDefeatFlow() {
  // Losing to a boss passes false, losing on an ordinary stage true.
  Player().StageDataController().StageLoop(!Stage()->IsBoss());
  Hub().OpenHeroDeadDialog(*Stage(), battleType == BattleType::Timeup);
  co_await ReturnToNormalBattle(false);
}

}  // namespace Vessil::MainGame
