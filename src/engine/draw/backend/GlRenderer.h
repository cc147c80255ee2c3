#pragma once

#include "engine/draw/DrawList.h"
#include "engine/draw/Picture.h"
#include "engine/draw/backend/GlProgram.h"
#include "engine/draw/backend/GlTextures.h"

namespace Engine {

/// Turns draw lists into pixels with OpenGL ES 3. Its context must be current for as long as it lives.
class GlRenderer {
 public:
  explicit GlRenderer(TextureUse textureUse = BestTextureUse());
  ~GlRenderer();

  static TextureUse BestTextureUse();

  /// Clears the bound framebuffer to black and draws the canvas into `viewport`, in pixels from the lower left.
  void Render(const DrawList& list, const Rect& viewport);
  /// Draws into memory, at `scale` pixels to a canvas unit.
  Picture Capture(const DrawList& list, float scale);

 private:
  void ApplyStencil(const DrawList::Batch& batch) const;
  void DrawAtOnce(const DrawList::Batch& batch);
  void DrawByTexture(const DrawList& list, const DrawList::Batch& batch);

  TextureUse textureUse;
  GlProgram program;
  GlTextures textures;
  unsigned vertexArray = 0, vertexBuffer = 0, indexBuffer = 0;
};

}  // namespace Engine
