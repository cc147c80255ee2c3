/*
 * Checks name filtering and random name suggestions against the word lists. Before Init the filter
 * matches nothing and the suggestion is empty; afterwards suggestions follow the language set on
 * the TermStore.
 */
#include <gmock/gmock.h>

#include "core/localization/TermStore.h"
#include "core/names/ChooseRandomName.h"
#include "core/names/TabooWordCheck.h"
#include "core/names/WordList.h"
#include "engine/text/Fonts.h"
#include "engine/text/ShiftJis.h"
#include "engine/text/Utf8.h"
#include "engine/text/font/Font.h"
#include "support/HeadlessEngine.h"

namespace Vessil {
namespace {

TEST(TabooWordCheck, MatchesWholeWordsHoweverTheyAreWritten) {
  Testing::HeadlessEngine engine;
  TabooWordCheck check;
  EXPECT_FALSE(check.IsMatch("admin"));
  check.Init();
  // Case, width and accents are levelled before comparing, but the whole name has to match, so
  // badminton passes.
  for (const char* name : {"admin", "ADMIN", "ａｄｍｉｎ", "ádmín", "ウンコ", "ｳﾝｺ"})
    EXPECT_TRUE(check.IsMatch(name)) << name;
  for (const char* name : {"badminton", "admin2", ""}) EXPECT_FALSE(check.IsMatch(name)) << name;
}

TEST(ChooseRandomName, SuggestsOnlyNamesThatTheLanguageHasAndThePlayerMayUse) {
  Testing::HeadlessEngine engine;
  TermStore terms;
  TabooWordCheck taboo;
  ChooseRandomName names;
  EXPECT_EQ(names.GetRandomName(), "");
  taboo.Init();
  names.Init();

  const std::pair<LocalizeType, const char*> cases[] = {
      {LocalizeType::Thai, "randomNameEnglish"},
      {LocalizeType::Japanese, "randomNameJapan"},
      {LocalizeType::Korean, "randomNameKorea"},
      {LocalizeType::TraditionalChinese, "randomNameTaiwan"},
      {LocalizeType::SimplifiedChinese, "randomNameSimplifiedCharacters"}};
  for (const auto& [language, listName] : cases) {
    terms.SetLanguage(language);
    const std::vector<std::string> list = LoadWordList(listName);
    EXPECT_THAT(list, testing::Contains(names.GetRandomName()));
    for (const std::string& name : list) {
      // The limit of 24 bytes is twelve characters at two bytes each in Shift-JIS.
      EXPECT_TRUE(ShiftJisByteCount(name) <= 24 && !taboo.IsMatch(name)) << name;
      // Shaping is done for its side effect: characters without a glyph are gathered for the check
      // after the loop.
      Fonts::I().Get(FontWeight::Black).Shape(Utf8::Decode(name));
    }
  }
  EXPECT_THAT(Fonts::I().MissingCharacters(), testing::IsEmpty());
}

}  // namespace
}  // namespace Vessil
