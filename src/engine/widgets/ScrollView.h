#pragma once

#include "engine/base/Event.h"
#include "engine/input/PointerEvents.h"
#include "engine/scene/Node.h"

namespace Engine {

/// Lets the player drag, fling and wheel a `content` node about within its parent, the viewport, which it masks. The
/// content may be scaled. Code scrolls by setting the content's position. While disabled it moves nothing.
class ScrollView : public Component, public DragHandler, public WheelHandler {
 public:
  /// What happens at the ends.
  enum class Movement { Elastic, Clamped, Unrestricted };

  Node& Content() const { return *content; }
  Node& Viewport() const { return *content->Parent(); }
  bool IsHorizontal() const { return horizontal; }
  bool IsVertical() const { return vertical; }
  void SetAxes(bool isHorizontal, bool isVertical) { horizontal = isHorizontal, vertical = isVertical; }
  void SetMovement(Movement value) { movement = value; }
  /// How far one notch moves the content.
  void SetWheelStep(float value) { wheelStep = value; }

  /// Of the content, in units a second.
  Vec2 Velocity() const { return velocity; }
  void SetVelocity(Vec2 value) { velocity = value; }
  void StopMovement() { velocity = {}; }
  bool IsDragging() const { return isDragging; }

  /// (0, 0) shows the content's lower left corner and (1, 1) its upper right.
  Vec2 NormalizedPosition() const;
  void SetNormalizedPosition(Vec2 value);
  /// Stops, and shows the top left.
  void ScrollToStart();

  void Fields(FieldList& field) override;
  void Created() override;
  void Disabled() override;
  void LateUpdate() override;
  void DragPrepared(const PointerEvent&) override { StopMovement(); }
  void DragBegan(const PointerEvent& event) override;
  void Dragged(const PointerEvent& event) override;
  void DragEnded(const PointerEvent&) override { isDragging = false; }
  void WheelTurned(float notches) override;

  /// Late in each frame in which the content has moved, by whatever means; carries the normalised position.
  Event<Vec2> OnValueChanged;

 private:
  /// The lowest and highest content position on an axis.
  struct Range {
    float min, max;
  };

  bool Scrolls(int axis) const { return axis == 0 ? horizontal : vertical; }
  Range RangeOf(int axis) const;
  /// The nearest position that the content may rest at.
  float Resting(int axis, float position) const;
  float Glide(int axis, float position, float seconds);
  Vec2 InViewport(Vec2 canvasPoint) const { return Viewport().LocalToWorld().Inverse() * canvasPoint; }

  Node* content = nullptr;
  bool horizontal = false, vertical = true, inertia = true;
  Movement movement = Movement::Elastic;
  float wheelStep = 110;

  Vec2 velocity, lastPosition, dragStartPointer, dragStartContent;
  bool isDragging = false;
};

}  // namespace Engine
