#include "engine/device/backend/GlWindow.h"

#include <SDL.h>

#include <stdexcept>

#if __has_feature(address_sanitizer)
// Graphics drivers never free their global data. They are kept loaded so that the leak check can tell theirs by name.
extern "C" int dlclose(void*) { return 0; }
extern "C" const char* __lsan_default_suppressions() { return "leak:libEGL\nleak:libglapi\nleak:_dri.so\n"; }
#endif

namespace Engine {
namespace {

/// Leaves room for the title bar.
constexpr float LargestShareOfDisplay = 0.92f;

[[noreturn]] void Fail(const std::string& what) { throw std::runtime_error(what + " (" + SDL_GetError() + ")"); }

Vec2 FitToDisplay(Vec2 size) {
  SDL_Rect usable;
  if (SDL_GetDisplayUsableBounds(0, &usable) != 0) return size;
  return size * std::min(1.f, static_cast<float>(usable.h) * LargestShareOfDisplay / size.y);
}

}  // namespace

GlWindow::Video::Video(Kind kind) {
  // Naming the drivers keeps SDL from falling back to one that would play the game where nobody can see it.
  if (kind == Kind::Offscreen) {
    SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "offscreen", SDL_HINT_OVERRIDE);
    SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
  } else {
    SDL_SetHint(SDL_HINT_VIDEODRIVER, SDL_getenv("WAYLAND_DISPLAY") ? "x11,wayland" : "x11");
    // Where GLX fails it ends the process from inside Xlib; EGL returns an error.
    SDL_SetHint(SDL_HINT_VIDEO_X11_FORCE_EGL, "1");
    SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");
    SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0");
  }
  if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) Fail("cannot open a window: there is no display");
}

GlWindow::Video::~Video() { SDL_Quit(); }

void GlWindow::Close::operator()(SDL_Window* window) const { SDL_DestroyWindow(window); }
void GlWindow::Close::operator()(void* context) const { SDL_GL_DeleteContext(context); }

GlWindow::GlWindow(Kind kind, const std::string& title, Vec2 canvasSize) : video(kind) {
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
  for (const SDL_GLattr bits : {SDL_GL_RED_SIZE, SDL_GL_GREEN_SIZE, SDL_GL_BLUE_SIZE, SDL_GL_STENCIL_SIZE}) {
    SDL_GL_SetAttribute(bits, 8);
  }

  const Vec2 size = FitToDisplay(canvasSize);
  window.reset(SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, RoundToInt(size.x),
                                RoundToInt(size.y),
                                SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI));
  if (window) context.reset(SDL_GL_CreateContext(window.get()));
  if (!context) Fail("cannot draw: the graphics driver offers no OpenGL ES 3");
  renderer = std::make_unique<GlRenderer>();
}

}  // namespace Engine
