/*
 * Decides whether a skill's request is met and how far a counted request scales its value. Each
 * class reads levels and counts from its controller at the time of the call and compares them with
 * the request row through the helpers of the base template. `IsContentValidity` gives the yes or
 * no, while `Value` multiplies the row's value for the counted kinds. A multi-request combines the
 * answers and added values of its parts.
 */
#include "rules/skills/RequestSkillContents.h"

#include <algorithm>

#include "rules/comrades/ComradeStatusController.h"
#include "rules/gear/WeaponStatusController.h"
#include "rules/guardians/GuardianStatusController.h"
#include "rules/hero/HeroStatusController.h"
#include "rules/moves/SpecialMoveStatusController.h"

namespace Vessil::MainGame::Data {

using std::ranges::all_of;

// Every type other than HeroLevel is taken to ask for the level of the status named in the
// request.
bool HeroStatusRequestSkillContent::IsContentValidity() const {
  if (request.Type == SkillRequestType::HeroLevel) return IsEnough(controller.HeroLevel());
  return IsEnough(controller.GetLevelUpData(request.HeroStatusType).Level());
}

int ComradeStatusRequestSkillContent::Count(KnowledgeType type) const {
  return controller.KnowleadgeCountList().at(type);
}

bool ComradeStatusRequestSkillContent::IsContentValidity() const {
  using enum SkillRequestType;
  const auto isEnough = [&](KnowledgeType type) { return IsEnough(Count(type)); };
  // A comrade that the controller returns as null fails the test. An empty comrade list passes,
  // since there is nobody to fail.
  const auto everyComrade = [this](auto test) {
    return all_of(comrades, [&](ComradeType type) {
      const ComradeStatusData* comrade = controller.GetComrade(type);
      return comrade && test(*comrade);
    });
  };

  switch (request.Type) {
    // With a required amount of 5, counts of 3 and 2 meet this case, but neither would pass
    // KnowledgeEachCountUpward.
    case KnowledgeTotalCount: {
      int total = 0;
      for (const KnowledgeType type : knowledges) total += Count(type);
      return IsEnough(total);
    }
    case KnowledgeEachCountUpward: return all_of(knowledges, isEnough);
    case KnowledgeAnyCount: return std::ranges::any_of(knowledges, isEnough);
    // The counts must equal the amount exactly, so 4 fails where 3 is asked for.
    case KnowledgeEachCountMatch:
      return all_of(knowledges, [&](KnowledgeType type) { return static_cast<float>(Count(type)) == request.Value1; });
    case ComradeLevel: return everyComrade([this](const auto& comrade) { return IsEnough(comrade.Level()); });
    case ComradeEquip:
      // Each listed comrade must have all of the listed knowledge equipped by itself; one copy of
      // each kind is enough.
      return everyComrade([this](const auto& comrade) {
        const auto& equipped = comrade.EquipKnowledgeStatusDataList();
        return all_of(knowledges, [&](KnowledgeType type) {
          return std::ranges::count(equipped, type, &KnowledgeStatusData::KnowledgeType) > 0;
        });
      });
    // `Value2` is the level to reach and `Value1` the number of comrades that must have reached
    // it.
    case ComradeLevelCount: return HasEnoughAtLevel(controller.ComradeStatusDataList());
    // KnowledgePerCount ends up here: it does not block the skill but changes its `Value`.
    default: return true;
  }
}

float ComradeStatusRequestSkillContent::Value() const {
  if (request.Type != SkillRequestType::KnowledgePerCount) return SkillContent::Value();
  float times = 0;
  // Each kind is rounded down before adding. With an amount of 2, counts of 3 and 3 give 1 + 1 = 2
  // times, not 3.
  for (const KnowledgeType type : knowledges) times += Times(Count(type));
  return SkillContent::Value() * times;
}

int SpecialMoveStatusRequestSkillContent::CategoryTotal() const {
  int total = 0;
  for (const auto category : request.SpecialMoveCategoryList) total += controller.CategoryCountList().at(category);
  return total;
}

bool SpecialMoveStatusRequestSkillContent::IsContentValidity() const {
  using enum SkillRequestType;
  switch (request.Type) {
    case SpecialMoveCategoryTotalCount: return IsEnough(CategoryTotal());
    case SpecialMoveCategoryEachCountUpward:
      return all_of(request.SpecialMoveCategoryList, [this](SpecialMoveCategory category) {
        return IsEnough(controller.CategoryCountList().at(category));
      });
    case SpecialMoveLevelCount: return HasEnoughAtLevel(controller.LevelUpItemStatusDataList());
    default: return true;
  }
}

float SpecialMoveStatusRequestSkillContent::Value() const {
  const float value = SkillContent::Value();
  switch (request.Type) {
    // The categories are summed before rounding down, unlike the knowledge counts: 3 and 3 with an
    // amount of 2 give 3 times.
    case SkillRequestType::SpecialMoveCategoryPerCount: return value * Times(CategoryTotal());
    case SkillRequestType::EmptySpecialMoveCount:
      // Counts the free slots, so the value falls to 0 once all of them are filled.
      return value * Times(controller.PossibleEquipCount() - controller.EquipCount());
    default: return value;
  }
}

bool WeaponStatusRequestSkillContent::IsContentValidity() const {
  return HasEnoughAtLevel(controller.LevelUpItemStatusDataList());
}

// With an empty id list, both support cases hold but the default case fails.
bool GuardianStatusRequestSkillContent::IsContentValidity() const {
  const std::vector<int>& ids = request.GuardianIdList;
  const auto isInSupport = [this](int id) { return controller.IsSub(id); };
  switch (request.Type) {
    case SkillRequestType::GuardianEquip: return all_of(ids, isInSupport);
    case SkillRequestType::GuardianNotEquip: return std::ranges::none_of(ids, isInSupport);
    // Only the first id is looked at, as the guardian that must be in the field.
    default: return !ids.empty() && controller.IsMain(ids.front());
  }
}

bool MultiRequestSkillContent::IsContentValidity() const {
  return all_of(parts, [](const auto& part) { return part->IsContentValidity(); });
}

float MultiRequestSkillContent::Value() const {
  float value = SkillContent::Value();
  // Each part adds only what exceeds the plain value, so the base is counted once. With a base of
  // 10, parts counted 3 and 2 times add 20 and 10, making 40. A part counted zero times adds -10,
  // and an uncounted part adds 0.
  for (const auto& part : parts) value += part->AddValue();
  return value;
}

}  // namespace Vessil::MainGame::Data
