#pragma once

#include <array>
#include <memory>
#include <span>
#include <vector>

#include "core/define/ComradeType.h"
#include "rules/Forward.h"
#include "rules/adventures/AdventureData.h"

namespace Vessil::MainGame::Data {

/// The adventure areas, in the order in which the total ever gathered opens them, and what a haul is worth.
class AdventureDataController : public Object {
 public:
  static constexpr int MaxItemCount = 999'999'999;
  static constexpr std::array<float, 3> SpecialStatusAdventureRewardRateList{1, 1.25f, 1.5f};

  void Initialize(const UserStatusManager& userStatusManager);

  const std::vector<std::unique_ptr<AdventureData>>& AdventureDataList() const { return areas; }
  /// The area that the comrade is assigned to, if any.
  AdventureData* GetBeyondAdventure(int comradeId) const;
  AdventureData* GetBeyondAdventure(ComradeType type) const { return GetBeyondAdventure(static_cast<int>(type)); }

  /// The id of the last open area.
  int AdventureLevel() const { return adventureLevel; }
  int TotalItemCount() const { return totalItemCount; }
  void AddItemCount(int count);

  float GetItemRewardRate() const;
  float GetItemSkillRate() const { return getItemSkillRate; }
  void SetGetItemSkillRate(float rate);
  /// The amount to grant for a haul of `count` made by these comrades.
  NumeralEx GetCalculationCount(const AdventureData& area, std::span<const ComradeStatusData* const> comrades,
                                NumeralEx count) const;

  void Dirty() { isDirty = true; }
  void SaveAdventureData();

  Event<> OnAdventureLevelUp;
  Event<> OnChangeItemRewardRate;

 private:
  void UpdateAdventureLevel();

  bool isDirty = false;
  bool isMaxLevel = false;
  std::vector<std::unique_ptr<AdventureData>> areas;
  const SpecialStatusData* reward1 = nullptr;
  const SpecialStatusData* reward2 = nullptr;
  int adventureLevel = 0;
  int totalItemCount = 0;
  float getItemSkillRate = 1;
};

}  // namespace Vessil::MainGame::Data
