/*
 * Answers what is on screen by walking the node tree afresh for each question, so results hold
 * only until the next frame changes the tree. Sort splits the active nodes into visible ones and
 * ones cut off by a mask or the screen edge; the queries filter the first list, and WhyHidden
 * searches the second to explain a failure. Being visible does not mean being reachable, so the
 * functions that yield tap points also run hit tests.
 */
#include "drive/Screen.h"

#include <fmt/format.h>

#include "engine/device/Device.h"
#include "engine/input/HitTest.h"
#include "engine/input/PointerEvents.h"
#include "engine/scene/World.h"
#include "engine/text/Label.h"
#include "engine/text/Utf8.h"
#include "engine/text/layout/TextLayout.h"
#include "engine/widgets/CanvasGroup.h"
#include "engine/widgets/Mask.h"

namespace Drive::Screen {

using namespace Engine;

namespace {

template <class T>
T* Live(const Node& node) {
  T* component = node.GetComponent<T>();
  return component && component->IsActiveAndEnabled() ? component : nullptr;
}

/// Unlike `Rect::Overlaps`, this holds for a rectangle with no size too.
bool Touches(const Rect& a, const Rect& b) {
  return a.Max().x >= b.x && a.x <= b.Max().x && a.Max().y >= b.y && a.y <= b.Max().y;
}

struct Sorted {
  std::vector<Node*> visible, outOfSight;
};

/// `windows` are the rectangles that the subtree shows through.
void Sort(Node& node, std::vector<Rect> windows, Sorted& nodes) {
  // A faded or zero-scaled node takes its whole subtree out of both lists, so WhyHidden never
  // reports such nodes as out of sight.
  const CanvasGroup* group = Live<CanvasGroup>(node);
  if ((group && group->Alpha() <= 0) || node.Scale().x == 0 || node.Scale().y == 0) return;
  // A node with its own sorting order escapes the masks above it: only the first window, the
  // screen, stays. The list is passed by value, so siblings keep theirs.
  if (node.SortingOrder()) windows.resize(1);

  const Rect rect = node.WorldRect();
  const bool isVisible = std::ranges::all_of(windows, [&](const Rect& window) { return Touches(window, rect); });
  (isVisible ? nodes.visible : nodes.outOfSight).push_back(&node);
  // Added after the node's own test, so a mask clips its descendants and not itself. Children are
  // visited even when their parent is out of sight, since they may reach beyond its rectangle.
  if (Live<Mask>(node)) windows.push_back(rect);
  for (Node* child : node.ActiveChildren()) Sort(*child, windows, nodes);
}

Sorted SortedNodes() {
  Sorted nodes;
  Sort(World::I().Root(), {Rect::FromCorners({}, Device::I().ScreenSize())}, nodes);
  return nodes;
}

bool Matches(const Node& node, const Word& target) {
  // The slashes make whole names match: "okButton" fits "dialog/okButton" but not
  // "dialog/bookButton", and a full path fits itself.
  if (!target.isQuoted) return ("/" + node.Path()).ends_with("/" + target.text);
  Label* label = Live<Label>(node);
  return label && label->PlainText() == target.text;
}

}  // namespace

std::vector<Node*> VisibleNodes() { return SortedNodes().visible; }

std::vector<Label*> VisibleLabels() {
  std::vector<Label*> labels;
  for (const Node* node : VisibleNodes()) {
    Label* label = Live<Label>(*node);
    if (label && label->GetColor().a > 0 && !label->PlainText().empty()) labels.push_back(label);
  }
  return labels;
}

// The press must be handled by this very node, so a caption whose press goes to the button around
// it does not count.
bool IsButton(Node& node) { return FindHandler<PressHandler>(&node) == &node && FindTapPoint(node); }

std::vector<Node*> Buttons() {
  std::vector<Node*> nodes = VisibleNodes();
  std::erase_if(nodes, [](Node* node) { return !IsButton(*node); });
  return nodes;
}

std::vector<Node*> Find(const Word& target) {
  std::vector<Node*> nodes = VisibleNodes();
  std::erase_if(nodes, [&](const Node* node) { return !Matches(*node, target); });
  return nodes;
}

std::string WhyHidden(const Word& target) {
  for (const Node* node : SortedNodes().outOfSight) {
    if (!Matches(*node, target)) continue;
    // Flipped because the message is for scripts, which count y from the top.
    const Vec2 place = Flip(node->WorldRect().Center());
    return fmt::format("{} is out of sight, at {:.0f} {:.0f}", node->Path(), place.x, place.y);
  }
  return "nothing visible is " + target.text;
}

Vec2 TapPoint(const Word& target) {
  const std::vector<Node*> nodes = Find(target);
  if (nodes.empty()) throw Failure(WhyHidden(target));
  // A text often names both a heading and a button, and a tap means the button.
  for (const bool needsButton : {true, false}) {
    // The first round accepts only a point where something takes the tap; the second settles for
    // any node that can be reached.
    for (Node* node : nodes) {
      const std::optional<Vec2> point = FindTapPoint(*node);
      if (point && (!needsButton || TapTargetAt(*point))) return *point;
    }
  }
  const Node* cover = HitTest(nodes.back()->WorldRect().Center());
  throw Failure(nodes.back()->Path() + (cover ? " is covered by " + cover->Path() : " takes no taps"));
}

// Tries the link character by character, so a link that is partly covered or scrolled away is
// still tapped on a part in reach.
Vec2 LinkPoint(const std::string& link) {
  for (Label* label : VisibleLabels()) {
    const TextLayout& layout = label->Layout();
    const StyledText& styled = layout.Text().Styled();
    // Gathers the text of each link, since a link is stored as an index on its characters. A
    // negative index means no link.
    std::vector<std::u32string> texts(styled.links.size());
    for (int i = 0; i < styled.Length(); ++i) {
      if (const int index = styled.StyleAt(i).link; index >= 0) texts[index] += styled.characters[i];
    }
    for (int i = 0; i < styled.Length(); ++i) {
      const int index = styled.StyleAt(i).link;
      if (index < 0 || !(link.empty() || link == styled.links[index] || link == Utf8::Encode(texts[index]))) continue;
      const Vec2 point = label->GetNode().LocalToWorld() * layout.Slots()[i].Box().Center();
      // What takes the tap must be the label, something inside it or something around it;
      // otherwise another node lies over the character.
      const Node* target = TapTargetAt(point);
      if (target && (label->GetNode().IsWithin(*target) || target->IsWithin(label->GetNode()))) return point;
    }
  }
  throw Failure("no such link is in reach");
}

// Its own inverse: on a screen 600 high, y 100 becomes 500, and 500 becomes 100 again.
Vec2 Flip(Vec2 point) { return {point.x, Device::I().ScreenSize().y - point.y}; }

}  // namespace Drive::Screen
