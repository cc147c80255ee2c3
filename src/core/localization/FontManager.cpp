/*
 * Passes a language change on to the fonts and the term store, and looks up fonts, language names
 * and outline presets. Language lookups go through CodesOf, so None and unknown values are treated
 * as English.
 */
#include "core/localization/FontManager.h"

#include "core/localization/Languages.h"
#include "core/localization/TermStore.h"
#include "engine/text/Fonts.h"

namespace Vessil {

// The language is recorded even if a singleton is absent, and a repeated call returns at once.
// Fonts and TermStore should therefore exist before the call that is meant to reach them.
void FontManager::SetFont(Vessil::LocalizeType type) {
  if (type == localizeType) return;
  localizeType = type;
  if (!Fonts::IsNull()) Fonts::I().SetLocale(std::string(CodesOf(type).tag));
  if (!TermStore::IsNull()) TermStore::I().SetLanguage(type);
}

FontFamily FontManager::GetFontAsset(Vessil::LocalizeType type) {
  return FontFamily::For(std::string(CodesOf(type).tag), FontWeight::Black);
}

// The names stand in the enum's order from 1, hence the minus one. Going through CodesOf first
// keeps None from giving index -1.
std::string_view FontManager::Localize(Vessil::LocalizeType type) {
  static constexpr std::string_view Names[] = {"Japanese",   "English", "Korean",     "Chinese (Taiwan)", "Chinese",
                                               "Spanish",    "French",  "Portuguese", "German",           "Italian",
                                               "Vietnamese", "Thai",    "Indonesian"};
  return Names[static_cast<int>(CodesOf(type).type) - 1];
}

FontManager::Preset FontManager::GetFontPreset(PresetType type) {
  switch (type) {
    case PresetType::Outline1: return {" Outline1", 0.13f};
    case PresetType::Outline2: return {" Outline2", 0.18f};
    case PresetType::Outline3: return {" Outline3", 0.08f};
    default: return {};
  }
}

// Finds the preset by its name inside the material's name, leading space included. Default has no
// name to search for and is the result when nothing matches.
FontManager::PresetType FontManager::GetPresetType(std::string_view materialName) {
  for (const PresetType type : {PresetType::Outline1, PresetType::Outline2, PresetType::Outline3}) {
    if (materialName.find(GetPresetName(type)) != materialName.npos) return type;
  }
  return PresetType::Default;
}

}  // namespace Vessil
