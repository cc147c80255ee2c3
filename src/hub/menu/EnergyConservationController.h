#pragma once

#include "core/Namespaces.h"
#include "core/define/StageType.h"
#include "engine/scene/Component.h"
#include "rules/Forward.h"

namespace Vessil::MainGame::UI {

/// The battery saver: a dark, silent screen with the clock and the stage, behind which the battle goes on. It opens
/// from the menu or when the player leaves the game alone, and closes when its button has been held for a second.
class EnergyConservationController : public Component {
 public:
  static constexpr float AutoEnergyConservationTime = 180;
  // Of the gauge, each second.
  static constexpr float GaugeAddValue = 1, GaugeDecValue = -5;

  void Initialize(PlayerDataManager& playerData);
  void Open();
  void Close();
  bool IsEnergyConservation() const { return isEnergyConservation; }
  /// It opens by itself only on a normal stage.
  void SetStageType(StageType type);

  void Fields(FieldList& field) override;
  void FrameUpdate() override;
  void Disabled() override;

 private:
  void OnPress();
  void SetGaugeImage(Image* image);
  void SetStageNameText();
  void ResetAutoEnergyConservationTimer() { autoEnergyConservationTimer = 0; }
  void CountIdleTime();
  void UpdatePanel();
  void UpdateBattery();
  void UpdateClock();

  TextEx *batteryText = nullptr, *timeText = nullptr, *stageNameText = nullptr;
  Image *batteryImage = nullptr, *heroMaskImage = nullptr, *hermitMaskImage = nullptr;
  Node *battery = nullptr, *parent = nullptr;
  CommonButton* button = nullptr;

  PlayerDataManager* playerDataManager = nullptr;
  StageType stageType = StageType::Normal;
  Image* gaugeImage = nullptr;
  bool isEnergyConservation = false, isPress = false;
  float autoEnergyConservationTimer = 0;  ///< Seconds without a touch.
  float gauge = 0;
};

}  // namespace Vessil::MainGame::UI
