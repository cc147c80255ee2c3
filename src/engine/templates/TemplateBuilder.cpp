#include "engine/templates/TemplateBuilder.h"

#include <fmt/format.h>

#include "engine/scene/ComponentRegistry.h"
#include "engine/templates/ElementReader.h"
#include "engine/templates/FieldBinder.h"
#include "engine/templates/NodeShape.h"

namespace Engine {
namespace {

/// Components that a node gains just by being given one of their attributes.
constexpr const char* ImpliedTypes[] = {"CanvasGroup", "LayoutElement", "Image"};
constexpr std::string_view EnabledAttribute = "enabled";

bool Accepts(Component& component, std::string_view attribute) {
  return attribute == EnabledAttribute || FieldList(component).Find(attribute);
}

[[noreturn]] void RejectAttribute(const NodePlan& plan, const Setting& setting) {
  std::string known;
  for (const ComponentPlan& component : plan.components) {
    known += fmt::format("; {} has", component.type);
    const FieldList fields(*component.component);
    for (const Field& field : fields.All()) known += fmt::format(" {}", field.name);
  }
  setting.origin.Fail(fmt::format("unknown attribute \"{}\" on \"{}\"{}", setting.name, plan.name, known));
}

/// Hands a setting to the component that it names, or to the first that has such a field.
void Route(NodePlan& plan, Setting setting) {
  if (const std::size_t dot = setting.name.find('.'); dot != setting.name.npos) {
    ComponentPlan& named = *plan.FindComponent(setting.name.substr(0, dot));
    setting.name.erase(0, dot + 1);
    return named.settings.push_back(std::move(setting));
  }
  for (ComponentPlan& component : plan.components) {
    if (Accepts(*component.component, setting.name)) return component.settings.push_back(std::move(setting));
  }
  for (const char* type : ImpliedTypes) {
    if (setting.name != EnabledAttribute && Accepts(*ComponentRegistry::I().Make(type), setting.name)) {
      return plan.AddComponent(type, setting.origin)->settings.push_back(setting);
    }
  }
  RejectAttribute(plan, setting);
}

void AddComponents(NodePlan& plan) {
  // A group fades what is drawn after it, which should include its own node's graphic.
  std::ranges::stable_partition(plan.components, [](const ComponentPlan& c) { return c.type == "CanvasGroup"; });
  for (ComponentPlan& component : plan.components) {
    plan.node->AddComponent(std::move(component.owned));
    for (const Setting& setting : component.settings) {
      if (!Accepts(*component.component, setting.name)) RejectAttribute(plan, setting);
      if (setting.name != EnabledAttribute) continue;
      bool isEnabled = true;
      setting.origin.Blame([&] { ParseField(isEnabled, setting.value); });
      component.component->SetEnabled(isEnabled);
    }
  }
}

struct Built {
  NodePlan* plan;
  NodeShape shape;
};

std::unique_ptr<Node> MakeNodes(NodePlan& plan, std::vector<Built>& built) {
  auto node = std::make_unique<Node>(plan.name);
  plan.node = node.get();
  NodeShape shape;
  for (const Setting& setting : plan.settings) {
    if (!setting.origin.Blame([&] { return shape.Read(setting); })) Route(plan, setting);
  }
  AddComponents(plan);
  built.push_back({&plan, shape});
  for (const auto& child : plan.children) {
    if (!child->isOmitted) node->Attach(MakeNodes(*child, built));
  }
  return node;
}

}  // namespace

std::unique_ptr<Node> BuildTemplate(NodePlan& root) {
  std::vector<Built> built;
  std::unique_ptr<Node> tree = MakeNodes(root, built);
  for (const auto& [plan, shape] : built) {
    for (const ComponentPlan& component : plan->components) FieldBinder(*plan, component).Bind();
    shape.ApplyTo(*plan->node, plan->repeatOffset);
  }
  for (const Built& each : built) {
    for (const ComponentPlan& component : each.plan->components) {
      for (const XmlElement* body : component.bodies)
        dynamic_cast<ElementReader&>(*component.component).ReadElement(*body);
    }
  }
  return tree;
}

}  // namespace Engine
