/*
 * Keeps one player's standing in a season: points, rank, rewards taken and the quests drawn.
 * Initialize comes first, since it sets the player pointer, loads the saved progress, swaps it
 * through EnterSeason when the held season's token differs from the saved one, and then builds the
 * rows and quests. Later changes to saved state set a shared dirty flag, and SavePassData writes
 * nothing until that flag is set. The game total stays out of the save and starts again from the
 * real one.
 */
#include "rules/pass/PassController.h"

#include "core/Director.h"
#include "core/TemporaryDataStorage.h"
#include "core/clock/UserCommonManager.h"
#include "core/define/Define.h"
#include "core/define/ItemKind.h"
#include "data/master/MasterDataManager.h"
#include "data/release/ReleaseContentDefine.h"
#include "data/save/DataStore.h"
#include "engine/base/Random.h"
#include "rules/PlayerDataManager.h"
#include "rules/Reminder.h"
#include "rules/boosts/SpecialStatusData.h"
#include "rules/quests/QuestDataController.h"

namespace Vessil::MainGame::Data {

namespace {

constexpr ReleaseRule Release[] = {{ReleaseRequestType::StageProgress, ReleaseContentDefine::Pass},
                                   {ReleaseRequestType::ReincarnationCount, 1}};
constexpr int NormalQuestCount = 4, PremiumQuestCount = 2;

// The sum is made in double, where two ints cannot overflow: 2,000,000,000 twice gives
// 4,000,000,000, which the cast then brings into the range of int.
int Plus(int total, int point) { return SaturatingCast<int>(1.0 * total + point); }

}  // namespace

void PassController::Initialize(const PlayerDataManager& playerData, QuestDataController& questDataController,
                                SpecialStatusData& premiumPassStatusData) {
  player = &playerData;
  // Read before EnterSeason, whose save writes the quest list while it is still empty.
  const auto savedQuests = DataStore::Pass::LoadPassQuestDataList();
  realTotalPoint = gameTotalPoint = DataStore::Pass::LoadSeasonPoint();
  rank = DataStore::Pass::LoadSeasonRank();
  passReceaveSaveDataList = DataStore::Pass::LoadPassReceaveSaveDataList();
  seasonPointStatusData.emplace();

  const MasterDataManager& master = Director::I().MasterData();
  const auto season = Director::I().Storage().Get<PassHeldData>(TempKey::PassData);
  // Leaving here keeps passHeldData at its default, so HasSeason stays false and a later save
  // passes over the quest rows.
  if (season.Token.empty() || std::ranges::count(master.PassMasterDataList(), season.Id, &PassMasterData::Id) == 0) {
    return;
  }
  passHeldData = season;
  // Needs passHeldData and the loaded progress in place, because it files that progress under the
  // old token. It runs ahead of the end check, so a season that is already over also gets its own
  // points and rank.
  if (DataStore::Pass::LoadPassTokenTime() != season.Token) EnterSeason(premiumPassStatusData);
  if (IsEnd()) return;

  ReadSeasonRows();
  for (const PassQuestMasterData& row : master.PassQuestMasterDataList()) {
    const PassQuestData& quest = AddQuest(passQuestDataList, row, savedQuests);
    quest.OnGetReward.Subscribe(this, &PassController::Dirty);
    quest.OnValueChenge.Subscribe(this, &PassController::Dirty);
  }
  questDataController.SetQuestProgress(passQuestDataList, QuestDataController::QuestType::Pass);
  player->ReleaseCallback(Release, this, [this] { SetPassNotification(); });
  endAlarm.Set(EndTime(), [this] { OnPassEnd.Raise(); });
}

void PassController::EnterSeason(SpecialStatusData& premiumPassStatusData) {
  constexpr std::size_t KeptSeasons = 12;
  auto seasons = DataStore::Pass::LoadOtherSeasons();
  // The result points into the vector, so it holds only until the next season is added or erased.
  const auto find = [&](const std::string& token) -> PassSeasonSaveData& {
    const auto known = std::ranges::find(seasons, token, &PassSeasonSaveData::Token);
    return known != seasons.end() ? *known : seasons.emplace_back(PassSeasonSaveData{.Token = token});
  };
  if (const std::string left = DataStore::Pass::LoadPassTokenTime(); !left.empty()) {
    find(left) = {left, realTotalPoint, rank, passReceaveSaveDataList, premiumPassStatusData.SaveData().LimitTime};
  }
  // A copy, since the erase below shifts the elements under a reference.
  const PassSeasonSaveData season = find(passHeldData.Token);
  // New seasons join at the back, so the front is the one first met longest ago. With 12 kept and
  // one added, the list reaches 13 and drops that one.
  if (seasons.size() > KeptSeasons) seasons.erase(seasons.begin());

  realTotalPoint = gameTotalPoint = season.Point;
  rank = season.Rank;
  passReceaveSaveDataList = season.ReceaveList;
  premiumPassStatusData.Delete();
  // The stored limit serves only as a yes or no: when it is above 0, the pass is set anew with
  // this season's end.
  if (season.PremiumPassLimitTime > 0) premiumPassStatusData.SetCount(EndTime());
  DataStore::Pass::SaveOtherSeasons(seasons);
  DataStore::Pass::SavePassTokenTime(passHeldData.Token);
  // Without the flag SavePassData would return at once, leaving the new token saved beside the old
  // season's points.
  Dirty();
  SavePassData();
}

void PassController::SharePremiumPass() const {
  auto seasons = DataStore::Pass::LoadOtherSeasons();
  for (PassSeasonSaveData& season : seasons) season.PremiumPassLimitTime = EndTime();
  DataStore::Pass::SaveOtherSeasons(seasons);
}

void PassController::ReadSeasonRows() {
  const auto isGuardian = [](int itemId) { return Define::GetItemKind(itemId) == ItemKind::Guardian; };
  for (const PassMasterData& row : Director::I().MasterData().PassMasterDataList()) {
    if (row.Id != Id()) continue;
    passMasterDataList.push_back(&row);
    // With listed ranks up to 30 the ladder ends at 80. A loop row of rank -1 yields only 49, so
    // it cannot raise that.
    maxRank = std::max(maxRank, row.Rank + LoopRankCount);
    if (backgroundFileName.empty()) backgroundFileName = row.BackgroundFileName;
    if (!guardianRewardData && (isGuardian(row.NormalItemId) || isGuardian(row.PassItemId))) {
      guardianRewardData = &row;
      passGuardianId = isGuardian(row.NormalItemId) ? row.NormalItemId : row.PassItemId;
    }
  }
}

bool PassController::IsEnd() const { return Director::I().UserCommon().NowTimeValue() >= EndTime(); }

void PassController::RankUp() {
  // Leaving rank 2 takes 150 points in both totals: with 160 real and 140 shown, the rise waits.
  // Each call climbs one rank at most, so several ranks take several calls.
  if (!IsPossibleRankUpGame() || !IsPossibleRankUpReal() || IsMaxRank()) return;
  ++rank;
  Dirty();
  OnRankUp.Raise();
}

void PassController::AddPoint(int point) {
  // The real total goes first, so that a handler of OnPossibleRankUp that calls RankUp finds both
  // totals raised.
  AddPointReal(point);
  AddPointGame(point);
}

void PassController::AddPointReal(int point) { SetPointReal(Plus(realTotalPoint, point)); }

void PassController::SetPointReal(int point) {
  realTotalPoint = point;
  Dirty();
}

void PassController::AddPointGame(int point) { SetPointGame(Plus(gameTotalPoint, point)); }

void PassController::SetPointGame(int point) {
  gameTotalPoint = point;
  // Raised on each call while the total suffices, even at the top rank, where RankUp does nothing.
  if (IsPossibleRankUpGame()) OnPossibleRankUp.Raise();
  OnAddGameTotalPoint.Raise();
}

void PassController::ReceaveReward(int rewardRank, bool isPass) {
  passReceaveSaveDataList.push_back({rewardRank, isPass});
  Dirty();
  OnReceaveReward.Raise();
}

bool PassController::IsReceaveReward(int rewardRank, bool isPass) const {
  return std::ranges::any_of(passReceaveSaveDataList, [&](const PassReceaveSaveData& taken) {
    return taken.Rank == rewardRank && taken.IsPass == isPass;
  });
}

void PassController::QuestReset() {
  if (IsEnd()) return;
  // Quests that were not drawn are reset too, and before the draw, because the drawn flag is part
  // of the save data being reset.
  for (const auto& quest : passQuestDataList) quest->Reset();
  DrawQuests(false, NormalQuestCount);
  DrawQuests(true, PremiumQuestCount);
  Dirty();
}

void PassController::DrawQuests(bool isPremium, int count) {
  std::vector<PassQuestData*> pool;
  for (const auto& quest : passQuestDataList) {
    if (quest->IsPremiumPass() == isPremium) pool.push_back(quest.get());
  }
  // Erasing what was drawn prevents repeats. A pool of three with a count of four activates all
  // three and stops.
  for (; count > 0 && !pool.empty(); --count) {
    const auto drawn = pool.begin() + Random::Shared().Range(0, static_cast<int>(pool.size()));
    (*drawn)->SetActive(true);
    pool.erase(drawn);
  }
}

bool PassController::IsOpen() const { return player->IsReleaseOr(Release); }

void PassController::SetPassNotification() const {
  if (!IsOpen()) return;
  ScheduleReminder(NoticeType::Pass, "SeasonPass", Director::I().Storage().Get<std::int64_t>(TempKey::NextPassTime));
}

void PassController::SavePassData() {
  if (!isDirty) return;
  isDirty = false;
  // Points can be granted while the season is unknown, and that must not cost the player the day's quests.
  if (HasSeason()) DataStore::Pass::SavePassQuestDataList(SaveRowsOf(passQuestDataList));
  DataStore::Pass::SaveSeasonPoint(realTotalPoint);
  DataStore::Pass::SaveSeasonRank(rank);
  DataStore::Pass::SavePassReceaveSaveDataList(passReceaveSaveDataList);
}

}  // namespace Vessil::MainGame::Data
