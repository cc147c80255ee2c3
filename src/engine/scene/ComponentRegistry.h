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
  /// Adds each type under its class name, without namespaces.
  template <class... T>
  void Add() {
    (factories.emplace(ClassName<T>(), Component::Make<T>), ...);
  }

  /// Adds a type under a second, shorter name.
  template <class T>
  void AddAs(std::string name) {
    factories.emplace(std::move(name), Component::Make<T>);
  }

  bool Contains(std::string_view name) const { return factories.contains(name); }

  /// Null for an unknown name.
  std::unique_ptr<Component> Make(std::string_view name) const {
    const auto found = factories.find(name);
    return found == factories.end() ? nullptr : found->second();
  }

 private:
  template <class T>
  static std::string_view ClassName() {
    std::string_view signature = __PRETTY_FUNCTION__;  // Ends in "[T = Some::Name]".
    signature.remove_suffix(1);
    return signature.substr(signature.find_last_of(": ") + 1);
  }

  std::map<std::string, std::unique_ptr<Component> (*)(), std::less<>> factories;
};

}  // namespace Engine
