/*
 * Counts the time the card is on show, and at the full `Seconds` swaps the watching node for the
 * earned one and raises OnEarned.
 */
#include "platform/desktop/sheets/AdCard.h"

#include <cmath>

#include "engine/scene/FieldList.h"
#include "engine/text/Format.h"
#include "engine/text/TermSource.h"

namespace com::tolvek {

void AdCard::Fields(FieldList& field) {
  Sheet::Fields(field);
  field("progress", progress);
  field("countdown", countdown);
  field("watching", watching);
  field("earned", earned);
}

void AdCard::FrameUpdate() {
  // Makes the reward come only once.
  if (watched >= Seconds) return;
  watched += std::min(Time::UnscaledDelta(), Time::MaxDelta);  // Time spent minimised is not watching.
  progress->SetValue(watched / Seconds);
  // Rounded up: 4.2 seconds left show as 5, and 0 appears only at the end.
  countdown->SetText(
      Format(TermSource::I().Translate("Platform/AdCountdown"), static_cast<int>(std::ceil(Seconds - watched))));
  if (watched < Seconds) return;
  watching->SetActive(false);
  earned->SetActive(true);
  OnEarned.Raise();
}

}  // namespace com::tolvek
