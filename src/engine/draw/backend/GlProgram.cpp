#include "engine/draw/backend/GlProgram.h"

#include <GLES3/gl3.h>

#include <numeric>
#include <stdexcept>
#include <string>

#include "engine/draw/DrawList.h"

namespace Engine {
namespace {

static_assert(DrawList::TextureSlots == 8 && PackedVertex::ClipSteps == 8, "the shaders spell these out");

constexpr const char* VertexShader = R"(
uniform vec2 canvasSize;
layout(location = 0) in vec4 positionAndUv;
layout(location = 1) in vec4 inColor;
layout(location = 2) in vec4 inSecond;
layout(location = 3) in vec4 inSettings;
layout(location = 4) in vec4 clip;
out vec2 uv;
out vec4 color;
out vec4 clipMargins;
flat out vec4 second;
flat out vec4 settings;

void main() {
  vec2 position = positionAndUv.xy;
  uv = positionAndUv.zw;
  color = inColor;
  second = inSecond;
  settings = inSettings;
  clipMargins = vec4(position - clip.xy / 8.0, clip.zw / 8.0 - position);
  gl_Position = vec4(position / canvasSize * 2.0 - 1.0, 0.0, 1.0);
})";

constexpr const char* FragmentShader = R"(
precision highp float;
uniform sampler2D slots[8];
uniform float alphaCutoff;
in vec2 uv;
in vec4 color;
in vec4 clipMargins;
flat in vec4 second;
flat in vec4 settings;
out vec4 result;

const int Plain = 0, Grey = 2, Distance = 3;
// Pictures are baked at twice the canvas scale; leaning toward the finer mip level keeps their outlines crisp.
const float Sharpen = -0.6;
// Texture::DistanceSlope.
const float DistanceSlope = 2048.0 / 24.0;

vec4 Sample(sampler2D sheet, vec2 uvPerX, vec2 uvPerY) {
  vec2 size = vec2(textureSize(sheet, 0));
  float x = length(uvPerX * size), y = length(uvPerY * size);
  // The middle of a nine-slice picture may be squeezed on one axis, which must not blur the other.
  float texelsPerPixel = min(max(x, y), max(min(x, y), 2.0));
  return textureLod(sheet, uv, log2(max(texelsPerPixel, 1.0)) + Sharpen);
}

// An array of samplers takes constant indices only.
#define SLOT(n) case n: texel = Sample(slots[n], uvPerX, uvPerY); break;

void main() {
  int mode = int(settings.y);
  vec2 uvPerX = dFdx(uv), uvPerY = dFdy(uv);
  vec4 texel = vec4(1.0);
#ifdef ONE_SLOT
  if (mode != Plain) texel = Sample(slots[0], uvPerX, uvPerY);
#else
  switch (mode == Plain ? -1 : int(settings.x)) { SLOT(0) SLOT(1) SLOT(2) SLOT(3) SLOT(4) SLOT(5) SLOT(6) SLOT(7) }
#endif
  float perPixel = max(length(vec4(dFdx(uv), dFdy(uv))) * sqrt(0.5) * DistanceSlope, 0.002);

  if (mode == Distance) {
    float inside = texel.r - 0.5;
    float fill = clamp(inside / perPixel + 0.5, 0.0, 1.0);
    float outlined = settings.w > 0.0 ? clamp((inside + settings.w / 510.0) / perPixel + 0.5, 0.0, 1.0) : fill;
    result = vec4(color.rgb, 1.0) * color.a * fill + vec4(second.rgb, 1.0) * second.a * (outlined - fill);
  } else {
    vec3 tinted = texel.rgb * color.rgb + (texel.a - texel.rgb) * second.rgb;
    if (mode == Grey) tinted = vec3(dot(tinted, vec3(0.299, 0.587, 0.114)));
    result = vec4(tinted, texel.a) * color.a;
  }

  if (result.a < alphaCutoff || any(lessThan(clipMargins, vec4(0.0)))) discard;
  // Premultiplied colour with no alpha is simply added.
  result.a *= 1.0 - settings.z;
})";

/// Returns what the compiler had to say.
std::string Attach(GLuint program, GLenum stage, const char* header, const char* body) {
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

void Describe(GLuint location, GLenum type, bool isNormalized, std::size_t offset) {
  glEnableVertexAttribArray(location);
  glVertexAttribPointer(location, 4, type, isNormalized, sizeof(PackedVertex), reinterpret_cast<void*>(offset));
}

}  // namespace

GlProgram::GlProgram(TextureUse textureUse) : name(glCreateProgram()) {
  const char* header = textureUse == TextureUse::OneSlot ? "#version 300 es\n#define ONE_SLOT\n" : "#version 300 es\n";
  std::string log = Attach(name, GL_VERTEX_SHADER, header, VertexShader);
  log += Attach(name, GL_FRAGMENT_SHADER, header, FragmentShader);
  glLinkProgram(name);
  GLint isLinked = 0;
  glGetProgramiv(name, GL_LINK_STATUS, &isLinked);
  if (!isLinked) {
    std::array<char, 512> reason{};
    glGetProgramInfoLog(name, reason.size(), nullptr, reason.data());
    glDeleteProgram(name);
    throw std::runtime_error("the graphics driver rejected the shader:\n" + log + reason.data());
  }

  std::array<GLint, DrawList::TextureSlots> units;
  std::iota(units.begin(), units.end(), 0);
  glUseProgram(name);
  glUniform1iv(glGetUniformLocation(name, "slots"), units.size(), units.data());
}

GlProgram::~GlProgram() { glDeleteProgram(name); }

void GlProgram::DescribeVertices() {
  Describe(0, GL_FLOAT, false, offsetof(PackedVertex, position));
  Describe(1, GL_UNSIGNED_BYTE, true, offsetof(PackedVertex, color));
  Describe(2, GL_UNSIGNED_BYTE, true, offsetof(PackedVertex, second));
  Describe(3, GL_UNSIGNED_BYTE, false, offsetof(PackedVertex, slot));
  Describe(4, GL_SHORT, false, offsetof(PackedVertex, clip));
}

void GlProgram::Use(Vec2 canvasSize) const {
  glUseProgram(name);
  glUniform2f(glGetUniformLocation(name, "canvasSize"), canvasSize.x, canvasSize.y);
}

void GlProgram::SetAlphaCutoff(float alpha) const { glUniform1f(glGetUniformLocation(name, "alphaCutoff"), alpha); }

}  // namespace Engine
