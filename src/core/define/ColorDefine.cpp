/*
 * Picks the colour for a rarity or a special-move category and converts hue, saturation and value
 * to a colour. The two lookups return the constants of the header and have a fallback, so each
 * value gives a colour.
 */
#include "core/define/ColorDefine.h"

namespace Vessil::ColorDefine {

Color RarityColor(RarityType rarity) {
  switch (rarity) {
    case RarityType::Uncommon: return UncommonRare;
    case RarityType::Rare: return RareRare;
    case RarityType::Epic: return EpicRare;
    case RarityType::Legend: return LegendRare;
    case RarityType::Ultimate: return UltimateRare;
    case RarityType::God: return GodRare;
    // Common and values without a case of their own share this colour.
    default: return CommonRare;
  }
}

Color CategoryColor(SpecialMoveCategory category) {
  switch (category) {
    case SpecialMoveCategory::Wisdom: return WisdomCategory;
    case SpecialMoveCategory::Fire: return FireCategory;
    case SpecialMoveCategory::Sky: return SkyCategory;
    case SpecialMoveCategory::Magic: return MagicCategory;
    default: return CatPadCategory;
  }
}

Color HSVToRGB(float h, float s, float v, float a) {
  // Each channel follows the same ramp around the six sectors of the hue circle, from its own starting sector.
  const auto channel = [&](float start) {
    float sector = start + h / 60;
    // Wraps into 0 to 6; `floor` rounds down, so a negative hue wraps as well.
    sector -= 6 * std::floor(sector / 6);
    // The clamped term is how far the channel drops from full value. For hue 0 at full saturation
    // and value, red starts at 5, gives min(5, -1), clamped to 0, and stays 1; green and blue both
    // reach 1 and drop to 0.
    return v / 100 * (1 - s / 100 * Clamp01(std::min(sector, 4 - sector)));
  };
  return {channel(5), channel(3), channel(1), a / 100};
}

}  // namespace Vessil::ColorDefine
