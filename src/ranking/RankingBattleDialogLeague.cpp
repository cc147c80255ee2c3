// The lobby and the server: opening, starting a battle, and the turn from one league to the next.

#include "core/Director.h"
#include "core/TemporaryDataStorage.h"
#include "core/clock/UserCommonManager.h"
#include "core/define/ColorDefine.h"
#include "core/localization/Localization.h"
#include "data/master/MasterDataManager.h"
#include "engine/base/Random.h"
#include "engine/task/Waits.h"
#include "engine/text/Format.h"
#include "network/RankingBattleRestClient.h"
#include "ranking/RankingBattleDialog.h"
#include "rules/items/ItemStatusController.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/StandardCommonDialog.h"
#include "ui/sound/SoundManager.h"

namespace Vessil::MainGame::UI {

using Localization::GetText;

// Fetches everything before the dialog appears, so the lobby never opens on old league data.
// Either check answering false ends the opening, and listeners learn of it through OnOpenFailed.
Task<> RankingBattleDialog::Open(std::optional<NumeralEx> score, NumeralEx highScore) {
  Director::I().Dialog().ShowLoadingDialogManual();
  Director::I().Storage().Add(TempKey::RankingLobbyAwaited, true);
  if (!co_await CheckMaintenance()) co_return OnOpenFailed.Raise();
  if (!co_await FetchLeague()) co_return OnOpenFailed.Raise();
  Director::I().Storage().Remove(TempKey::RankingLobbyAwaited);
  Director::I().Dialog().HideLoadingDialogManual();

  // Read only after the fetch, and before SetStartButton and SetPeriodLimit, which both depend on
  // it.
  isOpenRankingBattle = Ranking().IsHeld();
  lastTimeRankingCheckClass = Ranking().NowRankingClass();
  // Set before the dialog opens, so that the results start from its open action. Score and high
  // score are captured by copy because this task may be over by then. A presentation that is still
  // running is not started a second time.
  SetOpenAction([=, this] {
    if (!presentation.IsRunning()) presentation = StartRoutine(PresentResults(score, highScore));
  });
  TaskDialog::OpenDialog();
  constexpr float FanfareDelay = 0.25f;
  Director::I().Sound().PlayUISe(SeDefine::OpenRankingBattle, FanfareDelay);

  gemText->SetInteger(IntegerEx(playerDataManager->ItemStatusController().GemStatusData().Quantity()));
  SetBackground();
  tabRow->Select(0);
  SetStartButton();
  SetDopingTimer();
  SetPeriodLimit();
}

// Answers true only if the server replied and is not under maintenance. Used both when the lobby
// opens and again before a battle is paid for.
Task<bool> RankingBattleDialog::CheckMaintenance() {
  if (!Succeeded(co_await CallbackAwait<>(
          std::bind_front(&RankingBattleDataController::GetRankingBattleMaintenance, &Ranking())))) {
    co_return false;
  }
  const RankingBattleMaintenanceData& maintenance = *Ranking().RankingBattleMaintenanceData();
  if (!maintenance.IsMaintenance) co_return true;

  // Open leaves at once on a false answer and would not reach its own call to hide the loading
  // dialog, so it is hidden here.
  DialogManager& dialogs = Director::I().Dialog();
  dialogs.HideLoadingDialogManual();
  dialogs
      .OpenDialog0(GetText("Common/Maintenance"), maintenance.Description.Text(),
                   Guard(this, [this] { CloseDialog(); }))
      .SetContent(false);
  co_return false;
}

// The calls run strictly one after another, and the first that fails ends the fetch, except for
// sending a score. The class update comes after the league and the player's own data.
Task<bool> RankingBattleDialog::FetchLeague() {
  using Controller = RankingBattleDataController;
  const auto call = [this](auto method) { return std::bind_front(method, &Ranking()); };
  if (!Succeeded(co_await CallbackAwait<>(call(&Controller::GetRankingLeagueData), false))) co_return false;
  if (!Succeeded(co_await CallbackAwait<>(call(&Controller::GetRankingBattleOwnData)))) co_return false;
  const TaskResult<bool> isNewLeague = co_await CallbackAwait<bool>(call(&Controller::ClassUpdate));
  if (!Succeeded(isNewLeague)) co_return false;
  // A battle's score is lost on its way if the game ends, or the player gives up, before the answer.
  if (Ranking().IsScoreUnsent()) {
    // The player's data goes in by std::cref, since bind_front would otherwise copy it.
    const auto send = std::bind_front(&Controller::SendScore, &Ranking(), std::cref(*playerDataManager));
    const TaskResult<> entry = co_await CallbackAwait<>(send);
    // A score that cannot be sent does not keep the lobby shut. If it was sent, the player's own
    // data is fetched again, because the first answer was given without that score.
    if (entry.IsSuccess && !Succeeded(co_await CallbackAwait<>(call(&Controller::GetRankingBattleOwnData)))) {
      co_return false;
    }
  }

  // A new league may offer another top class, so the known one is dropped. The request is not
  // awaited: the lobby opens meanwhile, and OnceTopClassIsKnown waits where the class is needed.
  // After a failure the value stays empty, and the next opening asks again.
  if (isNewLeague.ResultData) topRankingClass.reset();
  if (!topRankingClass) {
    RankingBattleRestClient::GetRankingDefaultClass(Guard(this, [this](RankingClass top) { topRankingClass = top; }),
                                                    Guard(this, [this](int errorCode) { OnError(errorCode); }));
  }
  co_return true;
}

bool RankingBattleDialog::Succeeded(const TaskResult<>& result) {
  if (!result.IsSuccess) OnError(result.ErrorCode);
  return result.IsSuccess;
}

void RankingBattleDialog::OnError(int errorCode) {
  Director::I().Dialog().OpenErrorDialog(errorCode, Guard(this, [this] { CloseDialog(); }));
}

// Runs the action once the top class is there, at once if it already is.
Task<> RankingBattleDialog::OnceTopClassIsKnown(Action<> open) {
  if (!topRankingClass) {
    Director::I().Dialog().ShowLoadingDialogManual();
    // The second condition ends the wait if the lobby closes first, as it does after the request
    // has failed. Without it the loading dialog would stay up for good.
    co_await WaitUntil([this] { return topRankingClass || !GetNode().IsActiveInHierarchy(); });
    Director::I().Dialog().HideLoadingDialogManual();
  }
  if (GetNode().IsActiveInHierarchy()) open();
}

// Payment comes after every check, so nothing is spent on a battle that cannot start.
Task<> RankingBattleDialog::StartRankingBattle(Payment payment) {
  if (!co_await CheckMaintenance()) co_return;
  // The video and the server have taken their time.
  if (!GetNode().IsActiveInHierarchy()) co_return;
  // The league may have run out since the lobby opened; the player is then told so instead of
  // paying.
  if (!Ranking().IsHeld()) co_return EndLeague();
  if (!startButton->Pay(payment)) co_return;

  // The battle has begun, so the league's end must no longer be announced from here.
  periodAlarm.reset();
  CloseDialog();
  Ranking().SetEntry(true);
  // Every battle of a league, whoever fights it, starts from the same luck.
  Random::Shared() = Random(Ranking().RankingLeagueData()->UpdateToken);
  const auto stageCount = static_cast<int>(Director::I().MasterData().RankingStageContentMasterDataList().size());
  // The stage is the first number drawn after seeding, so the same league token and number of
  // stages give the same stage. Another draw in between would change it. Stages count from 1.
  startRankingBattle(Random::Shared().Range(1, stageCount + 1));
}

// Shows how long the league lasts or when the next one starts, and sets an alarm for that moment.
// The controller gives time left, which is added to the present time: at 1000 with 600 to go, the
// moment is 1600.
void RankingBattleDialog::SetPeriodLimit() {
  const std::int64_t now = Director::I().UserCommon().NowTimeValue();
  const auto inHours = [](const char* term) {
    return [term](std::int64_t left) { return Format(GetText(term), UserCommonManager::GetTimeFormatHour(left)); };
  };
  const auto stopAtPreparing = [this] {
    leagueLimitDayText->StopCountdown();
    leagueLimitDayText->SetText(GetText("Ranking/PreparingNow"));
  };
  leagueLimitDayText->SetColor(isOpenRankingBattle ? ColorDefine::Yellow2 : Color::White());
  // Replaces an alarm from an earlier opening, so that at most one is waiting.
  periodAlarm.emplace();

  if (isOpenRankingBattle) {
    const std::int64_t end = now + Ranking().GetRankingBattleRemainingTime();
    leagueLimitDayText->CountDownTo(end, inHours("Common/More"));
    periodAlarm->Set(end, [this] { EndLeague(); });
  } else if (Ranking().RankingLeagueData()->NextLeagueTime > 0) {
    const std::int64_t start = now + Ranking().GetRankingBattleNextTime();
    leagueLimitDayText->CountDownTo(start, inHours("Ranking/OpenIn"));
    // Rings one step after the countdown ends, at 1601 for a start at 1600, so that the server is
    // asked after the start and not right on it.
    periodAlarm->Set(start + 1, [this, stopAtPreparing] {
      stopAtPreparing();
      AnnounceAndReopen("Ranking/LeagueUpdate", "Ranking/LeagueUpdateDiscription");
    });
  } else {
    // No league is planned. Reopening would only bring the same answer, again and again.
    stopAtPreparing();
  }
}

void RankingBattleDialog::EndLeague() {
  // Both the alarm and an attempt to start a battle can lead here. The exchange lets only the
  // first through, so the end is announced once until Open sets the flag again.
  if (!std::exchange(isOpenRankingBattle, false)) return;
  SetStartButton();
  leagueLimitDayText->StopCountdown();
  leagueLimitDayText->SetText(GetText("Common/End"));
  AnnounceAndReopen("Ranking/LeagueEnd", "Ranking/LeagueEndDiscription");
}

// Once the player has confirmed the message, closes the lobby and opens it again from its close
// action, which brings fresh data from the server. If results are still being presented, the
// closing, and with it the reopening, waits for them.
void RankingBattleDialog::AnnounceAndReopen(const char* titleTerm, const char* bodyTerm) {
  const auto reopen = [this] {
    SetCloseAction([this] {
      // Removes itself, or every later close would open the lobby again.
      SetCloseAction({});
      OpenDialog();
    });
    CloseDialog();
  };
  Director::I().Dialog().OpenDialog0(GetText(titleTerm), GetText(bodyTerm), Guard(this, reopen));
}

}  // namespace Vessil::MainGame::UI
