#pragma once

#include <array>
#include <optional>

#include "engine/templates/NodePlan.h"
#include "engine/widgets/layout/Placing.h"

namespace Engine {

/// The attributes that belong to a node rather than to a component, and how they become anchors, size and position.
class NodeShape {
 public:
  /// False if the setting is not one of these.
  bool Read(const Setting& setting);
  /// For a node whose components have their fields, since they decide any size that was not given.
  void ApplyTo(Node& node, Vec2 offset) const;

 private:
  struct Length {
    enum Kind { Unset, Fixed, Auto, Fill };
    Kind kind = Unset;
    float units = 0;
  };

  static Length ParseLength(std::string_view text);
  Length DefaultLength(const Node& node, int axis) const;

  std::array<Length, 2> size;
  std::optional<Spot> anchor, pivot;
  std::optional<Vec2> at;
  std::optional<Insets> margin;
  Vec2 scale{1, 1};
  float rotation = 0;
  bool isActive = true;
};

}  // namespace Engine
