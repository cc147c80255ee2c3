#include "engine/draw/backend/GlRenderer.h"

#include <GLES3/gl3.h>

namespace Engine {
namespace {

constexpr float MaskAlphaCutoff = 0.5f;

/// A framebuffer in memory that is bound for as long as it lives.
class OffscreenTarget {
 public:
  OffscreenTarget(int width, int height) {
    glGenFramebuffers(1, &framebuffer);
    glBindFramebuffer(GL_FRAMEBUFFER, framebuffer);
    color = Attach(GL_COLOR_ATTACHMENT0, GL_RGB8, width, height);
    stencil = Attach(GL_DEPTH_STENCIL_ATTACHMENT, GL_DEPTH24_STENCIL8, width, height);
  }
  OffscreenTarget(const OffscreenTarget&) = delete;
  ~OffscreenTarget() {
    glDeleteFramebuffers(1, &framebuffer);
    glDeleteRenderbuffers(1, &color);
    glDeleteRenderbuffers(1, &stencil);
  }

 private:
  static GLuint Attach(GLenum attachment, GLenum format, int width, int height) {
    GLuint buffer = 0;
    glGenRenderbuffers(1, &buffer);
    glBindRenderbuffer(GL_RENDERBUFFER, buffer);
    glRenderbufferStorage(GL_RENDERBUFFER, format, width, height);
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, attachment, GL_RENDERBUFFER, buffer);
    return buffer;
  }

  GLuint framebuffer = 0, color = 0, stencil = 0;
};

void DrawTriangles(std::uint32_t firstIndex, std::uint32_t indexCount) {
  glDrawElements(GL_TRIANGLES, indexCount, GL_UNSIGNED_INT, reinterpret_cast<void*>(firstIndex * sizeof firstIndex));
}

}  // namespace

TextureUse GlRenderer::BestTextureUse() {
  const std::string_view driver = reinterpret_cast<const char*>(glGetString(GL_RENDERER));
  return driver.starts_with("llvmpipe") || driver.starts_with("softpipe") ? TextureUse::OneSlot : TextureUse::AllSlots;
}

GlRenderer::GlRenderer(TextureUse textureUse) : textureUse(textureUse), program(textureUse) {
  glGenVertexArrays(1, &vertexArray);
  glGenBuffers(1, &vertexBuffer);
  glGenBuffers(1, &indexBuffer);
  glBindVertexArray(vertexArray);
  glBindBuffer(GL_ARRAY_BUFFER, vertexBuffer);
  glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indexBuffer);
  GlProgram::DescribeVertices();
  glEnable(GL_BLEND);
  glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
}

GlRenderer::~GlRenderer() {
  glDeleteBuffers(1, &indexBuffer);
  glDeleteBuffers(1, &vertexBuffer);
  glDeleteVertexArrays(1, &vertexArray);
}

void GlRenderer::Render(const DrawList& list, const Rect& viewport) {
  textures.Sweep();
  glViewport(RoundToInt(viewport.x), RoundToInt(viewport.y), RoundToInt(viewport.width), RoundToInt(viewport.height));
  glColorMask(true, true, true, true);
  glStencilMask(0xFF);
  glClearColor(0, 0, 0, 1);
  glClear(GL_COLOR_BUFFER_BIT | GL_STENCIL_BUFFER_BIT);

  program.Use(list.CanvasSize());
  glBindVertexArray(vertexArray);
  glBindBuffer(GL_ARRAY_BUFFER, vertexBuffer);
  glBufferData(GL_ARRAY_BUFFER, list.Vertices().size_bytes(), list.Vertices().data(), GL_STREAM_DRAW);
  glBufferData(GL_ELEMENT_ARRAY_BUFFER, list.Indices().size_bytes(), list.Indices().data(), GL_STREAM_DRAW);
  for (const DrawList::Batch& batch : list.Batches()) {
    ApplyStencil(batch);
    textureUse == TextureUse::AllSlots ? DrawAtOnce(batch) : DrawByTexture(list, batch);
  }
}

void GlRenderer::DrawAtOnce(const DrawList::Batch& batch) {
  for (int slot = 0; slot < batch.textureCount; ++slot) {
    glActiveTexture(GL_TEXTURE0 + slot);
    textures.Bind(*batch.textures[slot]);
  }
  DrawTriangles(batch.firstIndex, batch.indexCount);
}

void GlRenderer::DrawByTexture(const DrawList& list, const DrawList::Batch& batch) {
  const auto slotAt = [&](std::uint32_t index) { return list.Vertices()[list.Indices()[index]].slot; };
  glActiveTexture(GL_TEXTURE0);
  const std::uint32_t end = batch.firstIndex + batch.indexCount;
  for (std::uint32_t first = batch.firstIndex, next = first; first < end; first = next) {
    while (next < end && slotAt(next) == slotAt(first)) next += 3;
    if (const Texture* texture = batch.textures[slotAt(first)]) textures.Bind(*texture);
    DrawTriangles(first, next - first);
  }
}

void GlRenderer::ApplyStencil(const DrawList::Batch& batch) const {
  using Kind = DrawList::Batch::Kind;
  const bool isColor = batch.kind == Kind::Color;
  glColorMask(isColor, isColor, isColor, isColor);
  program.SetAlphaCutoff(isColor ? 0 : MaskAlphaCutoff);
  if (batch.stencilBits == 0) return glDisable(GL_STENCIL_TEST);

  glEnable(GL_STENCIL_TEST);
  glStencilOp(GL_KEEP, GL_KEEP, GL_REPLACE);
  glStencilMask(isColor ? 0 : batch.stencilBits);
  if (isColor) {
    glStencilFunc(GL_EQUAL, batch.stencilValue, batch.stencilBits);
  } else {
    glStencilFunc(GL_ALWAYS, batch.kind == Kind::SetMask ? 0xFF : 0, 0xFF);
  }
}

Picture GlRenderer::Capture(const DrawList& list, float scale) {
  const Vec2 size = list.CanvasSize() * scale;
  Picture picture{RoundToInt(size.x), RoundToInt(size.y)};
  const OffscreenTarget target(picture.width, picture.height);
  Render(list, Rect::FromCorners({}, size));

  const std::ptrdiff_t rowBytes = picture.width * 4;
  picture.bytes.resize(rowBytes * picture.height);
  glReadPixels(0, 0, picture.width, picture.height, GL_RGBA, GL_UNSIGNED_BYTE, picture.bytes.data());
  // GL's rows run from the bottom.
  for (auto top = picture.bytes.begin(), bottom = picture.bytes.end() - rowBytes; top < bottom;
       top += rowBytes, bottom -= rowBytes) {
    std::swap_ranges(top, top + rowBytes, bottom);
  }
  return picture;
}

}  // namespace Engine
