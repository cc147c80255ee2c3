#pragma once

#include "core/Namespaces.h"
#include "engine/base/Math.h"

/// Angles, in degrees, and vectors in the plane.
namespace Vessil::Utility::MathEx {

inline Vec2 GetVector(float angle) { return {std::cos(angle * DegreesToRadians), std::sin(angle * DegreesToRadians)}; }
inline float GetAngle(Vec2 vector) { return std::atan2(vector.y, vector.x) * RadiansToDegrees; }
constexpr float GetVectorDot(Vec2 a, Vec2 b) { return a.x * b.x + a.y * b.y; }
constexpr float GetVectorCross(Vec2 a, Vec2 b) { return a.x * b.y - a.y * b.x; }

/// The number of decimal digits; 1 for zero and for negative numbers.
constexpr int Digit(int num) { return num < 10 ? 1 : 1 + Digit(num / 10); }

}  // namespace Vessil::Utility::MathEx
