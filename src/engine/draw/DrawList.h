#pragma once

#include <array>
#include <cstdint>
#include <span>
#include <vector>

#include "engine/Forward.h"
#include "engine/draw/Vertex.h"

namespace Engine {

/// One frame's quads in canvas units, back to front, grouped into as few draw calls as they allow. A new call
/// begins only at a mask or when a call's texture slots are full. Shapes wholly outside the clip are dropped.
class DrawList {
 public:
  static constexpr int TextureSlots = 8;
  static constexpr int MaxMaskDepth = 8;

  enum class MaskSide { Inside, Outside };

  /// One draw call. Every open mask owns one bit of the stencil buffer.
  struct Batch {
    enum class Kind { Color, SetMask, ClearMask };

    Kind kind = Kind::Color;
    std::uint8_t stencilBits = 0;   ///< The bits to test, or the bit to set or clear.
    std::uint8_t stencilValue = 0;  ///< What the tested bits must be.
    std::uint32_t firstQuad = 0, quadCount = 0;
    int textureCount = 0;
    std::array<const Texture*, TextureSlots> textures{};
  };

  /// Empties the list, keeping its memory. The canvas has its origin at the lower left corner.
  void Reset(Vec2 canvasSize);

  // `transform` takes positions to the canvas. A null sprite draws plain colour. A quad is four corners in order
  // around it.
  void AddRect(const Sprite* sprite, const Rect& rect, const Affine& transform, const Paint& paint = {},
               const Rect& uv = {0, 0, 1, 1});
  void AddQuads(const Sprite* sprite, std::span<const Vertex> corners, const Affine& transform,
                const Paint& paint = {});
  /// Quads straight from a texture, such as glyphs. The texture must live until the list has been rendered.
  void AddQuads(const Texture& texture, std::span<const Vertex> corners, const Affine& transform,
                const Paint& paint = {});

  /// Confines what follows to an upright rectangle of the canvas, within any clip already in force. Free.
  void PushClip(const Rect& rect);
  void PopClip();
  const Rect& Clip() const { return clips.back(); }

  /// Shapes added between `BeginMask` and `EndMask` are not shown: their opaque parts form a mask, and what follows
  /// until `PopMask` shows on one side of it only. Masks nest. Each costs about four draw calls.
  void BeginMask();
  void EndMask(MaskSide side = MaskSide::Inside);
  void PopMask();

  Vec2 CanvasSize() const { return clips.front().Size(); }
  std::span<const PackedVertex> Vertices() const { return vertices; }
  /// For each quad, the picture that it shows, or null.
  std::span<const AtlasEntry* const> Pictures() const { return pictures; }
  std::span<const Batch> Batches() const { return batches; }
  int DrawCalls() const { return static_cast<int>(batches.size()); }

 private:
  /// The batches that drew an open mask, which are drawn again to erase it.
  struct Mask {
    std::size_t firstBatch = 0, endBatch = 0;
  };

  void Add(const Texture* texture, const AtlasEntry* picture, std::span<const Vertex> corners, const Affine& transform,
           const Paint& paint);
  /// Makes the last batch one that can draw from the texture, and gives the texture's slot in it.
  int SlotFor(const Texture* texture);

  std::vector<PackedVertex> vertices;
  std::vector<const AtlasEntry*> pictures;
  std::vector<Batch> batches;
  std::vector<Rect> clips{Rect{}};
  std::vector<Mask> masks;
  Batch state;  ///< The kind and stencil test of what is added now.
  bool isBatchOpen = false;
};

}  // namespace Engine
