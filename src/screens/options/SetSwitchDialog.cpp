/*
 * Shows the on/off settings and collects them again. `OpenDialog` sets the switches from a set of
 * types, and `Decide` builds a new set from their state, reports it and closes. The scroll area is
 * sized once the dialog is open.
 */
#include "screens/options/SetSwitchDialog.h"

#include <algorithm>

#include "engine/scene/FieldList.h"
#include "ui/button/CommonButton.h"

namespace Vessil::MainGame::Option {

void SetSwitchDialog::Initialize() {
  decisionButton->SetClick([this] { Decide(); });
  trackingButton->SetIsNormalButton(true);
  trackingButton->SetOn(false);
  trackingButton->SetClick([this](bool) { OnClickTrackingButton.Raise(); });
}

void SetSwitchDialog::OpenDialog(const Selection& selectList, Action<const Selection&> onDecided) {
  onDecision = std::move(onDecided);
  for (const Switch& each : switches) each.button->SetOn(selectList.contains(each.type));
  TrackingPanelUpdate();
  OpenDialog();
  LayoutUpdate();
}

void SetSwitchDialog::Decide() {
  Selection selectList;
  for (const Switch& each : switches) {
    if (each.button->IsOn()) selectList.insert(each.type);
  }
  onDecision(selectList);
  CloseDialog();
}

void SetSwitchDialog::LayoutUpdate() {
  // A content height of 700 gives an element of 610 that scrolls vertically; 400 gives 400 with
  // scrolling off.
  const float height = scroll->Content().Size().y;
  scrollElement->SetPreferredHeight(std::min(height, MaxScrollSize));
  scroll->SetAxes(false, height >= MaxScrollSize);
}

void SetSwitchDialog::TrackingPanelUpdate() {
  // Without this check, each focus or pause change would redo the layout.
  if (!trackingPanel->IsActiveSelf()) return;
  trackingPanel->SetActive(false);
  LayoutUpdate();
}

void SetSwitchDialog::Fields(FieldList& field) {
  BaseDialog::Fields(field);
  // `AutoEnergyConservation` is bound under the key `adventureGachaButton`; `type`, not the key,
  // decides what a switch means.
  for (Switch& each : switches) field(each.field, each.button);
  field("trackingPanel", trackingPanel);
  field("trackingButton", trackingButton);
  field("scroll", scroll);
  field("scrollElement", scrollElement);
  field("decisionButton", decisionButton);
}

}  // namespace Vessil::MainGame::Option
