#pragma once

#include <array>
#include <map>
#include <memory>

#include "rules/Forward.h"
#include "rules/cans/CanningData.h"

namespace Vessil::MainGame::Data {

/// A level of the cans. The values are percentages.
struct CanningBuffData {
  int Level = 0;
  int Count = 0;  ///< The uses that it takes.
  float AttackBuffValue = 0;
  float CoolTimeBuffValue = 0;
  float GoldMatatabiBuffValue = 0;
};

/// The three cans, and the rates that they give once the player has come far enough to see them.
class CanningController : public Object {
 public:
  static const std::array<CanningBuffData, 31> BuffList;
  static constexpr int BuffTime = Vessil::Data::CanningSaveData::BuffTime;

  void Initialize(const UserStatusManager& userStatusManager, const StageDataController& stageDataController);

  const std::map<CanningType, std::unique_ptr<CanningData>>& CanningDataList() const { return cans; }
  CanningData& GetCanningData(CanningType type) const { return *cans.at(type); }

  /// The passive skills' multipliers on the cans' values.
  void SetBuffRate(float attackValueRate, float coolTimeRate, float goldMatatabiRate);
  float GetAttackRate() const { return 1 + Effect(CanningType::AttackUp); }
  float GetSpecialMoveCoolTimeRate() const { return 1 - Effect(CanningType::AllSpecialMoveCoolTimeDown); }
  float GetGoldMatatabiRate() const { return 1 + Effect(CanningType::GoldMatatabiUp); }

  void SaveCanningData() const;

  Event<> OnActive;              ///< A can started.
  Event<> OnChangeActiveStatus;  ///< A can started or ended.
  Event<> OnAttackRateChange;
  Event<> OnSpecialMoveCoolTimeRateChange;
  Event<> OnGoldMatatabiRateChange;

 private:
  float Effect(CanningType type) const;

  const StageDataController* stages = nullptr;
  std::map<CanningType, std::unique_ptr<CanningData>> cans;
};

}  // namespace Vessil::MainGame::Data
