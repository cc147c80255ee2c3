/*
 * Finds texts and buttons that are too small, cut off, off the screen or covered, as they stand at
 * one moment. An Inspection takes one Sight of the scene, whose things are listed from back to
 * front. Each visible text is measured as a Writing and compared with those behind it, and each
 * button with those in front of it. The checks add to one list through Report, and each reports at
 * most once for a thing or pair.
 */
#include "drive/lint/Placement.h"

#include <fmt/format.h>

#include <span>

#include "drive/lint/Sight.h"
#include "engine/device/Device.h"
#include "engine/text/Label.h"
#include "engine/text/layout/TextLayout.h"
#include "engine/widgets/TextInput.h"

namespace Drive {
namespace {

using namespace Engine;
using Thing = Sight::Thing;
using Kind = Misplacement::Kind;

// Rounding lets a text of 12 units pass when its scaling makes it 11.97.
constexpr float SmallestText = 12, Rounding = 0.05f;
/// How far, in units, letters may reach past an edge or into others unnoticed.
constexpr float Slack = 2;
constexpr float CapitalHeight = 0.73f;

/// A label where it stands on the canvas.
struct Writing {
  explicit Writing(const Thing& thing) : thing(&thing) {
    const TextLayout& layout = thing.label->Layout();
    const Affine toWorld = thing.node->LocalToWorld();
    // The smaller axis counts, so a text squeezed in one direction is judged by that one. Dividing
    // by the zoom takes out the scale of content that scrolls both ways: at a zoom of 0.5, a scale
    // of 0.5 counts as 1.
    const float scale = std::min(toWorld.xAxis.Length(), toWorld.yAxis.Length()) / thing.zoom;
    for (const TextLine& line : layout.Lines()) {
      // An empty line has no first slot to read.
      if (line.first == line.end) continue;
      const Vec2 origin = layout.Slots()[line.first].origin;
      const Rect letters = toWorld.Bounds({origin.x, origin.y, line.width, CapitalHeight * line.size});
      lines.push_back(letters);
      // Common gives a window that is masked away a size of zero, so its area is asked for too.
      isVisible |= letters.Overlaps(thing.window) && Area(thing.window) > 0;
      for (int i = line.first; i < line.end; ++i) {
        // Spaces have no say in the size. A text with nothing else keeps the unlimited size and is
        // not called small.
        if (layout.Text().Styled().characters[i] != ' ') size = std::min(size, layout.Slots()[i].size * scale);
      }
    }
  }

  std::string Name() const { return fmt::format("{} (\"{}\")", thing->node->Path(), thing->label->PlainText()); }

  const Thing* thing;
  std::vector<Rect> lines;
  float size = ShapedText::Unlimited;  ///< Of its smallest letter.
  bool isVisible = false;
};

// The larger of the overshoots at both ends, and negative if the rectangle lies inside. For limits
// 0 to 100, a rectangle from 90 to 107 gives max(-90, 7) = 7.
float Excess(const Rect& rect, const Sight::Limit& limit, int axis) {
  return std::max(limit.min - rect.Min()[axis], rect.Max()[axis] - limit.max);
}

class Inspection {
 public:
  std::vector<Misplacement> Run() && {
    std::vector<Writing> texts;
    for (const Thing* thing : sight.Texts()) {
      const Writing text(*thing);
      if (!text.isVisible) continue;
      CheckSize(text);
      CheckEdges(text);
      // The texts come from back to front, so those already kept lie behind this one.
      for (const Writing& back : texts) CheckOverlap(back, text);
      texts.push_back(text);
    }
    const std::vector<const Thing*> buttons = sight.FrontButtons();
    for (auto button = buttons.begin(); button != buttons.end(); ++button) {
      CheckOnScreen(**button);
      CheckBuried(**button, {button + 1, buttons.end()});
    }
    return std::move(found);
  }

 private:
  void Report(Kind kind, const Thing& thing, const Thing* other, std::string message) {
    // For a pair the centres are added up, so that Lint sees the place change when either of the
    // two moves.
    const Vec2 place = thing.rect.Center() + (other ? other->rect.Center() : Vec2{});
    found.push_back({kind, thing.node, other ? other->node : nullptr, place, std::move(message)});
  }

  void CheckSize(const Writing& text) {
    if (text.size >= SmallestText - Rounding) return;
    Report(Kind::Small, *text.thing, nullptr,
           fmt::format("{} is too small: {:.1f} units after fitting and scaling, of at least {}", text.Name(),
                       text.size, SmallestText));
  }

  void CheckEdges(const Writing& text) {
    // A long entry runs out of its field.
    if (text.thing->node->GetComponentInParent<TextInput>()) return;
    for (const Rect& line : text.lines) {
      for (const int axis : {0, 1}) {
        const Sight::Limit& limit = text.thing->limits[axis];
        const float excess = Excess(line, limit, axis);
        if (excess <= Slack) continue;
        const std::string fault = limit.mask ? "is cut by the mask " + limit.mask->Path() : "leaves the screen";
        return Report(Kind::Outside, *text.thing, nullptr,
                      fmt::format("{} {} by {:.0f} units", text.Name(), fault, excess));
      }
    }
  }

  void CheckOverlap(const Writing& back, const Writing& front) {
    if (!AreFixedToEachOther(*back.thing, *front.thing)) return;
    for (const Rect& under : back.lines) {
      for (const Rect& over : front.lines) {
        const Rect both = Common(Common(under, back.thing->window), Common(over, front.thing->window));
        // The overlap must pass Slack both ways: 40 by 1.5 units goes unreported.
        if (both.width <= Slack || both.height <= Slack) continue;
        // A panel between the two covers the one behind, and then they do not clash.
        if (!sight.AreOnOnePanel(*back.thing, *front.thing, both.Center())) continue;
        return Report(Kind::Overlap, *front.thing, back.thing,
                      fmt::format("{} lies on the text {}", front.Name(), back.Name()));
      }
    }
  }

  void CheckOnScreen(const Thing& button) {
    for (const int axis : {0, 1}) {
      const Sight::Limit& limit = button.limits[axis];
      const float length = button.rect.Size()[axis], excess = Excess(button.rect, limit, axis);
      // Being cut by a mask is no fault in a button, and one as long as the screen is let off. Any
      // other may hang out by a third: 30 units of 90.
      if (limit.mask || length >= Device::I().ScreenSize()[axis] || excess <= length / 3) continue;
      return Report(Kind::Outside, button, nullptr,
                    fmt::format("the button {} is off the screen by {:.0f} units", button.node->Path(), excess));
    }
  }

  /// Several may bury it between them, as a row of tabs does.
  void CheckBuried(const Thing& button, std::span<const Thing* const> fronts) {
    const Thing* last = &button;
    float buried = 0;
    for (const Thing* front : fronts) {
      const Rect both = Common(Common(button.rect, button.window), Common(front->rect, front->window));
      // The button's own parts do not bury it, and parts of the last cover would count the same
      // area again.
      if (Area(both) <= 0 || front->node->IsWithin(*button.node) || front->node->IsWithin(*last->node)) continue;
      if (!AreFixedToEachOther(button, *front) || !sight.AreOnOnePanel(button, *front, both.Center())) continue;
      // Something that is itself hidden at this spot cannot be what covers the button.
      if (sight.IsHidden(*front, both.Center())) continue;
      // One that spans the screen is a curtain, such as the defeat's, and meant to take the taps.
      if (front->rect.width >= Device::I().ScreenSize().x - Slack) continue;
      // Small ones that lie wholly on it make it their board.
      if (Area(both) >= Area(front->rect) - Slack && Area(both) <= Area(button.rect) / 2) continue;
      last = front;
      // The areas add up: on a button of 200 by 100 units, covers of 6000 and 5000 together pass
      // the half, 10000, at the second, which is the one named.
      buried += Area(both);
      if (buried <= Area(button.rect) / 2) continue;
      return Report(Kind::Buried, button, front,
                    fmt::format("the button {} lies mostly under {}", button.node->Path(), front->node->Path()));
    }
  }

  /// The rows of a list rightly pass under whatever floats over it.
  static bool AreFixedToEachOther(const Thing& a, const Thing& b) { return a.list == b.list; }

  // Each Writing points to a Thing in here, so it has to stay as it is for the whole run.
  const Sight sight;
  std::vector<Misplacement> found;
};

}  // namespace

std::vector<Misplacement> FindMisplacements() { return Inspection().Run(); }

}  // namespace Drive
