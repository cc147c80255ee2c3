#pragma once

#include <cstdint>
#include <span>
#include <string>
#include <vector>

#include "engine/base/Object.h"

namespace Engine {

/// A sheet of pixels to draw from. It only records what belongs where; the renderer decodes and uploads the patches
/// that it has not seen yet, so a run that shows nothing pays for no pixels. Rows run from the top, and so does v.
class Texture : public Object {
 public:
  enum class Format {
    Color,     ///< Four bytes a pixel, premultiplied.
    Distance,  ///< One byte a pixel: the signed distance to a glyph's edge, which lies at 128; inside is higher.
  };

  /// How much the value in a distance texture changes, where it slopes, over one unit of texture coordinate.
  static constexpr float DistanceSlope = 2048.f / 24;

  /// Either pixels in the texture's format or the path of a picture file.
  struct Patch {
    int x = 0, y = 0, width = 0, height = 0;
    std::vector<std::uint8_t> pixels;
    std::string file;
    int bleed = 0;  ///< How far a picture's edge is repeated outwards, so that filtering never reads a neighbour.
  };

  /// Starts out all zero.
  Texture(int width, int height, Format format, bool repeats = false)
      : width(width), height(height), format(format), repeats(repeats) {}

  int Width() const { return width; }
  int Height() const { return height; }
  Format PixelFormat() const { return format; }
  bool Repeats() const { return repeats; }
  std::span<const Patch> Patches() const { return patches; }

  void Write(Patch patch) { patches.push_back(std::move(patch)); }
  /// Back to all zero, giving up the video memory.
  void Clear() {
    patches.clear();
    ExpireHandles();
  }

 private:
  int width, height;
  Format format;
  bool repeats;
  std::vector<Patch> patches;
};

}  // namespace Engine
