/*
 * Words a single skill request. `GetRequestText` picks a sentence by request type, and its `text`
 * helper fetches that sentence in the plain or the end form and fills in the colour and the
 * details. Lists of names come from `SkillLinks` as links in the request colour. A request type
 * with no case gives an empty string.
 */
#include "core/define/Define.h"
#include "core/define/TextSpriteType.h"
#include "core/localization/Localization.h"
#include "data/master/LevelUpStatusMasterData.h"
#include "engine/text/Format.h"
#include "rules/skills/SkillLinks.h"
#include "rules/skills/SkillWording.h"

namespace Vessil::MainGame::Data {

std::string SkillWording::GetRequestText(const SkillRequestMasterData& data, bool isEnd,
                                         std::string_view requestColor) {
  using enum SkillRequestType;
  using Localization::GetText;

  // The sentences share one order of arguments: {0} is the colour, {1} the effect slot, and the
  // details start at {2}. The literal "{0}" passed for {1} puts a fresh slot into the result, for
  // the effect to be filled in later.
  const auto text = [&](const char* suffix, const auto&... details) {
    const std::string key = std::string(isEnd ? "SkillRequest_End_" : "SkillRequest_") + suffix;
    return Format(GetText(LocalizeSheet::Skill, key), requestColor, "{0}", details...);
  };
  // Only a list of exactly one takes the `one` sentence; an empty list is worded like several.
  const auto ofKnowledges = [&](const char* one, const char* several) {
    const std::vector<KnowledgeType> list = data.KnowledgeTypeList();
    return text(list.size() == 1 ? one : several, data.Value1, SkillLinks::GetKnowledge(requestColor, list));
  };
  const auto ofCategories = [&](const char* one, const char* several) {
    const auto& list = data.SpecialMoveCategoryList;
    return text(list.size() == 1 ? one : several, data.Value1,
                SkillLinks::GetSpecialMoveCategoryType(requestColor, list));
  };
  // Kept as functions so that the names are looked up only for the requests that mention them.
  const auto comrades = [&] { return SkillLinks::GetComrade(requestColor, data.ComradeIdList()); };
  const auto guardians = [&] { return SkillLinks::GetGuardian(requestColor, data.GuardianIdList); };
  const std::string hero = Define::GetTextSprite(TextSpriteType::Hero);

  switch (data.Type) {
    case HeroLevel: return text("Level", data.Value1, hero);
    // The three level requests share one sentence and differ only in whose level it names.
    case HeroStatusLevel: return text("Level", data.Value1, LevelUpStatusMasterData::GetName(data.HeroStatusType));
    case ComradeLevel: return text("Level", data.Value1, comrades());
    case ComradeEquip:
      // What is equipped comes first and who equips it second, the same order as for guardians
      // below.
      return text("Equip", SkillLinks::GetKnowledge(requestColor, data.KnowledgeTypeList()), comrades());
    // `Value2` goes before `Value1` here and in the other level counts, so the sentences must
    // expect them in that order.
    case ComradeLevelCount: return text("ComradeLevelCount", data.Value2, data.Value1);
    case KnowledgeTotalCount: return ofKnowledges("Count", "TotalCount");
    case KnowledgeEachCountUpward: return ofKnowledges("Count", "EachCountUpward");
    case KnowledgeAnyCount: return ofKnowledges("Count", "AnyCount");
    case KnowledgeEachCountMatch: return ofKnowledges("CountMatch", "EachCountMatch");
    // Both names are the same because this sentence does not change with the length of the list.
    case KnowledgePerCount: return ofKnowledges("PerCount", "PerCount");
    case SpecialMoveCategoryTotalCount: return ofCategories("EquipCount", "EquipTotalCount");
    case SpecialMoveCategoryEachCountUpward: return ofCategories("EquipCount", "EquipEachCountUpward");
    case SpecialMoveCategoryPerCount: return ofCategories("EquipPerCount", "EquipPerCount");
    case SpecialMoveLevelCount: return text("LevelCount", data.Value2, data.Value1, GetText("Common/SpecialMove"));
    case WeaponLevelCount: return text("LevelCount", data.Value2, data.Value1, GetText("Common/Weapon"));
    case EmptySpecialMoveCount: return text("EmptySpecialMoveCount", data.Value1);
    // The sentence is shared with comrades, so it needs someone to do the equipping.
    case GuardianEquip: return text("Equip", guardians(), hero);
    case GuardianNotEquip: return text("NotEquip", guardians());
    case GuardianSortie: return text("Sortie", guardians());
    default: return {};
  }
}

}  // namespace Vessil::MainGame::Data
