#pragma once

#include <map>
#include <memory>
#include <optional>
#include <vector>

#include "rules/Forward.h"
#include "rules/dungeons/DungeonData.h"
#include "rules/items/AddedItemData.h"

namespace Vessil::MainGame::Data {

/// The six dungeons, in table order: it opens them, builds their battles, and pays their runs against a key item.
class DungeonDataController : public Object {
 public:
  static constexpr float SpecialStatusRewardUpRate = 1.5f;
  /// The share of a level's reward that its enemies are worth in a run that is not won.
  static constexpr float DefeatRewardRate = 0.3f;

  struct Reward {
    int ItemId = 0;
    NumeralEx ItemCount;
  };

  /// What paying for runs spent and granted.
  struct Payment {
    ItemStatusData* ConsumItem = nullptr;
    ItemStatusData* RewardItemData = nullptr;
    NumeralEx AddItemCount;
    /// The dungeon's own item, then the challenge dungeon's draws by rarity and id.
    std::vector<AddedItemData> AddedItemDataList;
  };

  void Initialize(ReincarnationController& reincarnationController, StageDataController& stageDataController,
                  const SpecialStatusData& dungeonRewardUpData, const SpecialStatusData& dungeonJumpData);
  /// Call once every controller is initialised.
  void ReleaseCheck(const PlayerDataManager& playerDataManager);

  const std::vector<std::unique_ptr<DungeonData>>& DungeonStatusDataList() const { return dungeons; }
  DungeonData* GetStatusData(DungeonType type) const;
  void ResetRemainingAdCount();
  bool IsDungeonNotice() const { return isDungeonNotice; }
  void SetDungeonNotice(bool value);

  // Rewards.
  float RewardRate() const;
  /// A kind that is not listed has rate 1.
  void SetDungeonRewardRate(std::map<DungeonType, float> rateList);
  NumeralEx GetRewardValue(DungeonType type, int level) const;
  /// What `rate` won runs pay.
  Reward GetDungeonReward(DungeonType type, int level, int rate) const;
  /// Spends `rate` key items and pays as many runs, or `defeatRewardValue` for a lost one. Nothing happens without
  /// enough key items. `isAddRealOnly` leaves the shown quantity for the reward's animation to raise.
  std::optional<Payment> GetDungeonReward(PlayerDataManager& playerDataManager, NumeralEx defeatRewardValue,
                                          bool isClear, DungeonType type, int level, int rate, bool isAddRealOnly);
  /// Draws one item for each level up to `level`, `rate` times over, and moves the saved seed on.
  std::vector<AddItemData> GetChallengeDungeonReward(const PlayerDataManager& playerDataManager, int level, int rate);

  const NumeralEx& ChallengeDungeonHighestDamage() const { return highestDamage; }
  int ChallengeDungeonHighestLevel() const { return highestLevel; }
  int ChallengeLotSeedSeed() const { return challengeLotSeed; }
  /// Keeps it if it is a new best.
  void SetChallengeDungeonHighestDamage(NumeralEx value, int level);

  // Battles.
  /// Sets the seconds that every dungeon battle gets on top of its own.
  void AddDungeonBattleTime(float seconds) { addBattleTime = seconds; }
  std::shared_ptr<DungeonBattleStageData> GetBattleStageData(DungeonType type, int level) const;
  /// Records a won run; true if it jumped over further levels.
  bool DungeonBattleClear(const DungeonBattleStageData& stage);

  void Dirty() { isDirty = true; }
  void SaveDungeonData();

  Event<> OnChangeReward;
  Event<DungeonData&, int> OnStageClear;  ///< With the number of runs.
  Event<> OnUpdateChallengeDungeonHighestDamage;

 private:
  float KindRate(DungeonType type) const;
  void SplitAtRandom(std::vector<AddItemData>& items, float total);
  void SetDefeatReward(DungeonBattleStageData& stage, int level) const;

  bool isDirty = false;
  StageDataController* stages = nullptr;
  const SpecialStatusData* rewardUp = nullptr;
  const SpecialStatusData* jump = nullptr;
  std::vector<std::unique_ptr<DungeonData>> dungeons;
  std::map<DungeonType, float> kindRates;
  NumeralEx highestDamage;
  int highestLevel = 0;
  int challengeLotSeed = 0;
  float addBattleTime = 0;
  bool isDungeonNotice = false;
};

}  // namespace Vessil::MainGame::Data
