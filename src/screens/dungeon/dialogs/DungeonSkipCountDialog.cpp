/*
 * Lets the player choose on a slider how many tickets to spend, starting at the most allowed, and
 * keeps the answer for ConfirmedCount to give as the dialog closes.
 */
#include "screens/dungeon/dialogs/DungeonSkipCountDialog.h"

#include <algorithm>

#include "core/localization/Localization.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "engine/text/Format.h"
#include "ui/button/CommonButton.h"

namespace Vessil::MainGame::UI {

void DungeonSkipCountDialog::Created() {
  BaseDialog::Created();
  slider->OnValueChanged.Subscribe(this, &DungeonSkipCountDialog::SetCount);
  okButton->SetClick([this] {
    // Set before closing, since the close action reads ConfirmedCount.
    isConfirmed = true;
    CloseDialog();
  });
}

void DungeonSkipCountDialog::OpenDialog(DungeonType type, int ticketCount, const Sprite* ticketSprite) {
  OpenDialog();
  isConfirmed = false;
  // 2500 tickets give 1000 and 0 gives 1, so the clamp in SetCount never has its bounds reversed.
  maxValue = std::clamp(ticketCount, 1, MaxCount);
  ticketImage->SetSprite(ticketSprite);
  challengeDungeonSkipDiscriptionText->GetNode().SetActive(type == DungeonType::ChallengeDungeon);

  const auto max = static_cast<float>(maxValue);
  slider->SetInteractable(maxValue > 1);
  // With one ticket the range is 0 to 1: it is not empty, and the locked slider rests at its full
  // end.
  slider->SetRange(maxValue > 1 ? 1 : 0, max);
  slider->SetValue(max);
  // Called directly too, so that the text is written even if the slider already stood at this
  // value and reports no change.
  SetCount(max);
}

void DungeonSkipCountDialog::SetCount(float value) {
  ticketValue = std::clamp(SaturatingCast<int>(value), 1, maxValue);
  ticketCountText->SetText(Format("{0}{1}{2}", ticketValue, Localization::GetText("Common/USlash"), maxValue));
}

void DungeonSkipCountDialog::Fields(FieldList& field) {
  BaseDialog::Fields(field);
  field("ticketImage", ticketImage);
  field("slider", slider);
  field("okButton", okButton);
  field("ticketCountText", ticketCountText);
  field("challengeDungeonSkipDiscriptionText", challengeDungeonSkipDiscriptionText);
}

}  // namespace Vessil::MainGame::UI
