#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/draw/Sprite.h"
#include "engine/draw/Texture.h"

namespace Engine {

/// Packs pictures into a few large textures as they come to be drawn, so that a whole screen shares a draw call.
/// Large and repeating pictures get a texture each.
class Atlas {
 public:
  static constexpr int PageSize = 2048;
  /// Pictures lie on a grid of this many pixels and keep a margin as wide, which keeps them apart in `MipLevels`.
  static constexpr int Cell = 8;
  static constexpr int MipLevels = 4;

  Atlas();
  ~Atlas();

  /// Reads only the size from the PNG file. Throws `ContentError` if it is none.
  TextureRegion Place(const std::string& file, bool repeats);
  /// Frees the picture's texture if it has one to itself, and says whether it had.
  bool Remove(const TextureRegion& region);

 private:
  struct Page;

  std::vector<std::unique_ptr<Page>> pages;
  std::vector<std::unique_ptr<Texture>> singles;
};

}  // namespace Engine
