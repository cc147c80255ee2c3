#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/base/Math.h"

namespace Drive {

class Playtest;

/// Taps the button of that name, which is at that point, and waits for its screen.
using OpenScreen = std::function<void(const std::string& button, Engine::Vec2 point)>;

/// The buttons to tap in turn from the main screen, for each way through the channels and side dialogs. A new screen
/// joins them here.
extern const std::vector<std::vector<std::string>> Routes;

/// Visits every channel, tab and side dialog once, closing each with the back key, and passes over any whose button is
/// hidden, locked or covered. Answers how many it opened.
int Browse(Playtest& game, const OpenScreen& open);
/// Presses the back key until the main screen is free, and answers whether a few presses did it.
bool BackOut(Playtest& game);

}  // namespace Drive
