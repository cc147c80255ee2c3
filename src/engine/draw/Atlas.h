#pragma once

#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <unordered_map>
#include <vector>

#include "engine/draw/Sprite.h"
#include "engine/draw/Texture.h"

namespace Engine {

/// A picture's place in a texture. It ends when the atlas needs the room.
struct AtlasEntry : Object {
  std::string file;
  bool isHalved = false;
  const Texture* texture = nullptr;
  std::unique_ptr<Texture> ownTexture;  ///< If it lies on no page.
  /// The pixels that it takes, from the top left: the picture, and around it `margin` or a little more.
  int x = 0, y = 0, width = 0, height = 0, margin = 0;
  Vec2 origin{0, 1};   ///< Texture coordinates of the picture's lower left corner.
  Vec2 extent{1, -1};  ///< From there to its upper right corner.
  std::int64_t lastUse = 0;
  bool isReleased = false;         ///< Its place is free as soon as a frame leaves the picture out.
  mutable bool isAwaited = false;  ///< A part of a figure or of a new page, which a window shows only whole.
};

/// Packs pictures into a few large textures as they come to be drawn, so that a whole screen shares a draw call.
/// Large and repeating pictures get a texture each. Those that have not been drawn for a while make room for others.
class Atlas {
 public:
  static constexpr int PageSize = 2048;
  /// Pictures lie on a grid of this many pixels and keep a margin as wide, which keeps them apart in `MipLevels`.
  static constexpr int Cell = 8;
  static constexpr int MipLevels = 4;
  /// A picture is idle once it has been left out of this many frames.
  static constexpr int IdleFrames = 20;
  /// What a full party's battle needs. A further page goes once it has held nothing for `SparePageFrames`.
  static constexpr int LastingPages = 2, SparePageFrames = 180;

  /// While one lives, sprites take and show a second place at half their size, which needs a quarter of the room.
  class Halving {
   public:
    Halving(Atlas& atlas, bool isOn) : atlas(atlas), wasOn(std::exchange(atlas.isHalving, isOn)) {}
    Halving(const Halving&) = delete;
    ~Halving() { atlas.isHalving = wasOn; }

   private:
    Atlas& atlas;
    bool wasOn;
  };

  Atlas();
  ~Atlas();

  /// Reads only the size from the PNG file, and that once. Throws `ContentError` if it is none.
  AtlasEntry& Place(const std::string& file, bool repeats);
  bool IsHalving() const { return isHalving; }
  void Use(AtlasEntry& entry) const { entry.lastUse = frame; }
  /// A screen turns to another page, which a window shows only with the pictures that come with it.
  void TurnPage() { turningFrame = frame + 1; }
  /// Frees what is no longer worth keeping. Draw lists made before must not be rendered after.
  void BeginFrame();

  std::span<const std::unique_ptr<AtlasEntry>> Entries() const { return entries; }
  int PageCount() const { return static_cast<int>(pages.size()); }

  /// Whether a window shows the pictures.
  bool IsWatched() const { return isWatched; }
  /// Whether a window still lacks the pixels of some picture. Never so when nothing is shown.
  bool IsFetching() const { return isWatched && !isFetched; }
  /// For the window to say, once a frame.
  void SetFetched(bool value) { isWatched = true, isFetched = value; }

 private:
  struct Page;

  bool IsIdle(const AtlasEntry& entry) const { return frame - entry.lastUse > IdleFrames; }
  void Pack(AtlasEntry& entry);
  /// Drops the idle pictures of the pages that have waited longest, and says whether there were any.
  bool MakeRoom();
  void DropIf(const auto& isDoomed);

  std::vector<std::unique_ptr<Page>> pages;
  std::vector<std::unique_ptr<AtlasEntry>> entries;
  std::unordered_map<std::string, std::pair<int, int>> sizes;  ///< In pixels, of the files placed so far.
  std::int64_t frame = 0, turningFrame = -1;
  bool isHalving = false, isWatched = false, isFetched = false;
};

}  // namespace Engine
