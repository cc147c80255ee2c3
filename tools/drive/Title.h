#pragma once

namespace Drive {

class Playtest;

/// Picks and confirms it. False if the language dialog is not open.
bool ChooseDeviceLanguage(Playtest& game);

/// On the splash, the title or the prologue, does the next thing that a player eager to play would do, if there is one.
void MoveOn(Playtest& game);

}  // namespace Drive
