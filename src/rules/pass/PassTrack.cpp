/*
 * Decides which rewards can be taken and carries out the taking. The constructor copies the
 * season's row pointers, so PassController must have been initialized before. The loop row is
 * looked up under its own rank but checked and recorded under a real one, which RecordedRank
 * supplies.
 */
#include "rules/pass/PassTrack.h"

#include <algorithm>

#include "core/localization/Localization.h"
#include "rules/account/UserStatusManager.h"

namespace Vessil::MainGame::Data {

SpecialStatusData& PremiumPassOf(const PlayerDataManager& player) {
  return *player.UserStatusManager().GetData(SpecialStatusType::PremiumPass);
}

std::string SeasonName(const PassController& pass) {
  return Localization::GetText(LocalizeSheet::Pass, "PassName", pass.Id());
}

PassTrack::PassTrack(PlayerDataManager& player) : player(player), pass(player.PassController()) {
  for (const PassMasterData* row : pass.PassMasterDataList()) {
    if (row->Rank != LoopRank) rows.push_back(row);
    lastListedRank = std::max(lastListedRank, row->Rank);
  }
}

int PassTrack::NextLoopRank() const {
  // With 30 as the last listed rank, a pass at 33 and 31 and 32 taken, this gives 33. Once that is
  // taken it gives 34, which IsTakeable refuses as not yet reached.
  int rank = lastListedRank + 1;
  while (rank <= pass.Rank() && pass.IsReceaveReward(rank, false)) ++rank;
  return rank;
}

AddItemData PassTrack::Reward(int rank, bool isPass) const {
  const auto found = std::ranges::find(pass.PassMasterDataList(), rank, &PassMasterData::Rank);
  if (found == pass.PassMasterDataList().end() || (isPass && rank == LoopRank)) return {};
  const PassMasterData& row = **found;
  return isPass ? AddItemData(row.PassItemId, row.PassItemCount) : AddItemData(row.NormalItemId, row.NormalItemCount);
}

bool PassTrack::IsTakeable(int rank, bool isPass) const {
  const int recorded = RecordedRank(rank);
  if (recorded > pass.Rank() || (isPass && !PremiumPassOf(player).IsActive())) return false;
  // The item lookup turns away sides without a reward, such as the premium side of the loop row.
  return !pass.IsReceaveReward(recorded, isPass) && player.GetItemStatusData(Reward(rank, isPass).Id);
}

bool PassTrack::HasTakeable() const {
  return std::ranges::any_of(pass.PassMasterDataList(), [this](const PassMasterData* row) {
    return IsTakeable(row->Rank, false) || IsTakeable(row->Rank, true);
  });
}

void PassTrack::Take(int rank, bool isPass) const {
  player.AddItemReal(Reward(rank, isPass), PaymentType::Free);
  // Recording the real rank is what moves NextLoopRank on to the following one.
  pass.ReceaveReward(RecordedRank(rank), isPass);
  player.SaveData(SaveDataUpload::Not);
}

}  // namespace Vessil::MainGame::Data
