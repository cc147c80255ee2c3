#pragma once

#include <cstdint>
#include <string>

#include "core/localization/Localization.h"
#include "engine/base/Math.h"

namespace Vessil::MainGame::UI {

/// What the level gauges share: how their points run from one total to another, and how they are written.
namespace GaugeRun {

inline constexpr float Seconds = 1;

/// Eases in and out, from 0 to 1.
constexpr float ValueRate(float value) {
  const float v = 2 * Clamp01(value);
  return v < 1 ? 0.5f * v * v : -0.5f * ((v - 2) * (v - 2) - 2);
}

inline std::int64_t PointAt(std::int64_t from, std::int64_t to, float time) {
  return from + SaturatingCast<std::int64_t>(ValueRate(time / Seconds) * static_cast<double>(to - from));
}

inline float Fill(double mol, std::int64_t den) { return den > 0 ? static_cast<float>(mol / den) : 1; }

/// The fill moves smoothly even when the points are few.
inline float FillAt(std::int64_t fromMol, std::int64_t toMol, std::int64_t den, float time) {
  return LerpUnclamped(Fill(fromMol, den), Fill(toMol, den), ValueRate(time / Seconds));
}

inline std::string PointText(std::int64_t mol, std::int64_t den) {
  return std::to_string(mol) + Localization::GetText("Common/USlash") + std::to_string(den);
}

}  // namespace GaugeRun

}  // namespace Vessil::MainGame::UI
