/*
 * Gives each picture a place on a shared page or in a texture of its own, and takes places back
 * from pictures that are no longer drawn. `Place` works out sizes and texture coordinates and
 * leaves smaller pictures to `Pack`, which calls `MakeRoom` before it goes beyond the lasting
 * pages. `BeginFrame` advances the counter that idleness is measured by. Entries leave through
 * `DropIf`, which keeps each page's map of taken cells in step with them.
 */
#include "engine/draw/Atlas.h"

#include <fcntl.h>

#include <array>
#include <bitset>
#include <ranges>

#include "engine/base/ContentError.h"
#include "engine/files/FileDescriptor.h"

namespace Engine {
namespace {

constexpr int CellsPerPage = Atlas::PageSize / Atlas::Cell;
// With its margins a side of 2032 pixels comes to exactly 2048, so it still fits on an empty page.
constexpr int LargestPackedSide = Atlas::PageSize - 2 * Atlas::Cell;
constexpr int LargestPackedArea = Atlas::PageSize * Atlas::PageSize / 8;
constexpr std::uint32_t LargestSide = 8192;

/// How many pixels of idle large pictures are kept, in case the player turns back to them.
constexpr int SparePixels = 1 << 20;

// A PNG file states its width and height at bytes 16 and 20, so the first 24 bytes are enough and
// no pixels are decoded.
std::pair<int, int> SizeOf(const std::string& file) {
  std::array<char, 24> header{};
  const FileDescriptor source(open(file.c_str(), O_RDONLY | O_CLOEXEC));
  const bool isRead = read(source.Get(), header.data(), header.size()) == std::ssize(header);
  const auto bigEndianAt = [&](int offset) {
    std::uint32_t value = 0;
    for (int i = 0; i < 4; ++i) value = value << 8 | static_cast<std::uint8_t>(header[offset + i]);
    return value;
  };
  const std::uint32_t width = bigEndianAt(16), height = bigEndianAt(20);
  if (!isRead || std::string_view(header.data(), 4) != "\x89PNG" || std::min(width, height) == 0 ||
      std::max(width, height) > LargestSide) {
    throw ContentError(file, 1, "not a PNG picture of a usable size");
  }
  return {width, height};
}

// Rounds up to whole cells and adds one on either side: 20 pixels fill 3 cells, with margins 5,
// which makes 40 pixels.
int WithMargins(int pixels) { return ((pixels + Atlas::Cell - 1) / Atlas::Cell + 2) * Atlas::Cell; }

}  // namespace

struct Atlas::Page {
  using Row = std::bitset<CellsPerPage>;

  /// Gives the entry the first free place, from the top left.
  bool Take(AtlasEntry& entry) {
    const int width = entry.width / Cell, height = entry.height / Cell;
    // Leaves a bit only where `width` free cells begin. For a width of 5, the run that a bit
    // stands for grows from 1 to 2, 4 and 5. The zeros shifted in rule out runs across the page's
    // right edge.
    const auto startsIn = [&](Row free) {
      for (int run = 1; run < width && free.any(); run *= 2) free &= free >> std::min(run, width - run);
      return free;
    };
    for (int y = 0; y + height <= CellsPerPage; ++y) {
      // No place can take in a row that has no gap wide enough.
      if (startsIn(~taken[y + height - 1]).none()) {
        // The loop adds one more, so the search goes on just below the blocked row.
        y += height - 1;
        continue;
      }
      Row free = ~Row();
      for (int row = y; row < y + height; ++row) free &= ~taken[row];
      const Row starts = startsIn(free);
      if (starts.none()) continue;

      int x = 0;
      while (!starts[x]) ++x;
      entry.x = x * Cell, entry.y = y * Cell, entry.texture = &texture;
      Flip(entry);
      return true;
    }
    return false;
  }

  /// Turns the entry's cells from free to taken, or back.
  void Flip(const AtlasEntry& entry) {
    // Exclusive or lets the same call take and free, so the entry's place and size must not change
    // in between.
    const Row cells = ~Row() >> (CellsPerPage - entry.width / Cell) << (entry.x / Cell);
    for (int y = entry.y / Cell; y < (entry.y + entry.height) / Cell; ++y) taken[y] ^= cells;
  }

  Texture texture{PageSize, PageSize, Texture::Format::Color};
  std::array<Row, CellsPerPage> taken;
  int emptyFrames = 0;
};

Atlas::Atlas() = default;
Atlas::~Atlas() = default;

void Atlas::DropIf(const auto& isDoomed) {
  std::erase_if(entries, [&](const std::unique_ptr<AtlasEntry>& entry) {
    if (!isDoomed(*entry)) return false;
    for (const auto& page : pages) {
      if (entry->texture == &page->texture) page->Flip(*entry);
    }
    return true;
  });
}

AtlasEntry& Atlas::Place(const std::string& file, bool repeats) {
  auto known = sizes.find(file);
  if (known == sizes.end()) known = sizes.emplace(file, SizeOf(file)).first;
  const auto [fullWidth, fullHeight] = known->second;
  auto entry = std::make_unique<AtlasEntry>();
  entry->file = file;
  entry->isHalved = isHalving && !repeats;
  // An odd side of 25 halves to 12.5: the entry reserves room for 13 pixels, but its texture
  // coordinates span 12.5.
  const Vec2 size = Vec2{static_cast<float>(fullWidth), static_cast<float>(fullHeight)} / (entry->isHalved ? 2 : 1);
  const int width = static_cast<int>(std::ceil(size.x)), height = static_cast<int>(std::ceil(size.y));
  entry->margin = repeats ? 0 : Cell;
  entry->width = repeats ? width : WithMargins(width);
  entry->height = repeats ? height : WithMargins(height);
  if (repeats || std::max(width, height) > LargestPackedSide || width * height > LargestPackedArea) {
    entry->ownTexture = std::make_unique<Texture>(entry->width, entry->height, Texture::Format::Color, repeats);
    entry->texture = entry->ownTexture.get();
  } else {
    Pack(*entry);
  }

  const auto toUv = [&](float x, float y) { return Vec2{x / entry->texture->Width(), y / entry->texture->Height()}; };
  entry->origin = toUv(entry->x + entry->margin, entry->y + entry->margin + size.y);
  entry->extent = toUv(size.x, -size.y);
  entry->isAwaited = frame == turningFrame;
  Use(*entry);
  isFetched = false;
  return *entries.emplace_back(std::move(entry));
}

void Atlas::Pack(AtlasEntry& entry) {
  for (int index = 0;; ++index) {
    if (index == LastingPages) {
      // This ends because `MakeRoom` drops at least one entry whenever it returns true. The new
      // entry is not in `entries` yet, so it cannot be dropped itself.
      while (MakeRoom()) {
        if (std::ranges::any_of(pages | std::views::take(index), [&](auto& page) { return page->Take(entry); })) return;
      }
    }
    if (index == PageCount()) pages.push_back(std::make_unique<Page>());
    if (pages[index]->Take(entry)) return;
  }
}

bool Atlas::MakeRoom() {
  std::int64_t longestWait = 0;
  for (const auto& entry : entries) {
    if (!entry->ownTexture) longestWait = std::max(longestWait, frame - entry->lastUse);
  }
  DropIf([&](const AtlasEntry& entry) {
    // Of waits of 100, 60 and 30 frames, the first two go, being at least 50. Another call would
    // then take the third.
    return !entry.ownTexture && IsIdle(entry) && frame - entry.lastUse >= longestWait / 2;
  });
  return longestWait > IdleFrames;
}

void Atlas::BeginFrame() {
  ++frame;
  const auto isOnExtraPage = [&](const AtlasEntry& entry) {
    return std::ranges::any_of(pages | std::views::drop(LastingPages),
                               [&](const auto& page) { return entry.texture == &page->texture; });
  };
  int idlePixels = 0;
  const AtlasEntry* oldest = nullptr;
  for (const auto& entry : entries) {
    if (!entry->ownTexture || !IsIdle(*entry)) continue;
    idlePixels += idlePixels > SparePixels ? 0 : entry->width * entry->height;
    if (!oldest || entry->lastUse < oldest->lastUse) oldest = entry.get();
  }
  DropIf([&](const AtlasEntry& entry) {
    // The counter has already moved on, so a picture used in the previous frame is 1 behind, and 2
    // means that frame left it out.
    if (entry.isReleased && frame - entry.lastUse > 1) return true;
    return IsIdle(entry) && (isOnExtraPage(entry) || (&entry == oldest && idlePixels > SparePixels));
  });
  // This follows the drops so that cells freed just now count as empty. A page without taken cells
  // has no entry pointing to its texture, so it can go.
  for (const auto& page : pages | std::views::drop(LastingPages)) {
    page->emptyFrames = std::ranges::all_of(page->taken, &Page::Row::none) ? page->emptyFrames + 1 : 0;
  }
  while (PageCount() > LastingPages && pages.back()->emptyFrames > SparePageFrames) pages.pop_back();
}

}  // namespace Engine
