#include "engine/draw/backend/GlProgram.h"

#include <GLES3/gl3.h>

#include <numeric>
#include <stdexcept>
#include <string>

#include "engine/draw/DrawList.h"

namespace Engine {
namespace {

static_assert(DrawList::TextureSlots == 8 && PackedVertex::ClipSteps == 8, "the shaders spell these out");

constexpr const char* VertexShader = R"(#version 300 es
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

constexpr const char* FragmentShader = R"(#version 300 es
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

// A sampler array takes constant indices only. Written as a loop that runs once, because software rasterisers
// evaluate both sides of a branch but do skip a loop that no pixel enters.
#define SAMPLE(n) for (; slot == n; slot = -1) texel = texture(slots[n], uv, Sharpen);

void main() {
  int mode = int(settings.y);
  int slot = mode == Plain ? -1 : int(settings.x);
  vec4 texel = vec4(1.0);
  SAMPLE(0) SAMPLE(1) SAMPLE(2) SAMPLE(3) SAMPLE(4) SAMPLE(5) SAMPLE(6) SAMPLE(7)
  // From the coordinates, not from the sampled distance, whose slope cancels out across a thin stroke.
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

void Attach(GLuint program, GLenum stage, const char* source) {
  const GLuint shader = glCreateShader(stage);
  glShaderSource(shader, 1, &source, nullptr);
  glCompileShader(shader);
  glAttachShader(program, shader);
  glDeleteShader(shader);
}

void Describe(GLuint location, GLenum type, bool isNormalized, std::size_t offset) {
  glEnableVertexAttribArray(location);
  glVertexAttribPointer(location, 4, type, isNormalized, sizeof(PackedVertex), reinterpret_cast<void*>(offset));
}

}  // namespace

GlProgram::GlProgram() : name(glCreateProgram()) {
  Attach(name, GL_VERTEX_SHADER, VertexShader);
  Attach(name, GL_FRAGMENT_SHADER, FragmentShader);
  glLinkProgram(name);
  GLint isLinked = 0;
  glGetProgramiv(name, GL_LINK_STATUS, &isLinked);
  if (!isLinked) {
    std::array<char, 512> reason{};
    glGetProgramInfoLog(name, reason.size(), nullptr, reason.data());
    glDeleteProgram(name);
    throw std::runtime_error(std::string("the graphics driver rejected the shader: ") + reason.data());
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
