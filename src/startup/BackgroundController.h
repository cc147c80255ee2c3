#pragma once

#include "core/Namespaces.h"
#include "engine/base/Math.h"
#include "engine/scene/Component.h"

namespace Vessil {

/// Enlarges a background until it covers the canvas. It never shrinks one.
class BackgroundController : public Component {
 public:
  void Fields(FieldList& field) override;
  void FrameUpdate() override;

 private:
  Node* canvas = nullptr;
  Node* background = nullptr;
  Vec2 size;  ///< The canvas's, when the background was last fitted.
};

}  // namespace Vessil
