#pragma once

#include <vector>

#include "engine/base/Handle.h"
#include "engine/draw/Texture.h"

namespace Engine {

/// The video memory behind the textures that have been drawn from.
class GlTextures {
 public:
  GlTextures() = default;
  GlTextures(const GlTextures&) = delete;
  ~GlTextures();

  /// Binds the texture to the active unit, having brought its pixels up to date.
  void Bind(const Texture& texture);
  /// Frees the memory of textures that were destroyed or cleared.
  void Sweep();

 private:
  struct Resident {
    Handle<const Texture> texture;
    unsigned name = 0;
    std::size_t uploadedPatches = 0;
  };

  std::vector<Resident> residents;
};

}  // namespace Engine
