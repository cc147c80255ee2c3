/*
 * Turns a file's elements into a tree of NodePlans in one recursive pass. Expand opens a file or
 * definition with its own variables and scope, PlanNode makes the plan for one element, and Amend
 * applies attributes and children to it, coming back to PlanNode through AddChild. Settings are
 * passed down this chain, and each step takes out those it understands before Apply places the
 * rest. Slots and exposures gather in the Instance and reach the plan only when its expansion is
 * complete.
 */
#include "engine/templates/Planner.h"

#include <fmt/format.h>

#include <filesystem>

#include "engine/scene/ComponentRegistry.h"
#include "engine/scene/FieldList.h"
#include "engine/templates/ElementReader.h"
#include "engine/templates/TemplateLibrary.h"

namespace Engine {
namespace {

// Endless recursion is noticed only by counting: the start is level 0, level 24 still passes and
// level 25 fails. Includes and styles count their levels separately.
constexpr int MaxDepth = 24;

/// Removes every setting of that name, and answers the last.
std::optional<Setting> Take(Settings& settings, std::string_view name) {
  std::optional<Setting> last;
  for (const Setting& setting : settings) {
    if (setting.name == name) last = setting;
  }
  if (last) std::erase_if(settings, [&](const Setting& setting) { return setting.name == name; });
  return last;
}

// A missing setting gives the fallback, and text that does not parse is blamed on the place of the
// setting.
template <class T>
T ValueOf(const std::optional<Setting>& setting, T value) {
  if (setting) setting->origin.Blame([&] { ParseField(value, setting->value); });
  return value;
}

bool IsWanted(const XmlElement& element, Settings& settings) {
  const auto holds = [&](std::string_view name) {
    const std::optional<Setting> condition = Take(settings, name);
    return condition && !condition->value.empty() && condition->value != "false";
  };
  // SettingsOf drops an attribute whose text has no value, so "if" can be on the element but not
  // among the settings. The element is therefore asked too, and such a condition fails. Any text
  // except an empty one and "false" holds, even "0".
  return (holds("if") || !element.Find("if")) && !holds("unless");
}

NodePlan& Inner(NodePlan& plan, std::string_view name, Origin origin) {
  NodePlan* inner = plan.FindDescendant(name);
  if (!inner) origin.Fail(fmt::format("\"{}\" has no component or inner node \"{}\"", plan.name, name));
  return *inner;
}

/// Puts the child in the named slot, else in the default slot, else last.
NodePlan& Insert(NodePlan& plan, std::unique_ptr<NodePlan> child, const std::optional<Setting>& slotName) {
  const auto slot = plan.slots.find(slotName ? slotName->value : "");
  if (slotName && slot == plan.slots.end()) slotName->origin.Fail(fmt::format("unknown slot \"{}\"", slotName->value));
  const NodePlan* marker = slot == plan.slots.end() ? nullptr : slot->second;
  // The marker may lie deep inside an included tree, so the child belongs to the marker's parent
  // and not to plan itself.
  child->parent = marker ? marker->parent : &plan;
  auto& siblings = child->parent->children;
  // Inserting before the marker leaves the marker behind the child, so several children of one
  // slot keep their order. Without a marker the search for null finds nothing, and the child goes
  // to the end.
  return **siblings.insert(std::ranges::find(siblings, marker, &std::unique_ptr<NodePlan>::get), std::move(child));
}

}  // namespace

std::unique_ptr<NodePlan> Planner::Plan(const XmlElement& file) {
  Settings none;
  return Expand(file, none, 0);
}

std::unique_ptr<NodePlan> Planner::Expand(const XmlElement& definition, Settings& settings, int depth) {
  if (depth > MaxDepth) definition.Fail("this includes itself");
  Variables variables;
  const XmlElement* root = &definition;
  if (definition.name == "Define") {
    for (const XmlElement& child : definition.children) {
      if (root != &definition) child.Fail("<Define> holds its <Param>s, then one element");
      if (child.name != "Param") {
        root = &child;
        continue;
      }
      // Filled from the weakest source up: no value, then the default, then what the user of the
      // definition gave. Taking the given one removes it from the settings, so it is not applied
      // to the root as an attribute as well.
      std::optional<std::string>& value = variables[child.Require("name")];
      if (const std::string* preset = child.Find("default")) value = *preset;
      if (const auto given = Take(settings, child.Require("name"))) value = given->value;
    }
    if (root == &definition) definition.Fail("<Define> needs an element");
  }

  // A fresh scope for each use keeps two uses of the same file apart, even side by side under one
  // parent.
  Instance instance{&definition, ++lastScope, depth, {}, {}};
  std::unique_ptr<NodePlan> plan = PlanNode(*root, SettingsOf(*root, variables), instance, variables);
  // What a definition offers hides what the definition that it builds on offered under the same name.
  for (const auto& [name, marker] : instance.slots) plan->slots[name] = marker;
  // Erased by name first, because merge would put the new ones beside the old. Several exposures
  // of one name within this instance all stay, and each receives the value.
  for (const auto& exposure : instance.exposures) plan->exposures.erase(exposure.first);
  plan->exposures.merge(instance.exposures);
  // This is only a default: the element that uses the definition is applied later, in PlanNode,
  // and a name given there wins. A file "menu.xml" gives "menu".
  if (!root->Find("name")) {
    const std::string* defined = &definition == root ? nullptr : definition.Find("name");
    plan->name = defined ? *defined : std::filesystem::path(definition.file).stem().string();
  }
  return plan;
}

std::unique_ptr<NodePlan> Planner::PlanNode(const XmlElement& element, Settings settings, Instance& instance,
                                            const Variables& variables) {
  std::unique_ptr<NodePlan> plan;
  // DefinitionOf and Expand take "src" and the parameters out of the settings, so Amend sees only
  // what is meant for the root.
  if (const XmlElement* definition = DefinitionOf(element, settings, instance)) {
    plan = Expand(*definition, settings, instance.depth + 1);
  } else {
    plan = std::make_unique<NodePlan>();
    plan->name = element.name;
    if (element.name != "Node" && !plan->AddComponent(element.name, Origin::Of(element))) {
      element.Fail(fmt::format("unknown element <{}>", element.name));
    }
  }
  // Replaces the origin that an expansion has set, so the plan points at the outermost element
  // that uses it.
  plan->origin = Origin::Of(element);
  Amend(*plan, element, std::move(settings), instance, variables);
  return plan;
}

const XmlElement* Planner::DefinitionOf(const XmlElement& element, Settings& settings, const Instance& instance) const {
  if (element.name == "Include") {
    const std::optional<Setting> source = Take(settings, "src");
    if (!source) element.Fail("<Include> needs \"src\"");
    const XmlElement* file = source->origin.Blame([&] { return library.FindTemplate(source->value); });
    if (!file) source->origin.Fail(fmt::format("unknown template \"{}\"", source->value));
    return file;
  }
  // Inside a definition, its own name means the component of that name.
  const XmlElement* definition = Origin::Of(element).Blame([&] { return library.FindDefinition(element.name); });
  return definition == instance.definition ? nullptr : definition;
}

void Planner::Amend(NodePlan& plan, const XmlElement& element, Settings settings, Instance& instance,
                    const Variables& variables) {
  // The root of an included file is amended once inside and once by its user, so it has both
  // scopes and can be seen from either side. A node further inside gains the outer scope only if a
  // With amends it.
  plan.scopes.push_back(instance.scope);
  if (const std::optional<Setting> exposed = Take(settings, "expose")) {
    for (const std::string_view item : SplitFieldList(exposed->value)) {
      // "title=label.text" offers this node's "label.text" under the name "title". Without "=",
      // npos + 1 is 0, so the whole item serves as both name and attribute.
      const std::size_t equals = item.find('=');
      instance.exposures.emplace(item.substr(0, equals),
                                 NodePlan::Exposure{&plan, std::string(item.substr(equals + 1))});
    }
  }
  // The other attributes may address the components and nodes that classes and children bring.
  const auto others = std::ranges::stable_partition(settings, [](const Setting& s) { return s.name == "class"; });
  for (const Setting& setting : std::span(settings.begin(), others.begin())) Apply(plan, setting);
  for (const XmlElement& child : element.children) AddChild(plan, child, instance, variables);
  plan.settings.reserve(plan.settings.size() + others.size());
  for (const Setting& setting : others) Apply(plan, setting);
}

void Planner::AddChild(NodePlan& plan, const XmlElement& element, Instance& instance, const Variables& variables) {
  std::optional<Setting> repeat;
  if (const std::string* count = element.Find("repeat")) {
    const Origin origin = Origin::Of(element);
    // Read ahead of the other attributes, which may depend on the counters. A count without a
    // value means no copies.
    repeat = Setting{"repeat", origin.Blame([&] { return Substitute(*count, variables); }).value_or("0"), origin};
  }
  // A copy, so the counters do not reach the elements that follow. Without a repeat the copying is
  // spared.
  Variables counted = repeat ? variables : Variables{};
  const Variables& inForce = repeat ? counted : variables;
  for (int i = 0, count = ValueOf(repeat, 1); i < count; ++i) {
    // For a count of 3, i runs through 0, 1, 2 and n through 1, 2, 3.
    if (repeat) counted["i"] = std::to_string(i), counted["n"] = std::to_string(i + 1);
    Settings settings = SettingsOf(element, inForce);
    if (!IsWanted(element, settings)) continue;
    Take(settings, "repeat");
    // Without a repeat, "step" stays among the settings like any other attribute.
    const Vec2 step = repeat ? ValueOf(Take(settings, "step"), Vec2{}) : Vec2{};
    const std::optional<Setting> slot = Take(settings, "slot");

    if (element.name == "With") {
      const std::optional<Setting> target = Take(settings, "node");
      if (!target) element.Fail("<With> needs \"node\"");
      // Changes a node that is already planned, so the target has to come from an include or an
      // earlier element.
      Amend(Inner(plan, target->value, target->origin), element, std::move(settings), instance, inForce);
    } else if (element.name == "Slot") {
      NodePlan& marker = Insert(plan, std::make_unique<NodePlan>(), slot);
      marker.isOmitted = true;
      // Kept in the instance, so the slot opens to the user of this definition only once Expand
      // has passed it on.
      instance.slots[ValueOf(Take(settings, "name"), std::string())] = &marker;
      if (!settings.empty() || !element.children.empty()) element.Fail("<Slot> takes a name and nothing else");
    } else if (IsReader(element.name)) {
      AddReader(plan, element, std::move(settings), instance);
    } else {
      // With a step of (0, -40) the third copy, where i is 2, is moved by (0, -80). A copy that
      // its condition leaves out still leaves its gap.
      Insert(plan, PlanNode(element, std::move(settings), instance, inForce), slot).repeatOffset = step * i;
    }
  }
}

bool Planner::IsReader(const std::string& type) {
  const auto [entry, isNew] = isReaderByType.try_emplace(type);
  // Makes a component only to look at its type, once per name. For a name that is no component
  // Make gives null, the cast keeps it null, and the answer is false.
  if (isNew) entry->second = dynamic_cast<const ElementReader*>(ComponentRegistry::I().Make(type).get()) != nullptr;
  return entry->second;
}

void Planner::AddReader(NodePlan& plan, const XmlElement& element, Settings settings, const Instance& instance) const {
  // The component goes onto the parent and makes no node. Its name becomes an alias, under which
  // NodeFinder answers with the parent.
  ComponentPlan& reader = *plan.AddComponent(element.name, Origin::Of(element));
  if (const std::optional<Setting> name = Take(settings, "name"))
    plan.aliases.emplace_back(name->value, instance.scope);
  if (const std::optional<Setting> use = Take(settings, "use")) {
    const XmlElement* shared = library.FindShared(element.name, use->value);
    if (!shared) use->origin.Fail(fmt::format("no library has <{} name=\"{}\">", element.name, use->value));
    reader.bodies = {shared};
    // The shared settings come first, so the element's own, appended at the end, win when the
    // fields are bound.
    reader.settings = SettingsOf(*shared, {});
    // This name is the key within the library and not a field of the component.
    Take(reader.settings, "name");
  }
  if (!element.children.empty()) reader.bodies.push_back(&element);
  reader.settings.insert(reader.settings.end(), settings.begin(), settings.end());
}

void Planner::Apply(NodePlan& plan, const Setting& setting) const {
  const std::size_t dot = setting.name.find('.');
  const std::string prefix = setting.name.substr(0, dot);
  // Exposures are matched first and by the full name, so they take precedence over a node's own
  // attribute and over a dotted address.
  if (const auto [first, last] = plan.exposures.equal_range(setting.name); first != last) {
    for (const auto& [name, exposure] : std::ranges::subrange(first, last)) {
      // Such an exposure would lead back here with the same name without end.
      if (exposure.node == &plan && exposure.attribute == name) setting.origin.Fail("a root cannot expose to itself");
      Apply(*exposure.node, {exposure.attribute, setting.value, setting.origin});
    }
  } else if (dot != setting.name.npos && !plan.FindComponent(prefix)) {
    // Peels off one part per call: "row.label.text" goes to the node "row" as "label.text". If the
    // prefix is a component, the name is stored with its dot, and Route splits it during building.
    Apply(Inner(plan, prefix, setting.origin), {setting.name.substr(dot + 1), setting.value, setting.origin});
  } else if (setting.name == "style") {
    // Serves styles addressed from elsewhere, such as "title.style", since SettingsOf has already
    // spelled out an element's own.
    for (const Setting& styled : StyleSettings(setting)) Apply(plan, styled);
  } else if (setting.name == "class") {
    for (const std::string_view type : SplitFieldList(setting.value)) {
      if (!plan.AddComponent(std::string(type), setting.origin)) {
        setting.origin.Fail(fmt::format("unknown class \"{}\"; is it in its layer's Components.cpp?", type));
      }
    }
  } else if (setting.name == "name") {
    plan.name = setting.value;
  } else if (setting.name == "remove") {
    // The node stays in the tree and is only marked, so a later "false" brings it back.
    plan.isOmitted = ValueOf(setting, false);
  } else {
    plan.settings.push_back(setting);
  }
}

Settings Planner::SettingsOf(const XmlElement& element, const Variables& variables) const {
  Settings settings;
  settings.reserve(element.attributes.size());
  for (const XmlElement::Attribute& attribute : element.attributes) {
    const Origin origin{&element, attribute.line};
    std::optional<std::string> value = origin.Blame([&] { return Substitute(attribute.value, variables); });
    // An attribute without a value counts as not written, so whatever applied before it stays.
    if (value) settings.push_back({attribute.name, std::move(*value), origin});
  }
  if (const std::optional<Setting> style = Take(settings, "style")) {
    Settings styled = StyleSettings(*style);
    // Put in front, so the element's own attributes come later and win.
    settings.insert(settings.begin(), std::move_iterator(styled.begin()), std::move_iterator(styled.end()));
  }
  return settings;
}

Settings Planner::StyleSettings(const Setting& style, int depth) const {
  if (depth > MaxDepth) style.origin.Fail("this style builds on itself");
  Settings settings;
  for (const std::string_view name : SplitFieldList(style.value)) {
    const XmlElement* element = library.FindShared("Style", name);
    if (!element) style.origin.Fail(fmt::format("unknown style \"{}\"", name));
    if (const std::string* base = element->Find("style")) {
      // The base goes first, so that this style's attributes override it. In the same way a later
      // name in the list overrides an earlier one.
      std::ranges::copy(StyleSettings({"style", *base, style.origin}, depth + 1), std::back_inserter(settings));
    }
    settings.reserve(settings.size() + element->attributes.size());
    // A style that does not suit an element is the fault of whoever uses it there.
    for (const XmlElement::Attribute& attribute : element->attributes) {
      if (attribute.name != "name" && attribute.name != "style") {
        settings.push_back({attribute.name, attribute.value, style.origin});
      }
    }
  }
  return settings;
}

}  // namespace Engine
