/*
 * Declares the hub through which the game scene's flows reach the main screen. The scene calls
 * Initialize once, after which the flows set the stage, play transitions and open dialogs through
 * it, while screens work with the ScreenHost it provides. Animations and most widgets are
 * forwarded to the parts that own them, chiefly StageFade. Layout pointers, shared managers and
 * the host are all kept here, so the getters that return references depend on the binding by
 * Fields or on Initialize having run.
 */
#pragma once

#include <memory>
#include <vector>

#include "core/define/StageType.h"
#include "core/utility/Reference.h"
#include "engine/scene/Component.h"
#include "engine/task/Task.h"
#include "hub/Forward.h"
#include "mainscreen/frame/IChannelManager.h"
#include "mainscreen/frame/ScreenHost.h"
#include "mainscreen/frame/TaskDialogManager.h"
#include "mainscreen/hud/stage/StageFade.h"
#include "mainscreen/rewards/ItemStatusIconControllerManager.h"

namespace Vessil::MainGame::UI {

/// The root of the main screen, whose template is "Hub". It wires the widgets and dialogs to the player and to each
/// other once, shows the side buttons as the player progresses, and presents the stages for the game scene's flows.
/// Further screens join by lying in its layout: see `IScreen`.
class UIManager : public Component {
 public:
  using Stage = std::shared_ptr<const BattleStageData>;

  UIManager();
  ~UIManager() override;

  /// Once. `isBattle` holds while a wave is fought, and `isPossibleOpenDialog` while pop-ups may appear.
  /// `battleRequests` must be set by now.
  void Initialize(PlayerDataManager& playerData, const EnemyUnitManager& enemyUnitManager,
                  const BattleSpecialMoveManager& battleSpecialMoveManager, const Reference<bool>& isBattle,
                  Reference<bool> isPossibleOpenDialog, IChannelManager& home);
  // Covers the queued dialogs and those that channels open themselves.
  bool IsOpenDialog() const;
  /// The player is in the middle of nothing, so what wants their attention may begin by itself.
  bool IsIdle() const;
  /// The same in a channel, below which the notice of a defeat may wait.
  bool IsChannelIdle() const;
  bool IsBatterySaverOn() const;

  // The stage.
  void SetStageStatus(const Stage& stage);
  /// Any stage but a normal one also takes the channel bar away.
  void SetBattleStatusPanel(const Stage& stage, Action<> onClickButton = {});
  // The flows call this when a special battle ends, whether by victory, defeat or cancelling,
  // before play returns to the normal stages.
  void CloseBattleStatusPanel();
  void TimerUpdate();
  void SetBattleTimeUpCallback(const Action<>& onEndBattleTime);
  void SetChallengeBossButton(Action<> onChallengeBoss);

  // Animations.
  Task<> StartStageFadeAnimationRoutine(StageFade::FadeAnimation kind) {
    return stageFade->StartAnimationRoutine(kind);
  }
  // The variant for callers that do not wait: it returns at once and takes a callback where the
  // routine above is awaited.
  void StartStageFadeAnimation(StageFade::FadeAnimation kind, Action<> callback = {}) {
    stageFade->StartAnimation(kind, std::move(callback));
  }
  bool IsBossEntering() const { return stageFade->IsBossEntering(); }
  void StageFadeOutComplete() { stageFade->StageFadeOutComplete(); }
  Task<> StartTimeupAnimation() { return stageFade->StartTimeupAnimation(); }
  Task<> StageClearAnimation();
  Task<> StartBossAppearanceDirectionRoutine(EnemyType enemyType, const SkeletonData* enemySkeletonData,
                                             std::vector<RarityType> rarityTypeList, Action<> onStartBackgroundFade) {
    return stageFade->StartDirection(enemyType, enemySkeletonData, std::move(rarityTypeList), onStartBackgroundFade);
  }

  // Dialogs.
  void OpenHeroDeadDialog(const BattleStageData& stage, bool isTimeUp, Action<> callback = {});
  // The score is empty when no run has just ended, as after a cancelled battle. The call goes
  // through battleScreens, so openRankingLobby must have been filled in by then.
  void OpenRankingBattleDialog(const std::optional<NumeralEx>& score, const NumeralEx& highScore) const {
    battleScreens.openRankingLobby(score, highScore);
  }
  void OpenOfflineRewardDialog();

  // Valid only after Initialize, because the optional is empty until then.
  const ScreenHost& Host() const { return *host; }
  // The word class is needed here and below because the method has the same name as its return
  // type and hides it inside this class.
  class ChannelButtonManager& ChannelButtonManager() const { return *channelButtonManager; }
  class TaskDialogManager& TaskDialogManager() { return taskDialogManager; }
  ItemStatusIconControllerManager& UIIconManager() { return uiIconManager; }
  class ItemRewardDialog& ItemRewardDialog() const { return *itemRewardDialog; }
  class ItemLotteryManager& ItemLotteryManager() const { return *itemLotteryManager; }
  // This presenter and the next are created in Initialize, so neither getter may be called
  // earlier.
  class RewardPresenter& RewardPresenter() const { return *rewardPresenter; }
  class LoginBonusPresenter& LoginBonusPresenter() const { return *loginBonusPresenter; }
  class MenuDialog& MenuDialog() const { return *menuDialog; }
  class MissionButton& MissionButton() const { return *missionButton; }
  ScreenButton& RankingBattleButton() const { return *rankingBattleButton; }
  HeroDeadAnimation& HeroDeadDialog() const { return *heroDeadDialog; }
  CommonButton& ChallengeBossButton() const { return *challengeBossButton; }
  MoveUIIconController& SacredBoxIconController() const { return *sacredBoxIconController; }
  // The battle's coins have controllers of their own, which fly behind the dialogs.
  MoveUIIconController& BattleGoldIconController() const { return *battleGoldIconController; }
  MoveUIIconController& BattleMatatabiIconController() const { return *battleMatatabiIconController; }

  void Fields(FieldList& field) override;
  // Advances the dialog queue once per frame, in the late update.
  void LateUpdate() override { taskDialogManager.Update(); }

  // Handed to the screens through the host, for what they ask of the battle.
  BattleRequests battleRequests;
  // The opposite direction: the flows call these to open a reward, play an evolution or show the
  // ranking lobby without knowing the screens behind them.
  BattleScreens battleScreens;

 private:
  void InitializeOwnDialogs();
  void JoinScreens();

  void InitializeChannels();
  void InitializeDialogQueue(Reference<bool> isPossibleOpenDialog);
  void InitializeCounters();
  void InitializeFlyingIcons();
  void SetBattleSeReduce();

  // The side buttons.
  void InitializeSideButtons();
  void InitializeOfflineReward();
  void InitializeCanning();
  void InitializeDelivery();
  void InitializeRankingBattle();
  void InitializeBeginnerQuest();
  void InitializeMessages();
  void InitializePass();
  void InitializeLoginBonus();
  Task<> CheckLoginBonus();
  // Runs at the end of Initialize and again whenever the highest stage changes, so it has to cope
  // with repeated calls.
  void SetScreenButton();
  void SetPassButton();
  void SetRankingBattleButton();

  // From here to reviewTemplateDialog, the pointers are filled by Fields and start as null. The
  // hub does not delete them in its own code, and Initialize dereferences them, so the layout has
  // to supply them first.
  HeroLevelPanel* heroLevelParent = nullptr;
  CommonButton* heroSubStatusButton = nullptr;
  SpecialMoveButtonController* specialMoveButtonController = nullptr;
  class ChannelButtonManager* channelButtonManager = nullptr;
  UICombatPoint* uICombatPoint = nullptr;
  NumeralText *goldCountText = nullptr, *matatabiCountText = nullptr;
  IntegerText* gemCountText = nullptr;

  MoveUIIconController* sacredBoxIconController = nullptr;
  const Sprite *normalBox = nullptr, *epicBox = nullptr, *ultimateBox = nullptr;
  MoveUIIconController *uiGoldIconController = nullptr, *uiMatatabiIconController = nullptr,
                       *uiGemIconController = nullptr, *uiHeroIconController = nullptr,
                       *uiComradeIconController = nullptr, *uiDungeonIconController = nullptr,
                       *uiOtherIconController = nullptr, *uiRankingIconController = nullptr,
                       *uiPassIconController = nullptr;
  MoveUIIconController *battleGoldIconController = nullptr, *battleMatatabiIconController = nullptr;

  TextEx* stageNameText = nullptr;
  Animator *stageNameAnimation = nullptr, *stageClearAnimation = nullptr;
  CommonButton* challengeBossButton = nullptr;
  BattleStatusPanel* battleStatus = nullptr;
  StageGauge* stageGauge = nullptr;
  StageFade* stageFade = nullptr;

  ScreenButton *offlineRewardButton = nullptr, *canningButton = nullptr, *questButton = nullptr,
               *rankingBattleButton = nullptr, *menuButton = nullptr, *messageButton = nullptr, *passButton = nullptr,
               *beginnerQuestButton = nullptr, *loginBonusButton = nullptr;
  ItemIcon* passGuardianIcon = nullptr;
  CountdownText *passLimitText = nullptr, *beginnerDayText = nullptr;
  class MissionButton* missionButton = nullptr;
  SpeedUpButton* speedUpButton = nullptr;
  DeliveryItemBox* deliveryItemBox = nullptr;
  TopGuardianGachaButton* guardianGachaButton = nullptr;
  LimitedAdSkipIcon* limitedAdSkipIcon = nullptr;

  Node *channelParent = nullptr, *dialogParent = nullptr;
  OfflineRewardDialog* offlineRewardDialog = nullptr;
  CanningDialog* canningDialog = nullptr;
  class MenuDialog* menuDialog = nullptr;
  // Const, as the hub only asks whether the saver is on.
  const EnergyConservationController* batterySaver = nullptr;
  DeliveryItemDialog* deliveryItemDialog = nullptr;
  GuardianGachaDialog* guardianGachaDialog = nullptr;
  class ItemLotteryManager* itemLotteryManager = nullptr;
  class ItemRewardDialog* itemRewardDialog = nullptr;
  HeroDeadAnimation* heroDeadDialog = nullptr;
  LoginBonusDialog* loginBonusDialogTemplate = nullptr;
  TaskDialog* reviewTemplateDialog = nullptr;

  // Null until Initialize, whose first statement sets it.
  PlayerDataManager* playerDataManager = nullptr;
  // The home channel first, then those found below channelParent. The pointers do not own the
  // channels.
  std::vector<IChannelManager*> channelManagerList;
  StageType nowBattleType = StageType::Normal;
  // The order from here to host matters. Members are destroyed in reverse, so the host goes first,
  // then the presenters, and last the icon and dialog managers that the presenters were given.
  class TaskDialogManager taskDialogManager;
  ItemStatusIconControllerManager uiIconManager;
  std::unique_ptr<class RewardPresenter> rewardPresenter;
  std::unique_ptr<class LoginBonusPresenter> loginBonusPresenter;
  // Optional because its references can be bound only once Initialize has the player and the
  // presenters. It refers to members of this object, so the hub must stay where it is in memory.
  std::optional<ScreenHost> host;
};

}  // namespace Vessil::MainGame::UI
