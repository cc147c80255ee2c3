#pragma once

#include "engine/text/Label.h"
#include "engine/widgets/Gauge.h"
#include "platform/desktop/sheets/Sheet.h"

namespace com::tolvek {

/// The house ad that stands in for a video. It can be closed at any time, but rewards only those who see it out.
class AdCard : public Sheet {
 public:
  static constexpr float Seconds = 5;

  void Fields(FieldList& field) override;
  void FrameUpdate() override;

  Event<> OnEarned;

 private:
  Gauge* progress = nullptr;
  Label* countdown = nullptr;
  Node* watching = nullptr;
  Node* earned = nullptr;
  float watched = 0;
};

}  // namespace com::tolvek
