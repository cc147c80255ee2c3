/*
 * Works out what the next ranking battle costs, shows that on the button and later takes the
 * payment. SetData draws everything and has SetCost choose between ticket, video and gems and
 * install the matching click action. A click only reports the chosen Payment to the action given
 * to Initialize; taking it is left to a separate call of Pay. Initialize has to come before
 * SetData and Pay, which follow playerDataManager without a null check.
 */
#include "ranking/RankingBattleStartButton.h"

#include "core/define/ColorDefine.h"
#include "core/localization/Localization.h"
#include "engine/scene/FieldList.h"
#include "rules/items/ItemStatusController.h"
#include "rules/ranking/RankingBattleDataController.h"

namespace Vessil::MainGame::UI {

using Localization::GetText;

namespace {

constexpr int GemPrice = RankingBattleDataController::GemBattleQuantity;

}  // namespace

void RankingBattleStartButton::Initialize(const PlayerDataManager& player, Action<Payment> onStart) {
  playerDataManager = &player;
  startRankingBattle = std::move(onStart);
}

ItemStatusData& RankingBattleStartButton::Tickets() const {
  return *playerDataManager->ItemStatusController().GetItemStatusData(ItemType::RankingBattleTicket);
}

ItemStatusData& RankingBattleStartButton::Gems() const {
  return playerDataManager->ItemStatusController().GemStatusData();
}

void RankingBattleStartButton::SetData(bool isOpenRankingBattle) {
  const RankingBattleDataController& ranking = playerDataManager->RankingBattleDataController();
  // The league data can be null, so it is tested before IsHeld is read. The result matters only
  // while battles are closed, where it decides between the counting and the preparing label.
  const bool isCounting = ranking.RankingLeagueData() && ranking.RankingLeagueData()->IsHeld;
  SetText(GetText(isOpenRankingBattle ? "Ranking/ChallengeRankingBattle"
                  : isCounting        ? "Ranking/CalculatingNow"
                                      : "Ranking/PreparingNow"));
  // SetCost stands first on purpose. It also draws the price and sets the click action, and with
  // the operands swapped a closed league would skip it and leave the old ones in place.
  SetIsEnable(SetCost() && isOpenRankingBattle);
  SetGrey(!IsEnable());
  startButtonItemImage->SetGrey(!IsEnable());
  startButtonNoticeIcon->SetActive(isOpenRankingBattle &&
                                   ranking.ChallengeBonusStatus() == RankingBattleChallengeBonusStatus::None);
  ConsecutivePlayBonusCountUi(isOpenRankingBattle);
}

bool RankingBattleStartButton::SetCost() {
  const int videos = playerDataManager->RankingBattleDataController().AdBattleCount();
  // A ticket goes before a video and a video before gems. With no ticket and two videos left
  // isVideo is true; with neither left isGem is true; with a ticket both are false.
  const bool isVideo = !Tickets().Has() && videos > 0, isGem = !Tickets().Has() && !isVideo;
  // Only gems are checked against a balance, and having exactly GemPrice is enough.
  const bool isAffordable = !isGem || Gems().Quantity() >= GemPrice;
  SetAd(isVideo);
  // The flags are captured by value, so the click charges what was drawn. After a video the ticket
  // is earned first and then reported as Payment::Ticket, so that Pay finds it there.
  SetClickReward(AdVideo::RankingBattle, [this, isVideo, isGem] {
    if (isVideo) EarnTicket();
    startRankingBattle(isGem ? Payment::Gem : Payment::Ticket);
  });

  startButtonItemImage->GetNode().SetActive(!isVideo);
  startButtonItemImage->SetSprite((isGem ? Gems() : Tickets()).IconSprite());
  const std::string left = isVideo ? std::to_string(videos) : Tickets().QuantityText();
  costText->SetText(isGem ? std::to_string(GemPrice)
                          : left + GetText("Common/USlash") + std::to_string(Tickets().RecoveryCount()));
  costText->SetColor(isAffordable ? Color::White() : ColorDefine::Red);
  return isAffordable;
}

// Unlike a battle, it is still there if the league has ended during the video.
void RankingBattleStartButton::EarnTicket() const {
  playerDataManager->RankingBattleDataController().UseAdBattleCount();
  Tickets().Add(1, PaymentType::Free);
}

void RankingBattleStartButton::ConsecutivePlayBonusCountUi(bool isOpenRankingBattle) {
  const int count = playerDataManager->RankingBattleDataController().ConsecutivePlayBonusCount();
  // At a count of 0 the parent is hidden, so the "+0" written below isn't seen.
  challengeCountBonusParent->SetActive(count > 0 && isOpenRankingBattle);
  challengeCountBonusText->SetText("+" + std::to_string(count) + GetText("Common/UPercent"));
  const bool isMax = count >= RankingBattleDataController::ConsecutivePlayBonusMaxCount;
  challengeCountBonusText->SetColor(isMax ? ColorDefine::Yellow2 : Color::White());
}

// The gem battle is counted only once the gems are gone; if Use fails, the count stays as it was
// and the caller gets false.
bool RankingBattleStartButton::Pay(Payment payment) const {
  if (payment == Payment::Ticket) return Tickets().Use(1);
  if (!Gems().Use(GemPrice)) return false;
  playerDataManager->RankingBattleDataController().AddGemBattleCount();
  return true;
}

void RankingBattleStartButton::Fields(FieldList& field) {
  AdButton::Fields(field);
  field("startButtonItemImage", startButtonItemImage);
  field("costText", costText);
  field("startButtonNoticeIcon", startButtonNoticeIcon);
  field("challengeCountBonusParent", challengeCountBonusParent);
  field("challengeCountBonusText", challengeCountBonusText);
}

}  // namespace Vessil::MainGame::UI
