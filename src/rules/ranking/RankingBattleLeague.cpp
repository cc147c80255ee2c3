// The server's side of the ranking battle: its records, and the move from one league to the next.

#include "data/save/DataStore.h"
#include "engine/base/Log.h"
#include "engine/files/FileSystem.h"
#include "network/RankingBattleRestClient.h"
#include "rules/PlayerDataManager.h"
#include "rules/Reminder.h"
#include "rules/account/UserStatusManager.h"
#include "rules/hero/HeroStatusController.h"
#include "rules/ranking/RankingBattleDataController.h"

namespace Vessil::MainGame::Data {

namespace {

namespace Client = RankingBattleRestClient;
using Direction = RankingClassChangeDirectionType;

/// An absent handler must stay absent, for that is what asks the request layer to report the error itself.
Action<int> GuardIfAny(const Object* owner, Action<int> onError) {
  return onError ? Action<int>(Guard(owner, std::move(onError))) : nullptr;
}

}  // namespace

// The defaults stand for a league the player did not enter: JudgeLeague then fills in only the two
// classes and leaves order -1, score 0 and direction None.
struct RankingBattleDataController::LeagueResult {
  RankingClass lastClass;
  RankingClass nextClass;
  int order = -1;
  NumeralEx score = 0;
  Direction direction = Direction::None;
};

void RankingBattleDataController::GetRankingLeagueData(bool isBackground, Action<> callback, Action<int> onError) {
  const auto store = [this, callback](const struct RankingLeagueData& data) {
    league = data;
    // The remaining times count from this stamp, so it must be set before the reminder below is
    // scheduled. A RemainingTime of 600 received at 1000 reads as 350 at 1250.
    dataGetTiming = Now();
    if (save.IsEntry || save.IsLastEntry) SetRankingBattleNotification();
    OnSetRankingLeagueData.Raise();
    callback();
  };
  Client::GetRankingLeagueData(NowRankingClass(), isBackground, Guard(this, store), GuardIfAny(this, onError));
}

void RankingBattleDataController::GetRankingBattleOwnData(Action<> callback, Action<int> onError) {
  const auto store = [this, callback](const struct RankingOwnUserData& data) {
    own = data;
    callback();
  };
  Client::GetRankingBattleOwnData(Guard(this, store), GuardIfAny(this, onError));
}

void RankingBattleDataController::GetRankingBattleMaintenance(Action<> callback, Action<int> onError) {
  const auto store = [this, callback](const struct RankingBattleMaintenanceData& data) {
    maintenance = data;
    callback();
  };
  Client::GetRankingBattleMaintenance(Guard(this, store), GuardIfAny(this, onError));
}

void RankingBattleDataController::SendScore(const PlayerDataManager& player, Action<> callback,
                                            Action<int> onError) const {
  Client::EntryRankingBattle(player.UserStatusManager().UserName(), player.HeroStatusController().HeroLevel(),
                             player.CombatPoint().Value().ToString(), Score(), NowRankingClass(), std::move(callback),
                             std::move(onError));
}

bool RankingBattleDataController::IsScoreUnsent() const {
  // Scores are compared only while both records carry the same token, that is, belong to the same
  // league. An equal score does not count as unsent, and without both records the answer is false.
  return league && own && league->UpdateToken == own->UpdateToken && Score() > own->Score();
}

RankingClass RankingBattleDataController::NextClass() const {
  const RankingBattleData* rules = own && league ? GetData(own->RankingClass()) : nullptr;
  if (!rules) return NowRankingClass();

  const RankingClass lastClass = own->RankingClass();
  const int order = own->ClassOrder;
  // The own record may lag by one league, the one being judged. With league token 7, an own token
  // of 6 is normal, while 5 means a missed league and rules out promotion.
  const bool missedALeague = own->UpdateToken < league->UpdateToken - 1;
  if (!missedALeague && order >= 1 && order <= rules->ClassUpOrder()) return UpClass(lastClass);
  // A class without a demotion order keeps its players even after a missed league. Otherwise, with
  // ClassUpOrder 10 and ClassDownOrder 50, orders 1 to 10 rise, 0 and 11 to 49 stay, and 50 or
  // more, a negative order or a missed league drop.
  if (rules->ClassDownOrder() <= 0) return lastClass;
  const bool isSafe = !missedALeague && order >= 0 && order < rules->ClassDownOrder();
  return isSafe ? lastClass : DownClass(lastClass);
}

RankingBattleDataController::LeagueResult RankingBattleDataController::JudgeLeague() const {
  const RankingClass last = own->RankingClass();
  if (!save.IsEntry) return {last, last};
  const RankingClass next = NextClass();
  // An entered league with no change of class gives RankStay, not None, so ClassUpdate can tell on
  // a retry that it was judged.
  const Direction direction = next > last ? Direction::RankUp : next < last ? Direction::RankDown : Direction::RankStay;
  return {last, next, own->ClassOrder, own->Score(), direction};
}

// Judges the finished league locally, then asks the server to move on. Calls back with false when
// a record is absent, the tokens agree or the class has no rules. JudgeLeague reads own unchecked
// and relies on this test.
void RankingBattleDataController::ClassUpdate(Action<bool> callback, Action<int> onError) {
  if (!league || !own || league->UpdateToken == own->UpdateToken || !GetData(own->RankingClass())) {
    callback(false);
    return;
  }
  // A result that is still to be presented has been judged already, by an attempt whose reply never came.
  if (save.IsEntry || save.ClassChangeDirection == Direction::None) ApplyLeagueResult(JudgeLeague());
  // The own record is renewed before the league, one after the other. The callback gets true only
  // after both, and a failure in either goes to onError.
  const auto accepted = [=, this] {
    GetRankingBattleOwnData([=, this] { GetRankingLeagueData(false, [=] { callback(true); }, onError); }, onError);
  };
  Client::UpdateRankingBattleOwnData(NowRankingClass(), 0, true, Guard(this, accepted), GuardIfAny(this, onError));
}

void RankingBattleDataController::ApplyLeagueResult(const LeagueResult& result) {
  save.Score = 0;
  // IsEntry has to be copied before SetEntry(false) below, or the past entry would be lost.
  save.IsLastEntry = save.IsEntry;
  save.LastRankingClass = result.lastClass;
  save.LastClassOrder = result.order;
  save.LastScore = result.score;
  save.IsTopOrderReward = result.order >= 1 && result.order <= RankingBattleData::LastRewardedOrder;
  save.IsClassUpReward = result.nextClass > save.HighestRankingClass;
  save.ClassChangeDirection = result.direction;
  consecutivePlayBonusCount = 0;
  OnConsecutivePlayBonusCount.Raise();
  SetEntry(false);
  SetRankingClass(result.nextClass);

  // Once the server has moved on it will not tell this result again, even if its reply is lost.
  DataStore::RankingBattle::SaveRankingBattleData(save);
  // A FileError is logged and goes no further, so ClassUpdate still sends its request.
  try {
    DataStore::RankingBattle::Sync();
  } catch (const FileError& error) {
    Log::Error(std::string("The league's result waits for the next save: ") + error.what());
  }
}

// Turns negative once the time has run out, which IsHeld takes as over. Without league data it is
// 0.
std::int64_t RankingBattleDataController::GetRankingBattleRemainingTime() const {
  return league ? dataGetTiming + league->RemainingTime - Now() : 0;
}

std::int64_t RankingBattleDataController::GetRankingBattleNextTime() const {
  return league ? dataGetTiming + league->NextLeagueTime - Now() : 0;
}

bool RankingBattleDataController::IsHeld() const {
  return league && league->IsHeld && GetRankingBattleRemainingTime() > 0;
}

void RankingBattleDataController::SetRankingBattleNotification() const {
  if (!league || GetRankingBattleNextTime() < 0) return;
  // Adding Now() turns the remaining time back into a moment, dataGetTiming plus NextLeagueTime.
  ScheduleReminder(NoticeType::RankingBattle, "RankingBattle", Now() + GetRankingBattleNextTime());
}

}  // namespace Vessil::MainGame::Data
