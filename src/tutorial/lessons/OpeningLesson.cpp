/*
 * Leads a new player through the first stages as a chain of chapters, with the current mission
 * number deciding where the chain is entered. StartStartTutorial runs them in order under one
 * claim; the later ones go through Chapter, which puts a mission wait before and after the steps.
 * The boss introduction runs alongside as a task of its own, since that meeting is not tied to a
 * chapter. After the last chapter, TutorialEnd may wait for one more stage mission before it
 * records the lesson as complete.
 */
#include "battle/sides/AllyUnitManager.h"
#include "battle/sides/EnemyUnitManager.h"
#include "battle/units/EnemyUnit.h"
#include "battle/units/HeroUnit.h"
#include "core/Director.h"
#include "data/master/MasterDataManager.h"
#include "engine/input/Input.h"
#include "hub/UIManager.h"
#include "rules/account/UserStatusManager.h"
#include "rules/hero/HeroStatusController.h"
#include "rules/items/ItemStatusData.h"
#include "rules/missions/MissionDataController.h"
#include "rules/reincarnation/ReincarnationController.h"
#include "rules/stages/StageDataController.h"
#include "screens/home/HeroStatusPanelManager.h"
#include "shop/UIShopManager.h"
#include "shop/gacha/UIGachaContent.h"
#include "tutorial/TutorialManager.h"
#include "ui/button/CommonScrollButton.h"
#include "ui/screen/BackKeyManager.h"

namespace Vessil::MainGame::Tutorial {

namespace {

/// Field units from the hero.
constexpr float SightRange = 50;
/// The guide stays until the mission for this stage comes up.
constexpr float LastGuidedStage = 20;

/// By the highest stage cleared, since defeats can send a weak hero all the way back.
bool IsFirstBossBeaten(const PlayerDataManager& player) { return player.StageDataController().MaxStageId() >= 1; }

}  // namespace

// Every chapter ends with a mission, so the mission chain says where to go on after a restart.
Task<> TutorialManager::StartStartTutorial() {
  using enum MissionType;
  const int mission = Mission().MissionNumber();
  const UIGachaContent& machines = uIShopManager->UIGachaContent();
  bool hasResumed = false;
  // Once one chapter is due, every later one is too, whatever its own test says. A player who
  // starts at mission 1 gets the whole chain, while one who is further on skips the chapters
  // before the first true test.
  const auto isDue = [&hasResumed](bool isUnfinished) { return hasResumed |= isUnfinished; };
  {
    const Finally claim = Claim(TutorialType::StartTutorial);
    Director::I().Backkey().SetDefaultBackkeyFlag(true);
    if (isDue(mission == 1)) co_await EnemyEliminate();
    if (isDue(mission <= Anchor(HeroHitPointLevel))) co_await GoldLevelUp();
    // Started without co_await, so the chapters go on while it looks out for a boss. Its own
    // completion flag keeps it from being repeated after a restart.
    if (!Tutorial().IsTutorialComplete(TutorialType::BossTutorial)) Start(this, IntroduceBoss());
    if (isDue(!IsFirstBossBeaten(Player()))) co_await BossPhrase();
    if (isDue(mission <= Anchor(WeaponArmorSummon))) {
      co_await Chapter(WeaponArmorSummon, WeaponArmorGacha(),
                       [&] { return CanTeach(machines.WeaponArmorGachaPanel()); });
    }
    if (isDue(mission <= Anchor(Comrade1Level))) co_await Chapter(Comrade1Level, ComradeLevelUp());
    if (isDue(mission <= Anchor(SpecialMoveSummon))) {
      co_await Chapter(SpecialMoveSummon, SpecialMoveGacha(),
                       [&] { return CanTeach(machines.SpecialMoveGachaPanel()); });
    }
    if (isDue(mission <= Anchor(GoldDungeonClearProgress))) {
      co_await Chapter(GoldDungeonClearProgress, DungeonChallenge());
    }
    // The hero-death lesson may have borrowed the flag.
    co_await WaitWhile([this] { return isStopBattle; });
  }
  co_await TutorialEnd();
}

// The caller creates the steps, but they are awaited only after the first two waits. If the anchor
// is mission 7, the chapter waits for 7, guides the player until canTeach holds, runs the steps
// and then waits for 8, so the next chapter cannot begin early.
Task<> TutorialManager::Chapter(MissionType anchor, Task<> steps, Terms canTeach) {
  co_await MissionWait(Anchor(anchor));
  co_await GuideUntil(canTeach);
  co_await Hold(std::move(steps));
  co_await MissionWait(Anchor(anchor) + 1);
}

Task<> TutorialManager::TutorialEnd() {
  Player().UserStatusManager().SetNoticeStatus(NoticeIconSetting::Bgm, NoticeIconStatus::Display);
  const auto& rows = Director::I().MasterData().MissionMasterDataList();
  // Takes the first match: with stage values 10, 20 and 30 that is the row for 20. If no row fits,
  // there is nothing to wait for and the lesson completes at once.
  const auto last = std::ranges::find_if(rows, [](const MissionMasterData& row) {
    return row.MissionType == MissionType::StageProgress && row.MissionValue >= LastGuidedStage && !row.IsLoop;
  });
  if (last != rows.end()) co_await MissionWait(last->Id);
  Tutorial().SetTutorialComplete(TutorialType::StartTutorial);
}

Task<> TutorialManager::EnemyEliminate() {
  co_await Hold(Greet());
  // Taken after the greeting and kept until the method ends, so it covers both waves and the click
  // on the mission button.
  const Finally frozen = Freeze(&heroStatusPanelManager->Scroll());
  co_await WaitUntil([this] { return enemyUnitManager->GetLeaderUnit(*allyUnitManager->HeroUnit(), SightRange); });
  co_await FightWave("StartTutorial_3");
  co_await FightWave("StartTutorial_4");
  co_await CloseDialogAsync();
  co_await WaitUntil([this] { return IsMissionDone(1) && IsPossibleStartTutorial(); });
  GoHome();
  co_await Hold(ClickMissionButton(1));
}

Task<> TutorialManager::Greet() {
  co_await Say(Player().ReincarnationController().IsReincarnation() ? "StartTutorial_1_1" : "StartTutorial_1", Lower);
  co_await Conclude("StartTutorial_2", Lower);
}

Task<> TutorialManager::FightWave(std::string key) {
  const auto& living = enemyUnitManager->EnemyUnitList();
  // A copy of the enemies present now, so units that join later do not prolong the wave. An entry
  // that reads as null counts as beaten, and an empty copy counts as won at once.
  const std::vector<Handle<EnemyUnit>> wave(living.begin(), living.end());
  const auto isWon = [&wave] {
    return std::ranges::none_of(wave, [](const EnemyUnit* enemy) { return enemy && enemy->IsAlive(); });
  };
  const auto isInterrupted = [this] { return uIManager->IsOpenDialog() || IsBatterySaverOn() || isStopBattle; };
  if (!isInterrupted()) {
    OpenDialog(key, Lower);
    co_await WaitUntil([&] { return isWon() || isInterrupted(); });
    if (isInterrupted()) CloseDialog();
  }
  // An interruption ends only the hint; the wave still has to be won before the method returns.
  // Without one, the dialog stays open for the caller to replace or close.
  co_await Engine::WaitUntil(isWon);
}

Task<> TutorialManager::GoldLevelUp() {
  const int attack = Anchor(MissionType::HeroAttackLevel), hitPoints = Anchor(MissionType::HeroHitPointLevel);
  co_await Hold(ExplainGold());
  // From here the battle runs, and earns whatever gold is lacking.
  co_await ClickMissionButton(attack);
  co_await MissionWait(hitPoints);
  co_await Engine::WaitUntil([this] { return IsPossibleStartTutorial(); });
  GoHome();
  co_await BuyLevels(HeroStatusType::HitPoint, hitPoints);
  co_await ClickMissionButton(hitPoints);
  co_await MissionWait(hitPoints + 1);
}

Task<> TutorialManager::ExplainGold() {
  GoHome();
  co_await Say("StartTutorial_5");
  co_await BuyLevels(HeroStatusType::Attack, Anchor(MissionType::HeroAttackLevel));
}

Task<> TutorialManager::BuyLevels(HeroStatusType type, int mission) {
  const HeroLevelUpStatusData& status = Player().HeroStatusController().GetLevelUpData(type);
  // With 100 gold and a price of 120 the buying is over, even if the mission is not done. The
  // price is read through the reference at each test, so a changed price counts.
  const auto isOver = [&] { return IsMissionDone(mission) || Item(ItemType::Gold).RealQuantity() < status.Gold(); };
  const auto isBossEntering = [this] { return uIManager->IsBossEntering(); };
  // A boss entrance breaks off the pointing. The dialog is then closed, and the loop waits for the
  // entrance to pass before it tests again whether there is anything left to buy.
  do {
    co_await WaitWhile(isBossEntering);
    if (isOver()) co_return;

    heroStatusPanelManager->SetCenter(RowOf(type));
    const LevelUpStatusPanel& panel = *heroStatusPanelManager->GetItem(RowOf(type));
    OpenDialog(type == HeroStatusType::Attack ? "StartTutorial_6" : "StartTutorial_6_1");
    const Finally front = SetFrontObject(panel.GetNode());
    co_await PointAt(panel.Button(), [&] { return isOver() || isBossEntering(); });
    co_await CloseDialogAsync();
  } while (isBossEntering());
}

Task<> TutorialManager::BossPhrase() {
  co_await GuideUntil([this] { return IsFirstBossBeaten(Player()) && isBattle && IsPossibleStartTutorial(); });
  OpenDialog("StartTutorial_9");
  co_await WaitUntil(Input::WasPointerReleased);
  co_await CloseDialogAsync();
}

// A player who took their time over the gold may be past the first boss already. The next one will do, whatever chapter
// has come by then.
Task<> TutorialManager::IntroduceBoss() {
  const auto isBossNear = [this] {
    const SoldierUnitBase* nearest = enemyUnitManager->GetLeaderUnit(*allyUnitManager->HeroUnit(), SightRange);
    // The cast relies on the enemy manager handing out enemy units only. With nobody in range the
    // pointer is null and the test fails.
    return nearest && static_cast<const EnemyUnit*>(nearest)->EnemyParameter().IsBoss();
  };
  co_await WaitUntil([&] { return isBossNear() && IsPossibleStartTutorial(); });
  // Taken after the wait, which may span several chapters, and kept until completion is recorded.
  // Until then, a new start of the opening lesson can launch this introduction again.
  const Finally claim = Claim(TutorialType::StartTutorial);
  co_await Hold(ExplainBoss());
  Tutorial().SetTutorialComplete(TutorialType::BossTutorial);
}

Task<> TutorialManager::ExplainBoss() {
  co_await Say("StartTutorial_7", Lower);
  co_await Conclude("StartTutorial_8", Lower);
}

}  // namespace Vessil::MainGame::Tutorial
