// The results that the lobby presents. Each reward is granted, and its flag cleared, before it is shown.

#include "core/localization/Localization.h"
#include "engine/text/Format.h"
#include "ranking/RankingBattleDialog.h"
#include "ranking/RankingEmblem.h"
#include "rules/ranking/RankingRewards.h"

namespace Vessil::MainGame::UI {

using Localization::GetText;

// Shows the results one after another, each waiting until the one before is done: class change,
// score, challenge bonus, daily reward.
Task<> RankingBattleDialog::PresentResults(std::optional<NumeralEx> score, NumeralEx highScore) {
  // Taken first, since both go with the day, which may end while the rest is shown.
  const std::vector<AddItemData> bonus = TakeChallengeBonus(), daily = TakeDailyReward();
  co_await StartClassChangeDirection();
  co_await OpenScoreDialog(score, highScore);
  co_await rewards->Show(GetText("Ranking/ChallengeBonus"), bonus);
  co_await rewards->Show(GetText("Ranking/GetEveryDayReward"), daily);
  // Calls the base directly, because this task still counts as running and the lobby's own
  // CloseDialog would only put the close off again.
  if (std::exchange(isCloseDue, false)) TaskDialog::CloseDialog();
}

Task<> RankingBattleDialog::StartClassChangeDirection() {
  PlayerDataManager& player = *playerDataManager;
  // A copy, because the calls below clear the flags in the saved data while the dialog still needs
  // the old values.
  const RankingBattleSaveData result = Ranking().SaveData();
  if (result.ClassChangeDirection == RankingClassChangeDirectionType::None) co_return;

  std::vector<AddItemData> orderRewards, classUpRewards;
  // The order reward goes by the class and place reached in the last league, not by the class the
  // player is in now.
  if (result.IsTopOrderReward) {
    Ranking().GettingTopOrderReward();
    orderRewards = OrderRewards(player, Ranking().GetData(result.LastRankingClass), result.LastClassOrder);
  }
  if (result.IsClassUpReward) {
    Ranking().GettingClassUpReward();
    classUpRewards = ClassUpRewards(player, Ranking().GetData());
  }
  player.AddItemReal(orderRewards, PaymentType::Free);
  player.AddItemReal(classUpRewards, PaymentType::Free);
  Ranking().ResetClassChangeDirectionType();
  // Saved once the rewards are added and their flags cleared. A save between the two could lose a
  // reward or grant it twice if the game ended there.
  player.SaveData(SaveDataUpload::Normal);

  // The callback holds its own copy of the source, and completing that copy wakes the wait below.
  const CompletionSource<> closed;
  rankingBattleClassChangeDialog->OpenDialog(result.LastScore, result.LastClassOrder, result.LastRankingClass,
                                             result.NowRankingClass, result.ClassChangeDirection,
                                             [closed] { closed.TrySetResult(); });
  co_await closed;
  co_await rewards->Show(Format(GetText("Ranking/GetUpClassReward"), RankingClassName(result.NowRankingClass)),
                         classUpRewards);
  co_await rewards->Show(Format(GetText("Ranking/GetOrderReward"), result.LastClassOrder), orderRewards);
}

// Opened without a battle before it, the lobby has no score and this step is skipped.
Task<> RankingBattleDialog::OpenScoreDialog(std::optional<NumeralEx> score, NumeralEx highScore) {
  if (!score) co_return;
  const CompletionSource<> closed;
  rankingBattleScoreDialog->OpenDialog(*score, highScore, [closed] { closed.TrySetResult(); });
  co_await closed;
}

std::vector<AddItemData> RankingBattleDialog::TakeChallengeBonus() const {
  // The bonus is due only in the state Play. The state moves on below, so a second opening on the
  // same day finds nothing to take.
  if (Ranking().ChallengeBonusStatus() != RankingBattleChallengeBonusStatus::Play) return {};
  const std::vector<AddItemData> bonus(
      1, {Define::ItemId(ItemType::Gem), RankingBattleDataController::RankingBattleChallengeBonus});
  Ranking().SetChallengeBonusStatus(RankingBattleChallengeBonusStatus::Receaved);
  playerDataManager->AddItemReal(bonus, PaymentType::Free);
  return bonus;
}

std::vector<AddItemData> RankingBattleDialog::TakeDailyReward() const {
  // Worked out before the flag is touched: if the list is empty, nothing is taken and the flag
  // stays set. The player must also have entered, which starting a battle records.
  const std::vector<AddItemData> daily = DailyRewards(*playerDataManager, Ranking().GetData());
  if (!Ranking().SaveData().IsDailyReward || !Ranking().IsEntry() || daily.empty()) return {};
  Ranking().GettingDailyReward();
  playerDataManager->AddItemReal(daily, PaymentType::Free);
  return daily;
}

}  // namespace Vessil::MainGame::UI
