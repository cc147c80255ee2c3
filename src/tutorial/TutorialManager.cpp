/*
 * Starts the lessons that are not yet complete and gives the screen to one at a time. Run takes a
 * lesson's steps, waits until no tutorial is under way, claims the tutorial state and passes the
 * steps to Hold, which waits for an idle screen and stops the battle while they run. Completion is
 * recorded after a normal end. The smaller methods are the waits and steps from which lessons are
 * put together. Initialize has to come first, since it sets the pointers that the rest uses.
 */
#include "tutorial/TutorialManager.h"

#include "core/Director.h"
#include "engine/input/Input.h"
#include "engine/task/CompletionSource.h"
#include "hub/UIManager.h"
#include "rules/items/ItemStatusController.h"
#include "rules/reincarnation/ReincarnationController.h"
#include "rules/stages/BattleStageData.h"
#include "screens/comrades/UIComradeStatusManager.h"
#include "screens/details/DetailDialog.h"
#include "screens/dungeon/UIDungeonManager.h"
#include "screens/hero/UIHeroStatusManager.h"
#include "screens/home/HeroStatusPanelManager.h"
#include "screens/portrait/UIHeroSubStatusManager.h"
#include "screens/training/UIOtherManager.h"
#include "shop/UIShopManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/BackKeyManager.h"
#include "ui/screen/OverlayManager.h"

namespace Vessil::MainGame::Tutorial {
namespace {

/// From the left, where a screen's title leaves room.
constexpr Aim CloseAim = WithoutGlow({{-15, 0}, -90});

}  // namespace

void TutorialManager::Initialize(UIManager& hub, Reference<bool> isBattleNow, Reference<bool> isPossible,
                                 const AllyUnitManager& allies, const EnemyUnitManager& enemies) {
  const ScreenHost& host = hub.Host();
  playerDataManager = &host.player;
  isBattle = std::move(isBattleNow);
  isPossibleTutorial = std::move(isPossible);
  allyUnitManager = &allies;
  enemyUnitManager = &enemies;
  uIManager = &hub;
  heroStatusPanelManager = host.Find<HeroStatusPanelManager>();
  uIHeroStatusManager = host.Find<UIHeroStatusManager>();
  uIHeroSubStatusManager = host.Find<UIHeroSubStatusManager>();
  uIComradeStatusManager = host.Find<UIComradeStatusManager>();
  uIDungeonManager = host.Find<UIDungeonManager>();
  uIOtherManager = host.Find<UIOtherManager>();
  uIShopManager = host.Find<UIShopManager>();
  // The event below reports changes, so the channel that is open already has to be read once here.
  SetNowChannelType(NowChannel());
  hub.ChannelButtonManager().OnChangeChannel.Subscribe(this,
                                                       [this](ChannelType type, int) { SetNowChannelType(type); });
}

void TutorialManager::StartTutorial() {
  using enum TutorialType;
  using M = TutorialManager;
  // Of two that are due together, the earlier goes first.
  static constexpr std::pair<TutorialType, Task<> (M::*)()> Lessons[] = {
      {TutorialType::StartTutorial, &M::StartStartTutorial},
      {RankingBattleTutorial, &M::StartRankingBattleTutorial},
      {HeroDeadTutorial, &M::StartHeroDeadTutorial},
      {KizunaBoostTutorial, &M::StartKizunaBoostTutorial},
      {TacticsTutorial, &M::StartTacticsTutorial},
      {KnowledgeTutorial, &M::StartKnowledgeTutorial},
      {HiddenTreasureTutorial, &M::StartHiddenTreasureTutorial},
      {TrainingTutorial, &M::StartTrainingTutorial},
      {AdventureTutorial, &M::StartAdventureTutorial},
      {LabTutorial, &M::StarLabTutorial},
      {HiddenTreasureDungeonTutorial, &M::StartHiddenTreasureDungeonTutorial},
      {ChallengeDungeonTutorial, &M::StartChallengeDungeonTutorial},
      {TrackingCheck, &M::StartTrackingCheck},
      {GuardianTutorial, &M::StartGuardianTutorial},
      {SacredTreasureTutorial, &M::StartSacredTreasureTutorial},
      {GuardianOrbTutorial, &M::StartGuardianOrbTutorial},
      {Reincarnation, &M::StartReincarnationTutorial},
      {PreviousLifeDungeon, &M::StartPreviousLifeDungeonTutorial},
  };
  // The unfinished lessons are started in table order without waiting for one to end before the
  // next begins, so several may be pending together.
  for (const auto& [type, lesson] : Lessons) {
    if (!Tutorial().IsTutorialComplete(type)) Start(this, (this->*lesson)());
  }
}

void TutorialManager::SetStageStatus(const BattleStageData& battleStageData) {
  // GuideUntil reads this and gives no mission hints on other stages.
  isNormalStage = battleStageData.Type() == StageType::Normal;
}

bool TutorialManager::IsPossibleStartTutorial() const {
  // Hold sets isStopBattle, so a lesson that has the screen keeps a second one from passing this
  // test. The box and cover count as well, since they may be in use outside Hold.
  return isPossibleTutorial && !isStopBattle && !IsInUse() && uIManager->IsIdle() && !uIManager->IsBossEntering();
}

bool TutorialManager::IsBatterySaverOn() const { return uIManager->IsBatterySaverOn(); }

// The back key is all that a lesson holds outside its scene.
void TutorialManager::Destroyed() {
  // The Director may be destroyed first at teardown, hence the test.
  if (!Director::IsNull()) Director::I().Backkey().SetDefaultBackkeyFlag(false);
}

// Takes the tutorial state and returns what gives it back. Claims can nest: if type B is claimed
// during A, the end of B starts A again, and if nothing ran before, the tutorial ends. The back
// key flag is only remembered here; Hold changes it, so the claim has to outlive Hold, as it does
// in Run.
Finally TutorialManager::Claim(TutorialType type) {
  const TutorialType before = Tutorial().NowTutorialType();
  const bool wasDefaultBackkey = Director::I().Backkey().IsDefaultBackkey();
  Tutorial().StartTutorial(type);
  return {this, [this, before, wasDefaultBackkey] {
            Director::I().Backkey().SetDefaultBackkeyFlag(wasDefaultBackkey);
            before == TutorialType::None ? Tutorial().EndTutorial() : Tutorial().StartTutorial(before);
          }};
}

Task<> TutorialManager::Hold(Task<> steps) {
  // Nothing is taken before this wait ends, so a lesson that is still waiting leaves the battle
  // and the back key alone.
  co_await Engine::WaitUntil([this] { return IsPossibleStartTutorial(); });
  Director::I().Backkey().SetDefaultBackkeyFlag(true);
  // GuideUntil would hide it only at its next look, up to 0.1 seconds later.
  MoveFinger().Hide();
  isStopBattle = true;
  // Runs when the steps throw as well, so a lesson that breaks off does not leave the battle
  // stopped or its box on screen.
  const Finally held(this, [this] {
    HideDialog();
    isStopBattle = false;
  });
  co_await steps;
  // After a normal end the box may close in its own time; the battle goes on once it has gone.
  co_await CloseDialogAsync();
}

Task<> TutorialManager::Run(TutorialType type, Task<> steps) {
  // The claim must follow this wait at once, since it is what makes IsTutorial hold back other
  // lessons.
  co_await WaitUntil([this] { return !Tutorial().IsTutorial(); });
  const Finally claim = Claim(type);
  // A TutorialException ends the lesson quietly and skips the completion below, so the next
  // StartTutorial begins it again. Other exceptions pass on to whoever awaits this, and the claim
  // is given back in either case.
  try {
    co_await Hold(std::move(steps));
  } catch (const TutorialException&) {
    co_return;
  }
  Tutorial().SetTutorialComplete(type);
}

Task<> TutorialManager::ReleaseWait(ReleaseRule rule) {
  // Turns the callback into something that a lesson can await.
  const CompletionSource<> released;
  Player().ReleaseCallback(rule, this, [released] { released.TrySetResult(); });
  co_await released;
}

Task<> TutorialManager::ItemWait(ItemType type) {
  const ItemStatusData& item = Item(type);
  // Ownership is tested first, because an item that the player already has may never change again
  // and the wait would not end.
  if (!item.Has()) co_await EventWait(item.OnChangeGameQuantityCallback, [&item] { return item.Has(); });
}

ItemStatusData& TutorialManager::Item(ItemType type) const {
  return *Player().ItemStatusController().GetItemStatusData(type);
}

// The terms keep a reference, so the screen must outlive them. A hidden parent makes them false
// too, even if the screen's own node is active.
TutorialManager::Terms TutorialManager::Shown(const Component& screen) {
  return [&screen] { return screen.GetNode().IsActiveInHierarchy(); };
}

TutorialManager::Terms TutorialManager::Hidden(const Component& screen) { return std::not_fn(Shown(screen)); }

ChannelType TutorialManager::NowChannel() const { return uIManager->ChannelButtonManager().ChannelType(); }

Node& TutorialManager::ChannelButton(ChannelType type) const {
  return uIManager->ChannelButtonManager().GetButton(type);
}

void TutorialManager::GoHome() { uIManager->ChannelButtonManager().ForceChangeChannel(ChannelType::LevelUpStatus); }

// Ends at once if the channel is open already, because the pointing tests its terms before it
// shows anything.
Task<> TutorialManager::OpenChannel(ChannelType type) {
  const auto isOpen = [this, type] { return NowChannel() == type; };
  // The portrait's button has no picture of its own to lift.
  return SetFrontAndFingerArrow(&ChannelButton(type), isOpen, AimAt(type), type == ChannelType::HeroSubStatus);
}

TutorialManager::Hint TutorialManager::WayHome() const {
  for (const ChannelPanel* channel :
       std::initializer_list<const ChannelPanel*>{uIHeroStatusManager, uIHeroSubStatusManager, uIComradeStatusManager,
                                                  uIDungeonManager, uIOtherManager, uIShopManager}) {
    // The panel of the present channel supplies the close button. If none matches, the empty hint
    // below tells callers that there is nothing to close.
    if (channel->ChannelType() == NowChannel()) return {&channel->CloseButton().GetNode(), CloseAim};
  }
  return {};
}

Task<> TutorialManager::CloseChannel() {
  // Remembered before the wait, so a change to whatever other channel ends the step, not just the
  // way home.
  const ChannelType open = NowChannel();
  const Hint hint = WayHome();
  if (!hint.target) co_return;
  co_await SetFrontAndFingerArrow(hint.target, [this, open] { return NowChannel() != open; }, hint.aim);
}

Task<> TutorialManager::Explain(BaseDialog* dialog, std::string first, std::string last, float positionY) {
  // Until it has popped up, the box would not know its size.
  co_await WaitWhile([] { return Director::I().Overlay().IsCovering(); });
  // Lifted without being usable, so the dialog can be read but not pressed. It stays bright
  // through both texts, as `front` lives to the end; Say leaves the box open for Conclude, which
  // closes it.
  const Finally front = SetFrontObject(dialog->GetNode());
  co_await Say(first, positionY);
  co_await Conclude(last, positionY);
}

Task<> TutorialManager::CloseDetails(DetailDialog* dialog) {
  // The step ends when the dialog is hidden, whether by this button or by other means.
  return PointAt(dialog->CloseButton(), Hidden(*dialog), CloseAim);
}

}  // namespace Vessil::MainGame::Tutorial
