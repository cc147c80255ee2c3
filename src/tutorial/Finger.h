#pragma once

#include "core/Namespaces.h"
#include "engine/animation/Animator.h"
#include "engine/base/Handle.h"
#include "engine/scene/Component.h"
#include "engine/scene/Node.h"
#include "engine/widgets/CanvasGroup.h"
#include "mainscreen/frame/IChannelManager.h"

namespace Vessil::MainGame::Tutorial {

enum class FingureSlideType { Up, Down, Right, Left };

/// How a finger meets its target.
struct Aim {
  Vec2 addPosition;  ///< From the target's middle. The tip never leaves the target, however small that is.
  float angle = 0;   ///< Degrees; at 0 the finger points up.
  bool isActiveSunburst = true;
  ChannelType activeChannel = ChannelType::None;  ///< The only one on which the finger shows, if there is such.
};

inline constexpr Aim FromBelow{{0, -30}, 0}, FromAbove{{0, 30}, 180};

constexpr Aim WithoutGlow(Aim aim) {
  aim.isActiveSunburst = false;
  return aim;
}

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
  /// It fades while this is not the channel of its aim.
  void SetNowChannelType(ChannelType type) { nowChannelType = type; }

  void LateUpdate() override;
  void Fields(FieldList& field) override;

 private:
  void Play(const std::string& state, const Aim& aim);
  bool IsOnChannel() const { return fingerChannelType == ChannelType::None || fingerChannelType == nowChannelType; }

  Animator* animator = nullptr;
  CanvasGroup* fingerCanvasGroup = nullptr;
  ChannelType fingerChannelType = ChannelType::None, nowChannelType = ChannelType::None;
};

}  // namespace Vessil::MainGame::Tutorial
