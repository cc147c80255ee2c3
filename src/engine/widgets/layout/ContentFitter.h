#pragma once

#include "engine/scene/Component.h"

namespace Engine {

/// Keeps its node as wide or as high as its content. Templates add it with `size="auto"`.
class ContentFitter final : public Component {
 public:
  bool Fits(int axis) const { return axis == 0 ? fitWidth : fitHeight; }
  void SetFit(bool width, bool height);

  void Fields(FieldList& field) override;
  void Arrange(int axis) override;

 private:
  bool fitWidth = false, fitHeight = false;
};

}  // namespace Engine
