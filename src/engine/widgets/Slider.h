#pragma once

#include "engine/input/PointerEvents.h"
#include "engine/widgets/Gauge.h"

namespace Engine {

/// A gauge that the player sets by pressing or dragging.
class Slider : public Gauge, public PressHandler, public DragHandler {
 public:
  bool IsInteractable() const { return isInteractable; }
  void SetInteractable(bool value) { isInteractable = value; }

  void Fields(FieldList& field) override;
  void PointerDown(const PointerEvent& event) override { Dragged(event); }
  void Dragged(const PointerEvent& event) override;

 private:
  bool isInteractable = true;
};

}  // namespace Engine
