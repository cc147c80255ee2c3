/*
 * Draws the node tree depth first into one list, each node working on a copy of its parent's
 * context. Children with a sorting order wait in `layers` with the transform and alpha they would
 * have inherited.
 */
#include "engine/draw/DrawPass.h"

#include <ranges>

#include "engine/scene/Node.h"

namespace Engine {

const DrawList& DrawPass::Run(const Node& root, Vec2 canvasSize, float interpolation) {
  list.Reset(canvasSize);
  layers.assign(1, {&root, {}, 1});
  while (!layers.empty()) {
    // Copied out first, because drawing it may insert into `layers`.
    const Layer layer = layers.back();
    layers.pop_back();
    Draw(*layer.node, {list, layer.parentTransform, layer.alpha, interpolation});
  }
  return list;
}

void DrawPass::Draw(const Node& node, DrawContext context) {
  context.transform = context.transform * node.LocalToParent();
  for (const auto& component : node.Components()) {
    if (component->IsActiveAndEnabled()) component->Draw(context);
  }
  if (!context.skipChildren) {
    for (const Node* child : node.ActiveChildren()) {
      child->SortingOrder() ? PutOff(*child, context) : Draw(*child, context);
    }
  }
  for (const auto& component : node.Components() | std::views::reverse) {
    if (component->IsActiveAndEnabled()) component->DrawAfterChildren(context);
  }
}

void DrawPass::PutOff(const Node& node, const DrawContext& parent) {
  // Orders fall towards the back, so the lowest is drawn next. Among equals a newcomer goes in
  // front, so the one put off first is drawn first.
  const auto place = std::ranges::find_if(
      layers, [&](const Layer& layer) { return layer.node->SortingOrder() <= node.SortingOrder(); });
  layers.insert(place, {&node, parent.transform, parent.alpha});
}

}  // namespace Engine
