/*
 * Keeps the scene tree: who owns whom, which nodes are active, how subtrees are cloned and where
 * each rectangle lies. Changes to the tree first put links and flags right, then let
 * `UpdateActivity` run the component hooks. Cloning builds the whole structure before it copies a
 * field. Sizes and positions are worked out on demand by climbing through the parents, reading
 * placements that settle themselves when stale.
 */
#include "engine/scene/Node.h"

#include <algorithm>
#include <cassert>

#include "engine/scene/FieldList.h"
#include "engine/scene/World.h"

namespace Engine {

std::string Node::Path() const {
  const std::string above = parent ? parent->Path() : "";
  return above.empty() ? name : above + "/" + name;
}

void Node::SetActive(bool value) {
  if (value == isActiveSelf) return;
  isActiveSelf = value;
  if (parent) parent->ChildrenChanged();
  UpdateActivity();
}

void Node::UpdateActivity() {
  // Hooks may change the tree, so they run only once every flag is right, and each checks its own state afresh.
  std::vector<Component*> affected;
  // Going active, every `RunCreated` comes before the first `Reconcile`, so an `Enabled` hook
  // finds its whole subtree created. Going inactive, routines stop before `Disabled` runs.
  SpreadActivity(affected);
  if (isActiveInHierarchy) {
    for (Component* component : affected) component->RunCreated();
  } else {
    for (Component* component : affected) component->StopAllRoutines();
  }
  for (Component* component : affected) component->Reconcile();
}

void Node::SpreadActivity(std::vector<Component*>& affected) {
  // A node without a parent counts as inactive here, which keeps hooks quiet in a tree still being
  // built.
  const bool isActive = isActiveSelf && parent && parent->isActiveInHierarchy;
  // Activity below depends on this node only through this flag, so if it is unchanged the subtree
  // needs no visit.
  if (isActive == isActiveInHierarchy) return;
  isActiveInHierarchy = isActive;
  for (const auto& component : components) affected.push_back(component.get());
  for (const auto& child : children) child->SpreadActivity(affected);
}

void Node::Destroy() { World::I().doomedNodes.emplace_back(this); }

std::span<Node* const> Node::ActiveChildren() const {
  if (std::exchange(areActiveChildrenStale, false)) {
    activeChildren.clear();
    for (const auto& child : children) {
      if (child->isActiveSelf) activeChildren.push_back(child.get());
    }
  }
  return activeChildren;
}

bool Node::IsWithin(const Node& ancestor) const { return this == &ancestor || (parent && parent->IsWithin(ancestor)); }

Node* Node::Find(std::string_view path) const {
  const std::size_t slash = path.find('/');
  for (const auto& child : children) {
    // Only the first child of a matching name is searched: with two children "A", the path "A/B"
    // fails if just the second has a "B".
    if (child->name == path.substr(0, slash))
      return slash == path.npos ? child.get() : child->Find(path.substr(slash + 1));
  }
  return nullptr;
}

Node* Node::FindDescendant(std::string_view descendantName) const {
  // Breadth first, so a shallower match wins over a deeper one. The loop goes by index because
  // `push_back` may move the queue's storage.
  std::vector<const Node*> queue{this};
  for (std::size_t i = 0; i < queue.size(); ++i) {
    for (const auto& child : queue[i]->children) {
      if (child->name == descendantName) return child.get();
      queue.push_back(child.get());
    }
  }
  return nullptr;
}

Node& Node::CreateChild(std::string childName) { return Attach(std::make_unique<Node>(std::move(childName))); }

Node& Node::Attach(std::unique_ptr<Node> child) {
  Node& attached = *children.emplace_back(std::move(child));
  attached.parent = this;
  attached.MarkStale();
  ChildrenChanged();
  // Comes last, since it reads the new parent's flag and its hooks may look at the tree.
  attached.UpdateActivity();
  return attached;
}

// Needs a parent. The activity flags keep their old values, so `SetParent` runs no hooks when both
// the old and the new parent are active.
std::unique_ptr<Node> Node::Detach() {
  const auto place = parent->children.begin() + SiblingIndex();
  std::unique_ptr<Node> self = std::move(*place);
  parent->children.erase(place);
  parent->ChildrenChanged();
  parent = nullptr;
  return self;
}

void Node::SetParent(Node& newParent, bool keepPlacement) {
  assert(parent && !newParent.IsWithin(*this));
  if (&newParent == parent) return SetAsLastSibling();
  // Measured before the move, because both calls climb the old chain of parents.
  const Affine local = keepPlacement ? newParent.LocalToWorld().Inverse() * LocalToWorld() : Affine{};
  const Vec2 size = keepPlacement ? Size() : Vec2{};
  newParent.children.push_back(Detach());
  parent = &newParent;
  MarkStale();
  parent->ChildrenChanged();
  if (keepPlacement) {
    // Works against the new parent: a node stretched over its full width, 100 wide and moved under
    // one 300 wide, gets a size delta of -200.
    SetSize(size);
    SetLocalPosition(local.origin);
    // A node mirrored left to right stays so, rather than becoming an upside-down one turned half round.
    const float mirror = Scale().x < 0 ? -1 : 1;
    const Affine unmirrored = local * Affine::From({}, 0, {mirror, 1});
    SetRotation(unmirrored.Rotation());
    SetScale(unmirrored.Scale() * Vec2{mirror, 1});
  }
  UpdateActivity();
}

int Node::SiblingIndex() const {
  const auto& siblings = parent->children;
  return static_cast<int>(std::ranges::find(siblings, this, &std::unique_ptr<Node>::get) - siblings.begin());
}

// The index is the final place. In A B C D, moving A to 2 gives B C A D, and moving D to 1 gives A
// D B C. Values out of range go to the nearest end.
void Node::SetSiblingIndex(int index) {
  const auto from = parent->children.begin() + SiblingIndex();
  const auto to = parent->children.begin() + std::clamp(index, 0, parent->ChildCount() - 1);
  if (from != to) parent->ChildrenChanged();
  if (from < to) {
    std::rotate(from, from + 1, to + 1);
  } else {
    std::rotate(to, from, from + 1);
  }
}

Component& Node::AddComponent(std::unique_ptr<Component> component) {
  Component& added = *components.emplace_back(std::move(component));
  added.node = this;
  InvalidateLayout();
  // On an inactive node this runs no hook, so fields can still be filled in before `Created`.
  added.Reconcile();
  return added;
}

std::vector<Component*> Node::SubtreeComponents() const {
  std::vector<Component*> all;
  const auto collect = [&](const auto& self, const Node& node) -> void {
    for (const auto& component : node.components) all.push_back(component.get());
    for (const auto& child : node.children) self(self, *child);
  };
  collect(collect, *this);
  return all;
}

std::unique_ptr<Node> Node::Clone() const {
  CloneMap copies;
  std::unique_ptr<Node> clone = CloneStructure(copies);
  // A second pass, because a field may refer to a node or component that comes later in the tree,
  // and `copies` must know its counterpart by then.
  for (Component* original : SubtreeComponents()) CopyFields(*original, *copies.Map(original), copies);
  return clone;
}

std::unique_ptr<Node> Node::CloneStructure(CloneMap& copies) const {
  auto clone = std::make_unique<Node>(name);
  clone->placement = placement;
  clone->sortingOrder = sortingOrder;
  clone->isActiveSelf = isActiveSelf;
  copies.Add(this, clone.get());
  for (const auto& component : components) {
    // Copies keep the order of the originals, which lets `Instantiate` find a component's
    // counterpart by index.
    Component& copy = clone->AddComponent(component->MakeAnother());
    copy.isEnabled = component->isEnabled;
    copies.Add(component.get(), &copy);
  }
  for (const auto& child : children) clone->Attach(child->CloneStructure(copies));
  return clone;
}

void Node::EndSubtreeLife() {
  EndLife();
  for (const auto& component : components) component->EndLife();
  for (const auto& child : children) child->EndSubtreeLife();
}

// Under a 200 by 100 parent, a span of (1, 0) and a size delta of (-20, 40) give 180 by 40. With
// no span the parent's size is not needed.
Vec2 Node::Size() const {
  const Vec2 span = AnchorMax() - AnchorMin();
  return parent && span != Vec2{} ? parent->Size() * span + SizeDelta() : SizeDelta();
}

Rect Node::LocalRect() const {
  const Vec2 size = Size();
  return {-size.x * Pivot().x, -size.y * Pivot().y, size.x, size.y};
}

Vec2 Node::LocalPosition() const {
  const Vec2 anchor = AnchorMin() + (AnchorMax() - AnchorMin()) * Pivot();
  // Most nodes hang from their parent's pivot, wherever its edges are.
  if (!parent || anchor == parent->Pivot()) return Position();
  // The parent's rectangle is relative to its own pivot, as this result must be. Anchors at that
  // pivot would add nothing, hence the shortcut above.
  return parent->LocalRect().PointAt(anchor) + Position();
}

Affine Node::LocalToWorld() const { return parent ? parent->LocalToWorld() * LocalToParent() : LocalToParent(); }

void Node::SetWorldPosition(Vec2 value) { SetLocalPosition(parent ? parent->LocalToWorld().Inverse() * value : value); }

}  // namespace Engine
