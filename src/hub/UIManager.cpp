/*
 * Assembles the main screen in one pass and then keeps it in step with the player. Fields binds
 * the layout's nodes and widgets to the members, and Initialize relies on that binding. It
 * collects the channels, builds the presenters, bundles references to the shared parts into the
 * ScreenHost, and only then initializes channels, dialogs and widgets. From there on, events drive
 * it: item quantities move the counters, the highest stage refreshes the side buttons, and channel
 * or dialog changes adjust the battle sound. The idle checks decide when something may pop up by
 * itself.
 */
#include "hub/UIManager.h"

#include <algorithm>

#include "core/Director.h"
#include "engine/animation/Animator.h"
#include "engine/assets/AssetField.h"
#include "engine/input/HitTest.h"
#include "engine/input/Input.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "hub/menu/EnergyConservationController.h"
#include "hub/menu/MenuDialog.h"
#include "mainscreen/frame/ChannelButtonManager.h"
#include "mainscreen/frame/ScreenButton.h"
#include "mainscreen/hud/ads/LimitedAdSkipIcon.h"
#include "mainscreen/hud/cans/CanningDialog.h"
#include "mainscreen/hud/defeat/HeroDeadAnimation.h"
#include "mainscreen/hud/delivery/DeliveryItemBox.h"
#include "mainscreen/hud/delivery/DeliveryItemDialog.h"
#include "mainscreen/hud/hero/HeroLevelPanel.h"
#include "mainscreen/hud/hero/UICombatPoint.h"
#include "mainscreen/hud/login/LoginBonusDialog.h"
#include "mainscreen/hud/login/LoginBonusPresenter.h"
#include "mainscreen/hud/mission/MissionButton.h"
#include "mainscreen/hud/moves/SpecialMoveButtonController.h"
#include "mainscreen/hud/offline/OfflineRewardDialog.h"
#include "mainscreen/hud/speed/SpeedUpButton.h"
#include "mainscreen/hud/stage/StageGauge.h"
#include "mainscreen/hud/status/BattleStatusPanel.h"
#include "mainscreen/rewards/ItemRewardDialog.h"
#include "mainscreen/rewards/RewardPresenter.h"
#include "mainscreen/summon/ItemLotteryManager.h"
#include "mainscreen/summon/guardian/GuardianGachaDialog.h"
#include "mainscreen/summon/guardian/TopGuardianGachaButton.h"
#include "rules/PlayerControllers.h"
#include "rules/PlayerDataManager.h"
#include "services/ads/AdManager.h"
#include "ui/text/CountdownText.h"
#include "ui/text/IntegerText.h"
#include "ui/text/NumeralText.h"

namespace Vessil::MainGame::UI {

// Constructor and destructor are defined here because the header only declares RewardPresenter and
// LoginBonusPresenter, and a unique_ptr needs the complete type to delete its object.
UIManager::UIManager() = default;
UIManager::~UIManager() = default;

void UIManager::Initialize(PlayerDataManager& playerData, const EnemyUnitManager& enemyUnitManager,
                           const BattleSpecialMoveManager& battleSpecialMoveManager, const Reference<bool>& isBattle,
                           Reference<bool> isPossibleOpenDialog, IChannelManager& home) {
  // Comes first, since the private steps below take the player from this member and not from a
  // parameter.
  playerDataManager = &playerData;
  channelManagerList = channelParent->GetComponentsInChildren<IChannelManager>();
  // The home channel is handed in by the caller and not searched for below channelParent. At the
  // front of the list it is opened, closed and asked about dialogs like the others.
  channelManagerList.insert(channelManagerList.begin(), &home);
  // Both presenters have to exist before the host is built, which refers to the reward presenter.
  // They themselves are given uiIconManager and taskDialogManager, which are members and so
  // already constructed.
  rewardPresenter = std::make_unique<UI::RewardPresenter>(*itemRewardDialog, uiIconManager);
  loginBonusPresenter = std::make_unique<UI::LoginBonusPresenter>(taskDialogManager);
  // The host's isIdle keeps its own copy of isPossibleOpenDialog, which is why the original can be
  // moved away further down. It asks IsChannelIdle and not IsIdle, so a dialog open in
  // taskDialogManager does not by itself make it false.
  host.emplace(ScreenHost{
      .root = GetNode(),
      .player = playerData,
      .specialMoves = battleSpecialMoveManager,
      .channelBar = *channelButtonManager,
      .dialogs = taskDialogManager,
      .icons = uiIconManager,
      .rewardDialog = *itemRewardDialog,
      .rewards = *rewardPresenter,
      .lottery = *itemLotteryManager,
      .battleRequests = battleRequests,
      .battleScreens = battleScreens,
      // The end of a special battle leads away from the open channel, and would cut a surprise short.
      .isIdle = Reference<bool>([this, isPossibleOpenDialog] { return isPossibleOpenDialog && IsChannelIdle(); }),
  });
  InitializeOwnDialogs();

  // The channels come before the dialog queue, which is given the channel bar and subscribes to
  // its changes.
  InitializeChannels();
  InitializeDialogQueue(std::move(isPossibleOpenDialog));
  heroLevelParent->Initialize(playerData.HeroStatusController());
  specialMoveButtonController->Initialize(playerData.SpecialMoveStatusController(), battleSpecialMoveManager);
  uICombatPoint->Initialize(playerData);
  InitializeCounters();
  InitializeSideButtons();

  itemRewardDialog->Initialize(playerData);
  missionButton->Initialize(playerData, uiIconManager);
  stageFade->Initialize(playerData);
  // Puts the fade into its None state at once, so the screen starts without a transition.
  stageFade->StartAnimation(StageFade::FadeAnimation::None);
  heroDeadDialog->Initialize(playerData);
  InitializeFlyingIcons();
  battleStatus->Initialize(playerData.DungeonDataController(), playerData.ItemStatusController(),
                           playerData.RankingBattleDataController(), enemyUnitManager, isBattle);
  speedUpButton->Initialize(playerData.UserStatusManager());

  InitializeLoginBonus();
  JoinScreens();
  // Called once for the progress already made. The subscription below repeats it whenever the
  // highest stage changes.
  SetScreenButton();
  playerData.StageDataController().OnChangeMaxStage.Subscribe(this, &UIManager::SetScreenButton);
}

void UIManager::InitializeChannels() {
  channelButtonManager->SetHeroSubStatusButton(*heroSubStatusButton);
  channelButtonManager->Initialize(*playerDataManager, [this](ChannelType type, int value) {
    // Looks the channel up by its type. If no channel has that type, chosen is the end of the list
    // and every channel is closed.
    const auto chosen = std::ranges::find(channelManagerList, type, &IChannelManager::ChannelType);
    for (IChannelManager* channel : channelManagerList) {
      // The end check has to come before the dereference. Channels are visited in list order, so
      // those behind the chosen one close only after it has opened: choosing the home channel
      // opens it first and then closes the rest.
      chosen != channelManagerList.end() && channel == *chosen ? channel->Open(value) : channel->Close();
    }
  });
  // Needs the callback installed above. The hub's own OnChangeChannel handlers are subscribed
  // later, in InitializeDialogQueue, and do not hear of this first switch.
  channelButtonManager->ForceChangeChannel(ChannelType::LevelUpStatus);
}

void UIManager::InitializeDialogQueue(Reference<bool> isPossibleOpenDialog) {
  // Stricter than the host's isIdle: IsIdle also requires that no queued dialog is open, so the
  // queue does not put a second one on top of the first.
  Reference<bool> isPossible([this, isPossibleOpenDialog] { return isPossibleOpenDialog && IsIdle(); });
  taskDialogManager.Initialize(*channelButtonManager, playerDataManager->TutorialDataController(), *dialogParent,
                               std::move(isPossible));
  // Ties each dialog type to the instance that serves it. The advertisement dialog is not a field
  // of the hub but a part of offlineRewardDialog.
  taskDialogManager.AddDialog({{DialogType::Delivery, deliveryItemDialog},
                               {DialogType::OfflineAd, &offlineRewardDialog->AdRewardDialog()},
                               {DialogType::ItemReward, itemRewardDialog},
                               {DialogType::HeroDead, heroDeadDialog}});
  taskDialogManager.AddTemplateDialog(DialogType::Review, *reviewTemplateDialog);
  // The sound depends on both the open dialogs and the current channel, so both events lead to the
  // same method, which works the state out afresh and does not care which of them fired.
  taskDialogManager.OnChangeDialogActive.Subscribe(this, &UIManager::SetBattleSeReduce);
  channelButtonManager->OnChangeChannel.Subscribe(this, &UIManager::SetBattleSeReduce);
  channelButtonManager->OnChangeChannel.Subscribe(this, [this] { heroDeadDialog->UpdateTip(); });
}

void UIManager::InitializeCounters() {
  constexpr float CountingTime = 0.5f;
  const ItemStatusController& items = playerDataManager->ItemStatusController();
  // Shows the present quantity at once and lets later changes count up or down over half a second.
  // The lambda captures two reference parameters by reference, which binds to the item and the
  // text themselves, so it stays valid after follow has returned. The text is also the subscriber.
  const auto follow = [](const ItemStatusData& item, NumeralText& text) {
    text.SetNumeral(NumeralEx(item.Quantity()));
    item.OnChangeGameQuantityCallback.Subscribe(
        &text, [&item, &text] { text.SetNumeralAnimation(NumeralEx(item.Quantity()), CountingTime); });
  };
  follow(items.GoldStatusData(), *goldCountText);
  follow(items.MatatabiStatusData(), *matatabiCountText);

  const ItemStatusData& gems = items.GemStatusData();
  // Gems are whole numbers in an IntegerText, so they cannot share follow, which expects a
  // NumeralText. The pattern is the same: set once, then animate.
  gemCountText->SetNormalStringFlag(true);
  gemCountText->SetInteger(IntegerEx() + gems.Quantity());
  gems.OnChangeGameQuantityCallback.Subscribe(
      this, [this, &gems] { gemCountText->SetIntegerAnimation(IntegerEx() + gems.Quantity(), CountingTime); });
}

// Dialogs live in two places, the shared queue and the channels' own, and either one counts.
bool UIManager::IsOpenDialog() const {
  return taskDialogManager.IsOpenDialog() || std::ranges::any_of(channelManagerList, &IChannelManager::IsOpenDialog);
}

bool UIManager::IsIdle() const { return !taskDialogManager.IsOpenDialog() && IsChannelIdle(); }

// All four conditions must hold: no finger or button held down, no video advertisement playing, no
// channel with a dialog of its own open, and the channel bar within reach of input. Dialogs of the
// queue are left out on purpose of the caller's choice, and IsIdle adds them.
bool UIManager::IsChannelIdle() const {
  // Whatever takes the player's attention also covers the bar, which no channel does.
  return !Input::IsPointerHeld() && !Director::I().Ad().IsPlayingVideo() &&
         std::ranges::none_of(channelManagerList, &IChannelManager::IsOpenDialog) &&
         IsInReach(channelButtonManager->GetNode());
}

bool UIManager::IsBatterySaverOn() const { return batterySaver->IsEnergyConservation(); }

// The battle is muffled unless the player is on the LevelUpStatus channel with no queued dialog
// open. On that channel with a dialog the flag is true, on another channel without one it is true
// as well, and only LevelUpStatus with nothing open gives false. A channel's own dialogs do not
// count here.
void UIManager::SetBattleSeReduce() {
  const bool isHome = channelButtonManager->ChannelType() == ChannelType::LevelUpStatus;
  playerDataManager->UserStatusManager().SetBattleSeReduce(taskDialogManager.IsOpenDialog() || !isHome);
}

// The strings are the names under which the layout supplies each member, so renaming one here
// means renaming it in the layout too. A member added to the hub stays null until it gets a line
// here.
void UIManager::Fields(FieldList& field) {
  field("heroLevelParent", heroLevelParent);
  field("heroSubStatusButton", heroSubStatusButton);
  field("specialMoveButtonController", specialMoveButtonController);
  field("channelButtonManager", channelButtonManager);
  field("uICombatPoint", uICombatPoint);
  field("goldCountText", goldCountText);
  field("matatabiCountText", matatabiCountText);
  field("gemCountText", gemCountText);

  field("sacredBoxIconController", sacredBoxIconController);
  field("normalBox", normalBox);
  field("epicBox", epicBox);
  field("ultimateBox", ultimateBox);
  field("uiGoldIconController", uiGoldIconController);
  field("uiMatatabiIconController", uiMatatabiIconController);
  field("uiGemIconController", uiGemIconController);
  field("uiHeroIconController", uiHeroIconController);
  field("uiComradeIconController", uiComradeIconController);
  field("uiDungeonIconController", uiDungeonIconController);
  field("uiOtherIconController", uiOtherIconController);
  field("uiRankingIconController", uiRankingIconController);
  field("uiPassIconController", uiPassIconController);
  field("battleGoldIconController", battleGoldIconController);
  field("battleMatatabiIconController", battleMatatabiIconController);

  field("stageNameText", stageNameText);
  field("stageNameAnimation", stageNameAnimation);
  field("stageClearAnimation", stageClearAnimation);
  field("challengeBossButton", challengeBossButton);
  field("battleStatus", battleStatus);
  field("stageGauge", stageGauge);
  field("stageFade", stageFade);

  field("offlineRewardButton", offlineRewardButton);
  field("canningButton", canningButton);
  field("questButton", questButton);
  field("rankingBattleButton", rankingBattleButton);
  field("menuButton", menuButton);
  field("messageButton", messageButton);
  field("passButton", passButton);
  field("beginnerQuestButton", beginnerQuestButton);
  field("loginBonusButton", loginBonusButton);
  field("passGuardianIcon", passGuardianIcon);
  field("passLimitText", passLimitText);
  field("beginnerDayText", beginnerDayText);
  field("missionButton", missionButton);
  field("speedUpButton", speedUpButton);
  field("deliveryItemBox", deliveryItemBox);
  field("guardianGachaButton", guardianGachaButton);
  field("limitedAdSkipIcon", limitedAdSkipIcon);

  // Initialize searches below this node for the channels, so a new channel has to lie under it to
  // be found.
  field("channelParent", channelParent);
  field("dialogParent", dialogParent);
  field("offlineRewardDialog", offlineRewardDialog);
  field("canningDialog", canningDialog);
  field("menuDialog", menuDialog);
  field("batterySaver", batterySaver);
  field("deliveryItemDialog", deliveryItemDialog);
  field("guardianGachaDialog", guardianGachaDialog);
  field("itemLotteryManager", itemLotteryManager);
  field("itemRewardDialog", itemRewardDialog);
  field("heroDeadDialog", heroDeadDialog);
  field("loginBonusDialogTemplate", loginBonusDialogTemplate);
  field("reviewTemplateDialog", reviewTemplateDialog);
}

}  // namespace Vessil::MainGame::UI
