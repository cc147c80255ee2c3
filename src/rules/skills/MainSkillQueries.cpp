// What the totals of the last pass say about each effect.

#include <algorithm>
#include <array>

#include "core/define/SpecialMoveType.h"
#include "rules/moves/SpecialMoveStatusController.h"
#include "rules/skills/MainSkillManager.h"
#include "rules/skills/SkillManager.h"

namespace Vessil::MainGame::Data {

namespace {

using enum SkillType;

/// The values of an enumeration from `first` to `last`.
template <auto First, auto Last>
constexpr auto Run() {
  // Both ends are included, hence the + 1: values numbered 3 to 5 give an array of three. The
  // enumerators between them should be numbered without gaps, since every integer in the range
  // becomes an element.
  std::array<decltype(First), static_cast<int>(Last) - static_cast<int>(First) + 1> values{};
  int number = static_cast<int>(First);
  // The braces refuse a narrowing conversion, so this compiles only for enumerations whose
  // underlying type can hold every int.
  for (auto& value : values) value = decltype(First){number++};
  return values;
}

// The order matters as well as the content, because GetRarity turns a position in this list into a
// rarity.
constexpr auto RandomInvocationList = Run<CommonSpecialMoveRandomInvocation, GodSpecialMoveRandomInvocation>();

// Copies the shared pointers, so both lists then refer to the same contents.
void Append(SkillContents& list, const SkillContents& more) { list.insert(list.end(), more.begin(), more.end()); }

// Visits each kind once, at its first place in the span: A, B, A visits A and then B. The search
// returns the first match, so a later duplicate finds an iterator other than its own and is
// skipped.
void ForEachDistinct(std::span<const KnowledgeType> knowledges, auto visit) {
  for (auto knowledge = knowledges.begin(); knowledge != knowledges.end(); ++knowledge) {
    if (std::ranges::find(knowledges, *knowledge) == knowledge) visit(*knowledge);
  }
}

}  // namespace

// The binary search needs `totals` to be sorted by id. Several totals may share an id, and they
// come back as one span; an unknown id gives an empty one. The span points into `totals`, so it
// must not be held across a change to that container.
std::span<const MainSkillManager::Total> MainSkillManager::Totals(SkillKey key) const {
  return std::ranges::equal_range(totals, key.Id, {}, &Total::id);
}

// Totals under the same key add up, and a key without totals gives 0.
float MainSkillManager::GetValue(SkillKey key) const {
  float sum = 0;
  for (const Total& total : Totals(key)) sum += total.value;
  return sum;
}

// Keeps the totals of a key apart, in their stored order, for callers that must not merge them.
std::vector<float> MainSkillManager::GetValues(SkillKey key) const {
  std::vector<float> values;
  for (const Total& total : Totals(key)) values.push_back(total.value);
  return values;
}

// Turns percentages into fractions, so 25 becomes 0.25.
std::vector<float> MainSkillManager::GetParcents(SkillKey key) const {
  std::vector<float> values = GetValues(key);
  for (float& value : values) value /= 100;
  return values;
}

// Turns percentages into factors: 25 becomes 1.25 and -10 becomes 0.9.
std::vector<float> MainSkillManager::GetRates(SkillKey key) const {
  std::vector<float> values = GetParcents(key);
  for (float& value : values) value += 1;
  return values;
}

// Each rate is a float, but their product may outgrow one.
NumeralEx MainSkillManager::GetMultiplRate(SkillKey key) const {
  // Starting from 1 leaves the caller's number unchanged when the key has no totals. Totals of 50
  // and 20 give 1.5 * 1.2 = 1.8, whereas adding them first would give 1.7.
  NumeralEx product = 1;
  for (const Total& total : Totals(key)) product *= total.value / 100 + 1;
  return product;
}

// Asks the managers themselves instead of reading the totals, so the result follows the order of
// `skillManagerList`.
SkillContents MainSkillManager::GetContents(SkillKey key) const {
  SkillContents contents;
  for (const SkillManager* manager : skillManagerList) Append(contents, manager->GetContents(key.Id));
  return contents;
}

NumeralEx MainSkillManager::GetWeaponAttackUpValue(int weaponId) const { return GetRate({WeaponReinforce, weaponId}); }

NumeralEx MainSkillManager::GetGuardianDamageAttackUpValue(int guardianId) const {
  return GetRate({GuardianDamageAttackUp, guardianId});
}

NumeralEx MainSkillManager::GetGuardianStatusAttackUpValue(int guardianId) const {
  return GetRate({GuardianStatusAttackUp, guardianId});
}

NumeralEx MainSkillManager::GetGuardianStatusHpUpValue(int guardianId) const {
  return GetRate({GuardianStatusHpUp, guardianId});
}

// Separate totals for one move multiply here, while those of GetSpecialMoveAdditionValue are
// summed.
NumeralEx MainSkillManager::GetSpecialMoveDamageUpValue(SpecialMoveType type) const {
  return GetMultiplRate({SpecialMoveDamageUp, type});
}

float MainSkillManager::GetSpecialMoveAdditionValue(SpecialMoveType type) const {
  return GetValue({SpecialMoveAddition, type});
}

NumeralEx MainSkillManager::GetSpecialMoveCoolTimeRate(SpecialMoveType type) const {
  return GetMultiplRate({SpecialMoveCoolTime, type});
}

// An empty result means that the key is absent, which a plain number could not tell apart from a
// total of 0.
std::optional<float> MainSkillManager::IsSpecialMoveTransform(SpecialMoveType type) const {
  const SkillKey key{SpecialMoveTransform, type};
  return IsContains(key) ? std::optional(GetParcent(key)) : std::nullopt;
}

// Empty when the key is absent, as for the transform, but the value is handed over as it stands
// instead of as a percentage.
std::optional<float> MainSkillManager::IsSpecialMoveReinforce4(SpecialMoveType type) const {
  const SkillKey key{Reinforce4, type};
  return IsContains(key) ? std::optional(GetValue(key)) : std::nullopt;
}

// Contents are grouped by move, then by manager, with the cool time kind ahead of the comrade
// attack kind.
SkillContents MainSkillManager::GetSpecialMoveInvocationList() const {
  SkillContents contents;
  for (const SpecialMoveType move : Run<SpecialMoveType::CatPunch, LastSpecialMove>()) {
    for (const SkillManager* manager : skillManagerList) {
      Append(contents, manager->GetContents(SkillKey(SpecialMoveCoolTimeInvocation, move).Id));
      Append(contents, manager->GetContents(SkillKey(SpecialMoveComradeAttackInvocation, move).Id));
    }
  }
  return contents;
}

// Goes through the rarities in list order, so contents of the first rarity come before those of
// the next.
SkillContents MainSkillManager::GetRandomSpecialMoveInvocationList() const {
  SkillContents contents;
  for (const SkillType type : RandomInvocationList) Append(contents, GetContents(type));
  return contents;
}

// The first type in the list gives rarity number 1, the second 2, and so on; a type outside it
// gives None. RarityType must therefore number its rarities from 1 in the same order as the list.
RarityType MainSkillManager::GetRarity(SkillType type) {
  const auto found = std::ranges::find(RandomInvocationList, type);
  if (found == RandomInvocationList.end()) return RarityType::None;
  return static_cast<RarityType>(found - RandomInvocationList.begin() + 1);
}

// Picks the effect `index` places after `first`, which needs the run to be numbered without gaps.
// An index that is negative or goes past `last` gives the neutral factor 1: in a run of six, 0 to
// 5 are looked up and 6 is not.
NumeralEx MainSkillManager::GetRateInRun(SkillType first, SkillType last, int index) const {
  const int id = static_cast<int>(first) + index;
  return index >= 0 && id <= static_cast<int>(last) ? GetMultiplRate(id) : NumeralEx(1);
}

// Rarities count from 1 and the run from 0, hence the subtraction. A rarity numbered 0 becomes
// index -1 and so gives a factor of 1.
NumeralEx MainSkillManager::GetRaritySpecialMoveDamageUpRate(RarityType rarity) const {
  return GetRateInRun(CommonSpecialMoveDamageUp, GodSpecialMoveDamageUp, static_cast<int>(rarity) - 1);
}

// `slotIndex` counts from 0, so 0 stands for slot 1.
NumeralEx MainSkillManager::GetSlotSpecialMoveDamageUpRate(int slotIndex) const {
  return GetRateInRun(SpecialMoveSlot1AttackUp, SpecialMoveSlot6AttackUp, slotIndex);
}

NumeralEx MainSkillManager::GetSlotSpecialMoveCoolTimeRate(int slotIndex) const {
  return GetRateInRun(SpecialMoveSlot1CoolTime, SpecialMoveSlot6CoolTime, slotIndex);
}

std::vector<SpecialMoveCategory> MainSkillManager::GetSpecialMoveCategoryGrantList() const {
  std::vector<SpecialMoveCategory> granted;
  for (const SpecialMoveCategory category : Run<SpecialMoveCategory::CatPad, SpecialMoveCategory::Magic>()) {
    if (IsContainsSpecialMoveCategoryGrant(category)) granted.push_back(category);
  }
  return granted;
}

bool MainSkillManager::IsContainsSpecialMoveCategoryGrant(SpecialMoveCategory category) const {
  return IsContains({SpecialMoveCategoryGrant, category});
}

NumeralEx MainSkillManager::GetSpecialMoveCategoryDamageUpValue(std::span<const SpecialMoveCategory> categories) const {
  NumeralEx rate = 1;
  for (const SpecialMoveCategory category : categories) {
    rate *= GetMultiplRate({SpecialMoveCategoryDamageUp, category});
    const int equipped = specialMoveStatusController->CategoryCountList().at(category);
    // The count effects build on each other: with three moves of the category equipped, the
    // effects for counts 1, 2 and 3 all multiply in. From the seventh move on, GetRateInRun
    // returns 1 and nothing more is gained.
    for (int index = 0; index < equipped; ++index) {
      rate *= GetRateInRun(SpecialMoveCategoryCount1AttackUp, SpecialMoveCategoryCount6AttackUp, index);
    }
  }
  return rate;
}

NumeralEx MainSkillManager::GetSpecialMoveCategoryCoolTimeRate(std::span<const SpecialMoveCategory> categories) const {
  NumeralEx rate = 1;
  for (const SpecialMoveCategory category : categories) rate *= GetMultiplRate({SpecialMoveCategoryCoolTime, category});
  return rate;
}

// A kind of knowledge that occurs more than once still multiplies in only once.
NumeralEx MainSkillManager::GetKnowledgeEquipDamageUp(std::span<const KnowledgeType> knowledges) const {
  NumeralEx rate = 1;
  ForEachDistinct(knowledges, [&](KnowledgeType type) { rate *= GetMultiplRate({KnowledgeEquipDamageUp, type}); });
  return rate;
}

// Distinct kinds add up here, instead of multiplying as they do for damage.
NumeralEx MainSkillManager::GetKnowledgeEquipSpeedUp(std::span<const KnowledgeType> knowledges) const {
  NumeralEx sum;
  ForEachDistinct(knowledges, [&](KnowledgeType type) { sum += GetParcent({KnowledgeEquipSpeedUp, type}); });
  return sum;
}

}  // namespace Vessil::MainGame::Data
