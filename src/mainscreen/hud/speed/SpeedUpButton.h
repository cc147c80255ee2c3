#pragma once

#include "engine/scene/Component.h"
#include "mainscreen/Forward.h"
#include "mainscreen/hud/speed/SpeedUpIcons.h"

namespace Vessil::MainGame::UI {

/// Switches the battle's speed-up. One video buys a period in which it may be switched freely; with the ad-skip pass
/// it is a plain switch.
class SpeedUpButton : public Component {
 public:
  void Initialize(UserStatusManager& userStatus);
  /// Shows the present state.
  void SetSpeedUp();

  void Fields(FieldList& field) override;

 private:
  void Toggle();

  AdButton* button = nullptr;
  TextEx* onOffText = nullptr;
  CountdownText* remainingTimeText = nullptr;
  SpeedUpIcons icons;
  const Sprite* speedUpButtonFrame = nullptr;
  const Sprite* notSpeedUpButtonFrame = nullptr;
  GameSpeedUpAnimation* gameSpeedUpAnimation = nullptr;
  UserStatusManager* userStatusManager = nullptr;
  const SpecialStatusData* speedUpStatus = nullptr;
};

}  // namespace Vessil::MainGame::UI
