#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "core/localization/LocalizeType.h"
#include "core/utility/INumeralEx.h"
#include "engine/Forward.h"
#include "engine/base/Math.h"

// Only named here, so that a new item or sound rebuilds only what uses one.
namespace Vessil {
enum class BgmDefine;
enum class ItemKind;
enum class ItemType;
enum class SeDefine;
enum class TextSpriteType;
}  // namespace Vessil

/// The constants and small rules that the whole game shares.
namespace Vessil::Define {

inline constexpr const char* AppVersion = "1.0.5";

/// "1.0.5" gives 10005. Nothing unless the text starts with three integers joined by points.
std::optional<int> CalcVersion(std::string_view version);

/// The display language that fits the device's own.
LocalizeType GetSystemLocalizeType();
/// What the language puts between words.
std::string LanguageSpace(LocalizeType language);

/// An `ItemType` as the plain id that tables and rewards carry.
constexpr int ItemId(ItemType type) { return static_cast<int>(type); }
ItemKind GetItemKind(int id);
/// Whether the item's amount grows without bound, and so is a NumeralEx.
bool IsInfinity(int id);

/// `value` as the kind of amount that the item is counted in.
INumeralEx GetValue(int id, PlainNumber auto value) {
  return IsInfinity(id) ? INumeralEx(NumeralEx(value)) : INumeralEx(IntegerEx(value));
}
INumeralEx GetValue(std::integral auto value) { return IntegerEx(value); }
INumeralEx GetValue(std::floating_point auto value) { return NumeralEx(value); }

/// The seed to store for the next draw, from the generator as the last draw left it.
int GetSeed(Random state);
/// Letters and digits from the secure source, never from the game's generator.
std::string CreatePassword(int length);

/// "RRGGBBAA".
std::string ColorDigits(Color color);

// Rich-text tags.
std::string SizeHtmlText(std::string_view text, int size);
std::string SizeHtmlTextPercent(std::string_view text, float size);
std::string SizeHtmlTextRate(std::string_view text, float rate);
std::string ColorHtmlText(std::string_view text, std::optional<Color> color);
/// `color` is hexadecimal digits, without the "#".
std::string ColorHtmlText(std::string_view text, std::string_view color);
std::string GetTextSprite(TextSpriteType type);

std::string FileName(SeDefine se);
std::string FileName(BgmDefine bgm);

}  // namespace Vessil::Define
