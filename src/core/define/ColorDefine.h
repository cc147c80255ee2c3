/*
 * Names the game's colours once, so that texts, gauges and icons agree on them, and declares the
 * functions that choose or compute one. The constants are written as red, green and blue bytes in
 * hexadecimal and are fixed at compile time. Rarity and category colours are meant to be reached
 * through the lookups, which also cover values without a colour of their own.
 */
#pragma once

#include "core/define/RarityType.h"
#include "core/define/SpecialMoveCategory.h"
#include "engine/base/Math.h"

/// The named colours of texts, gauges, rarities and special-move categories.
namespace Vessil::ColorDefine {

// Not pure black: the blue byte is higher than the other two, which gives a very dark navy.
inline constexpr Color Black = Color::FromRgb(0x0A0A26);
inline constexpr Color Red = Color::FromRgb(0xFF360E);
inline constexpr Color Blue1 = Color::FromRgb(0x0055FF);
inline constexpr Color Blue2 = Color::FromRgb(0x00AAFF);
inline constexpr Color Yellow1 = Color::FromRgb(0xFFEC1A);
inline constexpr Color Yellow2 = Color::FromRgb(0xFFFF4C);
inline constexpr Color Yellow3 = Color::FromRgb(0xF2A60C);
inline constexpr Color Orange1 = Color::FromRgb(0xFF661A);
inline constexpr Color Orange2 = Color::FromRgb(0xFF7F00);
inline constexpr Color LightBlue1 = Color::FromRgb(0x80FFFF);
inline constexpr Color LightBlue2 = Color::FromRgb(0x3E8CB3);
inline constexpr Color LightBlue3 = Color::FromRgb(0xBEDBEF);

// Each gauge state has a top and a bottom colour, pink by default.
inline constexpr Color LevelUpItemGaugeDefaultTopColor = Color::FromRgb(0xFFB2DF);
inline constexpr Color LevelUpItemGaugeDefaultBottomColor = Color::FromRgb(0xFF007F);
// The full gauge borrows two general colours, so a change to `Yellow1` or `Orange2` shows here
// too.
inline constexpr Color LevelUpItemGaugeMaxTopColor = Yellow1;
inline constexpr Color LevelUpItemGaugeMaxBottomColor = Orange2;

// Also what `RarityColor` returns for a rarity it has no case for.
inline constexpr Color CommonRare = Color::FromRgb(0xB8C2CC);
inline constexpr Color UncommonRare = Color::FromRgb(0x61F261);
inline constexpr Color RareRare = Color::FromRgb(0x4D97FF);
inline constexpr Color EpicRare = Color::FromRgb(0xCC66FF);
inline constexpr Color LegendRare = Color::FromRgb(0xFFEE33);
inline constexpr Color UltimateRare = Color::FromRgb(0xFF4D4D);
inline constexpr Color GodRare = Color::FromRgb(0xFF66FF);

// Also the fallback of `CategoryColor`.
inline constexpr Color CatPadCategory = Color::FromRgb(0xE68600);
inline constexpr Color WisdomCategory = Color::FromRgb(0x37A600);
inline constexpr Color FireCategory = Color::FromRgb(0xE53900);
inline constexpr Color SkyCategory = Color::FromRgb(0x0099E5);
inline constexpr Color MagicCategory = Color::FromRgb(0xC939E5);

// Neither lookup fails: an unlisted value gets the common or the cat-pad colour.
Color RarityColor(RarityType rarity);
Color CategoryColor(SpecialMoveCategory category);
/// The hue is in degrees and the rest in percent. A value above 100 gives channels above 1.
Color HSVToRGB(float h, float s, float v, float a);

}  // namespace Vessil::ColorDefine
