#pragma once

#include <optional>
#include <vector>

#include "core/TaskResult.h"
#include "mainscreen/frame/ScreenHost.h"
#include "mainscreen/frame/TaskDialog.h"
#include "mainscreen/rewards/ItemStatusIconControllerManager.h"
#include "mainscreen/skills/SkillRequest.h"
#include "ranking/RankingBattleStartButton.h"
#include "ranking/classes/RankingBattleClassScrollDialog.h"
#include "ranking/classes/RankingBattleSelectOtherClassDialog.h"
#include "ranking/list/RankingBattleScroll.h"
#include "ranking/results/RankingBattleClassChangeDialog.h"
#include "ranking/results/RankingBattleScoreDialog.h"
#include "ranking/shop/RankingBattleShopDialog.h"
#include "rules/ClockAlarm.h"
#include "ui/decoration/GradationController.h"
#include "ui/text/IntegerText.h"

namespace Vessil::MainGame::UI {

/// The lobby of the ranking battle. Each opening asks the server how things stand, and then presents whatever results
/// are due.
class RankingBattleDialog : public TaskDialog, public IScreen {
 public:
  void Join(const ScreenHost& host) override;

  void OpenDialog() override { OpenDialog(std::nullopt, 0); }
  /// There is a score only straight after a battle; `highScore` is the league's best before it.
  void OpenDialog(const std::optional<NumeralEx>& score, const NumeralEx& highScore);
  /// Waits for the results that are being presented, whose rewards would otherwise go unseen.
  void CloseDialog() override;

  void Fields(FieldList& field) override;
  void Disabled() override;

  /// The server could not be reached or is under maintenance, and the player is being told so.
  Event<> OnOpenFailed;

 private:
  using Payment = RankingBattleStartButton::Payment;

  class RankingBattleDataController& Ranking() const { return playerDataManager->RankingBattleDataController(); }
  bool IsLastRanking() const { return tabRow->Selected() == 1; }
  void InitializeButtons();
  void InitializeFlyingIcons();
  void FollowPlayer();

  // Talking to the server.
  Task<> Open(std::optional<NumeralEx> score, NumeralEx highScore);
  /// Each answers false once it has told the player why not.
  Task<bool> CheckMaintenance();
  Task<bool> FetchLeague();
  bool Succeeded(const TaskResult<>& result);
  void OnError(int errorCode);
  Task<> OnceTopClassIsKnown(Action<> open);
  Task<> StartRankingBattle(Payment payment);

  // What it shows.
  void SetRankingData(bool isLast, RankingClass rankingClass);
  void SetScore(bool isLast);
  void SetBackground();
  void SetBattleCharacteristics();
  void SetStartButton() { startButton->SetData(isOpenRankingBattle); }
  void SetDopingTimer();
  void SetPeriodLimit();
  void EndLeague();
  void AnnounceAndReopen(const char* titleTerm, const char* bodyTerm);

  // The results. Each is over at once if nothing is due.
  Task<> PresentResults(std::optional<NumeralEx> score, NumeralEx highScore);
  Task<> StartClassChangeDirection();
  Task<> OpenScoreDialog(std::optional<NumeralEx> score, NumeralEx highScore);
  std::vector<AddItemData> TakeChallengeBonus() const;
  std::vector<AddItemData> TakeDailyReward() const;

  Image* topImage = nullptr;
  const Sprite *normalTopSprite = nullptr, *competTopSprite = nullptr;
  GradationController* normalBackImage = nullptr;
  Node* competImage = nullptr;
  IntegerText* gemText = nullptr;
  Node* dopingObject = nullptr;
  CountdownText *dopingEffectTimeText = nullptr, *leagueLimitDayText = nullptr;
  TextEx *rannkingClassName = nullptr, *scoreText = nullptr;
  Image* rannkingClassImage = nullptr;
  TabRow* tabRow = nullptr;
  Node *thisTimeObject = nullptr, *lastTimeObject = nullptr;  ///< What only that tab shows.
  RankingBattleScroll* rankingBattleScroll = nullptr;
  RankingBattleStartButton* startButton = nullptr;
  CommonButton *shopButton = nullptr, *otherClassButton = nullptr, *classInfoButton = nullptr;
  Node *shopIcon = nullptr, *skillPanel = nullptr;
  std::vector<SkillRequest*> skillRequestList;
  std::vector<TextEx*> skillTextList;
  RankingBattleShopDialog* rankingBattleShopDialog = nullptr;
  RankingBattleClassScrollDialog* rankingBattleClassScrollDialog = nullptr;
  RankingBattleSelectOtherClassDialog* rankingBattleSelectOtherClassDialog = nullptr;
  RankingBattleClassChangeDialog* rankingBattleClassChangeDialog = nullptr;
  RankingBattleScoreDialog* rankingBattleScoreDialog = nullptr;
  MoveUIIconController *uiGemIconController = nullptr, *uiOtherIconController = nullptr;

  PlayerDataManager* playerDataManager = nullptr;
  ItemStatusIconControllerManager iconManager;
  std::optional<RewardPresenter> rewards;
  Action<int> startRankingBattle;
  bool isOpenRankingBattle = false;
  RankingClass lastTimeRankingCheckClass{};
  std::optional<RankingClass> topRankingClass;  ///< The highest that the server offers, once it has said.
  std::optional<ClockAlarm> periodAlarm;
  TaskHandle presentation;
  bool isCloseDue = false;
};

}  // namespace Vessil::MainGame::UI
