#include <fmt/format.h>

#include <cctype>

#include "core/Director.h"
#include "core/clock/UserCommonManager.h"
#include "core/define/Define.h"
#include "data/save/DataStore.h"
#include "drive/CommandTable.h"
#include "drive/Gestures.h"
#include "drive/Playtest.h"
#include "drive/Screen.h"
#include "engine/base/Enum.h"
#include "engine/scene/World.h"
#include "engine/text/Label.h"
#include "ui/screen/SceneManager.h"

namespace Drive {
namespace {

using namespace Engine;
using namespace Vessil;

constexpr double Patience = 60, SecondsBetweenLooks = 0.1;

bool IsIn(SceneName scene) { return Director::I().Scene().CheckScene(scene); }

/// Taps the button if a tap would reach it now.
bool TryTap(Playtest& game, const std::string& name, std::string_view within = {}) {
  for (Node* button : Screen::Find({name})) {
    const std::string path = button->Path();
    if (button->Name() != name || path.find(within) == std::string::npos || !Screen::IsButton(*button)) continue;
    Tap(game, Screen::TapPoint({path}));
    return true;
  }
  return false;
}

bool ChooseDeviceLanguage(Playtest& game) {
  std::string button = std::string(EnumName(Define::GetSystemLocalizeType())) + "Button";
  button[0] = static_cast<char>(std::tolower(button[0]));
  if (!TryTap(game, button)) return false;
  game.WaitUntil([&] { return TryTap(game, "decisionButton"); }, 1);
  return true;
}

/// Does the next thing that a player eager to play would do, if there is one.
void MoveOn(Playtest& game) {
  if (IsIn(SceneName::Splash) || IsIn(SceneName::Prologue)) {
    if (const auto buttons = Screen::Buttons(); buttons.size() == 1) TryTap(game, buttons[0]->Name());
  } else if (IsIn(SceneName::GameLoading)) {
    // An account whose creation was cut short is greeted with the warning about a damaged save.
    TryTap(game, "closeButton", "SaveDataBreakDialog") || TryTap(game, "choice1") || ChooseDeviceLanguage(game) ||
        TryTap(game, "okButton", "termsOfUseDialog") || TryTap(game, "button", "prologueDialog") ||
        TryTap(game, "screenButton");
  }
}

bool IsGameShowing() { return IsIn(SceneName::GameScene) && Screen::Find({"fade/fadeImage"}).empty(); }

void StartGame(Playtest& game, Arguments& arguments) {
  const std::string scene = arguments.IsEmpty() ? "" : arguments.TakeText();
  const auto hasArrived = [&] { return scene.empty() ? IsGameShowing() : World::I().SceneName() == scene; };
  const double end = Time::RealNow() + Patience;
  while (!hasArrived()) {
    if (Time::RealNow() >= end) {
      std::string shown;
      for (Label* label : Screen::VisibleLabels()) shown += "\n  " + label->PlainText();
      throw Failure(fmt::format("stuck in {}, which shows:{}", World::I().SceneName(), shown));
    }
    MoveOn(game);
    game.WaitUntil(hasArrived, SecondsBetweenLooks);
  }
}

}  // namespace

void AddStartCommand(CommandTable& table) {
  table.commands.push_back(
      {"start", "[SCENE]", "taps through to the game (or SCENE), creating the account if need be", StartGame});
  table.readings.push_back({"userId", [](Playtest&, Arguments&) { return Director::I().UserCommon().UserId(); }});
  table.readings.push_back({"userName", [](Playtest&, Arguments&) { return DataStore::UserSetting::LoadUserName(); }});
}

}  // namespace Drive
