#pragma once

#include "core/Namespaces.h"
#include "core/utility/Reference.h"
#include "engine/base/Event.h"
#include "engine/scene/Component.h"
#include "mainscreen/levels/LevelUpGlow.h"
#include "mainscreen/levels/LevelUpHold.h"
#include "ui/Forward.h"

namespace Vessil::MainGame::UI {

/// What the rows that buy levels have in common: a tap buys one, a hold buys more and more at a time, and a series of
/// levels keeps one effect alive.
class LevelUpRow : public Component {
 public:
  void Fields(FieldList& field) override;
  void Disabled() override { ResetMotion(); }

 protected:
  /// `holdRate` is how fast a hold gathers speed. `onLacking` is raised when a tap or a repeat buys nothing.
  void Connect(CommonButton& button, Reference<bool> isHighSpeed, float holdRate, const Event<>& onLacking);
  /// Tries that many times, and answers whether any level was bought.
  virtual bool LevelUp(int attempts) = 0;

  void ShowLevel(int level);
  static void ShowAffordable(TextEx& costText, bool isAffordable);
  void PlayLevelUp();
  void ResetMotion();

  TextEx* levelText = nullptr;
  TextEx* valueText = nullptr;

 private:
  Animator* valueAnimator = nullptr;
  LevelUpGlow* levelUpGlow = nullptr;
  LevelUpHold hold;
};

}  // namespace Vessil::MainGame::UI
