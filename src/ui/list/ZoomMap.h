#pragma once

#include <optional>

#include "core/Namespaces.h"
#include "engine/base/Action.h"
#include "engine/base/Math.h"
#include "engine/scene/Component.h"
#include "ui/Forward.h"

namespace Vessil::MainGame::UI {

/// A board of nodes and connectors that the player drags about and zooms in steps, written `<ZoomMap>` in layouts.
/// Whatever a zoom or a glide holds (the back key, the input, the scroll view) is given back however it ends.
class ZoomMap : public Component {
 public:
  /// The smallest and the largest scale.
  static constexpr Vec2 ScrollScaleRange{0.5f, 1.2f};

  /// `bounds` is the part of the board that can be scrolled to. `onSaveScale` hears of `scale` and of every zoom.
  void Initialize(const Rect& bounds, float scale, Action<float> onSaveScale);

  /// The parent of the nodes: a point, so that their positions are places on the board.
  Node& Board() const { return *board; }
  ScrollView& Scroll() const { return *scroll; }
  Vec2 ViewSize() const;
  float Scale() const;

  /// A bar between two places, behind the nodes. A sprite that its owner gives it repeats at twice its thickness.
  Image& CreateLine(Vec2 from, Vec2 to);

  /// Brings the place as near to the middle of the view as the bounds allow.
  void JumpTo(Vec2 place);
  /// The same in half a second, during which the back key and dragging are off.
  void GlideTo(Vec2 place);
  /// One step, unless it would leave the range.
  void Zoom(bool zoomin);
  void SetScrollContentScale(float scale, bool isSave);

  void Fields(FieldList& field) override;
  void Disabled() override { Arrive(); }

 private:
  struct View {
    Vec2 position;
    float scale;
  };

  Vec2 PositionShowing(Vec2 place) const;
  void Depart(View to);
  void Arrive();
  Task<> ScrollZoom();
  Task<> ScrollAnimation();
  Task<> Travel(float seconds, float (*ease)(float));

  ScrollView* scroll = nullptr;
  Node* board = nullptr;
  Node* lines = nullptr;
  float lineThickness = 2;
  Image* bed = nullptr;  ///< If there is one, a copy of it lies under every connector.
  SelectStatusButton* zoominButton = nullptr;
  SelectStatusButton* zoomoutButton = nullptr;
  Action<float> onSaveScale;
  std::optional<View> destination;
  TaskHandle move;
};

}  // namespace Vessil::MainGame::UI
