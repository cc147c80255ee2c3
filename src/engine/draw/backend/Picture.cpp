#include "engine/draw/Picture.h"

#include <SDL_image.h>

#include <memory>

#include "engine/base/ContentError.h"

namespace Engine {
namespace {

using Surface = std::unique_ptr<SDL_Surface, decltype([](SDL_Surface* surface) { SDL_FreeSurface(surface); })>;

}  // namespace

Picture Picture::Load(const std::string& file) {
  // The library would otherwise set itself up inside whichever threads came first.
  [[maybe_unused]] static const int formats = IMG_Init(IMG_INIT_PNG);
  Surface surface(IMG_Load(file.c_str()));
  if (surface && surface->format->format != SDL_PIXELFORMAT_RGBA32) {
    surface.reset(SDL_ConvertSurfaceFormat(surface.get(), SDL_PIXELFORMAT_RGBA32, 0));
  }
  if (!surface) throw ContentError(file, 1, SDL_GetError());
  // Rows of four-byte pixels have no padding.
  const auto* first = static_cast<const std::uint8_t*>(surface->pixels);
  return {surface->w, surface->h, {first, first + static_cast<std::size_t>(surface->pitch) * surface->h}};
}

void Picture::SavePng(const std::string& file) const {
  const Surface surface(SDL_CreateRGBSurfaceWithFormatFrom(const_cast<std::uint8_t*>(bytes.data()), width, height, 32,
                                                           width * 4, SDL_PIXELFORMAT_RGBA32));
  if (!surface || IMG_SavePNG(surface.get(), file.c_str()) != 0) {
    throw std::runtime_error("cannot write " + file + ": " + SDL_GetError());
  }
}

}  // namespace Engine
