/*
 * Holds one value for each of thirteen languages and picks the one to show. `Text` asks for the
 * current language, fetches its entry through `In` and falls back to English if that is empty.
 * `Fields` hands the same members to a visitor under short codes, so a new language needs a
 * member, a case and a code.
 */
#pragma once

#include <string>

#include "core/localization/Localization.h"

namespace Vessil {

/// One `T` for each display language.
template <class T>
struct PerLanguage {
  T English, Japanese, Korean, TraditionalChinese, SimplifiedChinese, Spanish, French, Portuguese, German, Italian,
      Vietnamese, Thai, Indonesian;

  /// That language's entry, even if it is empty.
  const T& In(LocalizeType language) const {
    switch (language) {
      case LocalizeType::Japanese: return Japanese;
      case LocalizeType::Korean: return Korean;
      case LocalizeType::TraditionalChinese: return TraditionalChinese;
      case LocalizeType::SimplifiedChinese: return SimplifiedChinese;
      case LocalizeType::Spanish: return Spanish;
      case LocalizeType::French: return French;
      case LocalizeType::Portuguese: return Portuguese;
      case LocalizeType::German: return German;
      case LocalizeType::Italian: return Italian;
      case LocalizeType::Vietnamese: return Vietnamese;
      case LocalizeType::Thai: return Thai;
      case LocalizeType::Indonesian: return Indonesian;
      // `None` and `English` both land here, as does a language that has no case of its own.
      default: return English;
    }
  }

  /// In the player's language, or else in English.
  const T& Text() const {
    const T& own = In(Localization::Language());
    // The result refers into this object and must not outlive it. It is empty if the English entry
    // is empty too.
    return IsEmpty(own) ? English : own;
  }

  void Fields(auto& field) {
    field("en", English);
    field("jp", Japanese);
    field("kr", Korean);
    field("tw", TraditionalChinese);
    field("cn", SimplifiedChinese);
    field("es", Spanish);
    field("fr", French);
    field("pt", Portuguese);
    field("de", German);
    field("it", Italian);
    field("vi", Vietnamese);
    field("th", Thai);
    field("id", Indonesian);
  }

 private:
  // A string is asked through `empty()`; another `T` needs an `IsEmpty()` of its own for `Text` to
  // compile.
  static bool IsEmpty(const std::string& text) { return text.empty(); }
  static bool IsEmpty(const auto& text) { return text.IsEmpty(); }
};

}  // namespace Vessil
