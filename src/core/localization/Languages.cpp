/*
 * Holds the table of display languages and searches it by enum value or by locale.
 */
#include "core/localization/Languages.h"

namespace Vessil {
namespace {

using enum LocalizeType;

// English must stay first, as CodesOf falls back to entry 0.
constexpr LanguageCodes AllLanguages[] = {
    {English, "en", "en"},
    {Japanese, "ja", "jp"},
    {Korean, "ko", "kr"},
    {TraditionalChinese, "zh-Hant", "tw"},
    {SimplifiedChinese, "zh-Hans", "cn"},
    {Spanish, "es", "es"},
    {French, "fr", "fr"},
    {Portuguese, "pt", "pt"},
    {German, "de", "de"},
    {Italian, "it", "it"},
    {Vietnamese, "vi", "vi"},
    {Thai, "th", "th"},
    {Indonesian, "id", "id"},
};

/// Desktop locales name a region in place of the script.
LocalizeType ChineseOfLocale(std::string_view locale) {
  const auto has = [&](std::string_view part) { return locale.find(part) != std::string_view::npos; };
  // The script outranks the region, so zh-Hans-HK is Simplified. A bare zh names neither and gives
  // English.
  if (has("Hans")) return SimplifiedChinese;
  if (has("Hant") || has("TW") || has("HK") || has("MO")) return TraditionalChinese;
  return has("CN") || has("SG") ? SimplifiedChinese : English;
}

}  // namespace

const LanguageCodes& CodesOf(LocalizeType language) {
  for (const auto& codes : AllLanguages) {
    if (codes.type == language) return codes;
  }
  return AllLanguages[0];
}

LocalizeType LanguageOfLocale(std::string_view locale) {
  // Keeps the part before the first separator, so pt_BR.UTF-8 becomes pt; without a separator the
  // whole text is kept.
  const std::string_view language = locale.substr(0, locale.find_first_of("-_.@"));
  // Chinese needs its own path, since the table's tags are zh-Hant and zh-Hans and a bare zh would
  // match neither.
  if (language == "zh") return ChineseOfLocale(locale);
  for (const auto& codes : AllLanguages) {
    if (codes.tag == language) return codes.type;
  }
  return English;
}

}  // namespace Vessil
