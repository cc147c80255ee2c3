/*
 * Adds and finds the components of a planned node, and finds nodes below it. Types are compared
 * through the registry, so a derived component also answers to the name of its base.
 */
#include "engine/templates/NodePlan.h"

#include "engine/scene/ComponentRegistry.h"

namespace Engine {

ComponentPlan* NodePlan::AddComponent(const std::string& type, Origin at) {
  if (ComponentPlan* present = FindComponent(type)) return present;
  const ComponentRegistry& registry = ComponentRegistry::I();
  std::unique_ptr<Component> made = registry.Make(type);
  if (!made) return nullptr;
  // Reached only if no present component is of this type. A base of it is replaced where it
  // stands, keeping its settings and bodies.
  const auto base = std::ranges::find_if(components, [&](const auto& plan) { return registry.IsA(*made, plan.type); });
  ComponentPlan& plan = base == components.end() ? components.emplace_back() : *base;
  plan.type = type;
  plan.origin = at;
  plan.component = made.get();
  plan.owned = std::move(made);
  return &plan;
}

ComponentPlan* NodePlan::FindComponent(std::string_view type) {
  for (ComponentPlan& plan : components) {
    if (ComponentRegistry::I().IsA(*plan.component, type)) return &plan;
  }
  return nullptr;
}

NodePlan* NodePlan::FindDescendant(std::string_view descendantName) {
  std::vector<NodePlan*> queue{this};
  // Goes breadth first, so a shallow node beats a deep one. The loop uses an index because the
  // queue grows while it runs.
  for (std::size_t i = 0; i < queue.size(); ++i) {
    for (const auto& child : queue[i]->children) {
      if (child->isOmitted) continue;
      if (child->name == descendantName) return child.get();
      queue.push_back(child.get());
    }
  }
  return nullptr;
}

}  // namespace Engine
