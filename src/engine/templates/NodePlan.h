#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/base/ContentError.h"
#include "engine/base/Math.h"
#include "engine/scene/Component.h"
#include "engine/templates/XmlElement.h"

namespace Engine {

/// A place in a layout file.
struct Origin {
  const XmlElement* element = nullptr;
  int line = 0;

  static Origin Of(const XmlElement& element) { return {&element, element.line}; }
  [[noreturn]] void Fail(const std::string& message) const { throw ContentError(element->file, line, message); }

  /// Runs something whose errors do not know where they are, and blames them on this place.
  template <class Function>
  decltype(auto) Blame(Function function) const {
    try {
      return function();
    } catch (const ContentError& error) {
      Fail(error.what());
    }
  }
};

/// An attribute, once styles and parameters have been spelled out.
struct Setting {
  std::string name, value;
  Origin origin;
};
using Settings = std::vector<Setting>;

struct ComponentPlan {
  std::string type;
  Origin origin;
  Component* component = nullptr;
  std::unique_ptr<Component> owned;  ///< Until its node exists.
  Settings settings;
  std::vector<const XmlElement*> bodies;  ///< For an `ElementReader`.
};

/// One node of a template after includes, repeats and overrides have been resolved, and before anything is built.
struct NodePlan {
  /// One use of one file or definition. References bind by name only to nodes that share a scope with their own.
  using Scope = int;

  /// An attribute that a definition's root passes to a node inside it.
  struct Exposure {
    NodePlan* node;
    std::string attribute;
  };

  /// Adds a component, or puts it in the place of one that it derives from. Null if the type is unknown.
  ComponentPlan* AddComponent(const std::string& type, Origin at);
  ComponentPlan* FindComponent(std::string_view type);
  /// The shallowest node of that name below this one.
  NodePlan* FindDescendant(std::string_view descendantName);

  std::string name;
  Origin origin;
  std::vector<Scope> scopes;
  std::vector<std::pair<std::string, Scope>> aliases;  ///< The names of components that make no node.
  Settings settings;                                   ///< Later ones win.
  Vec2 repeatOffset;
  std::vector<ComponentPlan> components;

  NodePlan* parent = nullptr;
  std::vector<std::unique_ptr<NodePlan>> children;
  bool isOmitted = false;  ///< Removed by an override, or the mere marker of a slot.
  std::map<std::string, NodePlan*> slots;
  std::multimap<std::string, Exposure> exposures;

  Node* node = nullptr;  ///< Once built.
};

}  // namespace Engine
