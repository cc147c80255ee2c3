/*
 * Builds term names from a sheet, a key and an optional number, and reads their text from
 * TermStore. Without a store, texts are empty, no term exists and the language is English.
 */
#include "core/localization/Localization.h"

#include <fmt/format.h>

#include "core/localization/Languages.h"
#include "core/localization/TermStore.h"
#include "engine/base/Enum.h"

namespace Vessil::Localization {

std::string GetText(std::string_view term) { return TermStore::IsNull() ? "" : TermStore::I().Translate(term); }

std::string GetText(LocalizeSheet sheet, std::string_view key, std::optional<int> number) {
  return GetText(Term(sheet, key, number));
}

// Uses the sheet's own name as the key, so number 3 gives a term of the form Sheet/Sheet_3.
std::string GetText(LocalizeSheet sheet, int number) { return GetText(sheet, Name(sheet), number); }

bool HasText(std::string_view term) { return !TermStore::IsNull() && TermStore::I().HasTerm(term); }

// Tests whether a number is present, not its value, so 0 still adds _0.
std::string Term(LocalizeSheet sheet, std::string_view key, std::optional<int> number) {
  return number ? fmt::format("{}/{}_{}", Name(sheet), key, *number) : fmt::format("{}/{}", Name(sheet), key);
}

// Terms contain the enumerator's name, so renaming a sheet in code changes its terms.
std::string_view Name(LocalizeSheet sheet) { return EnumName(sheet); }

LocalizeType Language() { return TermStore::IsNull() ? LocalizeType::English : TermStore::I().Language(); }

std::string_view Path(LocalizeType language, bool isFullLocalize) {
  // Relies on the enum's order: languages after SimplifiedChinese have only fully localized pages.
  const bool hasPages = isFullLocalize || language <= LocalizeType::SimplifiedChinese;
  return CodesOf(hasPages ? language : LocalizeType::English).link;
}

}  // namespace Vessil::Localization
