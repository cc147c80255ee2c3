#include "engine/device/Pacing.h"

#include "engine/device/Device.h"
#include "engine/task/Time.h"

namespace Engine::Pacing {
namespace {

int Known(int refreshRate) { return refreshRate > 0 ? refreshRate : Device::FullFrameRate; }

}  // namespace

// Displays of 119.9 Hz call themselves 119.
int RefreshesPerFrame(int refreshRate) { return std::max((Known(refreshRate) + 2) / Device::FullFrameRate, 1); }

double ShortestFrameSeconds(int refreshRate) { return 0.96 * RefreshesPerFrame(refreshRate) / Known(refreshRate); }

int FramesFor(double seconds) {
  constexpr double LongestGap = 2.5, CatchingUpFrame = 0.05;
  return seconds > Time::MaxDelta && seconds <= LongestGap ? static_cast<int>(std::ceil(seconds / CatchingUpFrame)) : 1;
}

Vec2 OpeningSize(Vec2 canvasSize, float displayHeight) {
  // Of the display's height. The larger leaves room for the title bar.
  constexpr float SmallestShare = 0.75f, LargestShare = 0.92f;
  return canvasSize *
         (std::clamp(canvasSize.y, SmallestShare * displayHeight, LargestShare * displayHeight) / canvasSize.y);
}

}  // namespace Engine::Pacing
