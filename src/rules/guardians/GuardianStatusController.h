#pragma once

#include <memory>

#include "rules/Forward.h"
#include "rules/families/EquipmentSlots.h"
#include "rules/families/ItemPointController.h"
#include "rules/guardians/GuardianStatusData.h"
#include "rules/items/AddedItemData.h"

namespace Vessil::MainGame::Data {

/// The guardians and the spirit level that they add up to. The one in the main slot fights beside the hero and decides
/// which sub slots are open; a guardian in an open sub slot adds half of its values.
class GuardianStatusController : public Object {
  class ItemPointController itemPointController;  // First, as two of the events are its own.

 public:
  static constexpr float AttackUpperRate = 1.175f;
  static constexpr float HitPointUpperRate = 1.12f;
  static constexpr int EmptyId = 0;
  static constexpr int MainGuardianIndex = 0;

  void Initialize(const HeroStatusController& heroStatusController, ItemStatusData& guardianOrbStatusData,
                  SkillManager& skills);

  /// In order of id.
  const auto& GuardianStatusDataList() const { return guardianStatusDataList; }
  GuardianStatusData* GetData(int id) const;
  /// Copies beyond the last limit break turn into orbs.
  std::optional<AddedItemData> AddItem(int id, int count);
  std::optional<AddedItemData> AddItem(const AddItemData& item) { return AddItem(item.Id, item.IntCount()); }

  const std::map<int, GuardianStatusData*>& EquipmentGuardianStatusDataDictionary() const { return slots.ByIndex(); }
  std::vector<GuardianStatusData*> EquipmentGuardianStatusDataList() const { return slots.Records(); }
  bool IsSetMainGuardian() const { return MainGuardian() != nullptr; }
  GuardianStatusData* MainGuardian() const { return slots.At(MainGuardianIndex); }
  /// 0 without a main guardian, whoever waits in the sub slots.
  int EquipCount() const { return IsSetMainGuardian() ? slots.Count() : 0; }
  /// By slot index, the main slot included.
  const std::vector<bool>& OpenSlotList() const { return openSlotList; }
  int PossibleEquipCount() const;
  /// The lowest open slot that is free, or -1. Slots may be opened in any order.
  int EmptyIndex() const;
  /// -1 if the guardian is not equipped.
  int GetEquipIndex(int id) const { return slots.IndexOf(id); }
  bool IsEquip(int id) const { return GetEquipIndex(id) >= 0; }
  bool IsMain(int id) const { return GetEquipIndex(id) == MainGuardianIndex; }
  bool IsSub(int id) const { return GetEquipIndex(id) > MainGuardianIndex; }

  /// Moves an owned guardian into a slot, replacing whoever is there. An index that is no usable slot asks for the
  /// first free one, and fails if there is none.
  bool AddEquipmentId(int equipmentId, int index);
  void RemoveEquipmentId(int equipmentId);
  void SwapIndexId(int index1, int index2);

  /// The equipped guardians' attack, times the hero's guardian-attack status.
  const NumeralEx& GuardianAttack() const { return guardianAttack; }
  float GuardianAttackSpeed() const;
  // The equipped guardians' factors on the hero.
  const NumeralEx& StatusAttackRate() const { return statusAttackRate; }
  const NumeralEx& StatusHpRate() const { return statusHpRate; }
  /// The passive skills' factors, by guardian id.
  void SetStatusRate(const std::map<int, GuardianStatusRate>& rateList);
  void SetGuardainAttackSpeedRate(float rate) { attackSpeedRate = rate; }
  void StatusUpdate(bool isSkillUpdate);

  class ItemPointController& ItemPointController() { return itemPointController; }
  int SpiritLevel() const { return itemPointController.Level(); }
  const NumeralEx& SpiritAttackRate() const { return spiritAttackRate; }
  const NumeralEx& SpiritHitPointRate() const { return spiritHitPointRate; }
  bool IsSpiritPointMaxLevel() const { return itemPointController.IsMaxLevel(); }
  bool IsPossibleSpiritPointLevelUp() const { return itemPointController.IsPossibleLevelUp(); }
  std::optional<RequestPoints> SpiritPointLevelUp() { return itemPointController.LevelUp(); }
  RequestPoints RequestLevelUpItemTotalPoint() { return itemPointController.RequestLevelUpTotalPoint(); }
  void UpdateLevelUpItemPoint() { itemPointController.UpdateLevelUpItemPoint(); }

  void Dirty() { isDirty = true; }
  void SaveGuardianData();

  Event<> OnHas;
  Event<> OnLevelUp;
  Event<> OnLimitBreak;  ///< Also when a slot is opened.
  Event<> OnPossibleOpenSlot;
  Event<> OnChangeEquipment;
  Event<> OnStatusUpdate;
  const Event<>& OnSpiritPointLevelUp = itemPointController.OnLevelUp;
  const Event<>& OnChangeSpiritPoint = itemPointController.OnChangeItemPoint;

 private:
  void Watch(const GuardianStatusData& guardian);
  bool IsOpenSlot(int index) const;
  void EquipmentChanged();
  void GuardianAttackUpdate();
  void UpdateSpiritRates();

  const HeroLevelUpStatusData* heroGuardianAttack = nullptr;
  ItemStatusData* guardianOrb = nullptr;
  SkillManager* skillManager = nullptr;
  bool isDirty = false;
  std::vector<std::unique_ptr<GuardianStatusData>> guardianStatusDataList;
  EquipmentSlots<GuardianStatusData> slots;
  std::vector<bool> openSlotList;
  NumeralEx totalGuardianAttack, guardianAttack;
  float attackSpeedRate = 1;
  NumeralEx statusAttackRate, statusHpRate;
  NumeralEx spiritAttackRate, spiritHitPointRate;
};

}  // namespace Vessil::MainGame::Data
