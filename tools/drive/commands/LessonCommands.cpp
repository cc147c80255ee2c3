#include "drive/CommandTable.h"
#include "drive/Gestures.h"
#include "drive/Playtest.h"
#include "drive/Screen.h"
#include "engine/scene/World.h"
#include "gamescene/MainGameManager.h"
#include "player/PlayerDataManager.h"
#include "player/tutorial/TutorialDataController.h"

namespace Drive {
namespace {

using namespace Vessil;
using namespace Vessil::MainGame;

constexpr double ReadingSeconds = 0.3;

TutorialType RunningLesson() {
  const auto* scene = World::I().SceneRoot().GetComponentInChildren<MainGameManager>();
  return scene && scene->Stage() ? scene->Player().TutorialDataController().NowTutorialType() : TutorialType::None;
}

/// Taps where the finger points or, when there is none, moves the text on.
void Obey(Playtest& game) {
  const std::vector<Node*> tips = Screen::Find({"fingerTip"});
  Tap(game, tips.empty() ? game.Device().ScreenSize() / 2 : tips.back()->WorldRect().Center());
}

void Follow(Playtest& game, Arguments& arguments) {
  if (!game.HasLessons()) throw Failure("there are no lessons without --lessons");
  for (const double end = Time::RealNow() + arguments.TakeSeconds(); Time::RealNow() < end;) {
    if (RunningLesson() != TutorialType::None) Obey(game);
    game.Wait(ReadingSeconds);
  }
}

}  // namespace

void AddLessonCommands(CommandTable& table) {
  table.commands.push_back({"follow", "S", "spends S seconds doing as the lessons say; needs --lessons", Follow});
  table.readings.push_back(
      {"lesson", [](Playtest&, Arguments&) { return std::to_string(static_cast<int>(RunningLesson())); }});
}

}  // namespace Drive
