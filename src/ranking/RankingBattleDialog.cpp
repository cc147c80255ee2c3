/*
 * Wires the ranking battle lobby to the rest of the game and controls when it opens and closes.
 * Join runs first and once hands the player's data to the child dialogs, the buttons, the flying
 * icons and the event subscriptions. Opening only starts the Open task, which talks to the server
 * and fills the screen afterwards. Closing is put off while results are being presented, and the
 * presentation then carries it out at its end.
 */
#include "ranking/RankingBattleDialog.h"

#include "core/Director.h"
#include "data/master/MasterDataManager.h"
#include "engine/assets/AssetField.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/FieldList.h"
#include "mainscreen/frame/ScreenButton.h"
#include "rules/account/UserStatusManager.h"
#include "rules/items/ItemStatusController.h"

namespace Vessil::MainGame::UI {

// The player's data is stored before anything else because Ranking() and the three helpers at the
// end read it through the pointer. The reward presenter must likewise exist before the shop dialog
// is handed a reference to it.
void RankingBattleDialog::Join(const ScreenHost& host) {
  playerDataManager = &host.player;
  startRankingBattle = host.battleRequests.startRankingBattle;
  host.AddScreen(DialogType::Ranking, *this, host.Button("rankingBattleButton"));
  host.battleScreens.openRankingLobby = [this](const std::optional<NumeralEx>& score, const NumeralEx& highScore) {
    OpenDialog(score, highScore);
  };

  rewards.emplace(host.rewardDialog, iconManager);
  rankingBattleScroll->Initialize(host.player);
  rankingBattleShopDialog->Initialize(host.rewardDialog, *rewards, host.player);
  rankingBattleClassScrollDialog->Initialize(host.player);
  rankingBattleScoreDialog->Initialize(host.player);
  InitializeButtons();
  InitializeFlyingIcons();
  FollowPlayer();
}

void RankingBattleDialog::InitializeButtons() {
  startButton->Initialize(*playerDataManager, [this](Payment payment) { Start(this, StartRankingBattle(payment)); });
  shopButton->SetClick([this] { rankingBattleShopDialog->OpenDialog(); });
  // Tab 1 is the last league and shows the class the player was in then; the other tab shows the
  // present class.
  tabRow->SetSelectAction([this](int) {
    SetRankingData(IsLastRanking(),
                   IsLastRanking() ? Ranking().SaveData().LastRankingClass : Ranking().NowRankingClass());
  });
  // The top class arrives from the server some time after the lobby opens, so both class dialogs
  // go through a wait before they read it.
  classInfoButton->SetClick([this] {
    Start(this, OnceTopClassIsKnown([this] { rankingBattleClassScrollDialog->OpenDialog(*topRankingClass); }));
  });
  otherClassButton->SetClick([this] {
    Start(this, OnceTopClassIsKnown([this] {
            rankingBattleSelectOtherClassDialog->OpenDialog(*topRankingClass, lastTimeRankingCheckClass);
          }));
  });
  // The chosen class is remembered so that the dialog starts from it next time; Open sets it back
  // to the player's present class. The choice concerns the last league, hence the fixed true.
  rankingBattleSelectOtherClassDialog->Initialize(Ranking(), [this](RankingClass chosen) {
    lastTimeRankingCheckClass = chosen;
    rankingBattleSelectOtherClassDialog->CloseDialog();
    SetRankingData(true, chosen);
  });
}

// Tells the icon manager where each item's icon flies: gems to their own controller, the rows of
// the six status tables to a shared one. The generic lambda is needed because it takes all the
// tables in one call and uses nothing of a row but its Id.
void RankingBattleDialog::InitializeFlyingIcons() {
  ItemStatusIconControllerManager::Controllers targets{{Define::ItemId(ItemType::Gem), uiGemIconController}};
  const auto sendRows = [&](const auto&... tables) {
    (std::ranges::for_each(tables, [&](const auto& row) { targets.emplace(row.Id, uiOtherIconController); }), ...);
  };
  const MasterTables& tables = *Director::I().MasterData().Tables();
  sendRows(tables.WeaponStatus, tables.ArmorStatus, tables.ItemStatus, tables.SpecialMoveStatus, tables.TacticsStatus,
           tables.SpecialStatus);
  iconManager.Initialize(std::move(targets), *playerDataManager);
  iconManager.SetSe(SeDefine::GetItem);
}

// Keeps the screen in step with the player's data. Refreshes wrapped in whileOpen are skipped
// while the lobby is hidden, which loses nothing, since Open sets the gem count, the start button
// and the doping timer afresh.
void RankingBattleDialog::FollowPlayer() {
  const auto whileOpen = [this](const Event<>& event, Action<> refresh) {
    event.Subscribe(this, [this, refresh] {
      if (GetNode().IsActiveInHierarchy()) refresh();
    });
  };
  const ItemStatusController& items = playerDataManager->ItemStatusController();
  whileOpen(items.GemStatusData().OnChangeGameQuantityCallback, [this, &items] {
    // A change during play counts up or down for half a second, whereas Open sets the number at
    // once.
    constexpr float CountTime = 0.5f;
    gemText->SetIntegerAnimation(IntegerEx(items.GemStatusData().Quantity()), CountTime);
    SetStartButton();
  });
  whileOpen(items.GetItemStatusData(ItemType::RankingBattleTicket)->OnChangeGameQuantityCallback,
            [this] { SetStartButton(); });
  whileOpen(Ranking().OnChallengeBonusStatus, [this] { SetStartButton(); });
  whileOpen(Ranking().OnDopingEffect, [this] { SetDopingTimer(); });

  const SpecialStatusData& discount =
      *playerDataManager->UserStatusManager().GetData(SpecialStatusType::RankingBattleShopDiscount);
  // Open does not touch the shop icon, so this one follows the discount even while the lobby is
  // hidden, and runs once here for the state at the start.
  const auto markDiscount = [this, &discount] { shopIcon->SetActive(discount.IsActive()); };
  discount.OnChangeActive.Subscribe(this, markDiscount);
  markDiscount();
}

void RankingBattleDialog::OpenDialog(const std::optional<NumeralEx>& score, const NumeralEx& highScore) {
  Start(this, Open(score, highScore));
}

void RankingBattleDialog::CloseDialog() {
  // Assigned both ways, so a close that goes through at once also clears an old request.
  // PresentResults looks at the flag when it is done.
  isCloseDue = presentation.IsRunning();
  if (!isCloseDue) TaskDialog::CloseDialog();
}

void RankingBattleDialog::Disabled() {
  TaskDialog::Disabled();
  // Without this the alarm could announce the league's end or start over another screen. The next
  // Open sets a new one.
  periodAlarm.reset();
  // The director may already be gone when the game shuts down, and then the list is left as it is.
  if (!Director::IsNull()) rankingBattleScroll->Clear();
}

void RankingBattleDialog::Fields(FieldList& field) {
  TaskDialog::Fields(field);
  field("topImage", topImage);
  field("normalTopSprite", normalTopSprite);
  field("competTopSprite", competTopSprite);
  field("normalBackImage", normalBackImage);
  field("competImage", competImage);
  field("gemText", gemText);
  field("dopingObject", dopingObject);
  field("dopingEffectTimeText", dopingEffectTimeText);
  field("leagueLimitDayText", leagueLimitDayText);
  field("rannkingClassName", rannkingClassName);
  field("scoreText", scoreText);
  field("rannkingClassImage", rannkingClassImage);
  field("tabRow", tabRow);
  field("thisTimeObject", thisTimeObject);
  field("lastTimeObject", lastTimeObject);
  field("rankingBattleScroll", rankingBattleScroll);
  field("startButton", startButton);
  field("shopButton", shopButton);
  field("otherClassButton", otherClassButton);
  field("classInfoButton", classInfoButton);
  field("shopIcon", shopIcon);
  field("skillPanel", skillPanel);
  field("skillRequestList", skillRequestList);
  field("skillTextList", skillTextList);
  field("rankingBattleShopDialog", rankingBattleShopDialog);
  field("rankingBattleClassScrollDialog", rankingBattleClassScrollDialog);
  field("rankingBattleSelectOtherClassDialog", rankingBattleSelectOtherClassDialog);
  field("rankingBattleClassChangeDialog", rankingBattleClassChangeDialog);
  field("rankingBattleScoreDialog", rankingBattleScoreDialog);
  field("uiGemIconController", uiGemIconController);
  field("uiOtherIconController", uiOtherIconController);
}

}  // namespace Vessil::MainGame::UI
