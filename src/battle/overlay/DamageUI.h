#pragma once

#include "core/Namespaces.h"
#include "engine/base/Action.h"
#include "engine/base/Random.h"
#include "engine/scene/Node.h"

namespace Vessil {
class TextEx;
}

namespace Vessil::MainGame::Battle {

class AttackRelay;

/// The number that floats up from a unit that has been hit.
class DamageUI : public Component {
 public:
  /// `point` is in world units; `onEnd` runs once the number has been shown for long enough.
  void SetDamage(const AttackRelay& attackRelay, Vec2 point, Random& random, Action<> onEnd);

  void Fields(FieldList& field) override;
  void FrameUpdate() override;

 private:
  void Place();

  TextEx* text = nullptr;
  float criticalScale = 1, popScale = 1;

  Vec2 start, way;
  float scale = 1;
  float rise = 0;  ///< From 0 to 1.
  float stay = 0;  ///< Battle seconds left at the top.
  Action<> endAction;
};

}  // namespace Vessil::MainGame::Battle
