/*
 * Gets a play-test from launch to the game scene by tapping the one button that leads on. MoveOn
 * makes at most one step per call and is meant to be repeated: it looks at the current scene, then
 * tries known buttons in order, and the first successful tap ends the chain. In other scenes it
 * does nothing.
 */
#include "drive/Title.h"

#include <cctype>

#include "core/Director.h"
#include "core/define/Define.h"
#include "drive/Gestures.h"
#include "drive/Playtest.h"
#include "drive/Screen.h"
#include "engine/base/Enum.h"
#include "engine/scene/Node.h"
#include "ui/screen/SceneManager.h"

namespace Drive {
namespace {

using namespace Engine;
using namespace Vessil;

bool IsIn(SceneName scene) { return Director::I().Scene().CheckScene(scene); }

/// Taps the button if a tap would reach it now.
bool TryTap(Playtest& game, const std::string& name, std::string_view within = {}) {
  for (Node* button : Screen::Find({name})) {
    const std::string path = button->Path();
    // An empty `within` is found in any path, so it restricts nothing.
    if (button->Name() != name || path.find(within) == std::string::npos || !Screen::IsButton(*button)) continue;
    // The full path, unlike the bare name, tells this button from namesakes in other dialogs.
    Tap(game, Screen::TapPoint({path}));
    return true;
  }
  return false;
}

}  // namespace

bool ChooseDeviceLanguage(Playtest& game) {
  // Button names start in lower case: an enumerator called English would give "englishButton".
  std::string button = std::string(EnumName(Define::GetSystemLocalizeType())) + "Button";
  button[0] = static_cast<char>(std::tolower(button[0]));
  if (!TryTap(game, button)) return false;
  // The condition taps as it tests, and its first success ends the wait, so the choice is
  // confirmed once.
  game.WaitUntil([&] { return TryTap(game, "decisionButton"); }, 1);
  return true;
}

void MoveOn(Playtest& game) {
  if (IsIn(SceneName::Splash) || IsIn(SceneName::Prologue)) {
    // With several buttons there is no telling which leads on, so nothing is tapped.
    if (const auto buttons = Screen::Buttons(); buttons.size() == 1) TryTap(game, buttons[0]->Name());
  } else if (IsIn(SceneName::GameLoading)) {
    // An account whose creation was cut short is greeted with the warning about a damaged save.
    TryTap(game, "closeButton", "SaveDataBreakDialog") || TryTap(game, "choice1") || ChooseDeviceLanguage(game) ||
        TryTap(game, "okButton", "termsOfUseDialog") || TryTap(game, "button", "prologueDialog") ||
        TryTap(game, "screenButton");
  }
}

}  // namespace Drive
