/*
 * Shows a whole number and counts it towards a target, blending start and target into the present
 * number at each step.
 */
#include "ui/text/IntegerText.h"

#include "engine/scene/FieldList.h"

namespace Vessil {

void IntegerText::SetInteger(IntegerEx value) {
  nowInteger = integer = value;
  SetText();
  StopAnimation();
}

void IntegerText::SetIntegerAnimation(IntegerEx value, float animationTime, float delay) {
  // A count begun during another starts from the number reached so far, not the old target.
  startInteger = nowInteger;
  integer = value;
  StartCount(animationTime, delay);
}

void IntegerText::SetText() { SetText(isNormalString ? nowInteger.ToNormalString() : nowInteger.ToString()); }

void IntegerText::Fields(FieldList& field) {
  CountingText::Fields(field);
  field("isNormalString", isNormalString);
}

void IntegerText::ShowStep(float rate) {
  nowInteger = IntegerEx::Lerp(startInteger, integer, rate);
  SetText();
}

}  // namespace Vessil
