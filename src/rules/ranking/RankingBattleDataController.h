#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <vector>

#include "data/save/StoredTime.h"
#include "data/save/records/RankingBattleSaveData.h"
#include "network/records/RankingData.h"
#include "rules/Forward.h"
#include "rules/ranking/DopingItemStatusData.h"
#include "rules/ranking/RankingBattleData.h"
#include "rules/ranking/RankingBattleStageData.h"
#include "rules/skills/ISkillParent.h"

namespace Vessil::MainGame::Data {

/// The player's side of the ranking battle: class, entry and score, the move from one league to the next, the skills of
/// the classes reached, and the daily shop, doping and bonuses. What the server holds stays in memory, and a
/// league's result is saved before the server is told to move on.
class RankingBattleDataController : public Object, public ISkillParent {
 public:
  /// The lowest class whose leagues have characteristics.
  static constexpr RankingClass BattleCharacteristicsClass = RankingClass::CompetG;
  static constexpr float BattleTime = 30;
  static constexpr int DopingMinute = 30;
  static constexpr float DopingAttackRate = 1.1f;
  static constexpr int ConsecutivePlayBonusMaxCount = 5;
  static constexpr std::int64_t LineupUpdateInterval = LineupUpdate::Length;
  // In gems.
  static constexpr int DopingPrice = 1000;
  static constexpr int GemBattleQuantity = 50;
  static constexpr int RankingBattleChallengeBonus = 100;
  /// On the prices of the shop and of doping, under the discount boost.
  static constexpr float DiscountRate = 0.65f;

  void Initialize(const HeroStatusController& hero, const StageDataController& stage,
                  const ReincarnationController& reincarnation, const UserStatusManager& userStatus,
                  SkillManager& skills);
  void SaveRankingData();
  void Dirty() { isDirty = true; }

  // The standing.
  const RankingBattleSaveData& SaveData() const { return save; }
  RankingClass NowRankingClass() const { return save.NowRankingClass; }
  RankingClass HighestRankingClass() const { return save.HighestRankingClass; }
  bool IsEntry() const { return save.IsEntry; }
  const NumeralEx& Score() const { return save.Score; }
  void SetRankingClass(RankingClass rankingClass);
  void SetEntry(bool isEntry);
  /// Keeps the better score.
  void SetScore(const NumeralEx& score);
  void GettingDailyReward();
  void GettingClassUpReward();
  void GettingTopOrderReward();
  void ResetClassChangeDirectionType();

  // The classes.
  const std::vector<RankingBattleData>& RankingBattleDataList() const { return rankingBattleDataList; }
  const RankingBattleData* GetData(RankingClass rankingClass) const;
  const RankingBattleData* GetData() const { return GetData(NowRankingClass()); }
  static RankingClass UpClass(RankingClass rankingClass);
  static RankingClass DownClass(RankingClass rankingClass);
  int Id() const override { return 0; }
  std::vector<const SkillData*> SkillDataList() const override { return ListSkills(rankingBattleDataList); }
  void SkillUpdate();

  // The server's records, as last fetched.
  const auto& RankingLeagueData() const { return league; }
  const auto& RankingOwnUserData() const { return own; }
  const auto& RankingBattleMaintenanceData() const { return maintenance; }
  void GetRankingLeagueData(bool isBackground, Action<> callback = {}, Action<int> onError = {});
  void GetRankingBattleOwnData(Action<> callback = {}, Action<int> onError = {});
  void GetRankingBattleMaintenance(Action<> callback = {}, Action<int> onError = {});
  /// Enters the saved best in the running league. The server keeps the better of it and what it has.
  void SendScore(const PlayerDataManager& player, Action<> callback, Action<int> onError) const;
  /// Whether the server, as last asked, has yet to hear of the saved best. Nothing is owed to a league that is over.
  bool IsScoreUnsent() const;

  /// If a league has ended since the own record was written, moves on to the running one. Tells whether it did.
  void ClassUpdate(Action<bool> callback = {}, Action<int> onError = {});
  /// The class that the last league's result earns.
  RankingClass NextClass() const;
  // Seconds; 0 without league data.
  std::int64_t GetRankingBattleRemainingTime() const;
  std::int64_t GetRankingBattleNextTime() const;
  bool IsHeld() const;
  void SetRankingBattleNotification() const;

  /// Null if the tables have no such stage, or no row for the player's class.
  std::shared_ptr<RankingBattleStageData> GetBattleStageData(int id) const;
  /// A stage's strength without its drops.
  BattleStageStatusData GetStrengRate(int stageId) const;
  /// Replaces the seconds that skills add to a battle.
  void AddRankingBattleTime(float seconds) { addRankingBattleTime = seconds; }

  // The day's battles and bonuses.
  void DailyReset();
  int AdBattleCount() const { return save.AdBattleCount; }
  int GemBattleCount() const { return save.GemBattleCount; }
  void UseAdBattleCount();
  void AddGemBattleCount();
  int ConsecutivePlayBonusCount() const { return consecutivePlayBonusCount; }
  void AddConsecutive();
  RankingBattleChallengeBonusStatus ChallengeBonusStatus() const { return challengeBonusStatus; }
  /// Never lowers the status.
  void SetChallengeBonusStatus(RankingBattleChallengeBonusStatus status);

  // The shop.
  const std::vector<RankingBattleShopSaveData>& RankingBattleShopSaveDataList() const { return lineup; }
  /// Marks the offer with this id as bought.
  void SetSale(int id);
  void UpdateShopItems();
  /// For a video, which pays even if the boost has ended during it.
  void RefleshShopLineup();
  bool IsPossibleUpdateShopLineup() const;
  /// Negative once due.
  std::int64_t PossibleUpdateShopLineupRemainingTime() const;

  // Doping.
  void StartDopingEffect(int seconds);
  bool IsDopingEffect() const;
  std::int64_t DopingEffectEndTime() const { return dopingEffectEndTime; }
  class DopingItemStatusData& DopingItemStatusData() { return dopingItem; }

  Event<> OnDopingEffect;
  Event<> OnGettingDailyReward;
  Event<> OnSetNowRankingClass;
  Event<> OnSetRankingLeagueData;
  Event<> OnConsecutivePlayBonusCount;
  Event<> OnChallengeBonusStatus;

 private:
  /// How the league that ended went for the player.
  struct LeagueResult;

  static std::int64_t Now();
  void EquipSkillsFrom(const HeroStatusController& hero, int heroLevel);
  LeagueResult JudgeLeague() const;
  void ApplyLeagueResult(const LeagueResult& result);

  RankingBattleSaveData save;
  bool isDirty = false;
  std::vector<RankingBattleData> rankingBattleDataList;
  float addRankingBattleTime = 0;

  std::optional<Vessil::Data::Network::RankingLeagueData> league;
  std::optional<Vessil::Data::Network::RankingOwnUserData> own;
  std::optional<Vessil::Data::Network::RankingBattleMaintenanceData> maintenance;
  std::int64_t dataGetTiming = 0;  ///< When the league data came.

  std::vector<RankingBattleShopSaveData> lineup;
  std::int64_t lineupUpdateTime = 0;  ///< The earliest time of the next manual refresh.
  std::int64_t dopingEffectEndTime = 0;
  int consecutivePlayBonusCount = 0;
  RankingBattleChallengeBonusStatus challengeBonusStatus{};
  class DopingItemStatusData dopingItem;

  const StageDataController* stageDataController = nullptr;
  const SpecialStatusData* rankingBattleShopRefleshData = nullptr;
  SkillManager* skillManager = nullptr;
};

}  // namespace Vessil::MainGame::Data
