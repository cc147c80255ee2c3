/*
 * Works out what a node would like to measure, from its content or its own size, and lets an
 * enabled LayoutElement amend the result.
 */
#include "engine/widgets/layout/LayoutSource.h"

#include "engine/scene/Node.h"
#include "engine/widgets/layout/ContentFitter.h"
#include "engine/widgets/layout/LayoutElement.h"

namespace Engine {
namespace {

template <class T>
T* Enabled(const Node& node) {
  T* component = node.GetComponent<T>();
  return component && component->IsEnabled() ? component : nullptr;
}

LayoutSizes Amended(const Node& node, int axis, LayoutSizes sizes) {
  const LayoutElement* element = Enabled<LayoutElement>(node);
  return element ? element->Amend(axis, sizes) : sizes;
}

}  // namespace

LayoutSizes MeasureContent(const Node& node, int axis) {
  LayoutSource* chosen = nullptr;
  for (const auto& component : node.Components()) {
    auto* source = component->IsEnabled() ? dynamic_cast<LayoutSource*>(component.get()) : nullptr;
    // The first enabled source stands until one that arranges children replaces it, so a group
    // wins over a graphic whichever comes first.
    if (source && (!chosen || component->ArrangesChildren())) chosen = source;
  }
  return Amended(node, axis, chosen ? chosen->Measure(axis) : LayoutSizes{});
}

LayoutSizes MeasureChild(const Node& node, int axis) {
  // Between separate anchors the size depends on the parent, so SizeDelta is no size to ask for.
  // Such a node asks for a share of the room instead, with weight 1 unless it has its own.
  if (node.AnchorMin()[axis] != node.AnchorMax()[axis]) {
    LayoutSizes sizes = MeasureContent(node, axis);
    if (sizes.flexible <= 0) sizes.flexible = 1;
    return sizes;
  }
  const LayoutSizes own = Amended(node, axis, {.preferred = node.SizeDelta()[axis]});
  const ContentFitter* fitter = Enabled<ContentFitter>(node);
  return own.flexible > 0 || (fitter && fitter->Fits(axis)) ? MeasureContent(node, axis) : own;
}

}  // namespace Engine
