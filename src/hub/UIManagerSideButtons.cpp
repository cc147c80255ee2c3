/*
 * Sets up the buttons at the side of the hub and keeps their badges and visibility current. The
 * badge initializers mostly share one pattern: a small refresh reads the controller, runs once for
 * the present state and is then subscribed to the events that can change it. Visibility is worked
 * out in SetScreenButton, SetPassButton and SetRankingBattleButton, which read the player data
 * afresh on each call. The last two also depend on nowBattleType, which SetStageStatus stores. The
 * login bonus has its own entry point, apart from InitializeSideButtons.
 */
#include <algorithm>
#include <ranges>

#include "battle/BattleUtility.h"
#include "core/Director.h"
#include "core/clock/UserCommonManager.h"
#include "data/release/ReleaseContentDefine.h"
#include "engine/scene/Node.h"
#include "engine/templates/Templates.h"
#include "hub/UIManager.h"
#include "mainscreen/frame/ScreenButton.h"
#include "mainscreen/hud/ads/LimitedAdSkipIcon.h"
#include "mainscreen/hud/delivery/DeliveryItemBox.h"
#include "mainscreen/hud/delivery/DeliveryItemDialog.h"
#include "mainscreen/hud/login/LoginBonusDialog.h"
#include "mainscreen/hud/login/LoginBonusPresenter.h"
#include "mainscreen/hud/speed/SpeedUpButton.h"
#include "mainscreen/rewards/ItemRewardDialog.h"
#include "rules/PlayerControllers.h"
#include "rules/PlayerDataManager.h"
#include "services/ads/AdManager.h"
#include "ui/button/NoticeIcon.h"
#include "ui/text/CountdownText.h"

namespace Vessil::MainGame::UI {
namespace {

void Show(const Component* widget, bool isShown) { widget->GetNode().SetActive(isShown); }

}  // namespace

void UIManager::InitializeSideButtons() {
  InitializeOfflineReward();
  InitializeCanning();
  InitializeDelivery();
  InitializeRankingBattle();
  InitializeBeginnerQuest();
  InitializeMessages();
  InitializePass();
  limitedAdSkipIcon->SetData(*playerDataManager->UserStatusManager().GetData(SpecialStatusType::AdSkip));
}

void UIManager::InitializeOfflineReward() {
  const OfflineRewardController& offline = playerDataManager->OfflineRewardController();
  // The badge speaks only of the reward for an ad. Whether the button is there at all is a
  // separate question, so the other two events go to SetScreenButton.
  const auto setBadge = [this, &offline] { offlineRewardButton->SetBadge(offline.IsPossibleAdOfflineReward()); };
  setBadge();
  offline.OnPossibleAdOfflineReward.Subscribe(this, setBadge);
  offline.OnPossibleOfflineReward.Subscribe(this, &UIManager::SetScreenButton);
  offline.OnGetReward.Subscribe(this, &UIManager::SetScreenButton);
}

void UIManager::InitializeCanning() {
  const CanningController& canning = playerDataManager->CanningController();
  // No badge shows when all cans are valid. Otherwise one free can is enough for Normal, and Movie
  // is left for the rest: with two cans, one valid and none free, the badge is Movie and the
  // button is not grey. An empty list counts as all valid and also as none valid, which gives no
  // badge on a grey button.
  const auto refresh = [this, &canning] {
    using enum NoticeIcon::NoticeType;
    const auto cans = std::views::values(canning.CanningDataList());
    const bool isAllRunning = std::ranges::all_of(cans, &CanningData::IsValidity);
    const bool isAnyFree = std::ranges::any_of(cans, &CanningData::IsFree);
    canningButton->Badge().SetActive(isAllRunning ? None : isAnyFree ? Normal : Movie);
    canningButton->SetGrey(std::ranges::none_of(cans, &CanningData::IsValidity));
  };
  refresh();
  canning.OnChangeActiveStatus.Subscribe(this, refresh);
}

void UIManager::InitializeDelivery() {
  // The box and the dialog reach each other through callbacks: the box opens the dialog with a
  // type and a count, and the dialog can restart the box's time. The battle state is passed as a
  // getter, not as a bool fixed at setup.
  deliveryItemBox->Initialize(playerDataManager->StageDataController(),
                              Reference<bool>([] { return BattleUtility::I()->IsBattle(); }),
                              [this](ItemType type, NumeralEx count) { deliveryItemDialog->OpenDialog(type, count); });
  deliveryItemDialog->Initialize(uiIconManager, playerDataManager->ItemStatusController(),
                                 [this] { deliveryItemBox->ResetTime(); });
}

void UIManager::InitializeRankingBattle() {
  const RankingBattleDataController& ranking = playerDataManager->RankingBattleDataController();
  const auto setBadge = [this, &ranking] {
    using enum RankingBattleChallengeBonusStatus;
    const auto status = ranking.ChallengeBonusStatus();
    // With status None the badge follows IsHeld, with Play it is on, and any other status turns it
    // off even while a battle is held.
    rankingBattleButton->SetBadge(status == None ? ranking.IsHeld() : status == Play);
  };
  setBadge();
  ranking.OnGettingDailyReward.Subscribe(this, setBadge);
  ranking.OnChallengeBonusStatus.Subscribe(this, setBadge);
  ranking.OnSetRankingLeagueData.Subscribe(this, setBadge);

  // Release and stage type both decide this button, so it is set now, again on release, and by
  // SetStageStatus for a new stage.
  SetRankingBattleButton();
  playerDataManager->ReleaseCallback(ReleaseContentDefine::RankingBattleContent(), this,
                                     [this] { SetRankingBattleButton(); });
}

void UIManager::InitializeBeginnerQuest() {
  constexpr int NumberSize = 14;
  const QuestDataController& quests = playerDataManager->QuestDataController();
  // Once the quest has ended there is nothing to count down or listen for, and SetScreenButton
  // keeps the button hidden.
  if (quests.IsBeginnerQuestEnd()) return;

  beginnerDayText->CountDownTo(quests.BeginnerQuestEndTime(),
                               [](std::int64_t left) { return CountdownText::TimeLeft(left, NumberSize); });
  quests.OnEndBeginnerQuest.Subscribe(this, [this] { Show(beginnerQuestButton, false); });
}

void UIManager::InitializeMessages() {
  const MessageDataManager& messages = playerDataManager->MessageDataManager();
  const auto setBadge = [this, &messages] { messageButton->SetBadge(messages.IsActiveNoticeIcon()); };
  setBadge();
  messages.OnChangeStatus.Subscribe(this, setBadge);
  Director::I().Ad().OnCompletedAdVideo.Subscribe(this, setBadge);
  // The pass opens the messages that ask for a video.
  Director::I().UserCommon().OnAdSkipCallback.Subscribe(this, setBadge);
}

void UIManager::InitializePass() {
  const PassController& pass = playerDataManager->PassController();
  SetPassButton();
  // After the pass has ended the guardian is not looked up. A null from the lookup ends the same
  // way: the icon is hidden and gets no data.
  IItemStatusData* guardian = pass.IsEnd() ? nullptr : playerDataManager->GetItemStatusData(pass.PassGuardianId());
  Show(passGuardianIcon, guardian != nullptr);
  if (guardian) passGuardianIcon->SetData(guardian);
  // SetPassButton is the callback, so the button's visibility is worked out again from IsEnd when
  // it runs.
  if (!pass.IsEnd()) passLimitText->CountDownTo(pass.EndTime(), {}, [this] { SetPassButton(); });
}

void UIManager::InitializeLoginBonus() {
  const UserStatusManager& user = playerDataManager->UserStatusManager();
  // With the bonus complete no board is created and no click is set; SetScreenButton hides the
  // button in that state.
  if (user.IsCompleteLoginBonus()) return;

  LoginBonusDialog& board = Instantiate(*loginBonusDialogTemplate, *dialogParent);
  board.GetNode().SetAsFirstSibling();
  board.Initialize(*playerDataManager, *itemRewardDialog);
  Show(&board, false);
  // The handler holds a reference to the board created above, so the board must live as long as
  // the handler can be called.
  loginBonusButton->SetClick([&board] { board.OpenDialog(false, {}); });
  // The buttons are refreshed at once, since the change may have completed the bonus; the check
  // then runs as a task.
  user.OnChangeLoginBonusStatus.Subscribe(this, [this] {
    SetScreenButton();
    Start(this, CheckLoginBonus());
  });
  taskDialogManager.AddDialog(DialogType::LoginBonus, board);
}

Task<> UIManager::CheckLoginBonus() {
  UserStatusManager& user = playerDataManager->UserStatusManager();
  // The notices wait for the bonus check to finish and are asked for only when it yields true.
  if (co_await user.CheckLoginBonus(playerDataManager, loginBonusPresenter.get())) {
    co_await user.OpenNoticeDataAsync(true);
  }
}

// Everything is derived anew from the player data, so this may run repeatedly and on events that
// concern just one of the buttons. The limits are inclusive and use the highest stage reached: a
// player whose MaxStageId equals Release::Quest already sees the quest button.
void UIManager::SetScreenButton() {
  namespace Release = ReleaseContentDefine;
  const PlayerDataManager& player = *playerDataManager;
  const int reached = player.StageDataController().MaxStageId();
  const bool isReincarnated = player.ReincarnationController().IsReincarnation();

  Show(beginnerQuestButton, reached >= Release::BeginnerQuest && !player.QuestDataController().IsBeginnerQuestEnd());
  Show(canningButton, reached >= Release::Canning);
  Show(questButton, reached >= Release::Quest);
  Show(deliveryItemBox, reached >= Release::DeliveryItem);
  Show(offlineRewardButton,
       reached >= Release::OfflineReward && player.OfflineRewardController().IsPossibleOfflineReward());
  Show(loginBonusButton, reached >= Release::LoginBonus && !player.UserStatusManager().IsCompleteLoginBonus());
  // A reincarnation opens this and the speed-up button whatever the stage: a reincarnated player
  // below both limits has no lock and sees the speed-up button.
  menuButton->Badge().SetLock(reached < Release::OptionNotice && !isReincarnated);
  Show(messageButton, player.MessageDataManager().IsOpen());
  Show(speedUpButton, reached >= Release::SpeedUp || isReincarnated);
}

void UIManager::SetPassButton() {
  const PassController& pass = playerDataManager->PassController();
  // An open pass is not enough: the button also goes away on other stage types, so nowBattleType
  // must be up to date before this is called.
  Show(passButton, pass.IsOpen() && nowBattleType == StageType::Normal && !pass.IsEnd());
}

void UIManager::SetRankingBattleButton() {
  Show(rankingBattleButton, nowBattleType == StageType::Normal &&
                                playerDataManager->IsRelease(ReleaseContentDefine::RankingBattleContent()));
}

}  // namespace Vessil::MainGame::UI
