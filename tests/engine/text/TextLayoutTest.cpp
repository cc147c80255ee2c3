/*
 * Checks the way from marked-up text to placed glyphs: parsing tags into styles, shaping with the
 * fonts of a locale, breaking into lines and fitting a font size to a box. Most expectations
 * compare whole lines, in boxes whose width is measured from a sample text, so they don't depend
 * on exact glyph widths. The fixture holds its own fonts, whose list of missing characters shows
 * whether a text could be written. The last test covers the distance fields made from glyph
 * outlines.
 */
#include "engine/text/layout/TextLayout.h"

#include <gmock/gmock.h>

#include "engine/assets/Assets.h"
#include "engine/text/Fonts.h"
#include "engine/text/Utf8.h"
#include "engine/text/font/DistanceField.h"

namespace Engine {
namespace {

using testing::ElementsAre;

class TextLayoutTest : public testing::Test {
 protected:
  ShapedText Shape(std::string_view text, const std::string& locale = "en") {
    return ShapedText(StyledText::Parse(text, true), fonts.Get(FontWeight::Black, locale));
  }

  /// The lines of the text in a box just wide enough for `room`.
  std::vector<std::string> Wrap(std::string_view text, std::string_view room, const std::string& locale) {
    const ShapedText shaped = Shape(text, locale);
    // Text and room are both measured at size 20, and the extra unit keeps rounding from pushing
    // out a text that just fits.
    return Lines(shaped, shaped.Break(20, Shape(room, locale).Break(20).size.x + 1).lines);
  }

  static std::vector<std::string> Lines(const ShapedText& text, const std::vector<TextLine>& lines) {
    std::vector<std::string> texts;
    for (const TextLine& line : lines) {
      // A line is a half-open range of character indexes, not bytes, so it is cut from the decoded
      // characters and then encoded.
      texts.push_back(Utf8::Encode(text.Styled().characters.substr(line.first, line.end - line.first)));
    }
    return texts;
  }

  Fonts fonts;
};

// A closing tag ends the latest open tag of its own kind, whatever else is open. So c is red again
// after the inner colour closes, yet still has 150% of 20, which is 30. The sprite takes up a
// character, making the length 5, but is absent from the plain text.
TEST(StyledText, NestsAndOverlapsTags) {
  const auto text = StyledText::Parse(
      R"(<color=#f00>a<color=#00FF0080><size=150%>b</color><link="7_1"><u>c</size></color><size=9>d</link><sprite=2>)",
      true);
  ASSERT_EQ(text.Length(), 5);
  EXPECT_EQ(text.Plain(), "abcd");
  EXPECT_EQ(text.StyleAt(1).color, Color::FromRgb(0x00FF00, 128 / 255.f));
  EXPECT_EQ(text.StyleAt(2).color, Color::FromRgb(0xFF0000));
  EXPECT_EQ(text.StyleAt(2).SizeAt(20), 30);
  EXPECT_EQ(text.StyleAt(3).color, std::nullopt);
  EXPECT_EQ(text.StyleAt(3).SizeAt(20), 9);
  EXPECT_EQ(text.links.at(text.StyleAt(3).link), "7_1");
  EXPECT_EQ(text.StyleAt(4).link, -1);
  EXPECT_EQ(text.StyleAt(4).sprite, 2);
}

TEST(StyledText, KeepsWhatIsNoTagAsText) {
  for (const char* text : {"1 < 2 > 0", "<b>", "<color=#12>", "<size=inf>", "<size=-1>", "<sprite=x>", "<u", "<>"}) {
    EXPECT_EQ(StyledText::Parse(text, true).Plain(), text);
  }
  // A bracket that starts no tag stays as text, while surplus closing tags of a known kind vanish.
  EXPECT_EQ(StyledText::Parse("<<u>a</u></u></color>", true).Plain(), "<a");
  EXPECT_EQ(StyledText::Parse("<u>a</u>", false).Plain(), "<u>a</u>");
}

TEST_F(TextLayoutTest, BreaksLinesByTheRulesOfEachLanguage) {
  // The spaces at a break belong to neither line, and an empty paragraph keeps its line.
  EXPECT_THAT(Wrap("one two  three\n\nfour", "one two", "en"), ElementsAre("one two", "three", "", "four"));
  EXPECT_THAT(Wrap("00000", "00", "en"), ElementsAre("00", "00", "0"));
  // Four characters would fit, but the full stop may not start a line, so it takes the character
  // before it along.
  EXPECT_THAT(Wrap("ねこです。はい", "ねこです", "ja"), ElementsAre("ねこで", "す。はい"));
  // Korean breaks at the space here, not between syllables, though three more syllables would fit.
  EXPECT_THAT(Wrap("우리 고양이는", "우리 고양이", "ko"), ElementsAre("우리", "고양이는"));
  EXPECT_THAT(Wrap("แมวกินปลา", "แมวกินปล", "th"), ElementsAre("แมวกิน", "ปลา"));
}

TEST_F(TextLayoutTest, DividesNoWordThatFitsOnALine) {
  const Assets assets;
  EXPECT_THAT(Wrap("ไปเดินทางด้วยกัน", "ไปเดินทา", "th"), ElementsAre("ไป", "เดินทาง", "ด้วยกัน"));
  // The dictionary alone reads ควิลโล|ด้วย|กัน as ค|วิล|โลด้|ว|ยกัน, and 必杀技|能|提升 as 必杀|技能|提升.
  EXPECT_THAT(Wrap("ควิลโลด้วยกัน", "ควิลโลด้ว", "th"), ElementsAre("ควิลโล", "ด้วยกัน"));
  EXPECT_THAT(Wrap("必杀技能提升", "必杀技能提", "zh-Hans"), ElementsAre("必杀技能", "提升"));
  EXPECT_THAT(Wrap("連到伺服器", "連到伺服", "zh-Hant"), ElementsAre("連到", "伺服器"));
  // The repetition mark may not start a line, so the word before it moves down with it, across the
  // space.
  EXPECT_THAT(Wrap("ตัวเลขมาก ๆ", "ตัวเลขมาก", "th"), ElementsAre("ตัวเลข", "มาก ๆ"));
  EXPECT_THAT(Wrap("ทุกการต่อสู้", "ทุกการต่อ", "th"), ElementsAre("ทุก", "การต่อสู้"));
  EXPECT_THAT(Wrap("เก็บสิ่งนี้ให้ดีนะ", "เก็บสิ", "th"), ElementsAre("เก็บ", "สิ่งนี้", "ให้", "ดีนะ"));
  EXPECT_THAT(Wrap("通过第3层", "通过第", "zh-Hans"), ElementsAre("通过", "第3层"));
  // The word alone is wider than the line, so here it has to be divided.
  EXPECT_THAT(Wrap("必杀技", "必杀", "zh-Hans"), ElementsAre("必杀", "技"));
}

TEST_F(TextLayoutTest, PrefersRegionalShapesAndKeepsAWordInOneFace) {
  // Takes the face of the last glyph, so for a longer text it shows whether the end stayed in the
  // same face as the start.
  const auto faceOf = [&](const char* text, const char* locale) { return Shape(text, locale).Glyphs().back().face; };
  const std::set<FontFace*> faces{faceOf("骨", "ja"), faceOf("骨", "ko"), faceOf("骨", "zh-Hans"),
                                  faceOf("骨", "zh-Hant")};
  EXPECT_EQ(faces.size(), 4u);
  EXPECT_EQ(faceOf("Lv", "zh-Hans"), faceOf("Lv", "en"));
  EXPECT_EQ(faceOf("简体中文", "en"), faceOf("简", "en"));
  EXPECT_THAT(fonts.MissingCharacters(), testing::IsEmpty());

  // The zero-width space and the line break have no visible shape and are not reported; only the
  // private-use character is.
  Shape("a\u200B\U0010FFFD\n");
  EXPECT_THAT(fonts.MissingCharacters(), ElementsAre(U'\U0010FFFD'));
}

TEST_F(TextLayoutTest, WritesAllThirteenLanguagesAndGivesEachLetterAndSignItsRoom) {
  const std::pair<const char*, const char*> samples[] = {
      {"en", "Az09%×+−–—‘’“”…•·©€£¥→★"},
      {"de", "ÄÖÜäöüßẞ„“‚‘»«"},
      {"es", "ÁÉÍÓÚÜÑáéíóúüñ¿¡ºª"},
      {"fr", "ÀÂÆÇÈÊËÎÏÔŒÙÛŸàâæçèêëîïôœùûÿ«\u00A0\u202F»"},
      {"it", "ÀÈÉÌÒÙàèéìòù"},
      {"pt", "ÃÕÂÊÔãõâêôç"},
      {"id", "Kucing"},
      {"vi", "ĂăĐđƠơƯưẠảẤầẨẫẬắẰẳẴặẸẻẼếỀểỄệỈịĨỌỏỐồỔỗỘớỜởỠợỤủŨứỪửỮựỲỵỶỹÝ₫"},
      {"th", "กขฃฅฆฌญฎฐฒฤฦฬฮเแโใไะาๆฯ๐๙฿"},
      {"ja", "ゔヴヶー々〜・「」『』、。！？猫鍛錬覚醒"},
      {"ko", "무기·방어구뷁쀍힣ㅋ"},
      {"zh-Hans", "锻炼觉醒宝藏·《》，：；（）"},
      {"zh-Hant", "鍛鍊覺醒寶藏‧「」，：；"},
  };
  for (const auto& [locale, sample] : samples) {
    for (const FontWeight weight : {FontWeight::Black, FontWeight::ExtraBold}) {
      // Built directly because Shape() has a fixed weight, and both weights must cover every
      // sample.
      const ShapedText text(StyledText::Parse(sample, false), fonts.Get(weight, locale));
      // At size 1 the advance is in ems, so each character must take more than a tenth of the font
      // size.
      for (int i = 0; i < text.Styled().Length(); ++i) EXPECT_GT(text.Advance(i, 1), 0.1f) << locale << ' ' << i;
    }
  }
  // Stacked Thai vowels and tone marks are only checked for missing glyphs, not for an advance of
  // their own.
  Shape("น้ำที่ปู่ก็ซื้อสิทธิ์", "th");
  EXPECT_THAT(fonts.MissingCharacters(), testing::IsEmpty());
}

TEST_F(TextLayoutTest, ChineseAndJapaneseHaveTheirOwnQuotationMarksAndARaisedEllipsis) {
  const auto heightOfDots = [&](const char* locale) {
    const FontFace::Glyph dots = Shape("…", locale).Glyphs().front();
    // Where the first edge of the outline starts tells dots on the baseline from dots raised to
    // the middle of the line.
    return dots.face->Outline(dots.id).front().from.y;
  };
  EXPECT_LT(heightOfDots("en"), 0.25f);
  for (const char* locale : {"ja", "zh-Hans", "zh-Hant"}) {
    EXPECT_GT(heightOfDots(locale), 0.25f) << locale;
    EXPECT_EQ(Shape("“", locale).Glyphs().front().face, Shape("简", locale).Glyphs().front().face) << locale;
  }
  EXPECT_NEAR(Shape("“", "zh-Hans").Advance(0, 1), 1, 0.02);
}

TEST_F(TextLayoutTest, ASoftHyphenShowsOnlyWhereItDividesAndMustFitThere) {
  const char* word = "An\u00ADgriffs\u00ADtempo";
  EXPECT_THAT(Wrap(word, "Angriffs-", "de"), ElementsAre("An\u00ADgriffs\u00AD", "tempo"));
  // Without room for the hyphen itself, the second division point is no use and the line falls
  // back to the first.
  EXPECT_EQ(Wrap(word, "Angriffs", "de").front(), "An\u00AD");

  const ShapedText text = Shape(word, "de");
  const TextLayout layout(text, {{0, 0, Shape("Angriffs-", "de").Break(20).size.x + 1, 100}, 20});
  // Characters 2 and 9 are the soft hyphens. The line divides at 9, which gets the width of a real
  // hyphen, while the unused one at 2 gets none.
  EXPECT_EQ(layout.Slots()[2].width, 0);
  EXPECT_EQ(layout.Slots()[9].width, Shape("-").Advance(0, 20));
  EXPECT_EQ(std::ranges::count(text.Glyphs(), 9, &FontFace::Glyph::character), 1);
  EXPECT_EQ(text.Styled().Plain(), "Angriffstempo");
}

TEST_F(TextLayoutTest, LeavesNoLoneWordOnAParagraphsLastLine) {
  const auto secondLine = [&](const char* words, const char* room, const char* locale, std::size_t lines = 2) {
    const ShapedText text = Shape(words, locale);
    const TextLayout layout(text, {{0, 0, Shape(room, locale).Break(20).size.x + 1, 100}, 20, TextFit::WidthHeight});
    EXPECT_EQ(layout.Lines().size(), lines) << words;
    const TextLine& line = layout.Lines()[1];
    return Utf8::Encode(text.Styled().characters.substr(line.first, line.end - line.first));
  };
  // Filling the first line would leave "again!" alone, so words move down to join it.
  EXPECT_EQ(secondLine("Spend your gold, then try again!", "Spend your gold, then try", "en"), "then try again!");
  EXPECT_EQ(secondLine("Spend your gold, then try again!\nYes", "Spend your gold, then try", "en", 3),
            "then try again!");
  EXPECT_EQ(
      secondLine("埋もれた遺跡の出土品。秘宝の発見と強化に使う。", "埋もれた遺跡の出土品。秘宝の発見と強化に", "ja"),
      "秘宝の発見と強化に使う。");
  // "Yes" is a paragraph of its own, not the tail of a longer one, so nothing is moved down to it.
  EXPECT_EQ(secondLine("A line of its own\nYes", "A line of its own", "en"), "Yes");
  EXPECT_EQ(secondLine("Mehr An\u00ADgriffs\u00ADtempo ja", "Mehr Angriffstempo", "de"), "ja");
}

TEST_F(TextLayoutTest, KeepsPhrasesWholeIfThereIsRoomForTheLines) {
  // The dictionary would divide 見て|いる, 必殺|技 and 攻撃|力.
  const ShapedText japanese = Shape("見ている必殺技の攻撃力は", "ja");
  // A width of 145 at size 20 holds seven full-width characters. A height of 80 has room for three
  // lines and 55 for only two; the size check makes sure that nothing was shrunk to fit.
  const auto linesIn = [](const ShapedText& text, float height) {
    const TextLayout layout(text, {{0, 0, 145, height}, 20, TextFit::WidthHeight});
    EXPECT_EQ(layout.FontSize(), 20);
    return Lines(text, layout.Lines());
  };
  EXPECT_THAT(linesIn(japanese, 80), ElementsAre("見ている", "必殺技の", "攻撃力は"));
  // The phrases need three lines, since the first two together have eight characters. With two
  // lines allowed, the particle is parted from its noun instead.
  EXPECT_THAT(linesIn(japanese, 55), ElementsAre("見ている必殺技", "の攻撃力は"));
  EXPECT_THAT(linesIn(Shape("装備を必ず取り戻せ", "ja"), 55), ElementsAre("装備を必ず", "取り戻せ"));
  EXPECT_THAT(linesIn(Shape("設定を全部ご確認", "ja"), 55), ElementsAre("設定を", "全部ご確認"));
  EXPECT_THAT(linesIn(Shape("每击中1次，服务器的", "zh-Hans"), 55), ElementsAre("每击中1次，", "服务器的"));
  EXPECT_THAT(linesIn(Shape("就算貓兒有九條命", "zh-Hant"), 55), ElementsAre("就算貓兒", "有九條命"));
  EXPECT_THAT(linesIn(Shape("Oui, admire-toi va", "fr"), 55), ElementsAre("Oui,", "admire-toi va"));
}

TEST_F(TextLayoutTest, EveningNeverMakesATextWorse) {
  const std::pair<const char*, const char*> cases[] = {{"<size=40>BIG BIG</size> it", "<size=40>BIG BIG</size>"},
                                                       {"two two two two two two\nI", "two two two two two two two"},
                                                       {"00000000000000000000 000000000 0", "000000000"}};
  for (const auto& [words, room] : cases) {
    const ShapedText text = Shape(words);
    const float width = Shape(room).Break(12).size.x + 1;
    const TextLayout layout(text, {{0, 0, width, 0}, 20, TextFit::WidthHeight});
    const TextLines plain = text.Break(layout.FontSize(), width);
    EXPECT_EQ(layout.Bounds().height, plain.size.y) << words;
    // Breaking at the layout's own font size gives the lines without evening. Equal starts on
    // every line mean that no word was moved.
    EXPECT_TRUE(std::ranges::equal(layout.Lines(), plain.lines, {}, &TextLine::first, &TextLine::first)) << words;
  }
}

TEST_F(TextLayoutTest, FitsTheFontSizeToTheBox) {
  const ShapedText text = Shape("<size=20>Lv</size> Clover Meadow");
  const auto fit = [&](TextFit mode, Vec2 size) { return TextLayout(text, {{0, 0, size.x, size.y}, 30, mode}); };

  EXPECT_EQ(fit(TextFit::Width, {900, 40}).FontSize(), 30);
  EXPECT_NEAR(fit(TextFit::Width, {200, 40}).Bounds().width, 200, 0.01);
  EXPECT_EQ(fit(TextFit::Height, {900, 22}).FontSize(), 22);

  const TextLayout wrapped = fit(TextFit::WidthHeight, {150, 60});
  EXPECT_EQ(wrapped.Lines().size(), 2u);
  EXPECT_LE(wrapped.Bounds().height, 60);
  // One size larger would already be too tall, so the size found is the largest to within one
  // unit.
  EXPECT_GT(text.Break(wrapped.FontSize() + 1, 150).size.y, 60);
  EXPECT_FALSE(wrapped.Overflows());

  EXPECT_EQ(fit(TextFit::WidthHeight, {5, 2.5f}).FontSize(), 0);
  // An empty box sets no limit and keeps the wanted size, whereas a tiny one shrinks the text to
  // 0.
  EXPECT_EQ(fit(TextFit::WidthHeight, {0, 0}).FontSize(), 30);
  EXPECT_TRUE(fit(TextFit::None, {150, 40}).Overflows());
  EXPECT_TRUE(fit(TextFit::Width, {70, 40}).Overflows()) << "too small to read";
}

TEST_F(TextLayoutTest, ShrinksALittleRatherThanSplitAWord) {
  const ShapedText text = Shape("Angriffsgeschwindigkeit", "de");
  // The word fits the width exactly at size 20. There is height enough to divide it at 26, but one
  // whole line at 20 wins.
  const TextLayout layout(text, {{0, 0, text.Break(20).size.x, 200}, 26, TextFit::WidthHeight});
  EXPECT_EQ(layout.Lines().size(), 1u);
  EXPECT_EQ(layout.FontSize(), 20);
}

TEST(DistanceField, MeasuresRoundCornersAndLeavesHolesEmpty) {
  // The outer square runs counter-clockwise and the inner one clockwise, which makes the inner one
  // a hole in a frame 0.2 thick.
  const Edge frame[] = {{{0, 0}, {1, 0}},         {{1, 0}, {1, 1}},         {{1, 1}, {0, 1}},
                        {{0, 1}, {0, 0}},         {{.2f, .2f}, {.2f, .8f}}, {{.2f, .8f}, {.8f, .8f}},
                        {{.8f, .8f}, {.8f, .2f}}, {{.8f, .2f}, {.2f, .2f}}};
  const DistanceField field = DistanceField::Of(frame, 0);
  const auto valueAt = [&](Vec2 point) {
    const Vec2 pixel = (point - field.bounds.Min()) * DistanceField::PixelsPerEm;
    // Rows are stored from the top while y points up, so the row index is flipped.
    return field.pixels[(field.height - 1 - FloorToInt(pixel.y)) * field.width + FloorToInt(pixel.x)] / 255.f;
  };
  EXPECT_NEAR(valueAt({0.1f, 0.5f}), DistanceField::ValueAt(-0.1f), 0.03);
  // The nearest point is the corner (0, 1), at a distance of √(0.12² + 0.16²) = 0.2. Distances are
  // negative inside the shape and positive outside.
  EXPECT_NEAR(valueAt({-0.12f, 1.16f}), DistanceField::ValueAt(0.2f), 0.03);
  EXPECT_EQ(valueAt({0.5f, 0.5f}), 0);
}

}  // namespace
}  // namespace Engine
