#pragma once

#include <array>
#include <set>

#include "engine/widgets/ScrollView.h"
#include "engine/widgets/layout/LayoutElement.h"
#include "ui/button/SliderButton.h"
#include "ui/dialog/BaseDialog.h"

namespace Vessil::MainGame::Option {

/// The on/off settings. It only reports the choice, and only when that is confirmed.
class SetSwitchDialog : public BaseDialog {
 public:
  enum class SwitchType { None, ActiveNotice, ShakeScreen, AutoEnergyConservation, HighSpeedLevelUp };
  /// Those that are on.
  using Selection = std::set<SwitchType>;

  /// The list grows to this height, and then scrolls.
  static constexpr float MaxScrollSize = 610;

  void Initialize();
  using BaseDialog::OpenDialog;
  void OpenDialog(const Selection& selectList, Action<const Selection&> onDecided);
  void LayoutUpdate();
  /// Hides the tracking entry, which no platform of ours asks for.
  void TrackingPanelUpdate();

  Node& TrackingPanel() const { return *trackingPanel; }
  SliderButton& TrackingButton() const { return *trackingButton; }

  void Fields(FieldList& field) override;
  void FocusChanged(bool) override { TrackingPanelUpdate(); }
  void PauseChanged(bool) override { TrackingPanelUpdate(); }

  Event<> OnClickTrackingButton;

 private:
  struct Switch {
    SwitchType type;
    const char* field;
    SliderButton* button = nullptr;
  };

  void Decide();

  std::array<Switch, 4> switches{{
      {SwitchType::ShakeScreen, "shakeScreenButton"},
      {SwitchType::AutoEnergyConservation, "adventureGachaButton"},
      {SwitchType::HighSpeedLevelUp, "highSpeedLevelUpButton"},
      {SwitchType::ActiveNotice, "activeNoticeButton"},
  }};
  Node* trackingPanel = nullptr;
  SliderButton* trackingButton = nullptr;
  ScrollView* scroll = nullptr;
  LayoutElement* scrollElement = nullptr;
  CommonButton* decisionButton = nullptr;
  Action<const Selection&> onDecision;
};

}  // namespace Vessil::MainGame::Option
