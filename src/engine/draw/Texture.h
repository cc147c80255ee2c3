#pragma once

#include <cstdint>
#include <span>
#include <vector>

#include "engine/base/Object.h"

namespace Engine {

/// A sheet of pixels to draw from. It only records what belongs where, as the `Atlas` does for pictures; the renderer
/// uploads what it has not seen yet, so a run that shows nothing pays for no pixels. Rows run from the top, as v does.
class Texture : public Object {
 public:
  enum class Format {
    Color,     ///< Four bytes a pixel, premultiplied.
    Distance,  ///< One byte a pixel: the signed distance to a glyph's edge, which lies at 128; inside is higher.
  };

  /// How much the value in a distance texture changes, where it slopes, over one unit of texture coordinate.
  static constexpr float DistanceSlope = 2048.f / 24;

  /// Pixels in the texture's format.
  struct Patch {
    int x = 0, y = 0, width = 0, height = 0;
    std::vector<std::uint8_t> pixels;
  };

  Texture(int width, int height, Format format, bool repeats = false)
      : width(width), height(height), format(format), repeats(repeats) {}

  int Width() const { return width; }
  int Height() const { return height; }
  Format PixelFormat() const { return format; }
  bool Repeats() const { return repeats; }
  std::span<const Patch> Patches() const { return patches; }

  void Write(Patch patch) { patches.push_back(std::move(patch)); }

 private:
  int width, height;
  Format format;
  bool repeats;
  std::vector<Patch> patches;
};

}  // namespace Engine
