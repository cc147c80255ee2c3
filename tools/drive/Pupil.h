#pragma once

#include <string>

#include "drive/Playtest.h"
#include "rules/tutorial/TutorialDataController.h"

namespace Drive {

/// `None` outside the game scene too.
Vessil::MainGame::Data::TutorialType RunningLesson();
bool IsBattleHeld();
/// The hermit's box or the lesson's cover shows.
bool IsBeingTaught();
/// The hermit's text and what his finger points at, which tell one step from the next.
std::string LessonStep();

/// Makes one move of a player who has no ideas of their own: taps or slides as a finger shows, reads the hermit's text,
/// or gets rid of whatever has popped up. With none of those to do, it waits a moment. Throws `Failure` if the
/// box hides what the finger points at.
void FollowLesson(Playtest& game);

}  // namespace Drive
