#pragma once

#include <cstdint>
#include <vector>

#include "engine/Forward.h"
#include "engine/base/Math.h"
#include "engine/scene/Component.h"

namespace Engine {

/// The root of a field. Below it lengths are world units, and it draws the `Sorted` components there in their order,
/// through its camera and under every canvas. It keeps its node at the origin, so world positions below it are the
/// field's own.
class FieldView : public Component {
 public:
  /// From the world to the canvas in the drawing under way.
  const Affine& View() const { return view; }

  void Fields(FieldList& field) override;
  void Created() override;
  void Draw(DrawContext& context) override;

 private:
  struct Item {
    std::int64_t place;
    std::size_t arrival;
    Component* component;
    Affine transform;
  };

  /// `transform` is the node's own. The group on a node that is being drawn as a group is passed over.
  void Collect(const Node& node, const Affine& transform, float interpolation, bool isOpenGroup);
  /// Draws the items from `first` on, and drops them.
  void DrawItems(std::size_t first, const DrawContext& context);

  Camera* camera = nullptr;
  Affine view;
  std::vector<Item> items;
};

}  // namespace Engine
