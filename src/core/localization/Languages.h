#pragma once

#include <string_view>

#include "core/localization/LocalizeType.h"

namespace Vessil {

/// The codes of one display language.
struct LanguageCodes {
  LocalizeType type;
  std::string_view tag;   ///< Its language tag, which also names its term table: "ja", "zh-Hant".
  std::string_view link;  ///< Its folder on the web hosts: "jp", "tw".
};

/// English's codes for `None` and for unknown values.
const LanguageCodes& CodesOf(LocalizeType language);

/// The display language for a locale such as "pt_BR.UTF-8" or "zh-Hant-TW"; English if there is none.
LocalizeType LanguageOfLocale(std::string_view locale);

}  // namespace Vessil
