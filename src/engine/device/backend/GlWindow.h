#pragma once

#include <memory>
#include <string>

#include "engine/draw/backend/GlRenderer.h"

struct SDL_Window;

namespace Engine {

/// An SDL window with an OpenGL ES 3 context and a renderer for it.
class GlWindow {
 public:
  enum class Kind { OnScreen, Offscreen };

  /// Opens at the canvas's size, or smaller if the display is. Throws `std::runtime_error`, worded for the player,
  /// when there is no display or no such context.
  GlWindow(Kind kind, const std::string& title, Vec2 canvasSize);

  SDL_Window* Native() const { return window.get(); }
  GlRenderer& Renderer() { return *renderer; }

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
};

}  // namespace Engine
