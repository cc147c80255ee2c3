#pragma once

#include "engine/scene/FieldList.h"
#include "engine/templates/NodePlan.h"

namespace Engine {

/// Fills one component's fields from its settings, binds the references that were not given by their names, and
/// insists on the required ones.
class FieldBinder : private FieldSource {
 public:
  FieldBinder(NodePlan& plan, const ComponentPlan& component) : plan(plan), component(component) {}

  void Bind();

 private:
  void Set(const Field& field, const Setting& setting);
  void BindByName(const Field& field);
  /// The nodes that one item of a reference's text means; at least one.
  std::vector<Node*> Resolve(std::string_view text, bool isList) const;
  Node& ResolveNode(std::string_view text) override { return *Resolve(text, false).front(); }

  NodePlan& plan;
  const ComponentPlan& component;
};

}  // namespace Engine
