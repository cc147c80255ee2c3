#pragma once

#include <functional>

#include "core/define/SeDefine.h"
#include "core/utility/Reference.h"
#include "ui/button/CommonButton.h"

namespace Vessil::MainGame::UI {

/// Buys levels for a button: one for a tap, and more and more at a time while it is held. It lives as long as the
/// button, which should have `isSe="false"`.
class LevelUpHold {
 public:
  struct Rules {
    /// Tries that many times, and answers whether any level was bought.
    std::function<bool(int attempts)> levelUp;
    /// Runs, after a beep, when a tap or a repeat has bought nothing.
    Action<> onLacking;
    SeDefine se = SeDefine::Reinforce1;
    /// Whether a hold gathers speed, and how fast.
    Reference<bool> isHighSpeed;
    float holdRate = 2;
  };

  /// Takes the button's long press. Give `Tap` to its click or to its release.
  void Connect(CommonButton& button, Rules value);
  void Tap() { Buy(1); }
  void Reset() { levelUpButtonPressTime = 0; }

 private:
  void Repeat();
  void Buy(int attempts);

  Rules rules;
  float levelUpButtonPressTime = 0;
};

}  // namespace Vessil::MainGame::UI
