/*
 * Turns taps and holds into purchase attempts, with a sound for each outcome.
 */
#include "mainscreen/levels/LevelUpHold.h"

#include <algorithm>

#include "core/Director.h"
#include "engine/task/Time.h"
#include "ui/sound/SoundManager.h"

namespace Vessil::MainGame::UI {

void LevelUpHold::Connect(CommonButton& button, Rules value) {
  rules = std::move(value);
  button.SetPress([this] { Repeat(); }, true, [this] { Reset(); });
}

void LevelUpHold::Repeat() {
  constexpr int MaxDoublings = 5;
  levelUpButtonPressTime += rules.holdRate * Time::Delta();
  // At a rate of 2, holding for 1.5 seconds gives 3 doublings, so 8 attempts; from 2.5 seconds on
  // it stays at 32.
  Buy(rules.isHighSpeed ? 1 << std::min(MaxDoublings, static_cast<int>(levelUpButtonPressTime)) : 1);
}

void LevelUpHold::Buy(int attempts) {
  const bool isBought = rules.levelUp(attempts);
  Director::I().Sound().PlayUISe(isBought ? rules.se : SeDefine::CommonButtonBeep);
  if (isBought) return;
  // A failed purchase drops the speed back to single attempts.
  Reset();
  rules.onLacking();
}

}  // namespace Vessil::MainGame::UI
