#pragma once

#include <string>
#include <string_view>

#include "core/localization/LocalizeType.h"
#include "engine/scene/Component.h"
#include "engine/text/font/FontFamily.h"

namespace Vessil {

/// Switches the display language, fonts and texts together, and holds the outline presets that labels choose among.
class FontManager : public Component {
 public:
  enum class PresetType { Default, Outline1, Outline2, Outline3 };

  struct Preset {
    std::string_view name;
    float outlineWidth = 0;  ///< In ems.
  };

  /// Does nothing for the language already held.
  void SetFont(Vessil::LocalizeType type);
  /// `None` until the first `SetFont`.
  Vessil::LocalizeType LocalizeType() const { return localizeType; }

  static FontFamily GetFontAsset(Vessil::LocalizeType type);
  /// The language's name in English.
  static std::string_view Localize(Vessil::LocalizeType type);

  /// Outlines are drawn from the glyphs' distance fields, so one preset serves every language.
  static Preset GetFontPreset(PresetType type);
  static std::string_view GetPresetName(PresetType type) { return GetFontPreset(type).name; }
  static PresetType GetPresetType(std::string_view materialName);

 private:
  Vessil::LocalizeType localizeType = Vessil::LocalizeType::None;
};

}  // namespace Vessil
