/*
 * Fills a gauge tap by tap until the offer's count is reached, then marks the row done and raises
 * OnCompleted; ShowDone alone marks it without the event.
 */
#include "platform/desktop/sheets/OfferRow.h"

#include "engine/scene/FieldList.h"

namespace com::tolvek {

void OfferRow::ShowDone() {
  progress->SetValue(1);
  workButton->GetNode().SetActive(false);
  doneMark->SetActive(true);
}

void OfferRow::Fields(FieldList& field) {
  field("workButton", workButton);
  field("doneMark", doneMark);
  field("progress", progress);
  field("rewardLabel", rewardLabel);
  field("reward", reward);
  field("taps", taps);
}

void OfferRow::Created() {
  rewardLabel->SetText("+" + std::to_string(reward));
  workButton->OnClick.Subscribe(this, &OfferRow::Work);
}

void OfferRow::Work() {
  // With 4 taps, the second sets the gauge to 0.5; integer division would give 0.
  progress->SetValue(static_cast<float>(++tapsMade) / static_cast<float>(taps));
  if (tapsMade < taps) return;
  ShowDone();
  OnCompleted.Raise();
}

}  // namespace com::tolvek
