/*
 * Builds the node tree from a finished plan in three passes. MakeNodes creates the nodes with
 * their components and hands each setting to the shape or to a component; then fields are bound
 * and shapes applied; last, the readers get their elements. The passes must stay apart, because a
 * reference may point anywhere in the tree and needs its node to exist. The plan is used up on the
 * way, as its node settings and components are moved out.
 */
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

/// The attributes that each type of component takes. Asking a component lists all its fields, so a type is asked once.
class Vocabulary {
 public:
  bool Accepts(const ComponentPlan& plan, std::string_view attribute) {
    // "enabled" is accepted by every component without being a field, so without a prefix it goes
    // to the first one.
    return attribute == EnabledAttribute || HasField(plan.type, plan.component, attribute);
  }
  /// Makes a `sample` of the type if it needs one and is given none.
  bool HasField(const std::string& type, Component* sample, std::string_view name) {
    const auto [entry, isNew] = fieldNames.try_emplace(type);
    if (isNew) {
      const std::unique_ptr<Component> made = sample ? nullptr : ComponentRegistry::I().Make(type);
      const FieldList fields(sample ? *sample : *made);
      // The names are copied, since a sample made here is gone at the end of this block.
      for (const Field& field : fields.All()) entry->second.emplace_back(field.name);
    }
    return std::ranges::find(entry->second, name) != entry->second.end();
  }

 private:
  std::unordered_map<std::string, std::vector<std::string>> fieldNames;
};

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
void Route(NodePlan& plan, Setting setting, Vocabulary& vocabulary) {
  if (const std::size_t dot = setting.name.find('.'); dot != setting.name.npos) {
    // The Planner stores a dotted name only if the part before the dot is a component of this
    // node, so there is one to find. "Image.color" reaches it as "color"; whether it has that
    // field is checked in AddComponents.
    ComponentPlan& named = *plan.FindComponent(setting.name.substr(0, dot));
    setting.name.erase(0, dot + 1);
    return named.settings.push_back(std::move(setting));
  }
  for (ComponentPlan& component : plan.components) {
    if (vocabulary.Accepts(component, setting.name)) return component.settings.push_back(std::move(setting));
  }
  // Tried in order, so the first type with such a field wins. The component is part of the plan
  // from then on and takes further settings in the loop above.
  for (const char* type : ImpliedTypes) {
    if (vocabulary.HasField(type, nullptr, setting.name)) {
      return plan.AddComponent(type, setting.origin)->settings.push_back(setting);
    }
  }
  RejectAttribute(plan, setting);
}

void AddComponents(NodePlan& plan, Vocabulary& vocabulary) {
  // A group fades what is drawn after it, which should include its own node's graphic.
  std::ranges::stable_partition(plan.components, [](const ComponentPlan& c) { return c.type == "CanvasGroup"; });
  for (ComponentPlan& component : plan.components) {
    // From here on the node owns the component. The plan keeps the plain pointer, which binding
    // and reading still use.
    plan.node->AddComponent(std::move(component.owned));
    for (const Setting& setting : component.settings) {
      // Settings with a component prefix and those of readers have not been checked against the
      // fields before.
      if (!vocabulary.Accepts(component, setting.name)) RejectAttribute(plan, setting);
      // FieldBinder looks only for fields, so "enabled" has to be handled here.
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

std::unique_ptr<Node> MakeNodes(NodePlan& plan, std::vector<Built>& built, Vocabulary& vocabulary) {
  auto node = std::make_unique<Node>(plan.name);
  plan.node = node.get();
  NodeShape shape;
  // All settings are routed before AddComponents runs, because any of them may still add an
  // implied component.
  for (Setting& setting : std::exchange(plan.settings, {})) {
    if (!setting.origin.Blame([&] { return shape.Read(setting); })) Route(plan, std::move(setting), vocabulary);
  }
  AddComponents(plan, vocabulary);
  // Added before its children, so the later passes also reach a parent first.
  built.push_back({&plan, shape});
  for (const auto& child : plan.children) {
    if (!child->isOmitted) node->Attach(MakeNodes(*child, built, vocabulary));
  }
  return node;
}

}  // namespace

std::unique_ptr<Node> BuildTemplate(NodePlan& root) {
  std::vector<Built> built;
  Vocabulary vocabulary;
  std::unique_ptr<Node> tree = MakeNodes(root, built, vocabulary);
  for (const auto& [plan, shape] : built) {
    for (const ComponentPlan& component : plan->components) FieldBinder(*plan, component).Bind();
    // Follows Bind, because a length that was not given may come from the sprite that an Image has
    // just received.
    shape.ApplyTo(*plan->node, plan->repeatOffset);
  }
  // A loop of its own, so that a reader finds the whole tree bound and shaped, not just the nodes
  // before it.
  for (const Built& each : built) {
    for (const ComponentPlan& component : each.plan->components) {
      for (const XmlElement* body : component.bodies)
        dynamic_cast<ElementReader&>(*component.component).ReadElement(*body);
    }
  }
  return tree;
}

}  // namespace Engine
