#pragma once

#include "data/master/ResearchMasterData.h"
#include "rules/moves/SpecialMoveStatusData.h"

namespace Vessil::MainGame::Data {

/// The lab's view of one special move: what the next attempt at research takes and how likely it is to succeed. The
/// lab screen spends the materials, draws, and reports the outcome.
class ResearchData : public Object, public IItemPointData {
 public:
  static constexpr int ResearchMaxLevel = 3;
  static constexpr float SpecialStatusFailureRisingSuccessValueRate = 1.4f;

  ResearchData(class SpecialMoveStatusData& move, const ResearchMasterData& masterData)
      : OnAddResearchFailureCount(move.OnAddResearchFailureCount),
        OnResearchLevelUp(move.OnResearchLevelUp),
        move(move),
        master(masterData) {}

  class SpecialMoveStatusData& SpecialMoveStatusData() const { return move; }
  const ResearchMasterData& MasterData() const { return master; }
  int Id() const { return move.Id(); }

  bool Has() const override { return move.Has(); }
  int Level() const override { return move.ResearchLevel(); }
  int MaxLevel() const override { return ResearchMaxLevel; }
  // Research earns its points by `GetPoint` instead.
  int GetItemPoint() const override { return 0; }
  int LevelUpItemPoint() const override { return 0; }
  int LevelMaxBonusItemPoint() const override { return 0; }
  /// All that has been earned on reaching `level`.
  std::int64_t GetPoint(int level) const;

  /// For the attempt made from the present level, or from the given one.
  const ResearchDetailData& GetResearchDetailData() const { return GetResearchDetailData(Level()); }
  const ResearchDetailData& GetResearchDetailData(int level) const;
  /// From 0 to 1.
  float GetSuccessRate() const { return SuccessRateWithout(0); }
  /// What it was before the latest failure.
  float GetSuccessLastRate() const { return SuccessRateWithout(FailureBonus()); }

  void ResearchLevelUp() { move.ResearchLevelUp(); }
  void ResearchFailure() { move.AddAddSuccessRate(FailureBonus()); }

  /// A factor on the whole chance.
  void SetSuccessRate(float rate);
  /// A fraction added to the chance.
  void SetAddSuccessRate(float rate);
  /// A factor on what a failure earns.
  void SetFailureRisingSuccessValueRate(float rate) { failureRisingSuccessValueRate = rate; }

  Event<> OnChangeSuccessRate;
  const Event<>& OnAddResearchFailureCount;
  const Event<>& OnResearchLevelUp;

 private:
  float FailureBonus() const { return failureRisingSuccessValueRate * GetResearchDetailData().RisingSuccessValue; }
  float SuccessRateWithout(float percent) const;

  class SpecialMoveStatusData& move;
  const ResearchMasterData& master;
  float successRate = 1;
  float addSuccessRate = 0;
  float failureRisingSuccessValueRate = 1;
};

}  // namespace Vessil::MainGame::Data
