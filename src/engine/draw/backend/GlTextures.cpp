#include "engine/draw/backend/GlTextures.h"

#include <GLES3/gl3.h>

#include <bit>

#include "engine/base/ContentError.h"
#include "engine/base/Log.h"
#include "engine/draw/Atlas.h"
#include "engine/draw/Picture.h"

namespace Engine {
namespace {

bool IsColor(const Texture& texture) { return texture.PixelFormat() == Texture::Format::Color; }

void Upload(const Texture& texture, int x, int y, int width, int height, const std::vector<std::uint8_t>& bytes) {
  glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
  glTexSubImage2D(GL_TEXTURE_2D, 0, x, y, width, height, IsColor(texture) ? GL_RGBA : GL_RED, GL_UNSIGNED_BYTE,
                  bytes.data());
}

GLuint Create(const Texture& texture) {
  const int width = texture.Width(), height = texture.Height();
  const int possibleLevels = std::bit_width(static_cast<unsigned>(std::max(width, height)));
  const int levels = IsColor(texture) ? std::min(Atlas::MipLevels, possibleLevels) : 1;
  const GLint wrap = texture.Repeats() ? GL_REPEAT : GL_CLAMP_TO_EDGE;

  GLuint name = 0;
  glGenTextures(1, &name);
  glBindTexture(GL_TEXTURE_2D, name);
  glTexStorage2D(GL_TEXTURE_2D, levels, IsColor(texture) ? GL_RGBA8 : GL_R8, width, height);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, levels > 1 ? GL_LINEAR_MIPMAP_LINEAR : GL_LINEAR);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, wrap);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, wrap);
  Upload(texture, 0, 0, width, height, std::vector<std::uint8_t>(width * height * (IsColor(texture) ? 4u : 1u)));
  return name;
}

Picture PremultipliedWithBleed(const Picture& source, int bleed) {
  Picture result{source.width + 2 * bleed, source.height + 2 * bleed};
  result.bytes.resize(static_cast<std::size_t>(result.width) * result.height * 4);
  std::uint8_t* out = result.bytes.data();
  for (int y = -bleed; y < source.height + bleed; ++y) {
    const std::uint8_t* row = source.At(0, std::clamp(y, 0, source.height - 1));
    for (int x = -bleed; x < source.width + bleed; ++x, out += 4) {
      const std::uint8_t* in = row + 4 * std::clamp(x, 0, source.width - 1);
      for (int channel = 0; channel < 3; ++channel) out[channel] = (in[channel] * in[3] + 127) / 255;
      out[3] = in[3];
    }
  }
  return result;
}

void Upload(const Texture& texture, const Texture::Patch& patch) {
  if (patch.file.empty()) return Upload(texture, patch.x, patch.y, patch.width, patch.height, patch.pixels);
  try {
    const Picture picture = PremultipliedWithBleed(Picture::Load(patch.file), patch.bleed);
    Upload(texture, patch.x - patch.bleed, patch.y - patch.bleed, picture.width, picture.height, picture.bytes);
  } catch (const ContentError& error) {
    Log::Defect(error.what());
  }
}

}  // namespace

GlTextures::~GlTextures() {
  for (const Resident& resident : residents) glDeleteTextures(1, &resident.name);
}

void GlTextures::Bind(const Texture& texture) {
  auto resident = std::ranges::find_if(residents, [&](const Resident& r) { return r.texture.Get() == &texture; });
  if (resident == residents.end()) resident = residents.insert(resident, {&texture, Create(texture)});
  glBindTexture(GL_TEXTURE_2D, resident->name);

  const auto fresh = texture.Patches().subspan(resident->uploadedPatches);
  if (fresh.empty()) return;
  for (const Texture::Patch& patch : fresh) Upload(texture, patch);
  resident->uploadedPatches += fresh.size();
  if (IsColor(texture)) glGenerateMipmap(GL_TEXTURE_2D);
}

void GlTextures::Sweep() {
  std::erase_if(residents, [](const Resident& resident) {
    if (!resident.texture) glDeleteTextures(1, &resident.name);
    return !resident.texture;
  });
}

}  // namespace Engine
