/*
 * Reads and writes PNG files with libpng's simplified API, the pixels being packed RGBA bytes,
 * four to a pixel and top row first. Both directions report a failure by throwing, with libpng's
 * own message in the exception.
 */
#include "engine/draw/Picture.h"

#include <png.h>

#include <stdexcept>

#include "engine/base/ContentError.h"

namespace Engine {

Picture Picture::Load(const std::string& file) {
  // Straight into the result: a backdrop is ten megabytes, and fresh memory is slow.
  png_image image{.version = PNG_IMAGE_VERSION};
  if (png_image_begin_read_from_file(&image, file.c_str())) {
    // Must follow the call above, which fills in the file's own format; libpng then converts
    // whatever the file holds to RGBA, so four bytes per pixel are enough.
    image.format = PNG_FORMAT_RGBA;
    Picture picture{static_cast<int>(image.width), static_cast<int>(image.height),
                    std::vector<std::uint8_t>(std::size_t{4} * image.width * image.height)};
    if (png_image_finish_read(&image, nullptr, picture.bytes.data(), 0, nullptr)) return picture;
  }
  throw ContentError(file, 1, image.message);
}

void Picture::SavePng(const std::string& file) const {
  png_image image{.version = PNG_IMAGE_VERSION,
                  .width = static_cast<png_uint_32>(width),
                  .height = static_cast<png_uint_32>(height),
                  .format = PNG_FORMAT_RGBA};
  if (!png_image_write_to_file(&image, file.c_str(), 0, bytes.data(), 0, nullptr)) {
    throw std::runtime_error("cannot write " + file + ": " + image.message);
  }
}

}  // namespace Engine
