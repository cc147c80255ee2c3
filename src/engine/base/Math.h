#pragma once

#include <algorithm>
#include <cmath>
#include <concepts>
#include <cstdint>
#include <limits>

namespace Engine {

inline constexpr float Pi = 3.14159265358979f;
inline constexpr float DegreesToRadians = Pi / 180;
inline constexpr float RadiansToDegrees = 180 / Pi;

/// Truncates toward zero. Values out of range stop at the integer's limits, and not-a-number gives 0.
template <std::integral To, std::floating_point From>
constexpr To SaturatingCast(From value) {
  using Limits = std::numeric_limits<To>;
  if (value != value) return 0;
  if (value <= static_cast<From>(Limits::min())) return Limits::min();
  if (value >= static_cast<From>(Limits::max())) return Limits::max();
  return static_cast<To>(value);
}

inline int FloorToInt(float value) { return SaturatingCast<int>(std::floor(value)); }
inline int CeilToInt(float value) { return SaturatingCast<int>(std::ceil(value)); }
/// Halves go to the even neighbour.
inline int RoundToInt(float value) { return SaturatingCast<int>(std::nearbyint(value)); }

constexpr float Clamp01(float value) { return std::clamp(value, 0.f, 1.f); }

template <class T>
constexpr T LerpUnclamped(T from, T to, float t) {
  return from + (to - from) * t;
}

/// Stays between the two ends whatever `t` is.
template <class T>
constexpr T Lerp(T from, T to, float t) {
  return LerpUnclamped(from, to, Clamp01(t));
}

struct Vec2 {
  float x = 0, y = 0;

  float Length() const { return std::sqrt(x * x + y * y); }
  Vec2 Normalized() const { return Length() > 1e-5f ? *this / Length() : Vec2{}; }

  /// Axis 0 is x and axis 1 is y, for code that treats both alike.
  constexpr float& operator[](int axis) { return axis == 0 ? x : y; }
  constexpr float operator[](int axis) const { return axis == 0 ? x : y; }

  constexpr bool operator==(const Vec2&) const = default;
  constexpr Vec2 operator-() const { return {-x, -y}; }
  constexpr Vec2 operator+(Vec2 other) const { return {x + other.x, y + other.y}; }
  constexpr Vec2 operator-(Vec2 other) const { return {x - other.x, y - other.y}; }
  constexpr Vec2 operator*(Vec2 other) const { return {x * other.x, y * other.y}; }
  constexpr Vec2 operator*(float factor) const { return {x * factor, y * factor}; }
  constexpr Vec2 operator/(float divisor) const { return {x / divisor, y / divisor}; }
  constexpr Vec2& operator+=(Vec2 other) { return *this = *this + other; }
  constexpr Vec2& operator-=(Vec2 other) { return *this = *this - other; }
  constexpr Vec2& operator*=(float factor) { return *this = *this * factor; }
};

struct Vec3 {
  float x = 0, y = 0, z = 0;

  constexpr Vec2 XY() const { return {x, y}; }
  float Length() const { return std::sqrt(x * x + y * y + z * z); }
  Vec3 Normalized() const { return Length() > 1e-5f ? *this / Length() : Vec3{}; }

  constexpr bool operator==(const Vec3&) const = default;
  constexpr Vec3 operator-() const { return {-x, -y, -z}; }
  constexpr Vec3 operator+(Vec3 other) const { return {x + other.x, y + other.y, z + other.z}; }
  constexpr Vec3 operator-(Vec3 other) const { return {x - other.x, y - other.y, z - other.z}; }
  constexpr Vec3 operator*(float factor) const { return {x * factor, y * factor, z * factor}; }
  constexpr Vec3 operator/(float divisor) const { return {x / divisor, y / divisor, z / divisor}; }
  constexpr Vec3& operator+=(Vec3 other) { return *this = *this + other; }
  constexpr Vec3& operator-=(Vec3 other) { return *this = *this - other; }
};

/// An upright rectangle from its lower left corner; y points up.
struct Rect {
  float x = 0, y = 0, width = 0, height = 0;

  static constexpr Rect FromCorners(Vec2 min, Vec2 max) { return {min.x, min.y, max.x - min.x, max.y - min.y}; }

  constexpr Vec2 Min() const { return {x, y}; }
  constexpr Vec2 Max() const { return {x + width, y + height}; }
  constexpr Vec2 Size() const { return {width, height}; }
  constexpr Vec2 Center() const { return PointAt({0.5f, 0.5f}); }
  /// (0, 0) is the lower left corner and (1, 1) the upper right.
  constexpr Vec2 PointAt(Vec2 fraction) const { return Min() + Size() * fraction; }
  constexpr bool Contains(Vec2 p) const { return p.x >= x && p.x < x + width && p.y >= y && p.y < y + height; }
  constexpr bool Overlaps(const Rect& other) const {
    return other.Max().x > x && other.x < Max().x && other.Max().y > y && other.y < Max().y;
  }
  constexpr bool operator==(const Rect&) const = default;
};

/// Straight (not premultiplied) colour, each channel from 0 to 1.
struct Color {
  float r = 1, g = 1, b = 1, a = 1;

  static constexpr Color FromRgb(std::uint32_t rgb, float alpha = 1) {
    return {(rgb >> 16 & 0xFF) / 255.f, (rgb >> 8 & 0xFF) / 255.f, (rgb & 0xFF) / 255.f, alpha};
  }
  static constexpr Color White() { return {}; }
  static constexpr Color Black() { return {0, 0, 0, 1}; }
  static constexpr Color Clear() { return {0, 0, 0, 0}; }

  constexpr Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }

  constexpr bool operator==(const Color&) const = default;
  constexpr Color operator+(Color o) const { return {r + o.r, g + o.g, b + o.b, a + o.a}; }
  constexpr Color operator-(Color o) const { return {r - o.r, g - o.g, b - o.b, a - o.a}; }
  constexpr Color operator*(Color o) const { return {r * o.r, g * o.g, b * o.b, a * o.a}; }
  constexpr Color operator*(float factor) const { return {r * factor, g * factor, b * factor, a * factor}; }
};

/// Maps points of one plane to another: where the two axes go, and where the origin goes.
struct Affine {
  Vec2 xAxis{1, 0}, yAxis{0, 1}, origin;

  /// Scales, then turns counter-clockwise, then moves.
  static Affine From(Vec2 position, float degrees, Vec2 scale) {
    if (degrees == 0) return {{scale.x, 0}, {0, scale.y}, position};
    const float sin = std::sin(degrees * DegreesToRadians), cos = std::cos(degrees * DegreesToRadians);
    return {Vec2{cos, sin} * scale.x, Vec2{-sin, cos} * scale.y, position};
  }

  constexpr Vec2 Direction(Vec2 v) const { return xAxis * v.x + yAxis * v.y; }
  constexpr Vec2 operator*(Vec2 point) const { return Direction(point) + origin; }
  /// Applies `inner` first.
  constexpr Affine operator*(const Affine& inner) const {
    return {Direction(inner.xAxis), Direction(inner.yAxis), *this * inner.origin};
  }

  constexpr float Determinant() const { return xAxis.x * yAxis.y - xAxis.y * yAxis.x; }
  float Rotation() const { return std::atan2(xAxis.y, xAxis.x) * RadiansToDegrees; }
  /// A mirror image shows as a negative y scale.
  Vec2 Scale() const { return {xAxis.Length(), std::copysign(yAxis.Length(), Determinant())}; }

  /// A transform that flattens the plane has no inverse; the result then maps every point to (0, 0).
  constexpr Affine Inverse() const {
    const float determinant = Determinant();
    if (determinant == 0) return {{}, {}, {}};
    Affine inverse{Vec2{yAxis.y, -xAxis.y} / determinant, Vec2{-yAxis.x, xAxis.x} / determinant, {}};
    inverse.origin = -inverse.Direction(origin);
    return inverse;
  }

  /// The smallest upright rectangle around the image of `rect`.
  Rect Bounds(const Rect& rect) const {
    const Vec2 half = Vec2{std::abs(xAxis.x), std::abs(xAxis.y)} * (rect.width / 2) +
                      Vec2{std::abs(yAxis.x), std::abs(yAxis.y)} * (rect.height / 2);
    const Vec2 center = *this * rect.Center();
    return Rect::FromCorners(center - half, center + half);
  }
};

}  // namespace Engine
