#pragma once

#include <array>
#include <memory>

#include "core/utility/NumeralEx.h"
#include "rules/families/SlottedItemController.h"
#include "rules/moves/SkillSpecialMoveStatusData.h"
#include "rules/moves/SpecialMoveStatusData.h"

namespace Vessil::MainGame::Data {

/// The special moves: those that the player collects and equips, with the smash level that they add up to, and those
/// that only skills invoke. It counts the equipped moves by category for the skills that reward a theme.
class SpecialMoveStatusController : public SlottedItemController {
 public:
  /// The smash level at which each slot opens.
  static constexpr std::array SlotOpenLevelList{0, 6, 12, 16, 20, 24};
  static constexpr float AttackUpperRate = 1.175f;

  SpecialMoveStatusController() : SlottedItemController(SlotOpenLevelList) {}
  void Initialize();
  void SaveSpecialMoveData();

  const auto& SpecialMoveStatusDataList() const { return specialMoveStatusDataList; }
  const auto& SkillSpecialMoveStatusDataList() const { return skillSpecialMoveStatusDataList; }
  // Both find moves of either kind.
  IItemStatusData* GetData(int id) const override;
  ISpecialMoveStatusData* GetSpecialMoveStatusData(int id) const;

  /// In slot order.
  std::vector<SpecialMoveStatusData*> EquipmentSpecialMoveDataList() const { return Equipped<SpecialMoveStatusData>(); }
  /// A copy of the filled slots.
  std::map<int, SpecialMoveStatusData*> EquipmentSpecialMoveDataDictionary() const {
    return EquippedByIndex<SpecialMoveStatusData>();
  }

  /// Has an entry for every category.
  const std::map<SpecialMoveCategory, int>& CategoryCountList() const { return categoryCountList; }
  /// The categories that passive skills give to every move.
  void SetSpecialMoveCategoryGrantList(const std::vector<SpecialMoveCategory>& list);

  const NumeralEx& SmashRate() const { return smashRate; }
  /// Whether equipped moves fire by themselves.
  bool IsAuto() const { return isAuto; }
  void SetAuto(bool value);

  Event<> OnChangeSpecialMoveCategory;
  Event<> OnResearchLevelUp;

 private:
  void EquipmentChanged() override { CountCategories(); }
  void CountCategories();
  void UpdateSmashRate();

  std::vector<std::unique_ptr<SpecialMoveStatusData>> specialMoveStatusDataList;
  std::vector<std::unique_ptr<SkillSpecialMoveStatusData>> skillSpecialMoveStatusDataList;
  std::vector<SpecialMoveCategory> addSpecialMoveCategoryList;
  std::map<SpecialMoveCategory, int> categoryCountList;
  NumeralEx smashRate;
  bool isAuto = true;
};

}  // namespace Vessil::MainGame::Data
