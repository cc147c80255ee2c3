/*
 * Implements the small rules shared by the whole game: version numbers, item ids, seeds, passwords
 * and rich-text tags. The functions keep no state of their own; only the system language is asked
 * of the term store. The tag functions build on one another, rate on percent and colour on its
 * digits, so the form of a tag is written in one place.
 */
#include "core/define/Define.h"

#include <fmt/format.h>

#include <algorithm>
#include <charconv>

#include "core/define/ItemKind.h"
#include "core/define/ItemType.h"
#include "core/localization/TermStore.h"
#include "engine/base/Random.h"
#include "engine/crypto/SecureRandom.h"

namespace Vessil::Define {

std::optional<int> CalcVersion(std::string_view version) {
  int64_t total = 0;
  // Each piece shifts the total by two decimal digits: "1.0.5" goes 1, 100, 10005. Text after a
  // third point is not read.
  for (int piece = 0; piece < 3; ++piece) {
    const std::string_view digits = version.substr(0, version.find('.'));
    int number = 0;
    const auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), number);
    // The whole piece has to be a number. An empty piece fails too, which is how "1.0" is
    // rejected.
    if (error != std::errc{} || end != digits.data() + digits.size()) return std::nullopt;
    total = total * 100 + number;
    // Skips the point as well; the limit keeps the last piece, which has no point, from running
    // past the end.
    version.remove_prefix(std::min(digits.size() + 1, version.size()));
  }
  // The sum is kept in 64 bits, so a large first piece is detected here instead of overflowing.
  if (!std::in_range<int>(total)) return std::nullopt;
  return static_cast<int>(total);
}

LocalizeType GetSystemLocalizeType() {
  // English serves until the term store exists.
  return TermStore::IsNull() ? LocalizeType::English : TermStore::I().SystemLanguage();
}

std::string LanguageSpace(LocalizeType language) { return language == LocalizeType::Japanese ? "" : " "; }

// Ids from 700000 to 899999 all count as sacred treasures. Below that the id is rounded down to
// its hundred thousand, so 300005 gives 300000, `Common`; negative ids other than -1 and -2 give
// `None`.
ItemKind GetItemKind(int id) {
  if (id == -1 || id == -2) return static_cast<ItemKind>(id);
  if (id >= 900000) return ItemKind::SpecialStatus;
  if (id >= 700000) return ItemKind::SacredTreasure;
  return static_cast<ItemKind>(std::max(id, 0) / 100000 * 100000);
}

bool IsInfinity(int id) {
  using enum ItemType;
  const auto type = static_cast<ItemType>(id);
  // Compares by range, so it depends on the numbering of `ItemType`: 300002 to 300004, 300013 to
  // 300019, and 300024. An item numbered into a range becomes unbounded without a change here.
  return (type >= Gold && type <= HiddenTreasureFragment) || (type >= Protein && type <= MoonSand) ||
         type == GuardianOrb;
}

// Draws from a copy, so the caller's generator does not advance.
int GetSeed(Random state) { return static_cast<int>(state.Next()); }

std::string CreatePassword(int length) {
  // A negative length becomes 0; cast directly to `size_t` it would be enormous.
  return SecureRandom::Text(static_cast<size_t>(std::max(length, 0)),
                            "abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789");
}

std::string SizeHtmlText(std::string_view text, int size) { return fmt::format("<size={}>{}</size>", size, text); }

std::string SizeHtmlTextPercent(std::string_view text, float size) {
  // Up to seven significant digits without trailing zeros: 50 gives "50%" and 12.5 gives "12.5%".
  return fmt::format("<size={:.7g}%>{}</size>", size, text);
}

std::string SizeHtmlTextRate(std::string_view text, float rate) { return SizeHtmlTextPercent(text, rate * 100); }

std::string ColorDigits(Color color) {
  // Clamping keeps each channel at two digits, even for colours with channels above 1, as
  // `HSVToRGB` can return.
  const auto byte = [](float channel) { return RoundToInt(Clamp01(channel) * 255); };
  return fmt::format("{:02X}{:02X}{:02X}{:02X}", byte(color.r), byte(color.g), byte(color.b), byte(color.a));
}

// Without a colour the text stays untagged.
std::string ColorHtmlText(std::string_view text, std::optional<Color> color) {
  return color ? ColorHtmlText(text, ColorDigits(*color)) : std::string(text);
}

std::string ColorHtmlText(std::string_view text, std::string_view color) {
  return color.empty() ? std::string(text) : fmt::format("<color=#{}>{}</color>", color, text);
}

std::string GetTextSprite(TextSpriteType type) { return fmt::format("<sprite={}>", static_cast<int>(type)); }

}  // namespace Vessil::Define
