// The daily side of the ranking battle: battle counts, the shop's lineup, doping and the play bonuses.

#include <algorithm>

#include "core/Director.h"
#include "core/define/Define.h"
#include "core/define/ItemType.h"
#include "data/master/MasterDataManager.h"
#include "engine/base/Random.h"
#include "rules/boosts/SpecialStatusData.h"
#include "rules/ranking/RankingBattleDataController.h"

namespace Vessil::MainGame::Data {

void RankingBattleDataController::DailyReset() {
  const auto& items = Director::I().MasterData().ItemStatusMasterDataList();
  const auto ticket =
      std::ranges::find(items, Define::ItemId(ItemType::RankingBattleTicket), &ItemStatusMasterData::Id);
  save.IsDailyReward = true;
  // Without a master row for the ticket, the day starts with no ad battles.
  save.AdBattleCount = ticket == items.end() ? 0 : ticket->RecoveryCount;
  save.GemBattleCount = 0;
  // Zero lies behind any current time, so the lineup may be refreshed at once after the reset.
  lineupUpdateTime = 0;
  challengeBonusStatus = RankingBattleChallengeBonusStatus::None;
  // This also marks the data dirty, which covers the assignments above.
  UpdateShopItems();
}

void RankingBattleDataController::UseAdBattleCount() {
  save.AdBattleCount = std::max(save.AdBattleCount - 1, 0);
  Dirty();
}

void RankingBattleDataController::AddGemBattleCount() {
  ++save.GemBattleCount;
  Dirty();
}

void RankingBattleDataController::AddConsecutive() {
  // At the cap nothing changes, so nothing is marked dirty and no event is raised.
  if (consecutivePlayBonusCount >= ConsecutivePlayBonusMaxCount) return;
  ++consecutivePlayBonusCount;
  Dirty();
  OnConsecutivePlayBonusCount.Raise();
}

void RankingBattleDataController::SetChallengeBonusStatus(RankingBattleChallengeBonusStatus status) {
  // The status can only rise here. DailyReset assigns None directly, since this test would refuse
  // the step down.
  if (challengeBonusStatus >= status) return;
  challengeBonusStatus = status;
  Dirty();
  OnChallengeBonusStatus.Raise();
}

void RankingBattleDataController::SetSale(int id) {
  const auto offer = std::ranges::find(lineup, id, &RankingBattleShopSaveData::Id);
  if (offer == lineup.end()) return;
  offer->IsSale = true;
  Dirty();
}

// Draws a new lineup at random, group by group. Rows sharing Group1 form a group, and their
// GroupCount values add up to its number of draws: rows with 1, 1 and 0 give two offers.
void RankingBattleDataController::UpdateShopItems() {
  struct Group {
    int count = 0;
    std::vector<const RankingShopMasterData*> candidates;
  };
  OrderedMap<int, Group> groups;
  for (const RankingShopMasterData& row : Director::I().MasterData().RankingShopMasterDataList()) {
    Group& group = groups[row.Group1];
    group.count += row.GroupCount;
    group.candidates.push_back(&row);
  }

  lineup.clear();
  for (auto& [id, group] : groups) {
    auto& candidates = group.candidates;
    for (int drawn = 0; drawn < group.count && !candidates.empty(); ++drawn) {
      const auto* picked = candidates[Random::Shared().Range(0, static_cast<int>(candidates.size()))];
      lineup.emplace_back(picked->Id);
      // Removes the picked row and its siblings with the same Group2, so a group never offers two
      // of them. A group may therefore run out of candidates before its draws are used up.
      std::erase_if(candidates, [picked](const auto* row) { return row->Group2 == picked->Group2; });
    }
  }
  Dirty();
}

void RankingBattleDataController::RefleshShopLineup() {
  // The wait starts anew from now, not from the previous due time. It is set first because
  // UpdateShopItems marks the data dirty.
  lineupUpdateTime = Now() + LineupUpdateInterval;
  UpdateShopItems();
}

bool RankingBattleDataController::IsPossibleUpdateShopLineup() const {
  return Now() >= lineupUpdateTime && rankingBattleShopRefleshData && rankingBattleShopRefleshData->IsActive();
}

// Zero or negative once the wait is over; whether a refresh is allowed also depends on
// rankingBattleShopRefleshData.
std::int64_t RankingBattleDataController::PossibleUpdateShopLineupRemainingTime() const {
  return lineupUpdateTime - Now();
}

void RankingBattleDataController::StartDopingEffect(int seconds) {
  dopingEffectEndTime = SpecialStatusData::ExtendedEnd(dopingEffectEndTime, seconds);
  Dirty();
  OnDopingEffect.Raise();
}

bool RankingBattleDataController::IsDopingEffect() const { return Now() < dopingEffectEndTime; }

}  // namespace Vessil::MainGame::Data
