#pragma once

#include <array>

#include "battle/units/UnitFigure.h"

namespace Vessil::MainGame::Battle {

inline constexpr Stance HeroStance{0.8f};
inline constexpr Stance GuardianStance{1, {0.12f, 0.22f}};
inline constexpr float ComradeScale = 0.66f;

/// By `ComradeType`. Seven stand on the ground, and those whom they would hide ride above them.
inline constexpr std::array<Stance, 13> ComradeStanceList{{
    {},
    {ComradeScale, {-0.06f, 0.06f}},        // Ash
    {ComradeScale, {-0.09f, -0.1f}},        // Mochi
    {ComradeScale, {-0.05f, 0}},            // Kuro
    {ComradeScale, {0.4f, -0.06f}},         // Biscuit
    {ComradeScale, {-0.28f, 0.46f}, true},  // Patch
    {ComradeScale, {0.33f, 0}},             // Sir Tabby
    {ComradeScale, {-0.04f, 0.5f}, true},   // Mimi
    {ComradeScale, {0.4f, 0.42f}, true},    // Sprocket
    {ComradeScale, {-0.08f, 0.24f}, true},  // Willow
    {ComradeScale, {-0.02f, 0}},            // Cleo
    {ComradeScale, {0.24f, -0.04f}},        // Yuki
    {ComradeScale, {-0.1f, 0.56f}},         // Nova, who flies anyway
}};

}  // namespace Vessil::MainGame::Battle
