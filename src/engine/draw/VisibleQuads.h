#pragma once

#include <functional>
#include <span>
#include <vector>

#include "engine/draw/Coverage.h"
#include "engine/draw/DrawList.h"

namespace Engine {

/// A picture whose pixels are in its texture.
struct ReadyPicture {
  Coverage coverage;  ///< In texture coordinates.
  /// The rows that the texture really holds, as a range of v.
  float firstV = 0, lastV = 1;
};

/// The least that a shader must do for a quad.
enum class Shading : std::uint8_t { Plain, Picture, Glyph, Everything };

/// What of a draw list would reach the eye: its quads less whatever is clipped, clear in its picture, or behind
/// something opaque. No screen has to say what it hides, and one that fades or slides hides just what it covers.
class VisibleQuads {
 public:
  struct Corner {
    PackedVertex vertex;
    float detail;  ///< For a picture, the texels to a pixel; for a glyph, the change of its field over a pixel.
  };
  struct Quad {
    std::array<Corner, 4> corners;
  };
  /// Consecutive quads of one batch, texture slot and shading.
  struct Run {
    std::uint32_t batch, firstQuad, quadCount;
    std::uint8_t slot;
    Shading shading;
  };
  /// Null for a picture that has not arrived.
  using PictureFinder = std::function<const ReadyPicture*(const AtlasEntry&)>;

  void Sift(const DrawList& list, float pixelsPerUnit, const PictureFinder& find);

  /// Back to front.
  std::span<const Quad> Quads() const { return quads; }
  std::span<const Run> Runs() const { return runs; }
  std::span<const DrawList::Batch> Batches() const { return batches; }
  /// The pictures that would have been seen had they arrived.
  std::span<const AtlasEntry* const> Missing() const { return missing; }

  /// Whether the two make the same picture from the same pixels.
  bool LooksLike(const VisibleQuads& other) const;

 private:
  struct Source;

  void Add(const Source& source, const ReadyPicture* picture);
  void AddWhole(const Source& source, const ReadyPicture* picture);
  void AddPart(const Source& source, const Box& part, const ReadyPicture* picture, float lap);
  void Push(const Source& source, Quad quad, Shading shading, const ReadyPicture* picture, float lap);
  void AddCover(const Box& box);
  bool IsHidden(const Box& box) const;
  /// Calls `visit` with the parts of the box that no cover from `first` on hides, for as long as it answers true.
  bool VisitUncovered(const Box& box, std::size_t first, const auto& visit) const;

  std::vector<Quad> quads;
  std::vector<Run> runs;
  std::vector<DrawList::Batch> batches;
  std::vector<const AtlasEntry*> missing;
  std::vector<Box> covers;
  Box canvas;
  float pixelsPerUnit = 1;
};

}  // namespace Engine
