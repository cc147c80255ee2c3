/*
 * Pins down constant lookups, links, terms and the small string and list helpers against literal
 * results. Tests that depend on a language build a TermStore on ReadTerms and then call
 * Localization, UrlDefine or Define without passing it, so the store must outlive those calls.
 * SetLanguage comes before the calls that depend on it.
 */
#include <gmock/gmock.h>

#include <filesystem>

#include "core/define/ColorDefine.h"
#include "core/define/CooperationDefine.h"
#include "core/define/Define.h"
#include "core/define/ItemKind.h"
#include "core/define/KnowledgeType.h"
#include "core/define/LinkSettings.h"
#include "core/define/SeDefine.h"
#include "core/define/SkillClassification.h"
#include "core/define/SkillIconFileNameDefine.h"
#include "core/define/SkillType.h"
#include "core/define/SpecialMoveType.h"
#include "core/define/UrlDefine.h"
#include "core/localization/Localization.h"
#include "core/localization/TermStore.h"
#include "core/utility/ListExtension.h"
#include "core/utility/StringExtension.h"

namespace Vessil {
namespace {

using testing::ElementsAre;
using testing::EndsWith;

// Serves two term files and reports the others as absent with std::nullopt. Item_0 is in English
// alone, which gives the fallback something to find.
std::optional<std::string> ReadTerms(const std::string& key) {
  if (key == "Text/en.json") return R"({"Common/OK": "OK", "Item/Item_0": "Nothing"})";
  if (key == "Text/fr.json") return R"({"Common/OK": "D'accord"})";
  return std::nullopt;
}

TEST(Define, ReadsAnItemsKindFromItsId) {
  using enum ItemKind;
  // Families are a hundred thousand ids wide, so 199999 is still a weapon. The cases below 100000
  // have no kind, apart from -1 and -2.
  const std::pair<int, ItemKind> kinds[] = {
      {-100000, None},  {-3, None},       {-2, SeasonPoint},  {-1, RankingBattleDoping}, {99999, None},
      {100000, Weapon}, {199999, Weapon}, {699999, Guardian}, {899999, SacredTreasure},  {1000000001, SpecialStatus},
  };
  for (const auto& [id, kind] : kinds) EXPECT_EQ(Define::GetItemKind(id), kind) << id;

  std::vector<int> unbounded;
  for (int id = 300000; id < 310010; ++id) {
    if (Define::GetValue(id, 1).IsNumeralEx()) unbounded.push_back(id - 300000);
  }
  EXPECT_THAT(unbounded, ElementsAre(2, 3, 4, 13, 14, 15, 16, 17, 18, 19, 24));
}

TEST(Define, SplitsSkillIds) {
  // Ids below 1000 are the skill itself; larger ones split into a prefix and three last digits, so
  // 401003 is prefix 401 with weapon 100003. Fields left out here must hold their defaults, and an
  // unknown ending such as 101999 clears the skill as well.
  const std::pair<int, SkillClassification> cases[] = {
      {36, {.Skill = SkillType::GuardianAttackUp}},
      {999, {}},
      {-5, {}},
      {101005, {.Skill = SkillType::SpecialMoveDamageUp, .SpecialMove = SpecialMoveType::LaserBeam}},
      {101999, {}},
      {202005, {.Skill = SkillType::SpecialMoveCategoryCoolTime, .Category = SpecialMoveCategory::Magic}},
      {201009, {}},
      {301005, {.Skill = SkillType::KnowledgeEquipDamageUp, .Knowledge = KnowledgeType::Light}},
      {401003, {.Skill = SkillType::WeaponReinforce, .StatusId = 100003}},
      {501002, {.Skill = SkillType::GuardianDamageAttackUp, .StatusId = 600002}},
  };
  for (const auto& [id, expected] : cases) EXPECT_EQ(Define::GetSkillType(id), expected) << id;
  EXPECT_EQ(SkillIconFileNameDefine::SkillIconFileNameList().size(), 68u);
}

TEST(Define, RefusesMalformedVersions) {
  // Major times 10000 plus minor times 100 plus patch: 1.10.0 gives 10000 + 1000 + 0. A fourth
  // part is ignored.
  EXPECT_EQ(Define::CalcVersion("1.0.5"), 10005);
  EXPECT_EQ(Define::CalcVersion("1.10.0.beta"), 11000);
  // Three complete numeric parts are required, and 999999999 times 10000 would leave the range of
  // a 32-bit int.
  for (const char* text : {"", "1.0", "1.0.", "1..5", "1.0.5b", "999999999.0.0"})
    EXPECT_FALSE(Define::CalcVersion(text)) << text;
}

TEST(Define, WritesRichTextTags) {
  EXPECT_EQ(Define::SizeHtmlTextRate("a", 0.875f), "<size=87.5%>a</size>");
  EXPECT_EQ(Define::SizeHtmlTextRate("a", 1.2f), "<size=120%>a</size>");
  EXPECT_EQ(Define::ColorHtmlText("a", ColorDefine::Red), "<color=#FF360EFF>a</color>");
  // Brightness 120 is clamped per channel, not beforehand: green is 0.5 * 1.2 * 255 = 153 (99) and
  // blue stops at 255 (FF). Half opacity rounds up to 80.
  EXPECT_EQ(Define::ColorHtmlText("a", ColorDefine::HSVToRGB(210, 100, 120, 50)), "<color=#0099FF80>a</color>");
  EXPECT_EQ(Define::ColorHtmlText("a", ""), "a");
}

TEST(Define, FollowsThePlayersLanguage) {
  TermStore terms(ReadTerms, "ko_KR.UTF-8");
  const LinkSettings links("http://server");
  terms.SetLanguage(LocalizeType::Thai);
  EXPECT_THAT(UrlDefine::TermsOfService(), EndsWith("/html/prod/en/terms/license_en.html"));
  EXPECT_THAT(UrlDefine::HelpPage(), EndsWith("/prod/html/help/th/index.html"));
  // Thai is chosen, yet this page follows the Korean device locale.
  EXPECT_THAT(UrlDefine::SupportOnDataBreak(), EndsWith("/games-support-kr/"));
  EXPECT_EQ(Define::FileName(SeDefine::Prologue), "OP_EN");

  {
    // With the second argument set, these pages are paths of files on disk. The braces end this
    // object before FenwispStore is asked for below.
    const LinkSettings embedded("http://server", true);
    for (const std::string& page : {UrlDefine::SupportOnDataBreak(), UrlDefine::Support(), UrlDefine::Store()}) {
      EXPECT_TRUE(std::filesystem::exists(page)) << page;
    }
  }

  const std::string englishEdition = UrlDefine::FenwispStore();
  terms.SetLanguage(LocalizeType::SimplifiedChinese);
  EXPECT_EQ(UrlDefine::FenwispStore(), englishEdition);
  EXPECT_EQ(CooperationDefine::AppId(CooperationAppTitle::Fenwisp), 104);
  EXPECT_EQ(Define::FileName(SeDefine::Prologue), "OP_TW");
}

TEST(TermStore, FallsBackToEnglishAndRemembersWhatIsMissing) {
  EXPECT_EQ(Localization::GetText("Common/OK"), "");

  TermStore terms(ReadTerms, "en");
  Object listener;
  int changes = 0;
  terms.OnLanguageChanged.Subscribe(&listener, [&] { ++changes; });
  terms.SetLanguage(LocalizeType::French);
  terms.SetLanguage(LocalizeType::French);
  EXPECT_EQ(changes, 1);
  EXPECT_EQ(Localization::GetText(LocalizeSheet::Common, "OK"), "D'accord");
  EXPECT_EQ(Localization::GetText(LocalizeSheet::Item, 0), "Nothing");

  terms.SetLanguage(LocalizeType::German);
  EXPECT_EQ(TermSource::I().Translate("Common/OK"), "OK");
  EXPECT_FALSE(Localization::HasText("Common/Optional"));
  EXPECT_EQ(Localization::GetText(LocalizeSheet::Stage, "StageName", -1), "");
  // Terms found through English, a HasText query and the lookup before the store existed leave no
  // trace here.
  EXPECT_THAT(terms.MissingTerms(), ElementsAre("Stage/StageName_-1"));
}

TEST(TermStore, ReadsTheDevicesLocale) {
  using enum LocalizeType;
  // The script outranks the region in zh-Hans-HK, and kok must not be taken for ko.
  const std::pair<const char*, LocalizeType> cases[] = {
      {"pt_BR.UTF-8", Portuguese},
      {"ja", Japanese},
      {"zh_TW", TraditionalChinese},
      {"zh-Hans-HK", SimplifiedChinese},
      {"zh", English},
      {"kok_IN", English},
      {"", English},
  };
  for (const auto& [locale, language] : cases)
    EXPECT_EQ(TermStore(ReadTerms, locale).SystemLanguage(), language) << locale;
}

TEST(StringExtension, EscapesSplitsAndEncodes) {
  using namespace StringExtension;
  EXPECT_EQ(ConvertJsonString("a\r\nb\r\"\\", " "), R"(a b \"\\)");
  EXPECT_THAT(SubstringAtCount("ねこabc", 2), ElementsAre("ねこ", "ab", "c"));
  EXPECT_THAT(SubstringAtCount("abc", 0), ElementsAre());
  EXPECT_EQ(AddQuerieParameter("/p", std::nullopt), "/p");
  EXPECT_EQ(AddQuerieParameter("/p", std::vector<QueryParameter>{}), "/p?");
  EXPECT_EQ(AddQuerieParameter("/p", std::vector<QueryParameter>{{"a", 1}, {"b", "x y&é"}, {"c", true}}),
            "/p?a=1&b=x+y%26%C3%A9&c=True");
  // Lower-case hex digits are accepted, while %4G and a trailing % stay as written.
  EXPECT_EQ(UrlDecode("x+y%26%C3%a9%4G%"), "x y&é%4G%");
}

TEST(ListExtension, TreatsTheFrontAsTheTop) {
  using namespace ListExtension;
  std::vector list{2, 3};
  Push(list, 1);
  EXPECT_TRUE(MoveToLast(list, 2));
  EXPECT_FALSE(MoveToLast(list, 9));
  // Braced lists evaluate from left to right. The list is 1, 3, 2 by now, so the pops give 1, 2, 3
  // and then 0 for an empty list.
  EXPECT_THAT((std::vector{Pop(list), PopLast(list), Pop(list), Pop(list), PopLast(list)}), ElementsAre(1, 2, 3, 0, 0));
}

}  // namespace
}  // namespace Vessil
