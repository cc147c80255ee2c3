#pragma once

#include "engine/base/Event.h"
#include "engine/input/PointerEvents.h"
#include "engine/scene/Component.h"

namespace Engine {

/// A rectangle that can be tapped, with no look or sound of its own. It swallows taps even while not interactable.
class Button : public Component, public PressHandler {
 public:
  bool IsInteractable() const { return isInteractable; }
  void SetInteractable(bool value) { isInteractable = value; }

  void Fields(FieldList& field) override;
  void PointerClick(const PointerEvent&) override;

  Event<> OnClick;

 private:
  bool isInteractable = true;
};

}  // namespace Engine
