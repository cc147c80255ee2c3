#pragma once

#include "core/Namespaces.h"
#include "engine/base/Math.h"

/// Measures on the battle's ground plane, which is x and z.
namespace Vessil::Utility::Vector3Extension {

constexpr Vec2 ParallelPosition(Vec3 v) { return {v.x, v.z}; }
inline float ParallelDistance(Vec3 v) { return ParallelPosition(v).Length(); }

}  // namespace Vessil::Utility::Vector3Extension
