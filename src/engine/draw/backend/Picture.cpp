#include "engine/draw/Picture.h"

#include <SDL_image.h>
#include <png.h>

#include <memory>

#include "engine/base/ContentError.h"

namespace Engine {
namespace {

using Surface = std::unique_ptr<SDL_Surface, decltype([](SDL_Surface* surface) { SDL_FreeSurface(surface); })>;

}  // namespace

Picture Picture::Load(const std::string& file) {
  // Straight into the result: a backdrop is ten megabytes, and fresh memory is slow.
  png_image image{.version = PNG_IMAGE_VERSION};
  if (png_image_begin_read_from_file(&image, file.c_str())) {
    image.format = PNG_FORMAT_RGBA;
    Picture picture{static_cast<int>(image.width), static_cast<int>(image.height),
                    std::vector<std::uint8_t>(std::size_t{4} * image.width * image.height)};
    if (png_image_finish_read(&image, nullptr, picture.bytes.data(), 0, nullptr)) return picture;
  }
  throw ContentError(file, 1, image.message);
}

void Picture::SavePng(const std::string& file) const {
  const Surface surface(SDL_CreateRGBSurfaceWithFormatFrom(const_cast<std::uint8_t*>(bytes.data()), width, height, 32,
                                                           width * 4, SDL_PIXELFORMAT_RGBA32));
  if (!surface || IMG_SavePNG(surface.get(), file.c_str()) != 0) {
    throw std::runtime_error("cannot write " + file + ": " + SDL_GetError());
  }
}

}  // namespace Engine
