#pragma once

#include <chrono>
#include <optional>
#include <unordered_map>
#include <vector>

#include "engine/base/Handle.h"
#include "engine/draw/Atlas.h"
#include "engine/draw/PictureDecoder.h"
#include "engine/draw/VisibleQuads.h"
#include "engine/draw/backend/GlSideContext.h"

namespace Engine {

/// The video memory behind the textures, and the pictures on their way into it.
class GlTextures {
 public:
  using Deadline = std::chrono::steady_clock::time_point;

  /// A software rasteriser reads one mip level at a time. It also clears every new texture, which can take longer
  /// than a frame, and so makes them on another thread.
  explicit GlTextures(bool isSoftware) : isSoftware(isSoftware), sideContext(isSoftware) {}
  GlTextures(const GlTextures&) = delete;
  ~GlTextures();

  /// Binds the texture to the active unit, with its patches up to date. One that holds nothing yet is passed over.
  void Bind(const Texture& texture);
  /// Frees the memory of textures and pictures that have gone.
  void Sweep();

  /// How large the canvas is shown, which decides the mip levels of the backdrops that are fetched from now on.
  void SetPixelsPerUnit(float value) { pixelsPerUnit = value; }

  /// Null until all its pixels are in its texture.
  const ReadyPicture* Find(const AtlasEntry& entry) const;
  /// Has the pictures decoded before any others, and waits for them and uploads them until the deadline.
  void Await(std::span<const AtlasEntry* const> entries, Deadline deadline);
  /// Has all the atlas's pictures decoded, and until the deadline uploads those that are. Answers whether all are in.
  bool Fetch(const Atlas& atlas, Deadline deadline);
  /// Grows with every picture that arrives.
  int ArrivalCount() const { return arrivalCount; }

  /// Makes a texture, which its caller must delete.
  unsigned Create(Texture::Format format, int width, int height, int levels, bool repeatsAcross,
                  bool repeatsDown) const;

 private:
  struct Resident {
    Handle<const Texture> texture;
    std::shared_future<unsigned> name;
    std::size_t uploadedPatches = 0;
  };
  struct Delivery {
    Handle<const AtlasEntry> entry;
    std::future<DecodedPicture> decoding;
    DecodedPicture decoded;
    int level = 0, row = 0;  ///< How far the upload has come.
    std::optional<ReadyPicture> ready;
  };

  Resident* FindResident(const Texture& texture);
  /// Has it made if need be. `height` is that of the rows it holds.
  Resident& Reside(const Texture& texture, int height, int levels);
  int LevelsFor(const AtlasEntry& entry) const;
  Delivery& Order(const AtlasEntry& entry);
  void Upload(Delivery& delivery, Deadline deadline);

  bool isSoftware;
  float pixelsPerUnit = 1;
  GlSideContext sideContext;
  std::vector<Resident> residents;
  std::unordered_map<const AtlasEntry*, Delivery> deliveries;
  int arrivalCount = 0;
  PictureDecoder decoder;
};

}  // namespace Engine
