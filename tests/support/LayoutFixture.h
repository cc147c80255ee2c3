/*
 * Lets a test write elements as markup and reach the resulting nodes by name. `Show` sets the
 * `canvas` that the lookups search, so it has to run before them.
 */
#pragma once

#include <gtest/gtest.h>

#include "engine/base/Handle.h"
#include "engine/templates/Templates.h"
#include "support/HeadlessEngine.h"

namespace Testing {

/// A test that writes its screen inline.
class LayoutFixture : public testing::Test, public Engine::Object {
 protected:
  /// Shows the elements on a canvas of their own.
  void Show(const std::string& elements) {
    Engine::Templates::I().AddSource("Shown", "<Canvas>" + elements + "</Canvas>");
    canvas = &Engine::Templates::I().Instantiate("Shown", engine.Scene());
  }

  Engine::Node& At(std::string_view name) const {
    Engine::Node* node = canvas->FindDescendant(name);
    // Throwing names the missing node in the test's failure.
    if (!node) throw std::out_of_range("no node " + std::string(name));
    return *node;
  }
  template <class T>
  T& Get(std::string_view name) const {
    return *At(name).GetComponent<T>();
  }
  Engine::Vec2 CenterOf(std::string_view name) const { return At(name).WorldRect().Center(); }

  HeadlessEngine engine;
  Engine::Handle<Engine::Node> canvas;
};

}  // namespace Testing

namespace Engine {

// These printers stand in the namespace of their types, where GoogleTest finds them by
// argument-dependent lookup when it prints a failed comparison.
inline void PrintTo(const Vec2& v, std::ostream* out) { *out << v.x << " " << v.y; }
inline void PrintTo(const Rect& r, std::ostream* out) {
  *out << r.x << " " << r.y << " " << r.width << " " << r.height;
}

}  // namespace Engine
