#pragma once

#include "core/Namespaces.h"
#include "engine/animation/Animator.h"
#include "engine/base/Handle.h"
#include "engine/scene/Component.h"
#include "engine/scene/Node.h"

namespace Vessil::MainGame::Tutorial {

enum class FingureSlideType { Up, Down, Right, Left };

/// How a finger meets its target.
struct Aim {
  Vec2 addPosition;  ///< From the target's middle. The tip never leaves the target, however small that is.
  float angle = 0;   ///< Degrees; at 0 the finger points up.
  bool isActiveSunburst = true;

  bool operator==(const Aim&) const = default;
};

inline constexpr Aim FromBelow{{0, -30}, 0}, FromAbove{{0, 30}, 180};

constexpr Aim WithoutGlow(Aim aim) { return {aim.addPosition, aim.angle, false}; }

/// Stays on another node, wherever that goes.
class Marker : public Component {
 public:
  /// Null while it is hidden.
  Node* Target() const { return target; }
  void Show(Node& node, Vec2 addPosition = {});
  void Hide();

  void LateUpdate() override;

 private:
  Handle<Node> target;
  Vec2 offset;
};

/// A hand that taps or slides. Being asked for what it is doing already does not restart its motion.
class Finger : public Marker {
 public:
  void Point(Node& node, Aim aim);
  void Slide(Node& node, FingureSlideType type);

  void Fields(FieldList& field) override;

 private:
  void Play(const std::string& state, float angle);

  Animator* animator = nullptr;
};

}  // namespace Vessil::MainGame::Tutorial
