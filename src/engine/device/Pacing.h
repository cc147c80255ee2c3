#pragma once

#include "engine/base/Math.h"

/// How a window fits the game to its display, in time and in size.
namespace Engine::Pacing {

/// How many refreshes each frame stays for: as many as leave about the full frame rate or more, so that all frames
/// are equally long. A rate of 0 is unknown.
int RefreshesPerFrame(int refreshRate);
/// A shade under those refreshes, so that the wait for the display sets the pace wherever there is one.
double ShortestFrameSeconds(int refreshRate);

/// Into how many frames to divide the time since the last. A compositor may let a covered window draw only once a
/// second, and one frame counts for less than that; a longer gap is an absence, and is not made up for.
int FramesFor(double seconds);

/// The size at which a canvas opens on a display with that much height to use.
Vec2 OpeningSize(Vec2 canvasSize, float displayHeight);

}  // namespace Engine::Pacing
