#pragma once

#include "engine/Forward.h"

namespace Engine {

/// Back to front.
enum class SortingLayer { Background, Default, Shadow, Unit, Effect, UI };

/// Gives a component a place in the field's drawing order: by layer, then by order, then as the tree has them.
class Sorted {
 public:
  SortingLayer Layer() const { return layer; }
  void SetLayer(SortingLayer value) { layer = value; }
  int SortingOrder() const { return order; }
  void SetSortingOrder(int value) { order = value; }

 protected:
  ~Sorted() = default;
  /// Lists `layer` and `order`.
  void SortingFields(FieldList& field);

 private:
  SortingLayer layer = SortingLayer::Default;
  int order = 0;
};

}  // namespace Engine
