#pragma once

#include <optional>
#include <stdexcept>
#include <string>
#include <utility>
#include <vector>

#include "core/define/DungeonType.h"
#include "core/define/HeroStatusType.h"
#include "core/define/MissionType.h"
#include "core/define/ReleaseRule.h"
#include "core/utility/Reference.h"
#include "engine/task/CompletionSource.h"
#include "hub/Forward.h"
#include "mainscreen/frame/ChangeDialogButton.h"
#include "mainscreen/frame/ChannelButtonManager.h"
#include "mainscreen/frame/ChannelManagerBase.h"
#include "rules/PlayerDataManager.h"
#include "rules/tutorial/TutorialDataController.h"
#include "tutorial/TutorialGuide.h"
#include "ui/list/CommonInfinityScroll.h"

namespace Vessil::MainGame::Tutorial {

/// Ends a lesson unrecorded, so that the next game scene gives it again.
struct TutorialException : std::runtime_error {
  TutorialException() : std::runtime_error("チュートリアル強制終了") {}
};

/// Gives the guided lessons. Each is a coroutine that waits for its trigger and then hands its steps to `Run`; they are
/// in `lessons/`, a file for each part of the game. Of a lesson's progress only its end is saved.
class TutorialManager : public TutorialGuide {
 public:
  /// Once, after the hub. `isBattle` holds while a wave is fought, and `isPossibleTutorial` while a normal stage plays.
  void Initialize(UIManager& hub, Reference<bool> isBattle, Reference<bool> isPossibleTutorial,
                  const AllyUnitManager& allies, const EnemyUnitManager& enemies);
  /// Lets every lesson that is still to be given wait for its trigger.
  void StartTutorial();
  void SetStageStatus(const BattleStageData& battleStageData);

  /// The battle stands still while this is set.
  bool IsStopBattle() const { return isStopBattle; }
  void SetIsStopBattle(bool value) { isStopBattle = value; }
  /// A normal stage plays, and the player is in the middle of nothing: no dialog, scene, touch or other lesson's step.
  bool IsPossibleStartTutorial() const;

  void Destroyed() override;

 private:
  using Family = LevelUpItemStatusController;
  struct Hint {
    Node* target = nullptr;
    Aim aim = FromBelow;
    std::optional<FingureSlideType> slide = {};
  };

  PlayerDataManager& Player() const { return *playerDataManager; }
  TutorialDataController& Tutorial() const { return Player().TutorialDataController(); }
  MissionDataController& Mission() const { return Player().MissionDataController(); }
  ItemStatusData& Item(ItemType type) const;
  bool IsBatterySaverOn() const;

  // Running a lesson.
  /// Takes the lesson flag and the back key. However the scope is left, they go back to whoever had them.
  Finally Claim(TutorialType type);
  /// Waits for a calm moment, and holds the battle during the steps.
  Task<> Hold(Task<> steps);
  /// Waits for its turn, goes through the steps and records the lesson.
  Task<> Run(TutorialType type, Task<> steps);

  // Triggers.
  static ReleaseRule HeroLevel(int level) { return {ReleaseRequestType::HeroLevel, static_cast<float>(level)}; }
  Task<> ReleaseWait(ReleaseRule rule);
  /// Ends at the first of the events after which `terms` holds.
  template <class... Args>
  static Task<> EventWait(std::vector<const Event<Args...>*> events, Terms terms) {
    const Object listener;
    const CompletionSource<> happened;
    for (const auto* event : events) {
      event->Subscribe(&listener, [happened, terms] {
        if (terms()) happened.TrySetResult();
      });
    }
    co_await happened;
  }
  template <class... Args>
  static Task<> EventWait(const Event<Args...>& event, Terms terms) {
    return EventWait(std::vector{&event}, std::move(terms));
  }
  /// Ends as soon as the player is seen to have some.
  Task<> ItemWait(ItemType type);

  // Steps that lessons share.
  static Terms Shown(const Component& screen);
  static Terms Hidden(const Component& screen);
  ChannelType NowChannel() const;
  Node& ChannelButton(ChannelType type) const;
  /// The portrait is at the top of the screen, and the other channels' buttons at its foot.
  static Aim AimAt(ChannelType type) { return type == ChannelType::HeroSubStatus ? FromBelow : FromAbove; }
  /// What closes the open channel, and how to point at it without hiding a tab's name; null at home.
  Hint WayHome() const;
  void GoHome();
  Task<> OpenChannel(ChannelType type);
  Task<> CloseChannel();
  template <class Tab>
  Task<> OpenTab(const ChannelManagerBase<Tab>& channel, const ChangeDialogButton& button, Tab tab) {
    const auto isOver = [&channel, &button, tab] { return channel.NowType() == tab || !button.IsUsable(); };
    return SetFrontAndFingerArrow(&button.GetNode(), isOver, FromAbove, true);
  }
  /// Scrolls to an item, and has it tapped.
  template <class Cell>
  Task<> OpenDetails(CommonInfinityScroll<Cell>* list, int index, Terms isOpen) {
    co_await Watch([list] { return !list->IsAnimationScroll(); });
    list->SetCenter(index);
    Cell* cell = list->GetItem(index);
    if (!cell) co_return;
    // Holding it would begin a drag.
    cell->SetIsPressEnabled(false);
    const Finally pressable(cell, [cell] { cell->SetIsPressEnabled(true); });
    co_await PointAt(*cell, isOpen);
  }
  /// Two texts about a dialog, which stays bright meanwhile.
  Task<> Explain(BaseDialog* dialog, std::string first, std::string last, float positionY);
  Task<> CloseDetails(DetailDialog* dialog);

  // Steps in the shop and the hero's channel.
  /// The machine has never been used, and the gems suffice for a draw.
  bool IsFirstDrawDue(const GachaPanel& machine) const;
  /// For the largest draw that the gems suffice for, or else for a video.
  const Component& DrawButton(const GachaPanel& machine) const;
  Task<> FirstDraw(GachaPanel* machine);
  /// The machine's first draw is due, or there is something to equip. Nobody is made to watch a video, so the lesson
  /// waits for a player who cannot pay.
  bool CanTeach(const GachaPanel& machine) const;
  Task<> EquipStrongest(IWeaponArmorStatusController* family);
  /// Leaves the item's dialog open.
  Task<> EquipFirst(UILevelUpItemContent* page, SlottedItemController* family, LevelUpItemStatusDialog* dialog);
  Task<> LevelUpAll(UILevelUpItemContent* page, Family* family);
  Task<> RaisePointLevel(UILevelUpItemContent* page, Family* family);

  // The mission guide, which points but forces nothing.
  /// The number of the first mission of that kind.
  static int Anchor(MissionType type);
  /// Claimed, or ready to be.
  bool IsMissionDone(int number) const;
  Task<> GuideUntil(Terms terms);
  Task<> MissionWait(int number);
  /// Forces the claim of that mission, if it is complete.
  Task<> ClickMissionButton(int id);
  void ShowHint(const Hint& hint);
  Hint MissionHint() const;
  Hint AtHome(Hint hint) const;
  Hint OpenHint(ChannelType type) const;
  Hint StatusHint(HeroStatusType type) const;
  Hint ComradeHint() const;
  Hint GachaHint(const GachaPanel& machine) const;
  Hint DungeonHint(DungeonType type) const;
  int RowOf(HeroStatusType type) const;
  const Component& IconOf(const ComradeStatusData& comrade) const;

  // The opening lesson and its chapters.
  Task<> StartStartTutorial();
  Task<> EnemyEliminate();
  Task<> Greet();
  Task<> FightWave(std::string key);
  Task<> GoldLevelUp();
  Task<> ExplainGold();
  Task<> BuyLevels(HeroStatusType type, int mission);
  Task<> BossPhrase();
  Task<> IntroduceBoss();
  Task<> ExplainBoss();
  /// Guides up to that kind's first mission, teaches it with the battle held once `canTeach`, and guides to its claim.
  Task<> Chapter(MissionType anchor, Task<> steps, Terms canTeach = [] { return true; });
  Task<> WeaponArmorGacha();
  Task<> ComradeLevelUp();
  Task<> SpecialMoveGacha();
  Task<> DungeonChallenge();
  Task<> TutorialEnd();

  // The feature lessons: a trigger, and its steps.
  Task<> StartRankingBattleTutorial();
  Task<> RankingBattleSteps();
  Task<> StartHeroDeadTutorial();
  Task<> HeroDeadSteps();
  Task<> StartReincarnationTutorial();
  Task<> ReincarnationSteps();
  /// No platform of ours asks for leave to track, so it shows nothing and is never recorded.
  Task<> StartTrackingCheck() { co_return; }

  Task<> StartTacticsTutorial();
  Task<> TacticsSteps();
  Task<> StartHiddenTreasureTutorial();
  Task<> HiddenTreasureSteps();
  Task<> EquipTreasure();
  Task<> StartSacredTreasureTutorial();
  Task<> SacredTreasureSteps();

  Task<> SelectComrade(ComradeStatusData* comrade);
  Task<> StartKizunaBoostTutorial();
  Task<> KizunaBoostSteps();
  Task<> StartKnowledgeTutorial();
  Task<> KnowledgeSteps(ComradeStatusData* comrade);
  Task<> StartGuardianTutorial();
  Task<> GuardianSteps();
  Task<> StartGuardianOrbTutorial();
  Task<> GuardianOrbSteps();
  Task<> OpenGuardianTab();
  Task<> OpenGuardian(GuardianStatusData* guardian);
  /// Records the running lesson along with the grant, so that no restart pays it twice.
  Task<> Reward(std::string titleKey, int id, int count);

  Task<> StartAdventureTutorial();
  Task<> AdventureSteps();
  Task<> StartHiddenTreasureDungeonTutorial();
  Task<> StartChallengeDungeonTutorial();
  Task<> StartPreviousLifeDungeonTutorial();
  Task<> DungeonLesson(TutorialType lesson, ReleaseRule rule, Task<> steps);
  /// The texts are `name` numbered from 1 to `textCount`.
  Task<> DungeonSteps(DungeonType type, std::string name, int textCount);
  /// From wherever the player is to that dungeon's card.
  Task<> ShowDungeon(DungeonType type);

  Task<> StartTrainingTutorial();
  Task<> TrainingSteps(bool isPossibleReinforce);
  Task<> StarLabTutorial();
  Task<> LabSteps();
  Task<> GoToLab();

  PlayerDataManager* playerDataManager = nullptr;
  Reference<bool> isBattle, isPossibleTutorial;
  const AllyUnitManager* allyUnitManager = nullptr;
  const EnemyUnitManager* enemyUnitManager = nullptr;
  UIManager* uIManager = nullptr;
  HeroStatusPanelManager* heroStatusPanelManager = nullptr;
  UIHeroStatusManager* uIHeroStatusManager = nullptr;
  UIHeroSubStatusManager* uIHeroSubStatusManager = nullptr;
  UIComradeStatusManager* uIComradeStatusManager = nullptr;
  UIDungeonManager* uIDungeonManager = nullptr;
  UIOtherManager* uIOtherManager = nullptr;
  UIShopManager* uIShopManager = nullptr;

  bool isNormalStage = true, isStopBattle = false;
};

}  // namespace Vessil::MainGame::Tutorial
