#pragma once

#include "engine/base/Math.h"

namespace Engine {

/// A graphics card wants few draw calls. A software rasteriser pays at every pixel for every texture that the shader
/// could read, and is four times as fast with one texture and more calls.
enum class TextureUse { AllSlots, OneSlot };

/// The one shader program. It reads `PackedVertex` and writes premultiplied colour.
class GlProgram {
 public:
  /// Throws `std::runtime_error` if the driver rejects it.
  explicit GlProgram(TextureUse textureUse);
  GlProgram(const GlProgram&) = delete;
  ~GlProgram();

  /// Points the shader's inputs at the bound vertex buffer.
  static void DescribeVertices();

  void Use(Vec2 canvasSize) const;
  /// Pixels less opaque than this are discarded, which gives a mask its shape.
  void SetAlphaCutoff(float alpha) const;

 private:
  unsigned name;
};

}  // namespace Engine
