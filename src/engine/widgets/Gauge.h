#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Node.h"

namespace Engine {

/// Shows a value within a range, from left to right. Its `bar` is stretched across that share of the bar's parent (or
/// filled so far, if it is an image with a fill), and its `handle` sits at that share of the handle's parent.
class Gauge : public Component {
 public:
  float Value() const { return value; }
  /// Clamps to the range, and raises `OnValueChanged` if that is a change.
  void SetValue(float newValue);
  void SetValueWithoutNotify(float newValue);
  /// From 0 at the minimum to 1 at the maximum.
  float NormalizedValue() const;
  void SetNormalizedValue(float share) { SetValue(Lerp(minValue, maxValue, share)); }

  float MinValue() const { return minValue; }
  float MaxValue() const { return maxValue; }
  void SetRange(float min, float max);

  void Fields(FieldList& field) override;
  void Created() override { Show(); }
  void FieldsChanged() override { Show(); }

  Event<float> OnValueChanged;

 protected:
  /// The node whose width stands for the range.
  const Node& Track() const;

 private:
  void Show();

  Node* bar = nullptr;
  Node* handle = nullptr;
  float value = 0, minValue = 0, maxValue = 1;
  bool wholeNumbers = false;
};

}  // namespace Engine
