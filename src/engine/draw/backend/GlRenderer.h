#pragma once

#include <array>
#include <chrono>
#include <optional>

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

  /// Has the driver compile now what it would otherwise compile in the middle of some later frame.
  void WarmUp();
  /// Clears the bound framebuffer to black and draws the canvas into `viewport`, in pixels from the lower left. It
  /// spends a few milliseconds at most on the atlas's new pictures, and leaves out those that are still to come.
  /// Draws nothing, and answers false, if the result would be that of the last call, or would lack a part of a screen's
  /// figure or new page that a few more frames should bring.
  /// While the game `isResting`, pictures that are hidden are not fetched, and nothing waits for them.
  bool Render(const DrawList& list, const Rect& viewport, Atlas& atlas, bool isResting = false);
  /// Makes the next `Render` draw, changed or not.
  void Invalidate() { drawnViewport = {}; }
  /// Draws into memory, at `scale` pixels to a canvas unit, having waited for every picture.
  Picture Capture(const DrawList& list, float scale);

  /// What was drawn last.
  const VisibleQuads& Drawn() const { return visible; }

 private:
  void Sift(const DrawList& list, const Rect& viewport);
  void Draw(Vec2 canvasSize, const Rect& viewport);
  void UploadQuads(std::span<const VisibleQuads::Quad> quads);
  GlProgram& Program(Shading shading);

  TextureUse textureUse;
  std::array<std::optional<GlProgram>, 4> programs;
  GlTextures textures;
  unsigned vertexArray = 0, vertexBuffer = 0, indexBuffer = 0;
  std::size_t indexedQuads = 0;
  VisibleQuads visible, previous;
  Rect drawnViewport;
  int drawnArrivals = 0;
  std::optional<std::chrono::steady_clock::time_point> partialSince;  ///< While an awaited picture is missing.
};

}  // namespace Engine
