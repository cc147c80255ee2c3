/*
 * Fills the fields of one component once the nodes of the template exist. A field with a setting
 * is parsed from that text, while a reference without one is looked up through NodeFinder by the
 * field's own name. Both ways end in plans whose built nodes are handed over through a
 * FieldSource, so the plans' node pointers must be set before Bind runs.
 */
#include "engine/templates/FieldBinder.h"

#include <fmt/format.h>

#include <ranges>

#include "engine/templates/NodeFinder.h"
#include "engine/templates/Templates.h"
#include "engine/text/TermSource.h"

namespace Engine {
namespace {

/// Fills a reference field with nodes that have already been found.
void Assign(const Field& field, const std::vector<Node*>& nodes) {
  // The nodes are already known, so the names only tell the parser how many items there are. Each
  // request gets the next node, whatever text it asks for, which keeps nodes of equal names apart.
  struct Queue : FieldSource {
    Node& ResolveNode(std::string_view) override { return **next++; }
    Node* const* next;
  } queue;
  queue.next = nodes.data();
  std::string names;
  for (const Node* node : nodes) names += (names.empty() ? "" : ",") + node->Name();
  field.Parse(names, queue);
}

std::vector<Node*> NodesOf(const NodeFinder::Found& found, std::string_view name, bool isList) {
  // Several plans for a single reference are equally near, so picking one would be arbitrary.
  if (found.size() > 1 && !isList) {
    throw ContentError(fmt::format("\"{}\" could be the node on line {} or on line {}", name, found[0]->origin.line,
                                   found[1]->origin.line));
  }
  std::vector<Node*> nodes;
  for (const NodePlan* plan : found) nodes.push_back(plan->node);
  return nodes;
}

void CheckTerm(const Field& field, const std::string& text) {
  const bool isTerm = field.name == "term" || field.name.ends_with("Term");
  // Without a TermSource there is nothing to compare with, and the text passes unchecked.
  if (!isTerm || text.empty() || TermSource::IsNull()) return;
  if (!TermSource::I().HasTerm(text)) RejectField(text, "a known term");
}

}  // namespace

void FieldBinder::Bind() {
  const FieldList fields(*component.component);
  for (const Field& field : fields.All()) {
    // Reversed, so the last of several settings wins: given 1 and then 2 for one name, only 2 is
    // parsed.
    const auto latestFirst = component.settings | std::views::reverse;
    const auto given = std::ranges::find(latestFirst, field.name, &Setting::name);
    if (given != latestFirst.end()) {
      given->origin.Blame([&] { Set(field, *given); });
    } else if (field.type->isReference) {
      component.origin.Blame([&] { BindByName(field); });
    }
    // Comes after both ways of binding, so a setting that left the reference unbound is caught
    // too.
    if (!field.isOptional && field.type->isUnbound(field.value)) {
      component.origin.Fail(fmt::format("{0} needs \"{1}\": give that attribute{2}", component.type, field.name,
                                        field.type->isReference ? ", or give a node that name" : ""));
    }
  }
}

void FieldBinder::Set(const Field& field, const Setting& setting) {
  if (!field.type->isReference) {
    CheckTerm(field, setting.value);
    return field.Parse(setting.value, *this);
  }
  std::vector<Node*> nodes;
  for (const std::string_view item : SplitFieldList(setting.value)) {
    std::ranges::copy(Resolve(item, field.type->isList), std::back_inserter(nodes));
  }
  if (nodes.size() > 1 && !field.type->isList) RejectField(setting.value, "one node");
  // Text without items leaves the reference as it is, and because a setting was given, no search
  // by name follows.
  if (!nodes.empty()) Assign(field, nodes);
}

void FieldBinder::BindByName(const Field& field) {
  // What may be missing is not looked for outside, where it would find a neighbour's.
  const bool isList = field.type->isList;
  const NodeFinder finder(plan, isList);
  const NodeFinder::Found found = field.isOptional || isList ? finder.Below(field.name) : finder.Around(field.name);
  if (!found.empty()) Assign(field, NodesOf(found, field.name, isList));
}

std::vector<Node*> FieldBinder::Resolve(std::string_view text, bool isList) const {
  // The part after "@" names a prototype, which is not looked for in this tree.
  if (text.starts_with('@')) return {&Templates::I().Prototype(text.substr(1))};
  const NodeFinder::Found found = NodeFinder(plan, isList).AtPath(text);
  if (found.empty()) RejectField(text, "a node of this template");
  return NodesOf(found, text, isList);
}

}  // namespace Engine
