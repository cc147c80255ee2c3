#pragma once

#include "engine/draw/VisibleQuads.h"

namespace Engine {

/// A graphics card wants few draw calls. A software rasteriser pays at every pixel for all that the shader could do
/// and every texture that it could read, and is many times as fast with one texture, small shaders and more calls.
enum class TextureUse { AllSlots, OneSlot };

/// A shader program. It reads `VisibleQuads::Corner` and writes premultiplied colour.
class GlProgram {
 public:
  /// Throws `std::runtime_error` if the driver rejects it.
  GlProgram(TextureUse textureUse, Shading shading);
  GlProgram(const GlProgram&) = delete;
  ~GlProgram();

  /// Points the shader's inputs at the bound vertex buffer.
  static void DescribeVertices();

  /// Pixels less opaque than `alphaCutoff` are discarded, which gives a mask its shape.
  void Use(Vec2 canvasSize, float alphaCutoff);

 private:
  unsigned name;
  Vec2 usedCanvasSize;
  float usedAlphaCutoff = 0;
};

}  // namespace Engine
