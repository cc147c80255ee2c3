#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "core/localization/LocalizeSheet.h"
#include "core/localization/LocalizeType.h"

/// Looks texts up in the current language. An unknown term gives the empty text, and so does every term while no
/// `TermStore` is alive: the rules run without one.
namespace Vessil::Localization {

/// The text of a whole term, such as "Common/OK".
std::string GetText(std::string_view term);
/// The text of "Sheet/key", or of "Sheet/key_number".
std::string GetText(LocalizeSheet sheet, std::string_view key, std::optional<int> number = std::nullopt);
/// With the sheet's name as the key: "Item/Item_300001".
std::string GetText(LocalizeSheet sheet, int number);

/// For terms that may rightly be absent; `GetText` would report them as missing.
bool HasText(std::string_view term);

std::string Term(LocalizeSheet sheet, std::string_view key, std::optional<int> number = std::nullopt);
std::string_view Name(LocalizeSheet sheet);

LocalizeType Language();
/// The language's folder in web links. Pages that are not fully localized exist in five languages only.
std::string_view Path(LocalizeType language, bool isFullLocalize);

}  // namespace Vessil::Localization
