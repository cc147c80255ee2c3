/*
 * Keeps the battle display of the hub in step with the current stage. SetStageStatus stores the
 * stage type, fills the name, gauge and boss button, and passes the type on to the menu and the
 * side buttons that depend on it. SetBattleStatusPanel hides those widgets when the stage is not a
 * normal one, and CloseBattleStatusPanel gives the channel buttons back. The remaining methods
 * hand their calls to the panel, the dialogs or the clear animation.
 */
#include "core/Director.h"
#include "core/utility/AnimatorExtension.h"
#include "engine/animation/Animator.h"
#include "engine/scene/Node.h"
#include "hub/UIManager.h"
#include "hub/menu/MenuDialog.h"
#include "mainscreen/frame/ChannelButtonManager.h"
#include "mainscreen/hud/defeat/HeroDeadAnimation.h"
#include "mainscreen/hud/offline/OfflineRewardDialog.h"
#include "mainscreen/hud/stage/StageGauge.h"
#include "mainscreen/hud/status/BattleStatusPanel.h"
#include "rules/stages/NormalBattleStageData.h"
#include "ui/button/CommonButton.h"
#include "ui/sound/SoundManager.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

void UIManager::SetStageStatus(const Stage& stage) {
  // Has to come before SetRankingBattleButton and SetPassButton below, which read it.
  nowBattleType = stage->Type();
  // Null for any other class of stage; the name and the boss button are then hidden.
  const auto* normal = dynamic_cast<const NormalBattleStageData*>(stage.get());

  Node& nameNode = stageNameAnimation->GetNode();
  // Must be read before the node and the text are changed. A repeat of the same stage with its
  // name still visible does not play the animation again, but a name that was hidden does.
  const bool isNewName = stageNameText->Text() != stage->StageName() || !nameNode.IsActiveSelf();
  nameNode.SetActive(normal != nullptr);
  if (normal && isNewName) stageNameAnimation->Play("Animation", 0, 0);
  stageNameText->SetRichText(stage->StageName());

  stageGauge->SetBattleStatusData(stage);
  challengeBossButton->GetNode().SetActive(normal && normal->DataType() == StageDataType::NormalLoop);
  menuDialog->SetStageType(nowBattleType);
  // Removes the clear animation if the next stage arrives before StageClearAnimation has hidden
  // it.
  stageClearAnimation->GetNode().SetActive(false);
  SetRankingBattleButton();
  SetPassButton();
}

void UIManager::SetBattleStatusPanel(const Stage& stage, Action<> onClickButton) {
  battleStatus->SetStatus(stage, std::move(onClickButton));
  const bool isNormal = stage->Type() == StageType::Normal;
  if (!isNormal) {
    heroDeadDialog->GetNode().SetActive(false);
    // The panel takes the place of what the stage left behind shows, well before the new one is announced.
    for (Component* shown :
         std::initializer_list<Component*>{stageNameAnimation, stageGauge, challengeBossButton, stageClearAnimation}) {
      shown->GetNode().SetActive(false);
    }
  }
  channelButtonManager->SetActiveChannelButton(isNormal);
}

void UIManager::CloseBattleStatusPanel() {
  battleStatus->ClosePanel();
  channelButtonManager->SetActiveChannelButton(true);
}

void UIManager::TimerUpdate() { battleStatus->TimerUpdate(); }

void UIManager::SetBattleTimeUpCallback(const Action<>& onEndBattleTime) {
  battleStatus->SetTimeUpCallback(onEndBattleTime);
}

void UIManager::SetChallengeBossButton(Action<> onChallengeBoss) {
  challengeBossButton->SetClick(std::move(onChallengeBoss));
}

Task<> UIManager::StageClearAnimation() {
  Director::I().Sound().PlayBattleSe(SeDefine::StageClear);
  stageClearAnimation->GetNode().SetActive(true);
  // The node is active before the animation plays and is hidden only after the wait, so whoever
  // awaits this task goes on with it already gone.
  co_await PlayRoutine(stageClearAnimation, "Animation");
  stageClearAnimation->GetNode().SetActive(false);
}

void UIManager::OpenHeroDeadDialog(const BattleStageData& stage, bool isTimeUp, Action<> callback) {
  heroDeadDialog->OpenDialog(&stage, isTimeUp, std::move(callback));
}

void UIManager::OpenOfflineRewardDialog() { offlineRewardDialog->OpenDialog(); }

}  // namespace Vessil::MainGame::UI
