#pragma once

#include "core/define/SeDefine.h"

/// Which effects give way when too many want to be heard.
namespace Vessil::SoundLimits {

/// How many copies of the effect may start in one frame, and how many may play at once.
int Cap(SeDefine se);

// A late party fires its special moves without pause, and would drown the music if all were heard.
/// How long after one start of a move's effect the next may follow, in seconds.
inline constexpr double MoveInterval = 0.3;
/// How many such effects may play at once.
inline constexpr int MoveVoices = 4;
/// The third of them must not have begun for so many seconds, and the fourth for twice as many. Without it, those that
/// fire first would always be heard, and the others never.
inline constexpr double MoveRest = 6;

/// Whether the effect keeps its player when another needs one.
bool IsImportant(SeDefine se);

}  // namespace Vessil::SoundLimits
