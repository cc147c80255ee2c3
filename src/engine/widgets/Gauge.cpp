/*
 * Clamps a value to a range and turns its share of that range into anchors or a fill amount. Every
 * change of value passes through `SetValueWithoutNotify`, which also refreshes the nodes;
 * `SetValue` adds the event.
 */
#include "engine/widgets/Gauge.h"

#include "engine/scene/FieldList.h"
#include "engine/widgets/Image.h"

namespace Engine {

void Gauge::SetValue(float newValue) {
  const float before = value;
  SetValueWithoutNotify(newValue);
  // Compares the clamped result, not the request: asking for 12 in a range of 0 to 10 raises
  // nothing if the value was 10 already.
  if (value != before) OnValueChanged.Raise(value);
}

void Gauge::SetValueWithoutNotify(float newValue) {
  // In this order, 0 / 0 from an empty range shows as an empty gauge.
  value = std::max(minValue, std::min(wholeNumbers ? std::nearbyint(newValue) : newValue, maxValue));
  Show();
}

float Gauge::NormalizedValue() const {
  return maxValue > minValue ? Clamp01((value - minValue) / (maxValue - minValue)) : 0;
}

void Gauge::SetRange(float min, float max) {
  minValue = min;
  maxValue = max;
  // Clamps the old value to the new range, so 8 becomes 5 in 0 to 5 and raises the event.
  SetValue(value);
}

void Gauge::Fields(FieldList& field) {
  field("bar", bar, Optional{});
  field("handle", handle, Optional{});
  field("value", value);
  field("minValue", minValue);
  field("maxValue", maxValue);
  field("wholeNumbers", wholeNumbers);
}

const Node& Gauge::Track() const { return handle ? *handle->Parent() : bar ? *bar->Parent() : GetNode(); }

void Gauge::Show() {
  const float share = NormalizedValue();
  if (handle) handle->SetAnchors({share, handle->AnchorMin().y}, {share, handle->AnchorMax().y});
  if (!bar) return;
  if (Image* image = bar->GetComponent<Image>(); image && image->GetFill() != Image::Fill::None) {
    image->SetFillAmount(share);
  } else {
    bar->SetAnchors({0, bar->AnchorMin().y}, {share, bar->AnchorMax().y});
  }
}

}  // namespace Engine
