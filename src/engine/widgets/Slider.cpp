/*
 * Sets the gauge from the pointer's horizontal place along the track; a track without width is
 * ignored, which avoids dividing by zero.
 */
#include "engine/widgets/Slider.h"

#include "engine/scene/FieldList.h"

namespace Engine {

void Slider::Fields(FieldList& field) {
  Gauge::Fields(field);
  field("interactable", isInteractable);
}

void Slider::Dragged(const PointerEvent& event) {
  const Rect track = Track().WorldRect();
  if (isInteractable && track.width > 0) SetNormalizedValue((event.position.x - track.x) / track.width);
}

}  // namespace Engine
