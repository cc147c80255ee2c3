/*
 * Builds the shader programs that draw quads, and tells GL how their corners lie in the vertex
 * buffer. The constructor puts a filled-in header before two fixed shader bodies, so that the
 * preprocessor keeps just the code that a texture use and a shading need, then links them and
 * points the samplers at their texture units. `DescribeVertices` serves all programs alike, since
 * the shader text fixes the input locations. `Use` makes a program current before a draw.
 */
#include "engine/draw/backend/GlProgram.h"

#include <GLES3/gl3.h>
#include <fmt/format.h>

#include <numeric>
#include <stdexcept>
#include <string>
#include <utility>

namespace Engine {
namespace {

// The sampler array and its SLOT cases count to eight, and the vertex shader divides clip edges by
// 8.0, so a change to either constant must be made in the shader text too.
static_assert(DrawList::TextureSlots == 8 && PackedVertex::ClipSteps == 8, "the shaders spell these out");

// SHADING is a `Shading`, and settings.y a `PackedVertex::Mode`.
constexpr const char* Header = R"(#version 300 es
#define ONE_SLOT {:d}
#define SHADING {}
#define PLAIN 0
#define PICTURE 1
#define GLYPH 2
precision highp float;
const int Plain = 0, Grey = 2, Distance = 3;
)";

// With one slot the mip level is a whole number: a detail of 4 gives floor(2 - 0.5) = 1, where the
// other way gives 1.4, between two levels. For a glyph, detail is inverted: a field that changes
// by 0.1 over a pixel is multiplied by 10, and so measured in pixels.
constexpr const char* VertexShader = R"(
uniform vec2 canvasSize;
layout(location = 0) in vec4 positionAndUv;
layout(location = 1) in vec4 inColor;
layout(location = 2) in vec4 inSecond;
layout(location = 3) in vec4 inSettings;
layout(location = 4) in vec4 clip;
layout(location = 5) in float inDetail;
out vec2 uv;
out vec4 color;
out vec4 clipMargins;
flat out vec4 second;
flat out vec4 settings;
flat out float detail;

void main() {
  vec2 position = positionAndUv.xy;
  uv = positionAndUv.zw;
  color = inColor;
  second = inSecond;
  settings = inSettings;
  // Pictures are baked at twice the canvas scale; leaning toward the finer mip level keeps their outlines crisp.
#if ONE_SLOT
  float level = max(floor(log2(max(inDetail, 1.0)) - 0.5), 0.0);
#else
  float level = log2(max(inDetail, 1.0)) - 0.6;
#endif
  detail = int(inSettings.y) == Distance ? 1.0 / inDetail : level;
  clipMargins = vec4(position - clip.xy / 8.0, clip.zw / 8.0 - position);
  gl_Position = vec4(position / canvasSize * 2.0 - 1.0, 0.0, 1.0);
})";

// A field of 0.5 is a glyph's edge: at a detail of 10, 0.52 gives a fill of 0.02 * 10 + 0.5 = 0.7.
// Only the last branch clips, turns grey or tests the cutoff, so a quad that needs any of these
// must be drawn with it. The cutoff is tested before settings.z can clear the alpha.
constexpr const char* FragmentShader = R"(
uniform sampler2D slots[ONE_SLOT == 1 ? 1 : 8];
uniform float alphaCutoff;
in vec2 uv;
in vec4 color;
in vec4 clipMargins;
flat in vec4 second;
flat in vec4 settings;
flat in float detail;
out vec4 result;

vec4 Glyph(float field) {
  float inside = field - 0.5;
  float fill = clamp(inside * detail + 0.5, 0.0, 1.0);
  float outlined = clamp((inside + settings.w / 510.0) * detail + 0.5, 0.0, 1.0);
  return vec4(color.rgb, 1.0) * color.a * fill + vec4(second.rgb, 1.0) * second.a * (outlined - fill);
}

// An array of samplers takes constant indices only.
#define SLOT(n) case n: texel = textureLod(slots[n], uv, level); break;

void main() {
#if SHADING == PLAIN
  result = vec4(color.rgb, 1.0) * color.a;
#elif SHADING == PICTURE
  result = textureLod(slots[0], uv, detail) * vec4(color.rgb, 1.0) * color.a;
#elif SHADING == GLYPH
  result = Glyph(texture(slots[0], uv).r);
#else
  int mode = int(settings.y);
  float level = mode == Distance ? 0.0 : detail;
  vec4 texel = vec4(1.0);
#if ONE_SLOT
  if (mode != Plain) texel = textureLod(slots[0], uv, level);
#else
  switch (mode == Plain ? -1 : int(settings.x)) { SLOT(0) SLOT(1) SLOT(2) SLOT(3) SLOT(4) SLOT(5) SLOT(6) SLOT(7) }
#endif
  if (mode == Distance) {
    result = Glyph(texel.r);
  } else {
    vec3 tinted = texel.rgb * color.rgb + (texel.a - texel.rgb) * second.rgb;
    if (mode == Grey) tinted = vec3(dot(tinted, vec3(0.299, 0.587, 0.114)));
    result = vec4(tinted, texel.a) * color.a;
  }
  if (result.a < alphaCutoff || any(lessThan(clipMargins, vec4(-0.01)))) discard;
#endif
  // Premultiplied colour with no alpha is simply added.
  result.a *= 1.0 - settings.z;
})";

/// Returns what the compiler had to say.
std::string Attach(GLuint program, GLenum stage, const char* header, const char* body) {
  // The header goes first because `#version` must lead the text. A failed compile shows up when
  // the program is linked, and this log then explains it.
  const char* source[] = {header, body};
  const GLuint shader = glCreateShader(stage);
  glShaderSource(shader, 2, source, nullptr);
  glCompileShader(shader);
  glAttachShader(program, shader);
  std::array<char, 1024> log{};
  glGetShaderInfoLog(shader, log.size(), nullptr, log.data());
  glDeleteShader(shader);
  return log.data();
}

void Describe(GLuint location, GLint count, GLenum type, bool isNormalized, std::size_t offset) {
  glEnableVertexAttribArray(location);
  glVertexAttribPointer(location, count, type, isNormalized, sizeof(VisibleQuads::Corner),
                        reinterpret_cast<void*>(offset));
}

}  // namespace

GlProgram::GlProgram(TextureUse textureUse, Shading shading) : name(glCreateProgram()) {
  const std::string header = fmt::format(Header, textureUse == TextureUse::OneSlot, static_cast<int>(shading));
  std::string log = Attach(name, GL_VERTEX_SHADER, header.c_str(), VertexShader);
  log += Attach(name, GL_FRAGMENT_SHADER, header.c_str(), FragmentShader);
  glLinkProgram(name);
  GLint isLinked = 0;
  glGetProgramiv(name, GL_LINK_STATUS, &isLinked);
  if (!isLinked) {
    std::array<char, 512> reason{};
    glGetProgramInfoLog(name, reason.size(), nullptr, reason.data());
    // A constructor that throws gets no destructor call, so the program is deleted here, once its
    // log has been read.
    glDeleteProgram(name);
    throw std::runtime_error("the graphics driver rejected the shader:\n" + log + reason.data());
  }

  std::array<GLint, DrawList::TextureSlots> units;
  std::iota(units.begin(), units.end(), 0);
  glUseProgram(name);
  glUniform1iv(glGetUniformLocation(name, "slots"), textureUse == TextureUse::OneSlot ? 1 : units.size(), units.data());
}

GlProgram::~GlProgram() { glDeleteProgram(name); }

void GlProgram::DescribeVertices() {
  // These offsets hold for a `Corner` because the vertex is its first member. The four floats from
  // position on take in the uv, and the four bytes from slot on make up settings, unnormalized so
  // that a mode of 3 arrives as 3.0.
  Describe(0, 4, GL_FLOAT, false, offsetof(PackedVertex, position));
  Describe(1, 4, GL_UNSIGNED_BYTE, true, offsetof(PackedVertex, color));
  Describe(2, 4, GL_UNSIGNED_BYTE, true, offsetof(PackedVertex, second));
  Describe(3, 4, GL_UNSIGNED_BYTE, false, offsetof(PackedVertex, slot));
  Describe(4, 4, GL_SHORT, false, offsetof(PackedVertex, clip));
  Describe(5, 1, GL_FLOAT, false, offsetof(VisibleQuads::Corner, detail));
}

void GlProgram::Use(Vec2 canvasSize, float alphaCutoff) {
  glUseProgram(name);
  // A program keeps its uniforms while others are in use, so only changes need sending.
  if (std::exchange(usedCanvasSize, canvasSize) != canvasSize) {
    glUniform2f(glGetUniformLocation(name, "canvasSize"), canvasSize.x, canvasSize.y);
  }
  if (std::exchange(usedAlphaCutoff, alphaCutoff) != alphaCutoff) {
    glUniform1f(glGetUniformLocation(name, "alphaCutoff"), alphaCutoff);
  }
}

}  // namespace Engine
