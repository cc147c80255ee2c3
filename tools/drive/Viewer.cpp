/*
 * Shows the game in an on-screen window and measures what its frames cost. RunFrame ticks the
 * game, draws it, presents it and then sleeps out the rest of the frame, reading the clocks
 * between these steps and adding the differences to a tally that TakeTally hands over and clears.
 * MeasureYardstick times a plain full-window picture in the same window, as a cost to hold the
 * game's frames against. Both draw through the same window, so they must not overlap.
 */
#include "drive/Viewer.h"

#include <GLES3/gl3.h>
#include <SDL.h>

#include <ctime>

#include "engine/Runtime.h"
#include "engine/assets/Assets.h"
#include "engine/device/Device.h"
#include "engine/device/backend/GlWindow.h"
#include "engine/scene/World.h"

namespace Drive {
namespace {

using namespace Engine;

/// The frame that builds a scene, and those in which it starts and is first laid out.
constexpr int SceneChangeFrames = 3;

// Two seconds and 500,000,000 nanoseconds give 2500.
double Milliseconds(clockid_t clock) {
  timespec now{};
  clock_gettime(clock, &now);
  return static_cast<double>(now.tv_sec) * 1e3 + static_cast<double>(now.tv_nsec) / 1e6;
}

double PaintsOf(const VisibleQuads& drawn, Vec2 canvasSize) {
  double area = 0;
  for (const VisibleQuads::Quad& quad : drawn.Quads()) {
    const auto at = [&](int corner) { return quad.corners[corner].vertex.position; };
    // Half the cross product of the diagonals is the area of a quad whose corners run in order
    // around it. A 4 by 3 rectangle has diagonals (4, 3) and (-4, 3), so the determinant is 24 and
    // the area 12. The sign depends on the winding, hence the absolute value.
    area += std::abs(Affine{at(2) - at(0), at(3) - at(1)}.Determinant()) / 2;
  }
  // Overlapping quads each count in full, so the result can exceed 1.
  return area / (canvasSize.x * canvasSize.y);
}

/// Owes nothing to the game's renderer, which it is there to be compared with.
GLuint YardstickProgram() {
  // The vertex shader needs no buffers: vertex numbers 0 to 3 give uv (0,0), (1,0), (0,1) and
  // (1,1), which it stretches to the corners of the window.
  const std::pair<GLenum, const char*> stages[] = {{GL_VERTEX_SHADER, R"(#version 300 es
        out vec2 uv;
        void main() { uv = vec2(gl_VertexID & 1, gl_VertexID >> 1); gl_Position = vec4(uv * 2.0 - 1.0, 0.0, 1.0); })"},
                                                   {GL_FRAGMENT_SHADER, R"(#version 300 es
        precision highp float;
        uniform sampler2D picture;
        in vec2 uv;
        out vec4 result;
        void main() { result = texture(picture, uv); })"}};
  const GLuint program = glCreateProgram();
  for (const auto& [stage, source] : stages) {
    const GLuint shader = glCreateShader(stage);
    glShaderSource(shader, 1, &source, nullptr);
    glCompileShader(shader);
    glAttachShader(program, shader);
    // An attached shader is only marked here and goes when the program is deleted.
    glDeleteShader(shader);
  }
  glLinkProgram(program);
  return program;
}

}  // namespace

Viewer::Viewer(Device& device)
    : device(device), window(std::make_unique<GlWindow>(GlWindow::Kind::OnScreen, "Quillo", device.ScreenSize())) {}

Viewer::~Viewer() = default;

void Viewer::RunFrame(Runtime& runtime, double seconds) {
  const auto start = std::chrono::steady_clock::now();
  const double process = Milliseconds(CLOCK_PROCESS_CPUTIME_ID), thread = Milliseconds(CLOCK_THREAD_CPUTIME_ID);
  // Taken before the tick, which may replace the scene; afterwards it still tells whether the
  // scene that began the frame is alive.
  const auto scene = World::I().SceneOwner()->Life();
  // Empties the event queue and makes the renderer treat its last picture as stale if there was
  // any event.
  for (SDL_Event event; SDL_PollEvent(&event);) window->Renderer().Invalidate();

  runtime.Tick(seconds);
  const DrawList& list = runtime.Draw();
  const double update = Milliseconds(CLOCK_THREAD_CPUTIME_ID) - thread;
  const bool hasDrawn = window->Show(list, Assets::I().SpriteAtlas(), device.frameRate);
  const double work = Milliseconds(CLOCK_THREAD_CPUTIME_ID) - thread;
  // Read before AwaitFrame, so that the sleep is not counted as part of the frame.
  const double length = std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count();
  window->AwaitFrame(start, device.frameRate);

  ++tally.frames;
  tally.gameTime += seconds * 1e3;
  tally.processorTime += Milliseconds(CLOCK_PROCESS_CPUTIME_ID) - process;
  tally.drawnFrames += hasDrawn;
  if (hasDrawn) tally.paints += PaintsOf(window->Renderer().Drawn(), list.CanvasSize());
  // Counts frames in a row with missing pictures; one complete frame sets it back to 0.
  lateFrames = window->Renderer().Drawn().Missing().empty() ? 0 : lateFrames + 1;
  tally.mostLateFrames = std::max(tally.mostLateFrames, lateFrames);
  // The frame that ends a scene counts as 0 and the next two as 1 and 2, all three being scene
  // changes; from 3 on, frames are ordinary.
  framesInScene = scene->isAlive ? framesInScene + 1 : 0;
  if (framesInScene < SceneChangeFrames) {
    tally.longestSceneChange = std::max(tally.longestSceneChange, length);
    tally.longestSceneWork = std::max(tally.longestSceneWork, work);
  } else {
    tally.longestFrame = std::max(tally.longestFrame, length);
    tally.longestWork = std::max(tally.longestWork, work);
    tally.longestUpdate = std::max(tally.longestUpdate, update);
  }
}

// The runs of late frames and of frames in the scene live outside the tally, so they carry on
// across calls.
Viewer::Tally Viewer::TakeTally() { return std::exchange(tally, {}); }

double Viewer::MeasureYardstick() {
  constexpr int Side = 1024, Frames = 60;
  const GLuint program = YardstickProgram();
  GLuint texture = 0;
  glGenTextures(1, &texture);
  glActiveTexture(GL_TEXTURE0);
  glBindTexture(GL_TEXTURE_2D, texture);
  glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, Side, Side, 0, GL_RGBA, GL_UNSIGNED_BYTE,
               std::vector<std::uint8_t>(Side * Side * 4, 128).data());
  // The default filter expects mipmaps, and without them the texture would be incomplete and
  // sample as black.
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
  glUseProgram(program);
  glBindVertexArray(0);
  // The game's renderer shares this context and may have left a stencil test or a colour mask that
  // would cut the picture.
  glDisable(GL_STENCIL_TEST);
  glColorMask(true, true, true, true);

  double start = 0;
  // Frame -1 is a warm-up: the clock starts at frame 0, so first-use costs stay out and exactly 60
  // frames are divided by 60.
  for (int frame = -1; frame < Frames; ++frame) {
    if (frame == 0) start = Milliseconds(CLOCK_PROCESS_CPUTIME_ID);
    const auto frameStart = std::chrono::steady_clock::now();
    glClear(GL_COLOR_BUFFER_BIT);
    glDrawArrays(GL_TRIANGLE_STRIP, 0, 4);
    SDL_GL_SwapWindow(window->Native());
    window->AwaitFrame(frameStart, Device::FullFrameRate);
  }
  const double spent = Milliseconds(CLOCK_PROCESS_CPUTIME_ID) - start;
  glDeleteTextures(1, &texture);
  glDeleteProgram(program);
  // The window now shows the yardstick, so the game's next frame must be drawn anew.
  window->Renderer().Invalidate();
  return spent / Frames;
}

}  // namespace Drive
