#pragma once

#include "core/utility/NumeralEx.h"
#include "ui/text/CountingText.h"

namespace Vessil {

/// A label that shows a `NumeralEx` in its short form, such as "1.23B".
class NumeralText : public CountingText {
 public:
  void SetNumeral(NumeralEx value);
  /// Counts from the number shown. An inactive label shows the new one at once.
  void SetNumeralAnimation(NumeralEx value, float animationTime, float delay = 0);

 private:
  void ShowStep(float rate) override;
  void ShowTarget() override { SetNumeral(numeral); }

  NumeralEx startNumeral, nowNumeral, numeral;
};

}  // namespace Vessil
