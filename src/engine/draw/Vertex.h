#pragma once

#include <array>
#include <cstdint>

#include "engine/base/Math.h"

namespace Engine {

/// A corner of a shape as its maker gives it.
struct Vertex {
  Vec2 position;
  /// For a sprite, a fraction of the picture from its lower left corner. For a bare texture, texture coordinates.
  Vec2 uv;
  Color color;
};

/// How a shape is coloured beyond its vertices' own colours. Changing any of it never costs a draw call.
struct Paint {
  Color tint;                    ///< Multiplies the vertex colours; its alpha fades the outline too.
  Color dark = Color::Black();   ///< What the picture's black becomes, for a two-colour tint.
  Color flash = Color::Clear();  ///< Covers the picture by as much as its alpha says.
  bool isGrey = false;
  bool isAdditive = false;

  // For distance textures only.
  Color outline = Color::Clear();
  float outlineWidth = 0;  ///< Outwards from the edge, as a share of the texture's range of values: below 0.5.
};

/// A corner as the shader reads it. It carries its whole paint and clip, so that unlike shapes share a draw call.
struct PackedVertex {
  using Bytes = std::array<std::uint8_t, 4>;
  enum class Mode : std::uint8_t { Plain, Picture, Grey, Distance };
  static constexpr float ClipSteps = 8;  ///< Per canvas unit.

  Vec2 position, uv;
  Bytes color;
  Bytes second;  ///< The dark colour of a picture, or the outline of a glyph.
  std::uint8_t slot;
  Mode mode;
  std::uint8_t isAdditive;
  std::uint8_t outlineWidth;         ///< 255 is half the distance range.
  std::array<std::int16_t, 4> clip;  ///< Left, bottom, right, top.
};

}  // namespace Engine
