/*
 * Brings the game from wherever it stands to the game scene, or to one that is named. StartGame
 * looks whether it has arrived, lets MoveOn act, and runs the game for a moment before it looks
 * again. Beside it stand a command that settles the language dialog and readings of the user's id
 * and name.
 */
#include <fmt/format.h>

#include "core/Director.h"
#include "core/clock/UserCommonManager.h"
#include "data/save/DataStore.h"
#include "drive/CommandTable.h"
#include "drive/Playtest.h"
#include "drive/Screen.h"
#include "drive/Title.h"
#include "engine/scene/World.h"
#include "engine/text/Label.h"
#include "ui/screen/SceneManager.h"

namespace Drive {
namespace {

using namespace Engine;
using namespace Vessil;

constexpr double Patience = 60, SecondsBetweenLooks = 0.1;

bool IsGameShowing() {
  // The scene alone is not enough: the fade image may still cover it, so it must be out of sight
  // too.
  return Director::I().Scene().CheckScene(SceneName::GameScene) && Screen::Find({"fade/fadeImage"}).empty();
}

void StartGame(Playtest& game, Arguments& arguments) {
  const std::string scene = arguments.IsEmpty() ? "" : arguments.TakeText();
  const auto hasArrived = [&] { return scene.empty() ? IsGameShowing() : World::I().SceneName() == scene; };
  const double end = Time::RealNow() + Patience;
  while (!hasArrived()) {
    if (Time::RealNow() >= end) {
      // The labels on show tell whoever reads the failure which screen was not got past.
      std::string shown;
      for (Label* label : Screen::VisibleLabels()) shown += "\n  " + label->PlainText();
      throw Failure(fmt::format("stuck in {}, which shows:{}", World::I().SceneName(), shown));
    }
    MoveOn(game);
    // Comes back as soon as the scene is reached, and otherwise after 0.1 s, when MoveOn gets
    // another try.
    game.WaitUntil(hasArrived, SecondsBetweenLooks);
  }
}

}  // namespace

void AddStartCommand(CommandTable& table) {
  table.commands.push_back(
      {"start", "[SCENE]", "taps through to the game (or SCENE), creating the account if need be", StartGame});
  table.commands.push_back(
      {"language", "", "picks the device's language in the language dialog", [](Playtest& game, Arguments&) {
         if (!ChooseDeviceLanguage(game)) throw Failure("the language dialog is not open");
       }});
  table.readings.push_back({"userId", [](Playtest&, Arguments&) { return Director::I().UserCommon().UserId(); }});
  table.readings.push_back({"userName", [](Playtest&, Arguments&) { return DataStore::UserSetting::LoadUserName(); }});
}

}  // namespace Drive
