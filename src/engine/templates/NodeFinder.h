#pragma once

#include <string_view>
#include <vector>

#include "engine/templates/NodePlan.h"

namespace Engine {

/// Finds the nodes that a reference field means, as seen from the node of the field's component. A list means every
/// node of the name, with or without a number after it, in the order written; a single reference the nearest.
class NodeFinder {
 public:
  using Found = std::vector<NodePlan*>;

  NodeFinder(NodePlan& viewer, bool isList) : viewer(viewer), isList(isList) {}

  /// By name, at or below the viewer, leaving out the insides of whatever the viewer's own file includes.
  Found Below(std::string_view name) const;
  /// The same, but if there is none it looks from ever further up.
  Found Around(std::string_view name) const;
  /// Names, "." and ".." joined by slashes. Unlike a bare field name, a path reaches inside includes.
  Found AtPath(std::string_view path) const;

 private:
  Found Search(NodePlan& top, std::string_view name, bool seesAll) const;
  bool Matches(std::string_view candidate, std::string_view name) const;
  bool Sees(NodePlan::Scope scope) const;

  NodePlan& viewer;
  bool isList;
};

}  // namespace Engine
