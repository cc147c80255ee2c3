#pragma once

#include <unordered_map>

#include "engine/Forward.h"
#include "engine/templates/NodePlan.h"
#include "engine/templates/Variables.h"

namespace Engine {

/// Turns a template's elements into a tree of plans: it spells out definitions, styles, parameters, repeats, slots
/// and overrides, and picks each node's components.
class Planner {
 public:
  explicit Planner(const TemplateLibrary& library) : library(library) {}

  std::unique_ptr<NodePlan> Plan(const XmlElement& file);

 private:
  /// One use of a file or definition, and what it offers to whoever used it.
  struct Instance {
    const XmlElement* definition;
    NodePlan::Scope scope;
    int depth;
    std::map<std::string, NodePlan*> slots;
    std::multimap<std::string, NodePlan::Exposure> exposures;
  };

  /// Takes the definition's parameters out of `settings`.
  std::unique_ptr<NodePlan> Expand(const XmlElement& definition, Settings& settings, int depth);
  std::unique_ptr<NodePlan> PlanNode(const XmlElement& element, Settings settings, Instance& instance,
                                     const Variables& variables);
  const XmlElement* DefinitionOf(const XmlElement& element, Settings& settings, const Instance& instance) const;
  /// Applies an element's attributes and children to a node.
  void Amend(NodePlan& plan, const XmlElement& element, Settings settings, Instance& instance,
             const Variables& variables);
  void AddChild(NodePlan& plan, const XmlElement& element, Instance& instance, const Variables& variables);
  bool IsReader(const std::string& type);
  void AddReader(NodePlan& plan, const XmlElement& element, Settings settings, const Instance& instance) const;
  void Apply(NodePlan& plan, const Setting& setting) const;

  Settings SettingsOf(const XmlElement& element, const Variables& variables) const;
  Settings StyleSettings(const Setting& style, int depth = 0) const;

  const TemplateLibrary& library;
  NodePlan::Scope lastScope = 0;
  std::unordered_map<std::string, bool> isReaderByType;
};

}  // namespace Engine
