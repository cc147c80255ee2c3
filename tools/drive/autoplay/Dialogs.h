#pragma once

#include <string>

namespace Drive {
class Playtest;
}

namespace Drive::Autoplay {

/// Taps the node with this name or end of path, if a tap would reach it now.
bool TapIfReachable(Playtest& game, const std::string& target);

/// Takes what the open dialogs offer for free, and closes them.
void DismissDialogs(Playtest& game);

}  // namespace Drive::Autoplay
