#pragma once

#include <memory>

#include "engine/Forward.h"

namespace Drive {

/// Shows a play-test in a real window, as the game itself would, and times its frames.
class Viewer {
 public:
  /// Sums and maxima over frames. Times are in milliseconds.
  struct Tally {
    int frames = 0, drawnFrames = 0;
    double gameTime = 0;
    double processorTime = 0;                         ///< Of all threads.
    double paints = 0;                                ///< How many times over the drawn frames painted the window.
    double longestFrame = 0, longestSceneChange = 0;  ///< By the wall clock, less the sleep.
    double longestWork = 0;       ///< The game thread's processor time, in a frame that is no scene change.
    double longestUpdate = 0;     ///< Of that, the updates and the draw list.
    double longestSceneWork = 0;  ///< The game thread's processor time in a scene change.
    int mostLateFrames = 0;       ///< In a row, that lacked a picture.
  };

  explicit Viewer(Engine::Device& device);
  ~Viewer();

  void RunFrame(Engine::Runtime& runtime, double seconds);
  /// Of the frames since the last call.
  Tally TakeTally();
  /// The processor time, in milliseconds, of presenting the window covered once by a blended, bilinear picture.
  double MeasureYardstick();

 private:
  Engine::Device& device;
  std::unique_ptr<Engine::GlWindow> window;
  Tally tally;
  int lateFrames = 0, framesInScene = 0;
};

}  // namespace Drive
