/*
 * Walks a fixed table of button names through the game's screens. Before each route it returns to
 * the main screen, by the back key if that is enough and by the monkey's longer way home if not.
 * Each button is looked up only when its turn comes, and its tap point goes to the caller's
 * callback, which does the tapping.
 */
#include "drive/Browse.h"

#include <algorithm>

#include "drive/Gestures.h"
#include "drive/Monkey.h"
#include "drive/Playtest.h"
#include "drive/Screen.h"
#include "engine/scene/Node.h"

namespace Drive {
namespace {

constexpr int MostPresses = 8;
constexpr double ClosingSeconds = 0.6;

}  // namespace

// A channel ends on its first tab, where it then opens the next time.
const std::vector<std::vector<std::string>> Routes = {
    {"heroButton", "tabs/armorButton", "tabs/specialMoveButton", "tabs/tacticsButton", "tabs/hiddenTreasureButton",
     "tabs/weaponButton"},
    {"dungeonButton", "tabs/adventureTab", "tabs/dungeonTab"},
    {"comradeButton", "tabs/kizunaBoostButton", "tabs/guardianButton", "tabs/comradeButton"},
    {"shopButton", "tabs/shopButton", "tabs/specialButton", "tabs/limitedButton", "tabs/gachaButton"},
    {"otherButton", "tabs/labButton", "tabs/trainingButton"},
    {"heroSubStatusButton", "tabs/sacredTreasureButton", "tabs/statusButton", "tabs/collectionButton"},
    {"menuButton", "optionButton"},
    {"menuButton", "friendInvitationButton"},
    {"menuButton", "appCooperationButton"},
    {"questButton"},
    {"beginnerQuestButton"},
    {"passButton"},
    {"messageButton"},
    {"rankingBattleButton"},
    {"canningButton"},
    {"loginBonusButton"},
    {"offlineRewardButton"},
    {"guardianGachaButton"},
};

int Browse(Playtest& game, const OpenScreen& open) {
  int opened = 0;
  for (const auto& route : Routes) {
    if (!BackOut(game)) Monkey(game).GoHome();
    for (const std::string& button : route) {
      const std::vector<Engine::Node*> found = Screen::Find({button});
      // A name may match several nodes, so the first that is a button is taken. With none, the
      // rest of the route is still tried.
      const auto node = std::ranges::find_if(found, [](Engine::Node* node) { return Screen::IsButton(*node); });
      if (node == found.end()) continue;
      open(button, Screen::TapPoint({(*node)->Path()}));
      ++opened;
    }
  }
  BackOut(game);
  return opened;
}

bool BackOut(Playtest& game) {
  // The check comes before each press, so a main screen that is already free gets no back key.
  for (int presses = 0; presses < MostPresses && !IsMainScreenFree(); ++presses) {
    PressBack(game);
    game.Wait(ClosingSeconds);
  }
  return IsMainScreenFree();
}

}  // namespace Drive
