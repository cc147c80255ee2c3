/*
 * Plays at most one ranking battle per call and collects the prizes that are due. Compete checks
 * its entry conditions, makes three server requests strictly one after another, and only then
 * claims prizes and looks at whether a battle can start. Claiming before the battle pays what the
 * loaded standing owes even if no battle follows; claiming again afterwards picks up what the
 * battle brought. The result says whether a battle was started, not how it ended.
 */
#include <fmt/format.h>

#include <cmath>

#include "core/Director.h"
#include "data/master/MasterDataManager.h"
#include "data/release/ReleaseContentDefine.h"
#include "drive/autoplay/Autoplayer.h"
#include "gamescene/MainGameManager.h"

namespace Drive::Autoplay {
namespace {

void ClaimPrizes(const Turn& turn) {
  RankingBattleDataController& ranking = turn.player.RankingBattleDataController();
  const RankingBattleSaveData& standing = ranking.SaveData();
  if (standing.ClassChangeDirection != RankingClassChangeDirectionType::None) {
    turn.journal.Note(
        fmt::format("placed {} in class {}", standing.LastClassOrder, static_cast<int>(standing.LastRankingClass)));
    ranking.ResetClassChangeDirectionType();
  }
  if (standing.IsClassUpReward) {
    turn.Grant(ranking.GetData()->ClassUpRewardItemId(), ranking.GetData()->ClassUpRewardItemCount());
    ranking.GettingClassUpReward();
  }
  if (standing.IsTopOrderReward) {
    // The row is chosen by the last class, because the place was reached in that class and not
    // necessarily in the present one.
    const OrderReward prize = ranking.GetData(standing.LastRankingClass)->RankingOrderReward(standing.LastClassOrder);
    turn.Grant(prize.Id1, prize.Count1);
    turn.Grant(prize.Id2, prize.Count2);
    ranking.GettingTopOrderReward();
  }
  if (standing.IsDailyReward) {
    turn.Grant(ranking.GetData()->EveryDayRewardItemId(), ranking.GetData()->EveryDayRewardItemCount());
    ranking.GettingDailyReward();
  }
  // Compete demands the status None, so once this has moved it on, further battles are refused
  // until the status is reset.
  if (ranking.ChallengeBonusStatus() == RankingBattleChallengeBonusStatus::Play) {
    turn.Grant(Define::ItemId(ItemType::Gem), RankingBattleDataController::RankingBattleChallengeBonus);
    ranking.SetChallengeBonusStatus(RankingBattleChallengeBonusStatus::Receaved);
  }
}

}  // namespace

/// One battle a day.
bool Autoplayer::Compete(MainGameManager& scene) {
  const Turn turn{scene.Player(), journal, luck};
  RankingBattleDataController& ranking = turn.player.RankingBattleDataController();
  if (!turn.player.IsRelease(ReleaseContentDefine::RankingBattleContent()) ||
      ranking.ChallengeBonusStatus() != RankingBattleChallengeBonusStatus::None ||
      !turn.Item(ItemType::RankingBattleTicket).Has()) {
    return false;
  }

  // What the lobby asks the server as it opens.
  bool isAnswered = false;
  const auto answer = [&](auto...) { isAnswered = true; };
  // Reading and clearing the flag together makes one answer end one wait, so the next request
  // starts from false.
  const auto await = [&] { WaitUntil([&] { return std::exchange(isAnswered, false); }, "the ranking's server"); };
  ranking.GetRankingLeagueData(false, answer);
  await();
  ranking.GetRankingBattleOwnData(answer);
  await();
  ranking.ClassUpdate(answer);
  await();
  ClaimPrizes(turn);
  // The ticket is still unspent here, so turning back costs nothing.
  if (!ranking.IsHeld() || scene.State() != MainGameManager::BattleType::Battle) return false;

  turn.Item(ItemType::RankingBattleTicket).Use(1);
  ranking.SetEntry(true);
  const auto stages = std::ssize(Director::I().MasterData().RankingStageContentMasterDataList());
  scene.StartRankingBattle(Random(ranking.RankingLeagueData()->UpdateToken).Range(1, static_cast<int>(stages) + 1));
  if (!SeeThrough()) return true;
  journal.Note(fmt::format("ranking class {} score {:.1e}", static_cast<int>(ranking.NowRankingClass()),
                           ranking.Score().GetValueD()));
  ClaimPrizes(turn);
  return true;
}

}  // namespace Drive::Autoplay
