#pragma once

#include <memory>
#include <span>

#include "core/utility/INumeralEx.h"
#include "rules/Forward.h"
#include "rules/hiddentreasures/CollectorPointController.h"
#include "rules/hiddentreasures/HiddenTreasureStatusData.h"

namespace Vessil::MainGame::Data {

/// The hidden treasures and the collector level that they add up to. One treasure of each group can be equipped, and
/// only the skills of those count.
class HiddenTreasureStatusController : public Object {
  class CollectorPointController collectorPointController;  // First, as one of the events is its own.

 public:
  static constexpr double OpenFragmentBaseCount = 500;
  static constexpr float OpenFragmentCountRate = 2;
  static constexpr float AttackUpperRate = 1.12f;
  static constexpr float HitPointUpperRate = 1.065f;
  static constexpr float HiddenTreasureFragmentDiscountRate = 0.8f;

  void Initialize(SkillManager& skills, const SpecialStatusData& hiddenTreasureFragmentDiscountStatus);

  const auto& HiddenTreasureStatusDataList() const { return hiddenTreasureStatusDataList; }
  HiddenTreasureStatusData* GetData(int id) const;
  /// In the order in which they were equipped.
  const std::vector<HiddenTreasureStatusData*>& EquipDataList() const { return equipDataList; }
  /// Replaces the equipped treasure of the same group. False for one that is unknown or not open.
  bool SetEquipId(int id);
  /// The levels that passive skills lend, by group from 1.
  void SetHiddenTreasureAddLevel(std::span<const int> levelList);

  /// The factor on every price.
  float HiddenTreasureFragmentRate() const;
  /// The price of the next opening.
  NumeralEx ReleaseUseFragmentCount() const;
  /// The price of opening number `count`, from 1.
  NumeralEx GetReleaseUseFragmentCount(int count) const;
  /// Whether that many fragments buy a level or a limit break for one of the treasures.
  static bool IsPossibleLevelUp(std::span<HiddenTreasureStatusData* const> list, const INumeralEx& itemQuantity);

  class CollectorPointController& CollectorPointController() { return collectorPointController; }
  int CollectorLevel() const { return collectorPointController.Level(); }
  std::int64_t CollectorTotalPoint() const { return collectorPointController.TotalPoint(); }
  bool IsPossibleCollectorLevelUp() const { return collectorPointController.IsPossibleLevelUp(); }
  RequestPoints RequestLevelUpCollectorTotalPoint() { return collectorPointController.RequestLevelUpTotalPoint(); }
  std::optional<RequestPoints> CollectorLevelUp();
  float HiddenTreasureAttackRate() const;
  float HiddenTreasureHitPointRate() const;

  void Dirty() { isDirty = true; }
  void SaveTreasureData();

  Event<> OnOpen;
  Event<> OnLevelUp;  ///< Also for an opening or a limit break.
  Event<> OnChangeEquipment;
  Event<> OnChangeHiddenTreasureFragmentRate;
  const Event<>& OnCollectorLevelUp = collectorPointController.OnLevelUp;

 private:
  void HiddenTreasureLevelUp();
  void UpdateHiddenTreasureFragmentRate();

  bool isDirty = false;
  std::vector<std::unique_ptr<HiddenTreasureStatusData>> hiddenTreasureStatusDataList;
  std::vector<HiddenTreasureStatusData*> equipDataList;
  std::vector<int> addLevelList;
  const SpecialStatusData* discountStatus = nullptr;
  SkillManager* skillManager = nullptr;
};

}  // namespace Vessil::MainGame::Data
