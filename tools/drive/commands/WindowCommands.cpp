/*
 * Runs the game at its own pace and reports what its frames cost. `watch` makes the frames;
 * `frames` takes the window's tally of them and prints it on one line.
 */
#include <fmt/format.h>

#include <ostream>

#include "drive/CommandTable.h"
#include "drive/Playtest.h"
#include "drive/Viewer.h"

namespace Drive {
namespace {

void Watch(Playtest& game, Arguments& arguments) {
  for (double left = arguments.TakeSeconds(); left > 0;) {
    // The rate is read again for each frame, as the game may change it on the way. At 50 frames a
    // second each step is 0.02 s, so `watch 1` takes about 50 steps.
    const double seconds = 1.0 / game.Device().frameRate;
    game.Step(seconds);
    left -= seconds;
  }
}

void Frames(Playtest& game, Arguments&) {
  const Viewer::Tally t = game.Window().TakeTally();
  // `std::endl` flushes, so the line is handed on before the game runs further.
  game.Out() << fmt::format(
                    "frames={} drawn={} gameMs={:.0f} processorMs={:.1f} paints={:.1f} longestMs={:.1f} "
                    "sceneChangeMs={:.1f} threadMs={:.1f} updateMs={:.1f} lateFrames={} sceneThreadMs={:.1f}",
                    t.frames, t.drawnFrames, t.gameTime, t.processorTime, t.paints, t.longestFrame,
                    t.longestSceneChange, t.longestWork, t.longestUpdate, t.mostLateFrames, t.longestSceneWork)
             << std::endl;
}

}  // namespace

void AddWindowCommands(CommandTable& table) {
  table.commands.push_back({"watch", "S", "runs for S seconds at the frame rate that the game asks for", Watch});
  table.commands.push_back({"frames", "", "prints what the frames since the last time cost; needs --window", Frames});
  table.readings.push_back(
      {"frameRate", [](Playtest& game, Arguments&) { return std::to_string(game.Device().frameRate); }});
  table.readings.push_back({"yardstickMs", [](Playtest& game, Arguments&) {
                              return fmt::format("{:.2f}", game.Window().MeasureYardstick());
                            }});
}

}  // namespace Drive
