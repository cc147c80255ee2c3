/*
 * Draws a field in sorted order instead of tree order. `Draw` works out the view from the camera,
 * `Collect` walks the tree and appends sortable components to `items`, and `DrawItems` sorts and
 * draws them. A group is collected as a single item and opened only when its turn comes, by
 * collecting and drawing its insides recursively. `items` thus serves as a stack shared by all
 * open groups, and each level leaves it as long as it was when its own items began.
 */
#include "engine/field/FieldView.h"

#include <ranges>

#include "engine/draw/DrawContext.h"
#include "engine/field/Camera.h"
#include "engine/field/SmoothMotion.h"
#include "engine/field/SortingGroup.h"
#include "engine/scene/FieldList.h"

namespace Engine {
namespace {

/// `context` has the node's own transform.
void DrawWidgets(const Node& node, DrawContext context) {
  for (const auto& component : node.Components()) {
    if (component->IsActiveAndEnabled()) component->Draw(context);
  }
  for (const Node* child : node.ActiveChildren()) {
    // Tested here because a component's `Draw` above may set it on this node's copy of the
    // context.
    if (context.skipChildren) break;
    DrawContext inner = context;
    inner.transform = context.transform * DrawnToParent(*child, context.interpolation);
    DrawWidgets(*child, inner);
  }
  for (const auto& component : node.Components() | std::views::reverse) {
    if (component->IsActiveAndEnabled()) component->DrawAfterChildren(context);
  }
}

}  // namespace

void FieldView::Fields(FieldList& field) { field("camera", camera, Optional{}); }

void FieldView::Created() {
  GetNode().SetAnchors({}, {});
  GetNode().SetWorldPosition({});
  if (!camera) camera = GetNode().GetComponentInChildren<Camera>();
}

void FieldView::Draw(DrawContext& context) {
  // The children are drawn through `items`, so whoever walks the tree must not draw them a second
  // time.
  context.skipChildren = true;
  const Vec2 eye = camera ? DrawnToWorld(camera->GetNode(), context.interpolation).origin : Vec2{};
  view = Camera::View(eye, context.list.CanvasSize());
  Collect(GetNode(), view, context.interpolation, false);
  DrawItems(0, context);
}

void FieldView::Collect(const Node& node, const Affine& transform, float interpolation, bool isOpenGroup) {
  const std::size_t first = items.size();
  for (const auto& component : node.Components()) {
    const auto* sorted = component->IsActiveAndEnabled() ? dynamic_cast<const Sorted*>(component.get()) : nullptr;
    if (!sorted) continue;
    // The layer fills the upper half and the signed order is added to it, so no order can reach
    // another layer: layer 1 with the lowest order gives 2^31, just above layer 0 with the
    // highest, 2^31 - 1.
    const std::int64_t place = (static_cast<std::int64_t>(sorted->Layer()) << 32) + sorted->SortingOrder();
    const bool isGroup = dynamic_cast<const SortingGroup*>(component.get()) != nullptr;
    // Without this an opened group would collect itself again and recurse for ever. Children are
    // visited with false, so groups nested below still become single items.
    if (isGroup && isOpenGroup) continue;
    // Drops the node's own components listed before the group; they are collected again when the
    // group is opened.
    if (isGroup) items.resize(first);
    items.push_back({place, items.size(), component.get(), transform});
    if (isGroup) return;
  }
  for (const Node* child : node.ActiveChildren()) {
    Collect(*child, transform * DrawnToParent(*child, interpolation), interpolation, false);
  }
}

void FieldView::DrawItems(std::size_t first, const DrawContext& context) {
  // Only the tail is sorted, since outer levels are still stepping through the items before
  // `first`. The sort is not stable, so arrival settles ties in tree order.
  std::ranges::sort(items | std::views::drop(first), {},
                    [](const Item& item) { return std::pair(item.place, item.arrival); });
  const std::size_t end = items.size();
  for (std::size_t i = first; i < end; ++i) {
    Component* component = items[i].component;
    // The item is copied out first, because opening a group below appends to `items` and may move
    // its storage.
    DrawContext own{context.list, items[i].transform, context.alpha, context.interpolation};
    if (dynamic_cast<FieldCanvas*>(component)) {
      DrawWidgets(component->GetNode(), own);
    } else if (dynamic_cast<SortingGroup*>(component)) {
      Collect(component->GetNode(), own.transform, context.interpolation, true);
      DrawItems(end, context);
    } else {
      component->Draw(own);
    }
  }
  items.resize(first);
}

}  // namespace Engine
