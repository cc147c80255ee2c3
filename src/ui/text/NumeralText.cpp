/*
 * Counts a label between two `NumeralEx` values, flooring each blended step before it is written
 * and keeping the number reached, so that a later count can start from there.
 */
#include "ui/text/NumeralText.h"

namespace Vessil {

void NumeralText::SetNumeral(NumeralEx value) {
  numeral = value;
  numeral.Flooring();
  nowNumeral = numeral;
  SetText(value.ToString());
  StopAnimation();
}

void NumeralText::SetNumeralAnimation(NumeralEx value, float animationTime, float delay) {
  if (!GetNode().IsActiveInHierarchy()) return SetNumeral(value);
  startNumeral = nowNumeral;
  numeral = value;
  StartCount(animationTime, delay);
}

void NumeralText::ShowStep(float rate) {
  nowNumeral = NumeralEx::Lerp(startNumeral, numeral, rate);
  nowNumeral.Flooring();
  SetText(nowNumeral.ToString());
}

}  // namespace Vessil
