#pragma once

#include <string>
#include <vector>

namespace Drive {

class Playtest;

/// A line for everything that is wrong with what the player sees now. What looks misplaced may only be passing by, so
/// the game then runs until it has moved or mended, for a second and a half at most.
std::vector<std::string> Lint(Playtest& game);
/// Throws `Failure`, listing them, if there are any.
void FailOn(const std::vector<std::string>& problems);

}  // namespace Drive
