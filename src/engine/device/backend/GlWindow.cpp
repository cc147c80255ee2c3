#include "engine/device/backend/GlWindow.h"

#include <SDL.h>
#include <malloc.h>

#include <stdexcept>
#include <thread>

#include "engine/device/Device.h"
#include "engine/device/Pacing.h"

#if __has_feature(address_sanitizer)
// Graphics drivers never free their global data. They are kept loaded so that the leak check can tell theirs by name.
extern "C" int dlclose(void*) { return 0; }
extern "C" const char* __lsan_default_suppressions() { return "leak:libEGL\nleak:libglapi\nleak:_dri.so\n"; }
#endif

namespace Engine {
namespace {

[[noreturn]] void Fail(const std::string& what) { throw std::runtime_error(what + " (" + SDL_GetError() + ")"); }

Vec2 FitToDisplay(Vec2 size) {
  SDL_Rect usable;
  if (SDL_GetDisplayUsableBounds(0, &usable) != 0) return size;
  return Pacing::OpeningSize(size, static_cast<float>(usable.h));
}

Vec2 Measure(void (*getSize)(SDL_Window*, int*, int*), SDL_Window* window) {
  int width = 0, height = 0;
  getSize(window, &width, &height);
  return {static_cast<float>(std::max(width, 1)), static_cast<float>(std::max(height, 1))};
}

/// Pictures come and go by the megabyte. Left to itself, the allocator would learn to keep their memory, and for each
/// thread apart. What a frame needs must stay, though, since fresh memory is slow.
void TuneAllocator() {
  mallopt(M_ARENA_MAX, 1);
  mallopt(M_MMAP_THRESHOLD, 2 << 20);
  mallopt(M_TRIM_THRESHOLD, 16 << 20);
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
  if (kind == Kind::OnScreen) TuneAllocator();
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
  if (kind == Kind::OnScreen) renderer->WarmUp();
}

Rect GlWindow::Letterbox(Vec2 canvasSize, Vec2 windowSize) {
  const Vec2 size = canvasSize * std::min(windowSize.x / canvasSize.x, windowSize.y / canvasSize.y);
  const Vec2 margin = (windowSize - size) / 2;
  return Rect::FromCorners(margin, margin + size);
}

Vec2 GlWindow::Size() const { return Measure(SDL_GetWindowSize, Native()); }
Vec2 GlWindow::PixelSize() const { return Measure(SDL_GL_GetDrawableSize, Native()); }

void GlWindow::SetIcon(const Picture& icon) {
  SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormatFrom(const_cast<std::uint8_t*>(icon.bytes.data()), icon.width,
                                                            icon.height, 32, icon.width * 4, SDL_PIXELFORMAT_RGBA32);
  SDL_SetWindowIcon(Native(), surface);
  SDL_FreeSurface(surface);
}

bool GlWindow::Show(const DrawList& list, Atlas& atlas, int frameRate) {
  const bool isResting = frameRate < Device::FullFrameRate;
  if (!renderer->Render(list, Letterbox(list.CanvasSize(), PixelSize()), atlas, isResting)) return false;
  // If the display has gone this ends the process, where a software rasteriser would try for ever to show the frame.
  SDL_PumpEvents();
  SDL_GL_SwapWindow(Native());
  return true;
}

void GlWindow::AwaitFrame(std::chrono::steady_clock::time_point frameStart, int frameRate) {
  using namespace std::chrono;
  // The window may have been moved to another display.
  SDL_DisplayMode mode{};
  SDL_GetDesktopDisplayMode(SDL_GetWindowDisplayIndex(Native()), &mode);
  if (std::exchange(refreshRate, mode.refresh_rate) != mode.refresh_rate) {
    if (SDL_GL_SetSwapInterval(Pacing::RefreshesPerFrame(refreshRate)) != 0) SDL_GL_SetSwapInterval(1);
  }
  std::this_thread::sleep_until(frameStart + duration<double>(Pacing::ShortestFrameSeconds(refreshRate)));
  if (frameRate >= Device::FullFrameRate) return;
  const auto rest = duration_cast<milliseconds>(frameStart + milliseconds(1000 / frameRate) - steady_clock::now());
  if (rest.count() > 0) SDL_WaitEventTimeout(nullptr, static_cast<int>(rest.count()));
}

}  // namespace Engine
