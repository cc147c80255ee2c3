#pragma once

#include <optional>
#include <string>

#include "data/master/PassMasterData.h"
#include "network/records/PassHeldData.h"
#include "rules/ClockAlarm.h"
#include "rules/Forward.h"
#include "rules/families/IPointController.h"
#include "rules/pass/PassQuestData.h"
#include "rules/pass/SeasonPointStatusData.h"

namespace Vessil::MainGame::Data {

/// The season pass: a ladder of ranks climbed with season points, the rewards taken from its two tracks, and the quests
/// drawn each day. The real point total is the saved truth; the game total is the one shown, and lags while rewards
/// fly in. Without a season that the tables know, the pass reads as ended and the saved season is left as it is.
class PassController : public Object, public IPointController {
 public:
  static constexpr int RankUpNeedPoint = 75;
  /// The ranks above the last listed one, which repeat the looping reward.
  static constexpr int LoopRankCount = 50;

  void Initialize(const PlayerDataManager& playerData, QuestDataController& questDataController,
                  SpecialStatusData& premiumPassStatusData);

  /// Whether the player has come far enough, whatever the season.
  bool IsOpen() const;
  int Id() const { return passHeldData.Id; }
  std::int64_t EndTime() const { return passHeldData.EndTime; }
  bool IsEnd() const;
  /// The season's rows, in table order.
  const std::vector<const PassMasterData*>& PassMasterDataList() const { return passMasterDataList; }
  /// The first row that pays a guardian, if any does.
  const PassMasterData* GuardianRewardData() const { return guardianRewardData; }
  int PassGuardianId() const { return passGuardianId; }
  const std::string& BackgroundFileName() const { return backgroundFileName; }
  class SeasonPointStatusData& SeasonPointStatusData() { return *seasonPointStatusData; }

  int Rank() const { return rank; }
  int MaxRank() const { return maxRank; }
  bool IsMaxRank() const { return rank >= maxRank; }
  bool IsPossibleRankUpReal() const { return realTotalPoint >= PointsToLeave(rank); }
  bool IsPossibleRankUpGame() const { return gameTotalPoint >= PointsToLeave(rank); }
  /// One rank, if both totals allow it.
  void RankUp();

  int RealTotalPoint() const { return realTotalPoint; }
  int GameTotalPoint() const { return gameTotalPoint; }
  void AddPoint(int point);
  void AddPointReal(int point);
  void SetPointReal(int point);
  void AddPointGame(int point);
  void SetPointGame(int point);

  int Level() const override { return rank; }
  std::int64_t TotalPoint() const override { return gameTotalPoint; }
  bool IsMaxLevel() const override { return IsMaxRank(); }
  RequestPoints RequestLevelUpTotalPoint() const override { return {PointsToLeave(rank - 1), PointsToLeave(rank)}; }

  /// Records a reward as taken; the caller grants it, and asks `IsReceaveReward` first.
  void ReceaveReward(int rewardRank, bool isPass);
  bool IsReceaveReward(int rewardRank, bool isPass) const;
  const std::vector<PassReceaveSaveData>& PassReceaveSaveDataList() const { return passReceaveSaveDataList; }

  const std::vector<std::unique_ptr<PassQuestData>>& PassQuestDataList() const { return passQuestDataList; }
  /// Clears every quest and draws the day's four normal and two premium ones.
  void QuestReset();

  /// A premium pass was bought. It also counts for the seasons seen before, since a clock that is behind may have left
  /// the right one.
  void SharePremiumPass() const;

  /// Announces the start of the next season, once the player has the pass.
  void SetPassNotification() const;
  void SavePassData();
  void Dirty() { isDirty = true; }

  Event<> OnRankUp;
  Event<> OnReceaveReward;
  Event<> OnAddGameTotalPoint;
  Event<> OnPossibleRankUp;
  Event<> OnPassEnd;

 private:
  static std::int64_t PointsToLeave(int fromRank) { return std::int64_t{RankUpNeedPoint} * fromRank; }
  bool HasSeason() const { return !passHeldData.Token.empty(); }
  /// Begins the season, or goes on with the progress and the premium pass that it has, if a wrong clock had left it.
  void EnterSeason(SpecialStatusData& premiumPassStatusData);
  void ReadSeasonRows();
  void DrawQuests(bool isPremium, int count);

  const PlayerDataManager* player = nullptr;
  bool isDirty = false;
  std::vector<std::unique_ptr<PassQuestData>> passQuestDataList;
  std::vector<PassReceaveSaveData> passReceaveSaveDataList;
  PassHeldData passHeldData;
  int maxRank = 0, rank = 0;
  int realTotalPoint = 0, gameTotalPoint = 0;
  std::optional<class SeasonPointStatusData> seasonPointStatusData;
  std::vector<const PassMasterData*> passMasterDataList;
  const PassMasterData* guardianRewardData = nullptr;
  int passGuardianId = 0;
  std::string backgroundFileName;
  ClockAlarm endAlarm;
};

}  // namespace Vessil::MainGame::Data
