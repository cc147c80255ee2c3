/*
 * Builds the tappable names inside skill texts. Two paths end in `Link`, which puts an id, a
 * colour and a name into one markup format: `GetLinkText` rewrites the short markup of a
 * description, and the list builders send ids or enum values through `List` to get names in
 * brackets. Names are looked up at the time of the call, and nothing is kept between calls.
 */
#include "rules/skills/SkillLinks.h"

#include <algorithm>
#include <cstdlib>

#include "core/Director.h"
#include "core/localization/Localization.h"
#include "data/master/MasterDataManager.h"
#include "engine/base/Enum.h"
#include "engine/text/Format.h"
#include "rules/skills/SkillData.h"

namespace Vessil::MainGame::Data {

namespace SkillLinks {
namespace {

// The cast lets plain ids and enum values share one form: `StatusLink` with 400004 gives
// "Status_400004".
std::string LinkId(std::string_view prefix, auto target) {
  return std::string(prefix) + std::to_string(static_cast<int>(target));
}

std::string Link(std::string_view id, std::string_view color, std::string_view name) {
  return Format(SkillData::ValueLinkFormat, id, color, name);
}

std::string Enclose(std::string_view text) { return Format(Localization::GetText("Other/Enclose"), text); }

// The separator goes in once the text is no longer empty, so none leads the list. With no targets
// the brackets are still returned, around nothing.
std::string List(std::string_view color, auto targets, std::string_view prefix, auto nameOf) {
  std::string text;
  for (const auto target : targets) {
    if (!text.empty()) text += Localization::GetText("Common/UDotPoint");
    text += Link(LinkId(prefix, target), color, nameOf(target));
  }
  return Enclose(text);
}

// Drops everything from a '<' up to and including the next '>'. An unclosed '<' swallows the rest
// of the text, while a '>' outside a tag is kept.
std::string WithoutTags(std::string_view markup) {
  std::string text;
  bool isInTag = false;
  for (const char character : markup) {
    if (character == '<') isInTag = true;
    if (!isInTag) text += character;
    if (character == '>') isInTag = false;
  }
  return text;
}

/// Replaces each stretch from `open` to the next `close`. `link` gets the number that follows `open`, and the words.
void Rewrite(std::string& text, std::string_view open, std::string_view close, auto link) {
  for (std::size_t start = text.find(open); start != std::string::npos; start = text.find(open, start + 1)) {
    // An empty `close` is found right behind `open`, so the stretch is then `open` alone.
    const std::size_t end = text.find(close, start + open.size());
    // With no closing mark from here on, no later stretch can be complete either, so the rest
    // stays as written.
    if (end == std::string::npos) return;
    const std::size_t length = end + close.size() - start;
    // Read before the text is replaced. In "<Status=400004>name</Status>" the number ends at the
    // '>', giving 400004, and stripping the tags from the whole stretch leaves "name".
    const int number = std::atoi(text.c_str() + start + open.size());
    text.replace(start, length, link(number, WithoutTags(text.substr(start, length))));
  }
}

}  // namespace

std::string GetStatusLinkText(int id) { return LinkId(StatusLink, id); }
std::string GetSpecialMoveCategoryLinkText(SpecialMoveCategory category) {
  return LinkId(SpecialMoveCategoryLink, category);
}
std::string GetKnowledgeLinkText(KnowledgeType knowledge) { return LinkId(KnowledgeTypeLink, knowledge); }
std::string GetComradeLinkText(ComradeType comrade) { return LinkId(ComradeTypeLink, comrade); }

// Status marks go first. Tags between them are stripped, so a category mark inside status words is
// gone before the category pass and leaves no name behind.
std::string GetLinkText(std::string text) {
  Rewrite(text, "<Status=", "/Status>",
          [](int id, const std::string& words) { return Link(GetStatusLinkText(id), SkillData::ValueColor, words); });
  for (const SpecialMoveCategory category : EnumValues<SpecialMoveCategory>()) {
    // The '>' belongs to the searched mark, so category 1 cannot match the start of category 12.
    // The mark encloses no words, and the name is looked up instead.
    Rewrite(text, Format("<SpecialMoveCategory={0}>", static_cast<int>(category)), "", [&](int, const std::string&) {
      return Link(GetSpecialMoveCategoryLinkText(category), SkillData::ValueColor, GetName(category));
    });
  }
  Rewrite(text, "<SkillSpecialMove", "/SkillSpecialMove>",
          [](int, const std::string& words) { return Link(SkillSpecialMoveLink, SkillData::ValueColor, words); });
  return text;
}

std::string GetName(SpecialMoveCategory category) {
  return Localization::GetText(LocalizeSheet::Define, "SpecialMoveCategory", static_cast<int>(category));
}

std::string GetName(KnowledgeType knowledge) {
  return Localization::GetText(LocalizeSheet::Define, "Knowledge", static_cast<int>(knowledge));
}

std::string GetSpecialMoveCategoryType(std::string_view color, std::span<const SpecialMoveCategory> categories) {
  return List(color, categories, SpecialMoveCategoryLink, [](auto category) { return GetName(category); });
}

std::string GetKnowledge(std::string_view color, std::span<const KnowledgeType> knowledges) {
  return List(color, knowledges, KnowledgeTypeLink, [](auto knowledge) { return GetName(knowledge); });
}

// Weapons, guardians and special moves share the `StatusLink` prefix, so only the number in a link
// id tells them apart.
std::string GetWeapon(std::string_view color, std::span<const int> ids) {
  return List(color, ids, StatusLink, WeaponStatusMasterData::GetName);
}

std::string GetGuardian(std::string_view color, std::span<const int> ids) {
  return List(color, ids, StatusLink, GuardianStatusMasterData::GetName);
}

std::string GetComrade(std::string_view color, std::span<const ComradeType> comrades) {
  return List(color, comrades, ComradeTypeLink, [](ComradeType comrade) {
    const auto& rows = Director::I().MasterData().ComradeStatusMasterDataList();
    // The first row of this type counts. Without one the link is still made, with an empty name.
    const auto row = std::ranges::find(rows, comrade, &ComradeStatusMasterData::Type);
    return row == rows.end() ? std::string() : row->Name();
  });
}

std::string GetSpecialMoveType(std::string_view color, SpecialMoveType move) {
  const int id = static_cast<int>(move);
  const std::string name = SpecialMoveStatusMasterData::GetName(id);
  const bool isItem = std::ranges::any_of(Director::I().MasterData().SpecialMoveStatusMasterDataList(),
                                          [id](const auto& row) { return row.Id == id && row.IsItem; });
  return Enclose(isItem ? Link(GetStatusLinkText(id), color, name) : Format(SkillData::ValueColorFormat, color, name));
}

}  // namespace SkillLinks

}  // namespace Vessil::MainGame::Data
