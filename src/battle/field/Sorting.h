#pragma once

#include "core/Namespaces.h"
#include "engine/base/Math.h"
#include "engine/field/Sorted.h"

namespace Vessil::MainGame::Battle {

/// Where things stand in the field's drawing order.
namespace Sorting {

inline constexpr SortingLayer Shadow = SortingLayer::Shadow;
inline constexpr SortingLayer Unit = SortingLayer::Unit;
inline constexpr SortingLayer Effect = SortingLayer::Effect;
inline constexpr SortingLayer UI = SortingLayer::UI;
inline constexpr float OrderRate = 100;

/// The deeper, the further behind.
inline int Order(float z) { return 10000 - FloorToInt(z * OrderRate); }

}  // namespace Sorting

}  // namespace Vessil::MainGame::Battle
