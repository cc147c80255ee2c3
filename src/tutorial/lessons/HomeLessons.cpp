/*
 * Three independent lessons, each split into a coroutine that waits for its moment and one that
 * walks the player through the screens. The ranking and reincarnation lessons wait for a release
 * condition and hand their steps to Run. The hero-death lesson waits for a defeat instead, takes
 * its own claim and records its completion itself.
 */
#include "battle/sides/AllyUnitManager.h"
#include "battle/units/HeroUnit.h"
#include "core/Director.h"
#include "core/TemporaryDataStorage.h"
#include "data/release/ReleaseContentDefine.h"
#include "hub/UIManager.h"
#include "mainscreen/frame/ScreenButton.h"
#include "mainscreen/hud/defeat/HeroDeadAnimation.h"
#include "ranking/RankingBattleDialog.h"
#include "rules/account/UserStatusManager.h"
#include "rules/reincarnation/ReincarnationController.h"
#include "rules/stages/StageDataController.h"
#include "screens/home/HeroStatusPanelManager.h"
#include "screens/home/ReincarnationStatusPanel.h"
#include "tutorial/TutorialManager.h"

namespace Vessil::MainGame::Tutorial {

Task<> TutorialManager::StartRankingBattleTutorial() {
  co_await ReleaseWait(ReleaseContentDefine::RankingBattleContent());
  // A lobby in trouble sends its visitors to the title. If they were led there at every start, they could not play on.
  if (Director::I().Storage().Exists(TempKey::RankingLobbyAwaited)) co_return;
  co_await Run(TutorialType::RankingBattleTutorial, RankingBattleSteps());
}

Task<> TutorialManager::RankingBattleSteps() {
  const RankingBattleDialog& lobby = *uIManager->Host().Find<RankingBattleDialog>();
  const Object listener;
  bool hasFailed = false;
  lobby.OnOpenFailed.Subscribe(&listener, [&hasFailed] { hasFailed = true; });

  GoHome();
  OpenDialog("RankingBattleTutorial_1", Lower);
  // The pointing also ends on a failed opening, since a lobby that does not show would leave the
  // player stuck here. The next line tells the two outcomes apart; after a failure neither the
  // texts nor the badges follow.
  co_await PointAt(uIManager->RankingBattleButton(), [&] { return hasFailed || Shown(lobby)(); });
  if (!Shown(lobby)()) throw TutorialException();
  co_await Say("RankingBattleTutorial_2", Lower);
  co_await Conclude("RankingBattleTutorial_3", Lower);
  for (const NoticeIconSetting badge : {NoticeIconSetting::NickName, NoticeIconSetting::Character}) {
    Player().UserStatusManager().SetNoticeStatus(badge, NoticeIconStatus::Display);
  }
}

// It waits for no other lesson, since the opening one lasts well beyond the first defeat. It borrows the flag instead.
Task<> TutorialManager::StartHeroDeadTutorial() {
  // A defeat counts only in a normal stage, and its dialog must be on screen before the lesson
  // looks for a free moment. The stage state may change during these waits, so IsLoop is tested
  // last; if it is false, the next defeat is awaited.
  do {
    co_await EventWait(allyUnitManager->HeroUnit()->OnSoldierDeadCallback, [this] { return isNormalStage; });
    co_await WaitUntil(Shown(uIManager->HeroDeadDialog()));
    co_await WaitUntil([this] { return IsPossibleStartTutorial(); });
  } while (!Player().StageDataController().IsLoop());
  const Finally claim = Claim(TutorialType::HeroDeadTutorial);
  co_await Hold(HeroDeadSteps());
  Tutorial().SetTutorialComplete(TutorialType::HeroDeadTutorial);
}

Task<> TutorialManager::HeroDeadSteps() {
  GoHome();
  co_await Say("HeroDeadTutorial_1", Middle);
  co_await Say("HeroDeadTutorial_2", Middle);
  co_await Showcase(&uIManager->ChallengeBossButton().GetNode(), "HeroDeadTutorial_3", Middle);
}

Task<> TutorialManager::StartReincarnationTutorial() {
  constexpr int LevelsOverdue = 100;
  // With a possible reincarnation level of 300 the lesson waits for hero level 400. The sum is
  // worked out once, before the wait.
  const int level = Player().ReincarnationController().PossibleReincarnationHeroLevel() + LevelsOverdue;
  co_await ReleaseWait(HeroLevel(level));
  co_await Run(TutorialType::Reincarnation, ReincarnationSteps());
}

Task<> TutorialManager::ReincarnationSteps() {
  HeroStatusPanelManager& list = *heroStatusPanelManager;
  GoHome();
  list.SetPosition(HeroStatusPanelType::Reincarnation, true);
  // The button's place is settled only when the list has stopped scrolling, so the pointing has to
  // wait.
  co_await Watch([&list] { return !list.IsAnimationScroll(); });
  co_await Showcase(&list.ReincarnationStatusPanel().Button().GetNode(), "ReincarnationTutorial_1", Upper);
}

}  // namespace Vessil::MainGame::Tutorial
