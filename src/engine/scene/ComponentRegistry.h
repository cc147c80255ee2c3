#pragma once

#include <map>
#include <string>
#include <string_view>

#include "engine/base/Service.h"
#include "engine/scene/Component.h"

namespace Engine {

/// The component types that templates may name. Each layer adds its own in its `Components.cpp`.
class ComponentRegistry : public Service<ComponentRegistry> {
 public:
  template <class T>
  static std::string_view FullName() {
    std::string_view signature = __PRETTY_FUNCTION__;  // Ends in "[T = Some::Name]".
    signature.remove_suffix(1);
    return signature.substr(signature.rfind(' ') + 1);
  }

  /// Without namespaces.
  template <class T>
  static std::string_view ClassName() {
    return FullName<T>().substr(FullName<T>().rfind(':') + 1);
  }

  /// Adds each type under its class name.
  template <class... T>
  void Add() {
    (types.emplace(ClassName<T>(), Type{Component::Make<T>, IsOfType<T>}), ...);
  }

  /// Adds a type under a second, shorter name.
  template <class T>
  void AddAs(std::string name) {
    types.emplace(std::move(name), Type{Component::Make<T>, IsOfType<T>});
  }

  bool Contains(std::string_view name) const { return types.contains(name); }

  /// Null for an unknown name.
  std::unique_ptr<Component> Make(std::string_view name) const {
    const auto found = types.find(name);
    return found == types.end() ? nullptr : found->second.make();
  }

  /// Whether the component is of the named type or derives from it.
  bool IsA(const Component& component, std::string_view name) const {
    const auto found = types.find(name);
    return found != types.end() && found->second.matches(component);
  }

 private:
  struct Type {
    std::unique_ptr<Component> (*make)();
    bool (*matches)(const Component&);
  };

  template <class T>
  static bool IsOfType(const Component& component) {
    return dynamic_cast<const T*>(&component) != nullptr;
  }

  std::map<std::string, Type, std::less<>> types;
};

}  // namespace Engine
