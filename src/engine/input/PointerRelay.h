#pragma once

#include "engine/base/Event.h"
#include "engine/input/PointerEvents.h"
#include "engine/scene/Component.h"

namespace Engine {

/// Offers a node's drag-and-drop input as events, for an owner that listens to many nodes. Presses are left to the
/// node's button.
class PointerRelay : public Component, public HoverHandler, public DragHandler, public DropHandler {
 public:
  Event<const PointerEvent&> OnEnter, OnExit, OnBeginDrag, OnDrag, OnEndDrag, OnDrop;

  void PointerEnter(const PointerEvent& event) override { OnEnter.Raise(event); }
  void PointerExit(const PointerEvent& event) override { OnExit.Raise(event); }
  void DragBegan(const PointerEvent& event) override { OnBeginDrag.Raise(event); }
  void Dragged(const PointerEvent& event) override { OnDrag.Raise(event); }
  void DragEnded(const PointerEvent& event) override { OnEndDrag.Raise(event); }
  void Dropped(const PointerEvent& event) override { OnDrop.Raise(event); }
};

}  // namespace Engine
