#pragma once

#include "engine/base/Handle.h"
#include "engine/scene/Node.h"

namespace Engine {

/// Keeps its node's pivot on another node's, plus an offset in canvas units, for as long as that node lives.
class PositionConstraint : public Component {
 public:
  Node* Source() const { return source; }
  /// Moves at once. Null leaves the node where it is.
  void Follow(Node* newSource, Vec2 newOffset = {}) {
    source = newSource;
    offset = newOffset;
    LateUpdate();
  }

  void LateUpdate() override {
    if (source) GetNode().SetWorldPosition(source->WorldPosition() + offset);
  }

 private:
  Handle<Node> source;
  Vec2 offset;
};

}  // namespace Engine
