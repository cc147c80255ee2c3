#pragma once

#include <array>
#include "core/Namespaces.h"
#include "engine/base/Math.h"

namespace Vessil::MainGame::Battle {

/// Where each `ComradeType` keeps station, in field units from its leader; x counts forwards.
inline constexpr std::array<Vec3, 13> ComradePositionOffsetList{{
    {0, 0, 0},
    {-9.2f, 0, 10},
    {-12.8f, 0, -21},
    {-6.2f, 0, -34},
    {-33.5f, 0, -24},
    {-15, 0, 20},
    {-40.5f, 0, -11},
    {-12, 0, 30},
    {-33, 0, 18},
    {-31, 0, 8},
    {-18, 0, 6},
    {-28, 0, -8},
    {-21, 0, 18},
}};

inline constexpr Vec3 GuardianPositionOffset{-18, 0, 35};

}  // namespace Vessil::MainGame::Battle
