#pragma once

#include "ui/button/CommonButton.h"

namespace Vessil::MainGame::UI {

/// Shows the player's own id, and copies it when tapped. Written `<UserIdButton>` in layouts.
class UserIdButton : public CommonButton {
 public:
  UserIdButton();

  void Enabled() override;
};

}  // namespace Vessil::MainGame::UI
