#pragma once

#include <memory>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/Forward.h"
#include "engine/base/Math.h"
#include "engine/scene/Component.h"

namespace Engine {

/// One object of the scene tree. It owns its children and components, and has a rectangle within its parent's.
///
/// The anchors are fractions of the parent's rectangle. `Position` is the pivot's offset from them and `SizeDelta`
/// the size beyond their span, so with both anchors on one point those are a plain position and size. Field objects
/// have no size, which makes their position a plain local one.
class Node final : public Object {
 public:
  /// A node is inactive in the hierarchy until its tree is attached, so a tree can be built with no hook running.
  explicit Node(std::string name = {}) : name(std::move(name)) {}
  Node(const Node&) = delete;

  const std::string& Name() const { return name; }
  void SetName(std::string value) { name = std::move(value); }
  /// The names from the top down, joined by slashes.
  std::string Path() const;

  bool IsActiveSelf() const { return isActiveSelf; }
  bool IsActiveInHierarchy() const { return isActiveInHierarchy; }
  /// The subtree's hooks run inside this call.
  void SetActive(bool value);

  /// Takes effect at the end of the frame. Harmless twice.
  void Destroy();

  Node* Parent() const { return parent; }
  std::span<const std::unique_ptr<Node>> Children() const { return children; }
  /// The children that are active themselves, at no cost for the others. Valid until the children change.
  std::span<Node* const> ActiveChildren() const;
  int ChildCount() const { return static_cast<int>(children.size()); }
  Node& Child(int index) const { return *children[index]; }
  /// True for the node itself too.
  bool IsWithin(const Node& ancestor) const;
  /// The child at a path of names joined by slashes, or null.
  Node* Find(std::string_view path) const;
  /// The shallowest node of that name below this one, or null.
  Node* FindDescendant(std::string_view descendantName) const;

  Node& CreateChild(std::string childName = {});
  Node& Attach(std::unique_ptr<Node> child);
  /// Makes this the last child of `newParent`; it stays where it is on screen if `keepPlacement`.
  void SetParent(Node& newParent, bool keepPlacement = true);
  int SiblingIndex() const;
  void SetSiblingIndex(int index);
  void SetAsFirstSibling() { SetSiblingIndex(0); }
  void SetAsLastSibling() { SetSiblingIndex(parent->ChildCount() - 1); }

  /// A node with a sorting order is drawn, with its subtree, as a layer of its own: after everything that has none,
  /// in rising order, and free of the masks above it.
  std::optional<int> SortingOrder() const { return sortingOrder; }
  void SetSortingOrder(std::optional<int> value) { sortingOrder = value; }

  /// Copies the subtree with its components' fields, not yet attached. References within the subtree point into the
  /// copy; callbacks, subscriptions and tasks stay behind.
  std::unique_ptr<Node> Clone() const;

  template <class T>
  T& AddComponent() {
    return static_cast<T&>(AddComponent(Component::Make<T>()));
  }
  Component& AddComponent(std::unique_ptr<Component> component);
  std::span<const std::unique_ptr<Component>> Components() const { return components; }

  /// The first component that is a `T` (which may be an interface), or null.
  template <class T>
  T* GetComponent() const {
    for (const auto& component : components) {
      if (T* found = dynamic_cast<T*>(component.get())) return found;
    }
    return nullptr;
  }
  /// Looks on this node, then upward.
  template <class T>
  T* GetComponentInParent() const {
    T* found = GetComponent<T>();
    return found || !parent ? found : parent->GetComponentInParent<T>();
  }
  /// Looks on this node, then depth first below it, inactive nodes included.
  template <class T>
  T* GetComponentInChildren() const {
    T* found = GetComponent<T>();
    for (std::size_t i = 0; !found && i < children.size(); ++i) found = children[i]->GetComponentInChildren<T>();
    return found;
  }
  template <class T>
  std::vector<T*> GetComponentsInChildren() const {
    std::vector<T*> all;
    for (Component* component : SubtreeComponents()) {
      if (T* found = dynamic_cast<T*>(component)) all.push_back(found);
    }
    return all;
  }

  Vec2 Position() const { return Settled().position; }
  void SetPosition(Vec2 value) { placement.position = value; }
  /// Degrees, counter-clockwise.
  float Rotation() const { return placement.rotation; }
  void SetRotation(float degrees) { placement.rotation = degrees; }
  Vec2 Scale() const { return placement.scale; }
  void SetScale(Vec2 value) { placement.scale = value; }
  void SetScale(float value) { SetScale({value, value}); }
  Vec2 SizeDelta() const { return Settled().sizeDelta; }
  void SetSizeDelta(Vec2 value) { Reshape(placement.sizeDelta, value); }
  Vec2 Pivot() const { return placement.pivot; }
  void SetPivot(Vec2 value) { Reshape(placement.pivot, value); }
  Vec2 AnchorMin() const { return Settled().anchorMin; }
  Vec2 AnchorMax() const { return Settled().anchorMax; }
  void SetAnchors(Vec2 min, Vec2 max) { Reshape(placement.anchorMin, min), Reshape(placement.anchorMax, max); }

  Vec2 Size() const;
  void SetSize(Vec2 value) { SetSizeDelta(SizeDelta() + value - Size()); }
  /// In the node's own space, whose origin is the pivot.
  Rect LocalRect() const;
  /// The pivot in the parent's space.
  Vec2 LocalPosition() const;
  void SetLocalPosition(Vec2 value) { SetPosition(Position() + value - LocalPosition()); }

  Affine LocalToParent() const { return Affine::From(LocalPosition(), Rotation(), Scale()); }
  Affine LocalToWorld() const;
  Vec2 WorldPosition() const { return LocalToWorld().origin; }
  void SetWorldPosition(Vec2 value);
  Rect WorldRect() const { return LocalToWorld().Bounds(LocalRect()); }

  /// Says that something this node's arrangement depends on has changed. Nothing is computed until it is read.
  void InvalidateLayout();
  /// For `Component::Arrange`: sets the size on one axis about the pivot.
  void DriveSize(int axis, float size);
  /// For `Component::Arrange`: also puts the left or top edge `inset` inside the parent's, and anchors the node there
  /// unless it is stretched on that axis.
  void Drive(int axis, float inset, float size);

 private:
  friend class World;

  struct Placement {
    Vec2 position, sizeDelta, scale{1, 1};
    Vec2 pivot{0.5f, 0.5f}, anchorMin{0.5f, 0.5f}, anchorMax{0.5f, 0.5f};
    float rotation = 0;
  };

  const Placement& Settled() const {
    if (isStale) const_cast<Node*>(this)->Settle();
    return placement;
  }
  void Reshape(Vec2& part, Vec2 value);
  void ChildrenChanged();
  bool ArrangesChildren() const;
  void MarkStale();
  void MarkFresh();
  void Settle();
  void ArrangeSubtree(int axis);

  std::unique_ptr<Node> Detach();
  void UpdateActivity();
  void SpreadActivity(std::vector<Component*>& affected);
  std::vector<Component*> SubtreeComponents() const;
  std::unique_ptr<Node> CloneStructure(CloneMap& copies) const;
  void EndSubtreeLife();

  std::string name;
  Node* parent = nullptr;
  std::vector<std::unique_ptr<Node>> children;
  std::vector<std::unique_ptr<Component>> components;
  mutable std::vector<Node*> activeChildren;
  mutable bool areActiveChildrenStale = false;
  Placement placement;
  std::optional<int> sortingOrder;
  bool isActiveSelf = true, isActiveInHierarchy = false;
  bool isStale = true;  ///< Awaits arranging, and then so does everything below.
};

/// Clones `original` as the last child of `parent`. The copy is active if the original is active itself.
inline Node& Instantiate(const Node& original, Node& parent) { return parent.Attach(original.Clone()); }

/// Clones the component's node, and answers the component's counterpart.
template <std::derived_from<Component> T>
T& Instantiate(const T& original, Node& parent) {
  std::size_t index = 0;
  while (original.GetNode().Components()[index].get() != &original) ++index;
  return static_cast<T&>(*Instantiate(original.GetNode(), parent).Components()[index]);
}

}  // namespace Engine
