#pragma once

#include <array>
#include <memory>

#include "core/utility/NumeralEx.h"
#include "rules/Forward.h"
#include "rules/families/SlottedItemController.h"
#include "rules/tactics/TacticsStatusData.h"

namespace Vessil::MainGame::Data {

/// The tactics and the strategy level that they add up to. Only the skills of those equipped count.
class TacticsStatusController : public SlottedItemController {
 public:
  /// The strategy level at which each slot opens.
  static constexpr std::array SlotOpenLevelList{0, 10, 20, 28};
  static constexpr float AttackUpperRate = 1.175f;

  TacticsStatusController() : SlottedItemController(SlotOpenLevelList) {}
  void Initialize(SkillManager& skills);
  void SaveTacticsData();

  const auto& TacticsStatusDataList() const { return tacticsStatusDataList; }
  TacticsStatusData* GetTacticsStatusData(int id) const {
    return static_cast<TacticsStatusData*>(GetDataLevelUpData(id));
  }
  /// In slot order.
  std::vector<TacticsStatusData*> EquipmentTacticsDataList() const { return Equipped<TacticsStatusData>(); }
  /// A copy of the filled slots.
  std::map<int, TacticsStatusData*> EquipmentTacticsDataDictionary() const {
    return EquippedByIndex<TacticsStatusData>();
  }
  const NumeralEx& TacticsRate() const { return tacticsRate; }

 private:
  void EquipmentChanged() override;
  void Displace(const LevelUpItemStatusData& occupant) override { RemoveEquipmentId(occupant.Id()); }
  void UpdateTacticsRate();

  std::vector<std::unique_ptr<TacticsStatusData>> tacticsStatusDataList;
  SkillManager* skillManager = nullptr;
  NumeralEx tacticsRate;
};

}  // namespace Vessil::MainGame::Data
