#pragma once

#include <vector>

#include "engine/Forward.h"
#include "engine/draw/DrawContext.h"

namespace Engine {

/// Walks the active scene tree into a draw list: parents before children, siblings in order. Subtrees with a sorting
/// order are put off until the rest is drawn, which is how the field comes to lie under every canvas.
class DrawPass {
 public:
  /// The list is valid until the next run.
  const DrawList& Run(const Node& root, Vec2 canvasSize, float interpolation);

 private:
  struct Layer {
    const Node* node;
    Affine parentTransform;
    float alpha;
  };

  /// `context` is the parent's.
  void Draw(const Node& node, DrawContext context);
  void PutOff(const Node& node, const DrawContext& parent);

  DrawList list;
  std::vector<Layer> layers;  ///< Still to draw, the next one last.
};

}  // namespace Engine
