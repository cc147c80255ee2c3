#pragma once

#include <chrono>
#include <memory>
#include <string>

#include "engine/draw/backend/GlRenderer.h"

struct SDL_Window;

namespace Engine {

/// An SDL window with an OpenGL ES 3 context and a renderer for it.
class GlWindow {
 public:
  enum class Kind { OnScreen, Offscreen };

  /// Opens at a size that suits the display. Throws `std::runtime_error`, worded for the player,
  /// when there is no display or no such context.
  GlWindow(Kind kind, const std::string& title, Vec2 canvasSize);

  SDL_Window* Native() const { return window.get(); }
  GlRenderer& Renderer() { return *renderer; }

  /// The largest rectangle of the canvas's shape that fits in the middle of the window.
  static Rect Letterbox(Vec2 canvasSize, Vec2 windowSize);
  /// In the units of pointer events, and in pixels; they differ on some dense displays.
  Vec2 Size() const;
  Vec2 PixelSize() const;

  void SetIcon(const Picture& icon);
  /// Shows the list, unless the window looks like that already. Answers whether it drew.
  bool Show(const DrawList& list, Atlas& atlas, int frameRate);
  /// Sleeps until the frame after the one begun at `frameStart` is due. Below the full rate, input ends the sleep.
  void AwaitFrame(std::chrono::steady_clock::time_point frameStart, int frameRate);

 private:
  struct Video {
    explicit Video(Kind kind);
    ~Video();
  };
  struct Close {
    void operator()(SDL_Window* window) const;
    void operator()(void* context) const;
  };

  Video video;
  std::unique_ptr<SDL_Window, Close> window;
  std::unique_ptr<void, Close> context;
  std::unique_ptr<GlRenderer> renderer;
  int refreshRate = -1;
};

}  // namespace Engine
