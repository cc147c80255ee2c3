/*
 * Script commands that play through the tutorial for a given time, and readings that tell how it
 * stands. `follow` and `stumble` share Pursue, which tries the goal, makes one move and tries
 * again until the goal holds or the time is spent; they differ only in the move they hand it.
 * `recite` skips play and opens the dialogs straight on the guide, linting each. What goes wrong
 * leaves as a thrown Failure.
 */
#include "drive/CommandTable.h"
#include "drive/GameScene.h"
#include "drive/Monkey.h"
#include "drive/Playtest.h"
#include "drive/Pupil.h"
#include "drive/lint/Lint.h"
#include "engine/assets/Assets.h"
#include "engine/base/Enum.h"
#include "engine/data/Json.h"
#include "rules/PlayerDataManager.h"
#include "tutorial/TutorialManager.h"

namespace Drive {
namespace {

using namespace Vessil;
using namespace Vessil::MainGame;

/// Makes moves for a time or, if the line goes on as `expect` would, until that holds.
void Pursue(Playtest& game, Arguments& arguments, const std::function<void()>& move) {
  if (!game.HasLessons()) throw Failure("there are no lessons without --lessons");
  double seconds = arguments.TakeSeconds();
  const std::string goal = arguments.IsEmpty() ? "" : "expect " + arguments.TakeRest();
  for (;;) {
    try {
      // The goal is tried before the first move and again after each, so it may hold at once, even
      // with zero seconds.
      if (!goal.empty()) return CommandTable::All().RunLine(game, goal);
    } catch (const Failure&) {
      // Until the time is up a failed goal only means "not yet"; after that its own Failure ends
      // the command.
      if (seconds <= 0) throw;
    }
    if (seconds <= 0) return;
    // Even a move that takes no time is charged one frame, so the loop comes to an end.
    const double start = Time::RealNow();
    move();
    // A restart sets the clock back.
    seconds -= std::max(Time::RealNow() - start, Playtest::FrameSeconds);
  }
}

void Follow(Playtest& game, Arguments& arguments) {
  std::string linted;
  Pursue(game, arguments, [&] {
    // Lints once for each new step: exchange stores the current step and yields the one linted
    // last.
    if (IsBeingTaught() && std::exchange(linted, LessonStep()) != LessonStep()) FailOn(Lint(game));
    FollowLesson(game);
  });
}

void Stumble(Playtest& game, Arguments& arguments) {
  constexpr int MovesBetweenFits = 4, MovesBetweenRestarts = 50;
  // The seed is drawn from a temporary made from the shared generator, not from the shared one
  // itself.
  Random random(Random(Random::Shared()).Next());
  Monkey monkey(game);
  Pursue(game, arguments, [&] {
    if (random.Range(0, MovesBetweenFits) == 0) monkey.Play(random.Range(1, 4), false);
    if (IsBeingTaught() && random.Range(0, MovesBetweenRestarts) == 0) {
      game.Restart(1);
      CommandTable::All().RunLine(game, "start");
    }
    FollowLesson(game);
  });
}

void Recite(Playtest& game, Arguments&) {
  constexpr std::string_view Sheet = "Tutorial/";
  Tutorial::TutorialGuide& guide = Scene().Lessons();
  const Json terms = Json::Parse(Assets::I().Locate("Text/en.json").value().Read()).value();
  guide.OpenDialog("StartTutorial_1");
  game.Wait(0.5);
  for (const auto& [term, text] : terms.AsObject()) {
    if (!term.starts_with(Sheet)) continue;
    // The term `Tutorial/StartTutorial_1` opens as `StartTutorial_1`.
    guide.OpenDialog(term.substr(Sheet.size()));
    guide.SpeakSkip();
    game.Wait(Playtest::FrameSeconds);
    FailOn(Lint(game));
  }
  guide.CloseDialog();
}

std::string IsTaught(Playtest&, Arguments& arguments) {
  const TutorialType type{SaturatingCast<int>(arguments.TakeNumber())};
  // A number without an enumerator has no name, and is turned away before the player's data is
  // asked.
  if (EnumName(type).empty()) throw Failure("no such lesson");
  return Scene().Player().TutorialDataController().IsTutorialComplete(type) ? "1" : "0";
}

}  // namespace

void AddLessonCommands(CommandTable& table) {
  table.commands.push_back(
      {"follow", "S [KEY OP VALUE]", "does as the lessons say for S seconds, or until that holds", Follow});
  table.commands.push_back({"stumble", "S [KEY OP VALUE]", "the same, between random inputs and restarts", Stumble});
  table.commands.push_back({"recite", "", "shows every line of the hermit in his box, and lints each", Recite});
  table.readings.push_back(
      {"lesson", [](Playtest&, Arguments&) { return std::to_string(static_cast<int>(RunningLesson())); }});
  table.readings.push_back({"taught", IsTaught});
  table.readings.push_back({"held", [](Playtest&, Arguments&) { return std::string(IsBattleHeld() ? "1" : "0"); }});
}

}  // namespace Drive
