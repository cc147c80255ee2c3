#pragma once

#include <map>
#include <optional>
#include <span>
#include <vector>

#include "core/define/RarityType.h"
#include "core/utility/NumeralEx.h"
#include "engine/base/Event.h"
#include "rules/Forward.h"
#include "rules/skills/SkillContent.h"
#include "rules/skills/SkillUpdateType.h"

namespace Vessil::MainGame::Data {

/// What skills are totalled under: a skill type, plus the number of the target for the types that have one.
struct SkillKey {
  SkillKey(int id) : Id(id) {}
  SkillKey(SkillType type) : Id(static_cast<int>(type)) {}
  /// The target is a special move, category, knowledge, weapon id or guardian id.
  SkillKey(SkillType type, auto target) : Id(static_cast<int>(type) + static_cast<int>(target) % 1000) {}

  int Id;
};

/// Stands above every `SkillManager`: re-runs them when something that they depend on changes, announces the new
/// totals, and answers how much of any effect is in force. Values are percentages that add up within one manager; the
/// query decides whether the managers' totals are then added or multiplied.
class MainSkillManager : public Object {
 public:
  using SkillUpdateType = Data::SkillUpdateType;

  void Initialize(const HeroStatusController& hero, const ComradeStatusController& comrade,
                  const WeaponStatusController& weapon, const ArmorStatusController& armor,
                  const SpecialMoveStatusController& specialMove, const TacticsStatusController& tactics,
                  const ResearchDataController& research, const GuardianStatusController& guardian);
  /// No manager computes before this.
  void StartCalculation() { isStartCalculation = true; }
  bool IsStartCalculation() const { return isStartCalculation; }
  /// Managers call this as they are made, and must last for as long as this one is used.
  void AddSkillManager(SkillManager& skillManager);

  /// Re-runs every manager and announces once.
  void SkillUpdate();
  /// The same, if any total depends on one of these changes.
  void SkillUpdate(SkillUpdateTypes typeList);

  bool IsContains(SkillKey key) const { return !Totals(key).empty(); }
  /// The sum over all managers.
  float GetValue(SkillKey key) const;
  float GetParcent(SkillKey key) const { return GetValue(key) / 100; }
  float GetRate(SkillKey key) const { return GetParcent(key) + 1; }
  // One entry for each manager that holds the key.
  std::vector<float> GetValues(SkillKey key) const;
  std::vector<float> GetParcents(SkillKey key) const;
  std::vector<float> GetRates(SkillKey key) const;
  /// The product of the managers' rates.
  NumeralEx GetMultiplRate(SkillKey key) const;
  SkillContents GetContents(SkillKey key) const;

  NumeralEx GetWeaponAttackUpValue(int weaponId) const;
  NumeralEx GetGuardianDamageAttackUpValue(int guardianId) const;
  NumeralEx GetGuardianStatusAttackUpValue(int guardianId) const;
  NumeralEx GetGuardianStatusHpUpValue(int guardianId) const;

  NumeralEx GetSpecialMoveDamageUpValue(SpecialMoveType type) const;
  float GetSpecialMoveAdditionValue(SpecialMoveType type) const;
  NumeralEx GetSpecialMoveCoolTimeRate(SpecialMoveType type) const;
  /// The transform's total over 100, if the move has one.
  std::optional<float> IsSpecialMoveTransform(SpecialMoveType type) const;
  /// The fourth reinforcement's total, if the move has one.
  std::optional<float> IsSpecialMoveReinforce4(SpecialMoveType type) const;
  /// The skills that fire a move on a timer or after comrades' attacks, grouped by move.
  SkillContents GetSpecialMoveInvocationList() const;
  /// The skills that fire a random move, from the lowest rarity up.
  SkillContents GetRandomSpecialMoveInvocationList() const;
  NumeralEx GetRaritySpecialMoveDamageUpRate(RarityType rarity) const;
  NumeralEx GetSlotSpecialMoveDamageUpRate(int slotIndex) const;
  NumeralEx GetSlotSpecialMoveCoolTimeRate(int slotIndex) const;

  std::vector<SpecialMoveCategory> GetSpecialMoveCategoryGrantList() const;
  bool IsContainsSpecialMoveCategoryGrant(SpecialMoveCategory category) const;
  /// For each category: its own rate, and the bonuses for the number of equipped moves that share it.
  NumeralEx GetSpecialMoveCategoryDamageUpValue(std::span<const SpecialMoveCategory> categories) const;
  NumeralEx GetSpecialMoveCategoryCoolTimeRate(std::span<const SpecialMoveCategory> categories) const;

  // A knowledge that is listed twice counts once.
  NumeralEx GetKnowledgeEquipDamageUp(std::span<const KnowledgeType> knowledges) const;
  NumeralEx GetKnowledgeEquipSpeedUp(std::span<const KnowledgeType> knowledges) const;

  std::shared_ptr<const SkillContent> GetSkillContent(const SkillData& skillData,
                                                      const SkillRequestMasterData& requestData) const;
  const Sprite* GetSkillIcon(int id) const;
  /// The rarity that a random-invocation type draws from; `None` for other types.
  static RarityType GetRarity(SkillType type);

  Event<> OnSkillUpdateCallback;

 private:
  /// One manager's total for one key.
  struct Total {
    int id;
    float value;
  };

  /// Gathers the managers' totals and announces them, unless a full pass is still running.
  void OnSkillUpdate();
  std::span<const Total> Totals(SkillKey key) const;
  /// The rate of the type `index` places after `first`, or 1 if that is past `last`.
  NumeralEx GetRateInRun(SkillType first, SkillType last, int index) const;

  std::vector<SkillManager*> skillManagerList;
  std::vector<Total> totals;  ///< By key, then in the managers' order.
  SkillUpdateTypes skillUpdateTypeList;
  mutable std::map<int, const Sprite*> skillIconList;

  const HeroStatusController* heroStatusController = nullptr;
  const ComradeStatusController* comradeStatusController = nullptr;
  const WeaponStatusController* weaponStatusController = nullptr;
  const SpecialMoveStatusController* specialMoveStatusController = nullptr;
  const GuardianStatusController* guardianStatusController = nullptr;

  bool isSkillUpdate = true;  ///< False during a full pass.
  bool isStartCalculation = false;
};

}  // namespace Vessil::MainGame::Data
