#include "engine/text/font/FontFamily.h"

#include <ranges>

namespace Engine {
namespace {

/// The regional faces within the CJK collection.
enum Region { Japan, Korea, China, Taiwan };

Region RegionOf(const std::string& locale) {
  return locale == "ko" ? Korea : locale == "zh-Hans" ? China : locale == "zh-Hant" ? Taiwan : Japan;
}

}  // namespace

FontFamily FontFamily::For(const std::string& locale, FontWeight weight) {
  const std::string folder = "/usr/share/fonts/";
  const bool isBlack = weight == FontWeight::Black;
  const Region region = RegionOf(locale);

  Member main{folder + (isBlack ? "opentype/mplus/Mplus1-Black.otf" : "opentype/mplus/Mplus1-ExtraBold.otf")};
  // Its ideographs and punctuation are Japanese, and would look wrong to their other readers.
  if (region != Japan) main.lastCharacter = FirstEastAsianCharacter - 1;

  // The other faces go no heavier than bold. Ideographs and Thai marks are too dense to take much thickening.
  const float thickening = isBlack ? 0.014f : 0.006f;
  FontFamily family;
  family.locale = locale;
  family.members = {main,
                    {folder + "truetype/noto/NotoSans-Bold.ttf", 0, thickening, FirstEastAsianCharacter - 1},
                    {folder + "truetype/noto/NotoSansThai-Bold.ttf", 0, thickening * 0.4f},
                    {folder + "opentype/noto/NotoSansCJK-Bold.ttc", region, thickening * 0.6f},
                    {folder + "truetype/noto/NotoSansSymbols2-Regular.ttf", 0, thickening}};
  // The main face takes the middle dot for an accent, and gives it no room.
  family.members.front().leftOut = U"·";
  // Among ideographs these are full width, or stand in the middle of the line.
  if (locale == "ja" || locale.starts_with("zh")) {
    for (Member& member : family.members | std::views::take(3)) member.leftOut += U"·‘’“”…";
  }
  family.leading = locale == "th" ? 0.25f : locale == "vi" ? 0.15f : 0.08f;
  return family;
}

}  // namespace Engine
