/*
 * Loads term tables from JSON and searches two of them: the current language's, then English. The
 * English one is loaded at construction and stays as the fallback, while `SetLanguage` replaces
 * the other.
 */
#include "core/localization/TermStore.h"

#include <fmt/format.h>

#include "core/localization/Languages.h"
#include "engine/assets/Assets.h"
#include "engine/data/Json.h"
#include "engine/device/Device.h"

namespace Vessil {
namespace {

std::optional<std::string> ReadFromAssets(const std::string& key) {
  const std::optional<AssetFile> file = Assets::IsNull() ? std::nullopt : Assets::I().Locate(key);
  return file ? std::optional(file->Read()) : std::nullopt;
}

}  // namespace

TermStore::TermStore() : TermStore(ReadFromAssets, Device::IsNull() ? "en" : Device::I().Locale()) {}

// `Load` already calls `readAsset` here, so that member must stay declared before `english`.
TermStore::TermStore(AssetReader readAsset, std::string_view systemLocale)
    : readAsset(std::move(readAsset)),
      systemLanguage(LanguageOfLocale(systemLocale)),
      english(Load(LocalizeType::English)) {}

void TermStore::SetLanguage(LocalizeType newLanguage) {
  newLanguage = CodesOf(newLanguage).type;
  if (newLanguage == language) return;
  // English needs no second table, since `Find` goes on to `english`. If `Load` throws, the old
  // table and language both stay in place.
  translated = newLanguage == LocalizeType::English ? Table{} : Load(newLanguage);
  language = newLanguage;
  // Raised last, so that listeners already read the new language and its texts.
  OnLanguageChanged.Raise();
}

std::string TermStore::Translate(std::string_view term) const {
  if (const std::string* text = Find(term)) return *text;
  missingTerms.emplace(term);
  return {};
}

// A translated text for the same term still wins in `Find`.
void TermStore::Add(std::string term, std::string text) { english.insert_or_assign(std::move(term), std::move(text)); }

TermStore::Table TermStore::Load(LocalizeType tableLanguage) const {
  const std::string key = fmt::format("Text/{}.json", CodesOf(tableLanguage).tag);
  const std::optional<std::string> file = readAsset(key);
  // Without a file the table is empty, so that language reads as English throughout.
  if (!file) return {};

  std::string error;
  const std::optional<Json> terms = Json::Parse(*file, &error);
  if (!terms) throw JsonError(key + ": " + error);
  Table table;
  for (const auto& [term, text] : terms->AsObject()) table.emplace(term, text.AsString());
  return table;
}

const std::string* TermStore::Find(std::string_view term) const {
  for (const Table* table : {&translated, &english}) {
    // A term whose text is empty counts as found and does not fall through to English.
    if (const auto found = table->find(term); found != table->end()) return &found->second;
  }
  return nullptr;
}

}  // namespace Vessil
