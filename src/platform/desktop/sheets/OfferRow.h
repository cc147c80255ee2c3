#pragma once

#include "engine/text/Label.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Gauge.h"
#include "platform/Namespaces.h"

namespace com::tolvek {

/// One offer of the stand-in wall: a small chore that takes some taps.
class OfferRow : public Component {
 public:
  int Reward() const { return reward; }
  void ShowDone();

  void Fields(FieldList& field) override;
  void Created() override;

  Event<> OnCompleted;

 private:
  void Work();

  Button* workButton = nullptr;
  Node* doneMark = nullptr;
  Gauge* progress = nullptr;
  Label* rewardLabel = nullptr;
  int reward = 0, taps = 1, tapsMade = 0;
};

}  // namespace com::tolvek
