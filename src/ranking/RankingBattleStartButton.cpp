#include "ranking/RankingBattleStartButton.h"

#include "core/define/ColorDefine.h"
#include "core/localization/Localization.h"
#include "engine/scene/FieldList.h"
#include "growth/ranking/RankingBattleDataController.h"
#include "player/items/ItemStatusController.h"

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
  const bool isCounting = ranking.RankingLeagueData() && ranking.RankingLeagueData()->IsHeld;
  SetText(GetText(isOpenRankingBattle ? "Ranking/ChallengeRankingBattle"
                  : isCounting        ? "Ranking/CalculatingNow"
                                      : "Ranking/PreparingNow"));
  SetIsEnable(SetCost() && isOpenRankingBattle);
  SetGrey(!IsEnable());
  startButtonItemImage->SetGrey(!IsEnable());
  startButtonNoticeIcon->SetActive(isOpenRankingBattle &&
                                   ranking.ChallengeBonusStatus() == RankingBattleChallengeBonusStatus::None);
  ConsecutivePlayBonusCountUi(isOpenRankingBattle);
}

bool RankingBattleStartButton::SetCost() {
  const int videos = playerDataManager->RankingBattleDataController().AdBattleCount();
  const Payment payment = Tickets().Has() ? Payment::Ticket : videos > 0 ? Payment::Ad : Payment::Gem;
  const bool isGem = payment == Payment::Gem, isVideo = payment == Payment::Ad;
  const bool isAffordable = !isGem || Gems().Quantity() >= GemPrice;
  SetAd(isVideo);
  SetClickReward(AdVideo::RankingBattle, [this, payment] { startRankingBattle(payment); });

  startButtonItemImage->GetNode().SetActive(!isVideo);
  startButtonItemImage->SetSprite((isGem ? Gems() : Tickets()).IconSprite());
  const std::string left = isVideo ? std::to_string(videos) : Tickets().QuantityText();
  costText->SetText(isGem ? std::to_string(GemPrice)
                          : left + GetText("Common/USlash") + std::to_string(Tickets().RecoveryCount()));
  costText->SetColor(isAffordable ? Color::White() : ColorDefine::Red);
  return isAffordable;
}

void RankingBattleStartButton::ConsecutivePlayBonusCountUi(bool isOpenRankingBattle) {
  const int count = playerDataManager->RankingBattleDataController().ConsecutivePlayBonusCount();
  challengeCountBonusParent->SetActive(count > 0 && isOpenRankingBattle);
  challengeCountBonusText->SetText("+" + std::to_string(count) + GetText("Common/UPercent"));
  const bool isMax = count >= RankingBattleDataController::ConsecutivePlayBonusMaxCount;
  challengeCountBonusText->SetColor(isMax ? ColorDefine::Yellow2 : Color::White());
}

bool RankingBattleStartButton::Pay(Payment payment) const {
  RankingBattleDataController& ranking = playerDataManager->RankingBattleDataController();
  if (payment == Payment::Ticket) return Tickets().Use(1);
  if (payment == Payment::Ad) {
    ranking.UseAdBattleCount();
    return true;
  }
  if (!Gems().Use(GemPrice)) return false;
  ranking.AddGemBattleCount();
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
