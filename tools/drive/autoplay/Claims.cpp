#include <algorithm>

#include "core/Director.h"
#include "data/master/MasterDataManager.h"
#include "data/release/ReleaseContentDefine.h"
#include "drive/autoplay/Chores.h"
#include "drive/autoplay/Journal.h"

namespace Drive::Autoplay {
namespace {

void ClaimMission(const Turn& turn) {
  MissionDataController& mission = turn.player.MissionDataController();
  if (!mission.IsComplete()) return;
  turn.Grant(mission.ItemId(), mission.ItemCount());
  mission.NextMission();
}

bool Claim(const Turn& turn, IQuestData& quest) {
  if (quest.IsAd() || !quest.IsPossibleGetReward() || !quest.GetReward()) return false;
  turn.Grant(quest.ItemId(), NumeralEx(quest.ItemCount()));
  return true;
}

void ClaimQuests(const Turn& turn) {
  const QuestDataController& quests = turn.player.QuestDataController();
  for (const auto& quest : quests.DailyQuestDataList()) Claim(turn, *quest);
  for (const auto& quest : quests.RepeatQuestDataList()) Claim(turn, *quest);
}

void ClaimBeginnerQuests(const Turn& turn) {
  QuestDataController& quests = turn.player.QuestDataController();
  if (quests.IsBeginnerQuestEnd()) return;
  const auto& all = quests.BeginnerQuestDataList();
  for (const auto& quest : all) {
    if (quest->Day() > turn.player.UserStatusManager().LoginCount() || !Claim(turn, *quest)) continue;
    const auto isTaken = [](const auto& other) { return other->IsReceive(); };
    const bool isAllDone = std::ranges::all_of(all, isTaken);
    const bool isDayDone =
        std::ranges::all_of(all, [&](const auto& other) { return other->Day() != quest->Day() || isTaken(other); });
    for (const auto& row : Director::I().MasterData().BeginnerQuestMasterDataList()) {
      if ((row.IsDaysComplete && isDayDone && row.Day == quest->Day()) || (row.IsAllComplete && isAllDone)) {
        turn.Grant(row.ItemId, row.ItemCount);
      }
    }
    if (isAllDone) return quests.BeginnerQuestComplete();
  }
}

void ClaimPass(const Turn& turn) {
  PassController& pass = turn.player.PassController();
  if (pass.IsEnd()) return;
  for (const auto& quest : pass.PassQuestDataList()) {
    if (quest->IsActive() && !quest->IsPremiumPass() && quest->IsPossibleGetReward() && quest->GetReward()) {
      pass.AddPoint(quest->MasterData().Value);
    }
  }
  if (pass.IsPossibleRankUpGame()) pass.RankUp();
  for (const PassMasterData* row : pass.PassMasterDataList()) {
    if (row->Rank < 1 || row->Rank > pass.Rank() || pass.IsReceaveReward(row->Rank, false)) continue;
    pass.ReceaveReward(row->Rank, false);
    turn.Grant(row->NormalItemId, row->NormalItemCount);
  }
}

void ClaimMessages(const Turn& turn) {
  MessageDataManager& box = turn.player.MessageDataManager();
  for (const auto& message : std::vector(box.MessageDataList())) {
    if (message->IsAd()) continue;
    turn.player.AddItem(message->GetItemList(), PaymentType::Free);
    box.ReceaveMessageData(*message);
  }
}

void OpenFreeCans(const Turn& turn) {
  for (const auto& [type, can] : turn.player.CanningController().CanningDataList()) {
    if (can->IsFree()) can->StartBuff();
  }
}

}  // namespace

void ClaimRewards(const Turn& turn) {
  const auto isOpen = [&](int stage) { return turn.player.IsRelease(ReleaseRequestType::StageProgress, stage); };
  ClaimMission(turn);
  if (isOpen(ReleaseContentDefine::Quest)) ClaimQuests(turn);
  if (isOpen(ReleaseContentDefine::BeginnerQuest)) ClaimBeginnerQuests(turn);
  if (isOpen(ReleaseContentDefine::Pass)) ClaimPass(turn);
  if (isOpen(ReleaseContentDefine::Message)) ClaimMessages(turn);
  // The few free cans are kept until the mission has shown what they are for.
  if (turn.Errand() == MissionType::CanningCount || isOpen(ReleaseContentDefine::Pass)) OpenFreeCans(turn);
}

}  // namespace Drive::Autoplay
