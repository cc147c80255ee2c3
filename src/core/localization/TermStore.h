#pragma once

#include <functional>
#include <map>
#include <optional>
#include <set>
#include <string>
#include <string_view>

#include "core/localization/LocalizeType.h"
#include "engine/base/Service.h"
#include "engine/text/TermSource.h"

namespace Vessil {

/// The texts of the current language, by term ("Sheet/Key"). A term that the language lacks is shown in English; one
/// that English lacks too reads as empty and is remembered, so that a play test can report it.
class TermStore : public TermSource, public Service<TermStore> {
 public:
  using Service<TermStore>::I;
  using Service<TermStore>::IsNull;

  /// Gives the contents of a file of the asset tree, such as "Text/en.json", if there is one.
  using AssetReader = std::function<std::optional<std::string>(const std::string& key)>;

  /// Starts in English, with the tables of `Assets` and the locale of `Device` if those are alive. Throws `JsonError`
  /// for a broken table.
  TermStore();
  TermStore(AssetReader readAsset, std::string_view systemLocale);

  LocalizeType SystemLanguage() const { return systemLanguage; }
  LocalizeType Language() const { return language; }
  /// Raises `OnLanguageChanged` if it is a change.
  void SetLanguage(LocalizeType newLanguage);

  std::string Translate(std::string_view term) const override;
  bool HasTerm(std::string_view term) const override { return Find(term) != nullptr; }
  /// Adds or replaces an English text.
  void Add(std::string term, std::string text);

  const std::set<std::string>& MissingTerms() const { return missingTerms; }

 private:
  using Table = std::map<std::string, std::string, std::less<>>;

  Table Load(LocalizeType tableLanguage) const;
  const std::string* Find(std::string_view term) const;

  AssetReader readAsset;
  LocalizeType systemLanguage;
  LocalizeType language = LocalizeType::English;
  Table english;
  Table translated;
  mutable std::set<std::string> missingTerms;
};

}  // namespace Vessil
