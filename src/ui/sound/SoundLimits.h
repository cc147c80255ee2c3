#pragma once

#include "core/define/SeDefine.h"

/// Which effects give way when too many want to be heard.
namespace Vessil::SoundLimits {

/// How many copies of the effect may start in one frame, and how many may play at once.
int Cap(SeDefine se);
/// How far one copy of the effect must have come before the next may start, in seconds. A late party fires its special
/// moves without pause, and would otherwise drown the music.
float Interval(SeDefine se);
/// Whether the effect keeps its player when another needs one.
bool IsImportant(SeDefine se);

}  // namespace Vessil::SoundLimits
