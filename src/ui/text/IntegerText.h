#pragma once

#include "core/utility/IntegerEx.h"
#include "ui/text/CountingText.h"

namespace Vessil {

/// A label that shows an `IntegerEx`.
class IntegerText : public CountingText {
 public:
  using TextEx::SetText;

  void SetNormalStringFlag(bool value) { isNormalString = value; }
  void SetInteger(IntegerEx value);
  /// Counts from the number shown.
  void SetIntegerAnimation(IntegerEx value, float animationTime, float delay = 0);
  /// Writes the present number again.
  void SetText();

  void Fields(FieldList& field) override;

 private:
  void ShowStep(float rate) override;
  void ShowTarget() override { SetInteger(integer); }

  bool isNormalString = false;
  IntegerEx startInteger, nowInteger, integer;
};

}  // namespace Vessil
