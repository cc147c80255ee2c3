/*
 * Brings pictures from the decoder into GL textures within a deadline, and tells which can be
 * drawn. `Order` starts the decoding of an entry once, and `Upload` carries it on from wherever it
 * stopped, over as many calls as it takes; only then does `Find` give it out. `Await` does this
 * for the entries it is handed, `Fetch` for a whole atlas. Glyphs arrive by another way: `Bind`
 * uploads a texture's new patches just before it is drawn. `Sweep` frees what belongs to entries
 * and textures that are gone.
 */
#include "engine/draw/backend/GlTextures.h"

#include <GLES3/gl3.h>

#include <ranges>

#include "engine/base/ContentError.h"
#include "engine/base/Log.h"

namespace Engine {
namespace {

using Clock = std::chrono::steady_clock;

/// A picture is uploaded in strips of about this many pixels, so that a large one can be spread over frames.
constexpr int StripPixels = 1 << 17;
/// A repeating picture of this many pixels is a backdrop, and so never shown reduced.
constexpr int BackdropPixels = 1 << 21;
/// From this many pixels to a canvas unit, a software rasteriser reads only the first level of such a picture.
constexpr float FirstLevelScale = 0.71f;

// Work that is deferred to whoever asks reports `deferred`, not `timeout`, so it does not count as
// under way, and the `get` that follows does it on the spot.
bool IsUnderWay(const auto& work) { return work.wait_for(Clock::duration::zero()) == std::future_status::timeout; }

void UploadPatch(const Texture::Patch& patch) {
  // Rows of single bytes are packed without padding, while GL by default expects each to start at
  // a multiple of four.
  glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
  glTexSubImage2D(GL_TEXTURE_2D, 0, patch.x, patch.y, patch.width, patch.height, GL_RED, GL_UNSIGNED_BYTE,
                  patch.pixels.data());
}

}  // namespace

GlTextures::~GlTextures() {
  // `get` waits for a texture that is still being made, so that none is left behind.
  for (const Resident& resident : residents) glDeleteTextures(1, &resident.name.get());
}

unsigned GlTextures::Create(Texture::Format format, int width, int height, int levels, bool repeatsAcross,
                            bool repeatsDown) const {
  const bool isColor = format == Texture::Format::Color;
  // The cheaper filter reads one mip level where the other blends two.
  const GLint colorFilter = isSoftware ? GL_LINEAR_MIPMAP_NEAREST : GL_LINEAR_MIPMAP_LINEAR;

  GLuint name = 0;
  glGenTextures(1, &name);
  glBindTexture(GL_TEXTURE_2D, name);
  glTexStorage2D(GL_TEXTURE_2D, levels, isColor ? GL_RGBA8 : GL_R8, width, height);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, isColor ? colorFilter : GL_LINEAR);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, repeatsAcross ? GL_REPEAT : GL_CLAMP_TO_EDGE);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, repeatsDown ? GL_REPEAT : GL_CLAMP_TO_EDGE);
  // Glyphs have no margins of their own, and count on zero around them.
  if (!isColor) UploadPatch({0, 0, width, height, std::vector<std::uint8_t>(width * height)});
  glBindTexture(GL_TEXTURE_2D, 0);
  return name;
}

GlTextures::Resident* GlTextures::FindResident(const Texture& texture) {
  const auto found = std::ranges::find_if(residents, [&](const Resident& r) { return r.texture.Get() == &texture; });
  return found == residents.end() ? nullptr : &*found;
}

GlTextures::Resident& GlTextures::Reside(const Texture& texture, int height, int levels) {
  if (Resident* resident = FindResident(texture)) return *resident;
  // Copies what it needs from the texture, which may be gone by the time another thread runs this.
  // A texture that holds only some of its rows must not repeat downward, as its last row does not
  // meet its first.
  const auto make = [this, height, levels, width = texture.Width(), format = texture.PixelFormat(),
                     repeats = texture.Repeats(), isWhole = height == texture.Height()] {
    return Create(format, width, height, levels, repeats, repeats && isWhole);
  };
  residents.push_back({&texture, sideContext.Make(make)});
  return residents.back();
}

void GlTextures::Bind(const Texture& texture) {
  if (texture.Patches().empty() && !FindResident(texture)) return;
  Resident& resident = Reside(texture, texture.Height(), 1);
  glBindTexture(GL_TEXTURE_2D, resident.name.get());
  // Only patches added since the last call are sent: with 3 of 5 uploaded, the last two. This
  // counts on patches being appended and never removed.
  std::ranges::for_each(texture.Patches().subspan(resident.uploadedPatches), UploadPatch);
  resident.uploadedPatches = texture.Patches().size();
}

void GlTextures::Sweep() {
  std::erase_if(deliveries, [](const auto& pair) { return !pair.second.entry; });
  std::erase_if(residents, [](const Resident& resident) {
    // A texture still being made has no name to delete yet, so it stays until a later sweep.
    if (resident.texture || IsUnderWay(resident.name)) return false;
    glDeleteTextures(1, &resident.name.get());
    return true;
  });
}

const ReadyPicture* GlTextures::Find(const AtlasEntry& entry) const {
  const auto found = deliveries.find(&entry);
  return found != deliveries.end() && found->second.ready ? &*found->second.ready : nullptr;
}

int GlTextures::LevelsFor(const AtlasEntry& entry) const {
  // A repeating picture of 2048 by 1024 is just large enough. The choice is made once, at the
  // scale in force when the entry is ordered.
  const bool isBackdrop = entry.texture->Repeats() && entry.width * entry.height >= BackdropPixels;
  return isSoftware && isBackdrop && pixelsPerUnit >= FirstLevelScale ? 1 : Atlas::MipLevels;
}

GlTextures::Delivery& GlTextures::Order(const AtlasEntry& entry) {
  Delivery& delivery = deliveries[&entry];
  // A fresh map element has no entry, which marks it as not yet ordered.
  if (!delivery.entry) delivery = {&entry, decoder.Decode(entry, LevelsFor(entry))};
  return delivery;
}

void GlTextures::Await(std::span<const AtlasEntry* const> entries, Deadline deadline) {
  for (const AtlasEntry* entry : entries) {
    Order(*entry);
    decoder.Hurry(*entry);
  }
  // First what need not be waited for, so that a large picture does not hold up small ones.
  for (const AtlasEntry* entry : entries) Upload(Order(*entry), deadline);
  for (const AtlasEntry* entry : entries | std::views::reverse) {
    Delivery& delivery = Order(*entry);
    // The future is no longer valid once its result was taken, so a picture that is decoded but
    // partly uploaded is not waited for.
    if (delivery.decoding.valid()) delivery.decoding.wait_until(deadline);
    Upload(delivery, deadline);
  }
}

bool GlTextures::Fetch(const Atlas& atlas, Deadline deadline) {
  bool areAllIn = true;
  for (const auto& entry : atlas.Entries()) {
    Delivery& delivery = Order(*entry);
    // Past the deadline this returns at once, but the loop goes on, so that every entry is at
    // least ordered.
    Upload(delivery, deadline);
    areAllIn &= delivery.ready.has_value();
  }
  return areAllIn;
}

void GlTextures::Upload(Delivery& delivery, Deadline deadline) {
  if (delivery.ready || Clock::now() >= deadline) return;
  if (delivery.decoding.valid()) {
    if (IsUnderWay(delivery.decoding)) return;
    try {
      delivery.decoded = delivery.decoding.get();
    } catch (const ContentError& error) {
      Log::Defect(error.what());
      // A picture that cannot be decoded becomes ready with default values, so it is neither tried
      // again nor reported missing.
      delivery.ready.emplace();
      return;
    }
  }

  const AtlasEntry& entry = *delivery.entry;
  DecodedPicture& decoded = delivery.decoded;
  // A texture of the entry's own is made only as high as the rows that were decoded; a shared one
  // has its full height.
  const int height = entry.ownTexture ? decoded.levels.front().height : entry.texture->Height();
  const int levels = entry.ownTexture ? static_cast<int>(decoded.levels.size()) : Atlas::MipLevels;
  const std::shared_future<unsigned>& name = Reside(*entry.texture, height, levels).name;
  if (IsUnderWay(name)) return;
  glBindTexture(GL_TEXTURE_2D, name.get());
  // Level and row are references into the delivery, so a return at the deadline keeps the place
  // for the next call.
  for (int& level = delivery.level; level < std::ssize(decoded.levels); ++level, delivery.row = 0) {
    const Picture& picture = decoded.levels[level];
    for (int& row = delivery.row; row < picture.height;) {
      if (Clock::now() >= deadline) return;
      // A picture 1024 wide goes up 128 rows at a time, with the clock checked before each strip.
      const int rows = std::min(StripPixels / picture.width, picture.height - row);
      glTexSubImage2D(GL_TEXTURE_2D, level, entry.x >> level, (entry.y >> level) + row, picture.width, rows, GL_RGBA,
                      GL_UNSIGNED_BYTE, picture.At(0, row));
      row += rows;
    }
  }
  const auto toV = [&](float row) { return row / static_cast<float>(entry.texture->Height()); };
  // Set only after the last strip, so `Find` never gives out a half-filled texture. With 300 rows
  // from row 100 of a texture 1000 high, v runs from 0.1 to 0.4.
  delivery.ready = {std::move(decoded.coverage), toV(decoded.firstRow), toV(decoded.firstRow + height)};
  decoded = {};
  ++arrivalCount;
}

}  // namespace Engine
