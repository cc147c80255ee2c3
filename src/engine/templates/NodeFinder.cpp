/*
 * Looks up nodes in the plan tree by name, relative to one viewing node. Below, Around and AtPath
 * choose where to start and whether scopes limit the view, while Search walks the tree and settles
 * which matches count. An empty result means that nothing matched, and it is left to the caller
 * whether that is an error.
 */
#include "engine/templates/NodeFinder.h"

#include <algorithm>

namespace Engine {

NodeFinder::Found NodeFinder::Below(std::string_view name) const { return Search(viewer, name, false); }

NodeFinder::Found NodeFinder::Around(std::string_view name) const {
  Found found;
  for (NodePlan* top = &viewer; top && found.empty(); top = top->parent) found = Search(*top, name, false);
  return found;
}

NodeFinder::Found NodeFinder::AtPath(std::string_view path) const {
  const std::size_t slash = path.rfind('/');
  const bool isFirst = slash == path.npos;
  // Without a slash rfind gives npos, and npos + 1 is 0, so the whole path is the name. For
  // "a/b/c" the recursion resolves "a/b" first, then "c" is looked for from each node found.
  const std::string_view name = path.substr(slash + 1);
  Found found;
  for (NodePlan* from : isFirst ? Found{&viewer} : AtPath(path.substr(0, slash))) {
    Found step;
    if (name == "." || name == "..") {
      if (NodePlan* node = name == "." ? from : from->parent) step = {node};
    } else {
      // Only the first name may be found further up. If no visible node has it, the next search
      // also looks inside includes below the viewer.
      if (isFirst) step = Around(name);
      if (step.empty()) step = Search(*from, name, true);
    }
    found.insert(found.end(), step.begin(), step.end());
  }
  return found;
}

NodeFinder::Found NodeFinder::Search(NodePlan& top, std::string_view name, bool seesAll) const {
  // The top's own name is its user's choice, which must not hide a part of the same name, so it comes last.
  constexpr int LastResort = std::numeric_limits<int>::max();
  std::vector<std::pair<int, NodePlan*>> matches;
  const auto visit = [&](const auto& self, NodePlan& plan, int depth) -> void {
    const auto isAlias = [&](const auto& alias) {
      return Matches(alias.first, name) && (seesAll || Sees(alias.second));
    };
    const auto isSeen = [&](NodePlan::Scope scope) { return seesAll || Sees(scope); };
    if (std::ranges::any_of(plan.aliases, isAlias)) {
      matches.emplace_back(depth, &plan);
    } else if (Matches(plan.name, name) && std::ranges::any_of(plan.scopes, isSeen)) {
      matches.emplace_back(depth == 0 ? LastResort : depth, &plan);
    }
    for (const auto& child : plan.children) {
      if (!child->isOmitted) self(self, *child, depth + 1);
    }
  };
  visit(visit, top, 0);

  Found found;
  // A top "icon" with a child "icon" gives the depths LastResort and 1, so the child wins. The top
  // itself counts only if nothing else matched.
  const int nearest = matches.empty() ? 0 : std::ranges::min(matches).first;
  for (const auto& [depth, plan] : matches) {
    if (depth == nearest || (isList && depth != LastResort)) found.push_back(plan);
  }
  return found;
}

bool NodeFinder::Matches(std::string_view candidate, std::string_view name) const {
  if (!isList) return candidate == name;
  // For a list, "slot" takes "slot", "slot1" and "slot12", but not "slots" or "slot1b".
  return candidate.starts_with(name) && candidate.find_first_not_of("0123456789", name.size()) == candidate.npos;
}

bool NodeFinder::Sees(NodePlan::Scope scope) const { return std::ranges::count(viewer.scopes, scope) > 0; }

}  // namespace Engine
