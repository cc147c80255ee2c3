#include "engine/draw/Atlas.h"

#define STB_RECT_PACK_IMPLEMENTATION
#include <stb/stb_rect_pack.h>

#include <array>
#include <fstream>

#include "engine/base/ContentError.h"

namespace Engine {
namespace {

constexpr int CellsPerPage = Atlas::PageSize / Atlas::Cell;
constexpr int LargestPackedSide = Atlas::PageSize - 2 * Atlas::Cell;
constexpr int LargestPackedArea = Atlas::PageSize * Atlas::PageSize / 8;
constexpr std::uint32_t LargestSide = 8192;

Texture::Patch PatchFor(const std::string& file) {
  std::array<char, 24> header{};
  std::ifstream(file, std::ios::binary).read(header.data(), header.size());
  const auto bigEndianAt = [&](int offset) {
    std::uint32_t value = 0;
    for (int i = 0; i < 4; ++i) value = value << 8 | static_cast<std::uint8_t>(header[offset + i]);
    return value;
  };
  const std::uint32_t width = bigEndianAt(16), height = bigEndianAt(20);
  if (std::string_view(header.data(), 4) != "\x89PNG" || std::min(width, height) == 0 ||
      std::max(width, height) > LargestSide) {
    throw ContentError(file, 1, "not a PNG picture of a usable size");
  }
  return {.width = static_cast<int>(width), .height = static_cast<int>(height), .file = file};
}

int CellsFor(int pixels) { return (pixels + Atlas::Cell - 1) / Atlas::Cell + 2; }

}  // namespace

struct Atlas::Page {
  Page() { stbrp_init_target(&packer, CellsPerPage, CellsPerPage, skyline.data(), CellsPerPage); }

  Texture texture{PageSize, PageSize, Texture::Format::Color};
  stbrp_context packer;
  std::array<stbrp_node, CellsPerPage> skyline;
};

Atlas::Atlas() = default;
Atlas::~Atlas() = default;

TextureRegion Atlas::Place(const std::string& file, bool repeats) {
  Texture::Patch patch = PatchFor(file);
  if (repeats || std::max(patch.width, patch.height) > LargestPackedSide ||
      patch.width * patch.height > LargestPackedArea) {
    singles.push_back(std::make_unique<Texture>(patch.width, patch.height, Texture::Format::Color, repeats));
    singles.back()->Write(std::move(patch));
    return {singles.back().get()};
  }

  stbrp_rect place{.w = CellsFor(patch.width), .h = CellsFor(patch.height)};
  for (std::size_t index = 0;; ++index) {
    if (index == pages.size()) pages.push_back(std::make_unique<Page>());
    Page& page = *pages[index];
    if (!stbrp_pack_rects(&page.packer, &place, 1)) continue;

    patch.x = (place.x + 1) * Cell;
    patch.y = (place.y + 1) * Cell;
    patch.bleed = Cell;
    const auto toUv = [](int x, int y) { return Vec2{static_cast<float>(x), static_cast<float>(y)} / PageSize; };
    const TextureRegion region{&page.texture, toUv(patch.x, patch.y + patch.height), toUv(patch.width, -patch.height)};
    page.texture.Write(std::move(patch));
    return region;
  }
}

bool Atlas::Remove(const TextureRegion& region) {
  return std::erase_if(singles, [&](const auto& texture) { return texture.get() == region.texture; }) > 0;
}

}  // namespace Engine
