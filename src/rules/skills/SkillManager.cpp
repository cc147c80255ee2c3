/*
 * Adds up the values of equipped skills by skill id and works out which changes could alter those
 * sums. `AddParent` has the main manager build each parent's contents, the equip methods keep a
 * sorted set of parent ids, and `SkillUpdate` joins the two: it clears the earlier results, walks
 * the set and passes the contents to `AddValue`, directly or through `AddChain`. The readers use
 * only those results, so they answer from the last update until the next one.
 */
#include "rules/skills/SkillManager.h"

#include <algorithm>

#include "rules/skills/MainSkillManager.h"

namespace Vessil::MainGame::Data {

namespace {

SkillUpdateTypes DependenciesOf(SkillType type) {
  using enum SkillType;
  using Change = SkillUpdateType;
  // Both range checks rely on the six slot types of a kind standing next to each other in the
  // enum.
  if ((SpecialMoveSlot1AttackUp <= type && type <= SpecialMoveSlot6AttackUp) ||
      (SpecialMoveSlot1CoolTime <= type && type <= SpecialMoveSlot6CoolTime)) {
    return {Change::SpecialMoveEquip};
  }
  switch (type) {
    case AssultLevelAttackUp: return {Change::AssultLevel};
    case HeartLevelAttackUp: return {Change::HeartLevel};
    case SmashLevelAttackUp: return {Change::SmashLevel};
    case StrategyLevelAttackUp: return {Change::StrategyLevel};
    case ResearchLevelAttackUp: return {Change::ResearchLevel};
    case SpiritLevelAttackUp: return {Change::SpiritLevel};
    case WeaponTotalLevelAttackUp: return {Change::WeaponLevel};
    case ArmorTotalLevelAttackUp: return {Change::ArmorLevel};
    case SpecialMoveTotalLevelAttackUp: return {Change::SpecialMoveLevel};
    case TacticsTotalLevelAttackUp: return {Change::TacticsLevel};
    case KnowledgeEquipDamageUp:
    case KnowledgeEquipSpeedUp: return {Change::Knowledge};
    // An empty set: the type itself adds nothing to watch, though the requests of its row still
    // may.
    default: return {};
  }
}

SkillUpdateTypes DependenciesOf(SkillRequestType type) {
  using enum SkillRequestType;
  using Change = SkillUpdateType;
  switch (type) {
    case HeroLevel: return {Change::HeroLevel};
    case HeroStatusLevel: return {Change::StatusLevel};
    case ComradeLevel:
    case ComradeLevelCount: return {Change::ComradeLevel};
    case SpecialMoveCategoryTotalCount:
    case SpecialMoveCategoryEachCountUpward:
    case SpecialMoveCategoryPerCount: return {Change::SpecialMoveEquip, Change::SpecialMoveCategory};
    case SpecialMoveLevelCount: return {Change::SpecialMoveLevel};
    case WeaponLevelCount: return {Change::WeaponLevel};
    case EmptySpecialMoveCount: return {Change::SpecialMoveEquip};
    case GuardianEquip:
    case GuardianNotEquip:
    case GuardianSortie: return {Change::GuardianEquip};
    case KnowledgeTotalCount:
    case KnowledgeEachCountUpward:
    case KnowledgeEachCountMatch:
    case KnowledgeAnyCount:
    case KnowledgePerCount:
    // Comrade equipment has no kind of its own in `SkillUpdateType`, and is watched as knowledge.
    case ComradeEquip: return {Change::Knowledge};
    default: return {};
  }
}

}  // namespace

// Only a reference is kept, so the main manager has to outlive this object.
SkillManager::SkillManager(MainSkillManager& mainSkillManager) : mainSkillManager(mainSkillManager) {
  mainSkillManager.AddSkillManager(*this);
}

// The equipped ids stay as they are. Those that belonged to a former parent find nothing at the
// next update and are passed over.
void SkillManager::SetSkillData(ISkillParent& skillParent) {
  skillParentList.clear();
  AddParent(skillParent);
}

// Builds one content for each row, in row order, and hands them to the parent. Only a pointer to
// the parent is kept, so the parent must outlive its entry; a second parent with the same id takes
// the entry over.
void SkillManager::AddParent(ISkillParent& parent) {
  SkillContents contents;
  for (const SkillData* row : parent.SkillDataList()) {
    contents.push_back(mainSkillManager.GetSkillContent(*row, row->MainSkillRequestData()));
  }
  parent.SetSkillContent(std::move(contents));
  skillParentList[parent.Id()] = &parent;
}

void SkillManager::SetSkillEquip(std::span<const int> idList) {
  ClearSkillEquip();
  AddSkillEquip(idList);
}

void SkillManager::AddSkillEquip(std::span<const int> idList) {
  for (const int id : idList) AddSkillEquip(id);
}

// Kept in order, so that the same equipment rounds to the same totals however it was put together.
void SkillManager::AddSkillEquip(int id) {
  // With 2 and 7 equipped, 5 goes in before 7, and another 7 changes nothing.
  const auto place = std::ranges::lower_bound(equipList, id);
  if (place == equipList.end() || *place != id) equipList.insert(place, id);
}

void SkillManager::RemoveSkillEquip(std::span<const int> idList) {
  for (const int id : idList) RemoveSkillEquip(id);
}

void SkillManager::RemoveSkillEquip(int id) { std::erase(equipList, id); }

void SkillManager::SkillUpdate() {
  // Leaving here keeps the earlier totals and raises no event.
  if (!mainSkillManager.IsStartCalculation()) return;
  valueTotalList.clear();
  contentsList.clear();
  skillUpdateTypeList = {};

  for (const int id : equipList) {
    const auto found = skillParentList.find(id);
    if (found == skillParentList.end()) continue;
    const ISkillParent& parent = *found->second;
    if (parent.IsRequestConnection()) {
      AddChain(parent.SkillContentList());
    } else {
      for (const auto& content : parent.SkillContentList()) AddValue(content);
    }
  }
  // Raised last, so that listeners read finished totals, and raised even when no total has
  // changed.
  OnSkillUpdateCallback.Raise();
}

// Rows with the same skill number form one step, and a step counts only if the steps before it
// were whole. With numbers 1, 1, 2 and one of the first two unmet, the other still adds its value,
// but 2 is not reached.
void SkillManager::AddChain(const SkillContents& contents) {
  const auto numberOf = [](const auto& content) { return content->SkillData().SkillNumber(); };
  for (auto first = contents.begin(); first != contents.end(); ++first) {
    const int number = numberOf(*first);
    // The step was already handled at the first row with this number.
    if (std::ranges::find(contents, number, numberOf) != first) continue;

    bool isWhole = true;
    for (const auto& content : contents) {
      // `&=` does not short-circuit, so each row of the step is added or watched even after one
      // has failed.
      if (numberOf(content) == number) isWhole &= AddValue(content);
    }
    // Later steps need no watching yet: they can only come into force once this one is whole, and
    // its own requests are watched.
    if (!isWhole) return;
  }
}

// Returns whether a chain may go on past this content. A row without a skill type has nothing to
// add and does not break the chain.
bool SkillManager::AddValue(const std::shared_ptr<const SkillContent>& content) {
  const SkillData& row = content->SkillData();
  if (row.SkillType() == SkillType::None) return true;
  if (!row.IsValidity()) return false;

  // A request is watched even while it is unmet: meeting it is a change too.
  skillUpdateTypeList.Add(DependenciesOf(row.MainSkillRequestData().Type));
  for (const auto* request : row.SubSkillRequestDataList()) skillUpdateTypeList.Add(DependenciesOf(request->Type));
  if (!content->IsContentValidity()) return false;

  // What the value itself depends on matters only once the content is in force.
  skillUpdateTypeList.Add(DependenciesOf(row.SkillType()));
  skillUpdateTypeList.Add({SkillUpdateType::SpecialMoveCategory});

  auto total = std::ranges::lower_bound(valueTotalList, row.SkillId(), {}, &Total::Id);
  if (total == valueTotalList.end() || total->Id != row.SkillId()) {
    // Inserting at the lower bound keeps the totals sorted for `Find`. The iterator is taken anew
    // because inserting can move the elements. Two contents of one id worth 10 and 5 end as a
    // single total of 15.
    total = valueTotalList.insert(total, {.Id = row.SkillId()});
  }
  total->Value += content->Value();
  contentsList.push_back(content);
  return true;
}

// The pointer leads into the total list, so it holds only until the next `SkillUpdate`. Null means
// that no content with this id is in force.
const SkillManager::Total* SkillManager::Find(int id) const {
  const auto total = std::ranges::lower_bound(valueTotalList, id, {}, &Total::Id);
  return total != valueTotalList.end() && total->Id == id ? &*total : nullptr;
}

std::vector<int> SkillManager::SkillIdList() const {
  std::vector<int> ids;
  for (const Total& total : valueTotalList) ids.push_back(total.Id);
  return ids;
}

// An absent id gives 0, the same as a sum of 0; `IsContains` tells the two apart.
float SkillManager::GetValue(int id) const {
  const Total* total = Find(id);
  return total ? total->Value : 0;
}

// The result shares ownership of the contents, so it stays usable after a later update clears the
// list.
SkillContents SkillManager::GetContents(int id) const {
  SkillContents contents;
  if (!IsContains(id)) return contents;
  for (const auto& content : contentsList) {
    if (content->SkillData().SkillId() == id) contents.push_back(content);
  }
  return contents;
}

}  // namespace Vessil::MainGame::Data
