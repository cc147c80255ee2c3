/*
 * Turns a draw list into pixels, and leaves the last frame standing where a new one would bring
 * nothing. `Render` sifts the list into visible quads, gives pictures a few milliseconds to
 * arrive, sifts again if that may help, and then either keeps the old frame or calls `Draw`.
 * `Draw` uploads the quads and issues the calls run by run, back to front. `Capture` goes the same
 * way into a framebuffer of its own, but waits until no picture is missing. `visible` and
 * `previous` trade places at each `Render`, so that the new result can be compared with the last.
 */
#include "engine/draw/backend/GlRenderer.h"

#include <GLES3/gl3.h>

#include <thread>

namespace Engine {
namespace {

using Clock = std::chrono::steady_clock;
using namespace std::chrono_literals;
using Kind = DrawList::Batch::Kind;

// A stencil bit is either set or not, so a soft edge must fall to one side: an alpha of 0.5 still
// counts as inside.
constexpr float MaskAlphaCutoff = 0.5f;
/// What a frame may spend waiting for pictures and uploading them.
constexpr Clock::duration PictureAllowance = 4ms;
/// For so long a window keeps what it shows, rather than show a screen's figure without its head.
constexpr Clock::duration LongestHold = 400ms;

/// A framebuffer in memory that is bound for as long as it lives.
class OffscreenTarget {
 public:
  // Leaves the framebuffer bound, so that drawing and reading both go to it. The colour has no
  // alpha channel, so pixels read back as RGBA are opaque.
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

// Counts in quads of six indices: a first quad of 2 starts 2 * 6 * 4 = 48 bytes into the index
// buffer.
void DrawQuads(std::size_t first, std::size_t count) {
  glDrawElements(GL_TRIANGLES, 6 * count, GL_UNSIGNED_INT, reinterpret_cast<void*>(6 * first * sizeof(GLuint)));
}

// A mask batch writes stencil and no colour, a colour batch the reverse. With stencilBits 4,
// SetMask writes 0xFF through the mask 4, and so sets that bit alone; the other mask kind clears
// it. A colour batch with bits 6 and value 2 is drawn only where, of those two bits, 2 is set and
// 4 is not. Pixels that the shader discards leave the stencil as it was.
void ApplyStencil(const DrawList::Batch& batch) {
  const bool isColor = batch.kind == Kind::Color;
  glColorMask(isColor, isColor, isColor, isColor);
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

}  // namespace

TextureUse GlRenderer::BestTextureUse() {
  const std::string_view driver = reinterpret_cast<const char*>(glGetString(GL_RENDERER));
  return driver.starts_with("llvmpipe") || driver.starts_with("softpipe") ? TextureUse::OneSlot : TextureUse::AllSlots;
}

GlRenderer::GlRenderer(TextureUse textureUse) : textureUse(textureUse), textures(textureUse == TextureUse::OneSlot) {
  // Compiled before any buffer is made: if the driver rejects it, the constructor throws, and the
  // destructor that would delete the buffers does not run.
  Program(Shading::Everything);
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

GlProgram& GlRenderer::Program(Shading shading) {
  // With all slots the one full program serves every shading; otherwise each is compiled when
  // first asked for.
  if (textureUse == TextureUse::AllSlots) shading = Shading::Everything;
  std::optional<GlProgram>& program = programs[static_cast<int>(shading)];
  return program ? *program : program.emplace(textureUse, shading);
}

// A software rasteriser compiles a shader anew for each kind of texture, and tells sides that are powers of two apart.
void GlRenderer::WarmUp() {
  struct Sheet {
    Texture::Format format;
    int side, levels;
    bool repeatsAcross = false, repeatsDown = false;
  };
  constexpr auto Color = Texture::Format::Color;
  constexpr Sheet Sheets[] = {{Color, 16, Atlas::MipLevels},
                              {Color, 24, Atlas::MipLevels},
                              {Color, 16, Atlas::MipLevels, true, true},
                              {Color, 24, Atlas::MipLevels, true, true},
                              {Color, 24, Atlas::MipLevels, true},
                              {Color, 24, 1, true, true},
                              {Color, 24, 1, true},
                              {Texture::Format::Distance, 16, 1}};
  VisibleQuads::Quad quad{};
  quad.corners[1].vertex.position = {1, 0};
  quad.corners[2].vertex.position = {1, 1};
  UploadQuads({&quad, 1});
  for (const auto [format, side, levels, repeatsAcross, repeatsDown] : Sheets) {
    const GLuint texture = textures.Create(format, side, side, levels, repeatsAcross, repeatsDown);
    glBindTexture(GL_TEXTURE_2D, texture);
    for (const Shading shading :
         {Shading::Plain, format == Color ? Shading::Picture : Shading::Glyph, Shading::Everything}) {
      Program(shading).Use({100, 100}, 0);
      DrawQuads(0, 1);
    }
    glDeleteTextures(1, &texture);
  }
  // Waits until the driver has carried out the draws, so that their cost falls here and not in a
  // later frame.
  glFinish();
}

bool GlRenderer::Render(const DrawList& list, const Rect& viewport, Atlas& atlas, bool isResting) {
  // Must come before sifting, which finds pictures by the address of their entry, and a new entry
  // may lie where a dead one was.
  textures.Sweep();
  std::swap(visible, previous);
  Sift(list, viewport);
  const Clock::time_point now = Clock::now(), deadline = now + PictureAllowance;
  textures.Await(visible.Missing(), deadline);
  // Hidden pictures get what the visible ones left of the same deadline.
  atlas.SetFetched(isResting || textures.Fetch(atlas, deadline));
  // Counts from the last draw, not the last call, so a picture that came in while a frame was held
  // back still leads to a draw.
  const bool havePicturesCome = drawnArrivals != textures.ArrivalCount();
  if (havePicturesCome && !visible.Missing().empty()) Sift(list, viewport);

  const bool isWhole = std::ranges::none_of(visible.Missing(), &AtlasEntry::isAwaited);
  partialSince = isWhole ? std::nullopt : std::optional(partialSince.value_or(now));
  // The clock starts at the first frame with a gap and runs until there is none. A gap first seen
  // at 0 ms holds the window at 100 ms, but from 400 ms on the frame is drawn without the picture.
  // A new viewport is never held.
  if (drawnViewport == viewport && partialSince && now - *partialSince < LongestHold) {
    // Puts back what the window shows, for `Drawn` and for the next comparison.
    std::swap(visible, previous);
    return false;
  }

  drawnArrivals = textures.ArrivalCount();
  if (std::exchange(drawnViewport, viewport) == viewport && !havePicturesCome && visible.LooksLike(previous)) {
    return false;
  }
  Draw(list.CanvasSize(), viewport);
  return true;
}

void GlRenderer::Sift(const DrawList& list, const Rect& viewport) {
  // Taken from the widths alone: a viewport of 1280 pixels on a canvas of 640 units gives 2.
  const float pixelsPerUnit = viewport.width / list.CanvasSize().x;
  textures.SetPixelsPerUnit(pixelsPerUnit);
  visible.Sift(list, pixelsPerUnit, [this](const AtlasEntry& entry) { return textures.Find(entry); });
}

void GlRenderer::UploadQuads(std::span<const VisibleQuads::Quad> quads) {
  glBindVertexArray(vertexArray);
  glBindBuffer(GL_ARRAY_BUFFER, vertexBuffer);
  glBufferData(GL_ARRAY_BUFFER, quads.size_bytes(), quads.data(), GL_STREAM_DRAW);
  if (quads.size() <= indexedQuads) return;

  // The indices follow the same pattern whatever the quads are, so they are rebuilt only on
  // growth, to twice the need: 100 quads make room for 200, and the next rebuild comes at 201.
  // Quad 1 gets 4, 5, 6, 4, 6, 7.
  indexedQuads = 2 * quads.size();
  std::vector<GLuint> indices;
  for (GLuint quad = 0; quad < indexedQuads; ++quad) {
    for (const GLuint corner : {0, 1, 2, 0, 2, 3}) indices.push_back(4 * quad + corner);
  }
  glBufferData(GL_ELEMENT_ARRAY_BUFFER, std::span(indices).size_bytes(), indices.data(), GL_STATIC_DRAW);
}

void GlRenderer::Draw(Vec2 canvasSize, const Rect& viewport) {
  const bool hasMasks = std::ranges::any_of(visible.Batches(), &DrawList::Batch::stencilBits);
  glViewport(RoundToInt(viewport.x), RoundToInt(viewport.y), RoundToInt(viewport.width), RoundToInt(viewport.height));
  // `glClear` obeys both write masks, and the last batch drawn may have left either one off.
  glColorMask(true, true, true, true);
  glStencilMask(0xFF);
  glClearColor(0, 0, 0, 1);
  glClear(GL_COLOR_BUFFER_BIT | (hasMasks ? GL_STENCIL_BUFFER_BIT : 0));
  UploadQuads(visible.Quads());

  const bool isOneSlot = textureUse == TextureUse::OneSlot;
  const std::span runs = visible.Runs();
  for (auto run = runs.begin(), last = run; run != runs.end(); run = last + 1) {
    // With all slots, the runs of a batch become one call: from a first run at quad 10 to a last
    // one of 5 quads at 30, it draws 25. With one slot each run is a call of its own.
    for (last = run; !isOneSlot && last + 1 != runs.end() && last[1].batch == run->batch;) ++last;
    const DrawList::Batch& batch = visible.Batches()[run->batch];
    ApplyStencil(batch);
    Program(run->shading).Use(canvasSize, batch.kind == Kind::Color ? 0 : MaskAlphaCutoff);
    for (int slot = 0; slot < batch.textureCount; ++slot) {
      // The one sampler reads unit 0, so just the run's own texture is bound there, and none for
      // plain quads.
      if (isOneSlot && (slot != run->slot || run->shading == Shading::Plain)) continue;
      glActiveTexture(GL_TEXTURE0 + (isOneSlot ? 0 : slot));
      textures.Bind(*batch.textures[slot]);
    }
    DrawQuads(run->firstQuad, last->firstQuad + last->quadCount - run->firstQuad);
  }
}

Picture GlRenderer::Capture(const DrawList& list, float scale) {
  const Vec2 size = list.CanvasSize() * scale;
  Picture picture{RoundToInt(size.x), RoundToInt(size.y)};
  const OffscreenTarget target(picture.width, picture.height);
  const Rect viewport = Rect::FromCorners({}, size);
  textures.Sweep();
  // Sifts anew after each wait, since an arrived picture's coverage can change what is seen. One
  // that fails to decode counts as ready, so it does not keep the loop going.
  for (Sift(list, viewport); !visible.Missing().empty(); Sift(list, viewport)) {
    textures.Await(visible.Missing(), Clock::now() + 1h);
    // A texture may still be in the making.
    std::this_thread::sleep_for(1ms);
  }
  Draw(list.CanvasSize(), viewport);
  // `visible` now holds the capture and not what the window shows, so the next `Render` must not
  // compare against it.
  Invalidate();

  const std::ptrdiff_t rowBytes = picture.width * 4;
  picture.bytes.resize(rowBytes * picture.height);
  glReadPixels(0, 0, picture.width, picture.height, GL_RGBA, GL_UNSIGNED_BYTE, picture.bytes.data());
  // GL's rows run from the bottom.
  for (auto top = picture.bytes.begin(), bottom = picture.bytes.end() - rowBytes; top < bottom;
       top += rowBytes, bottom -= rowBytes) {
    // Rows are swapped from the outside in; the middle one of an odd number stays where it is.
    std::swap_ranges(top, top + rowBytes, bottom);
  }
  return picture;
}

}  // namespace Engine
