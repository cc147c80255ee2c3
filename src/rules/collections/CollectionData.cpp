/*
 * Ties a collection's level to the levels of its members and derives the skill value from it.
 * Members report level gains and first ownership, and the collection then announces whether a step
 * is open. LevelUp takes one step at a time.
 */
#include "rules/collections/CollectionData.h"

#include <algorithm>
#include <cassert>

#include "rules/families/LevelUpItemStatusData.h"

namespace Vessil::MainGame::Data {

CollectionData::CollectionData(const CollectionMasterData& masterData, CollectionSaveData saveData,
                               std::vector<LevelUpItemStatusData*> memberList)
    : SkillData(masterData), master(masterData), save(saveData), members(std::move(memberList)) {
  // GetLevelUpValue takes the minimum of the members, which needs at least one.
  assert(!members.empty());
  std::ranges::sort(members, {}, [](const auto* member) { return std::pair{member->Rarity(), member->Id()}; });
  for (const LevelUpItemStatusData* member : members) {
    member->OnLevelUp.Subscribe(this, &CollectionData::CheckPossibleLevelUp);
    member->OnHas.Subscribe(this, &CollectionData::CheckPossibleLevelUp);
  }
}

bool CollectionData::IsMaxLevel() const {
  // The member with the lowest cap decides: caps of 50 and 100 stop the collection at 50.
  return std::ranges::any_of(members, [this](const auto* member) { return member->MaxLevel() <= save.Level; });
}

bool CollectionData::IsPossibleLevelUp() const {
  return std::ranges::all_of(members,
                             [this](const auto* member) { return member->Has() && member->Level() > save.Level; });
}

void CollectionData::CheckPossibleLevelUp() const {
  if (IsPossibleLevelUp()) OnPossibleLevelUp.Raise();
}

void CollectionData::LevelUp() {
  if (!IsPossibleLevelUp()) return;
  OnPossibleLevelUp.Raise();
  ++save.Level;
  CheckPossibleLevelUp();
  OnLevelUp.Raise();
}

float CollectionData::GetLevelUpValue() const {
  return ValueAt(std::ranges::min(members, {}, &LevelUpItemStatusData::Level)->Level());
}

float CollectionData::ValueAt(int level) const {
  // Level 0 gives nothing and level 1 the base value: base 10 with a rise of 2 gives 16 at level
  // 4.
  return level == 0 ? 0 : master.BaseValue + master.RisingValue * static_cast<float>(level - 1);
}

}  // namespace Vessil::MainGame::Data
