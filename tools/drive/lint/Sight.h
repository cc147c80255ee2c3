#pragma once

#include <array>
#include <vector>

#include "engine/Forward.h"
#include "engine/scene/Node.h"

namespace Drive {

/// The texts, buttons and pictures of the canvases at one moment, in the order in which they are drawn.
class Sight {
 public:
  /// How far things may reach along one axis, and the mask that says so; null for the screen.
  struct Limit {
    float min, max;
    const Engine::Node* mask = nullptr;
  };

  struct Thing {
    Engine::Node* node = nullptr;
    Engine::Rect rect;
    Engine::Rect window;                  ///< What it shows through.
    std::array<Limit, 2> limits;          ///< Endless where it scrolls.
    const Engine::Node* panel = nullptr;  ///< The dialog or lifted subtree that it is part of.
    const Engine::Node* list = nullptr;   ///< The viewport in which it scrolls.
    float alpha = 1;
    float zoom = 1;  ///< The share of its scale that the player has chosen.
    int order = 0;
    bool takesInput = true;
    Engine::Label* label = nullptr;
    bool isButton = false, isPicture = false, stopsTaps = false;
  };

  Sight();

  /// Those that no panel hides.
  std::vector<const Thing*> Texts() const;
  /// Those in front of the foremost backdrop, and itself; they may lie off the screen.
  std::vector<const Thing*> FrontButtons() const;
  /// Whether the two belong to one panel, with no other between them at this point. `back` is drawn first.
  bool AreOnOnePanel(const Thing& back, const Thing& front, Engine::Vec2 point) const;
  /// Whether a panel that is no part of the thing lies over it at this point.
  bool IsHidden(const Thing& thing, Engine::Vec2 point) const;

 private:
  void Collect(Engine::Node& node, const Engine::Affine& parentToWorld, Thing thing);

  std::vector<Thing> things;
};

/// It has no size if the two do not meet.
Engine::Rect Common(const Engine::Rect& a, const Engine::Rect& b);
inline float Area(const Engine::Rect& rect) { return rect.width * rect.height; }

}  // namespace Drive
