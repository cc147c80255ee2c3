#pragma once

#include "core/define/SeDefine.h"

/// Which effects give way when too many want to be heard.
namespace Vessil::SoundLimits {

/// How many copies of the effect may start in one frame, and how many may play at once.
int Cap(SeDefine se);

// A late party fires its special moves without pause, and would drown the music if all were heard.
bool IsOfSpecialMove(SeDefine se);
/// How far one copy of such an effect must have come before the next may start, in seconds.
inline constexpr float MoveInterval = 0.3f;
/// How many such effects may play at once.
inline constexpr int MoveVoices = 3;

/// Whether the effect keeps its player when another needs one.
bool IsImportant(SeDefine se);

}  // namespace Vessil::SoundLimits
