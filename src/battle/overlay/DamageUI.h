#pragma once

#include <vector>

#include "battle/Forward.h"
#include "core/Namespaces.h"
#include "engine/base/Action.h"
#include "engine/base/Math.h"
#include "engine/base/Random.h"
#include "engine/scene/Component.h"

namespace Vessil::MainGame::Battle {

/// The number that floats up from a unit that has been hit.
class DamageUI : public Component {
 public:
  /// A number's height, in world units.
  static constexpr float TextScale = 0.18f;

  /// `point` is in world units; `onEnd` runs once the number has been shown for long enough.
  void SetDamage(const AttackRelay& attackRelay, Vec2 point, Random& random, Action<> onEnd);
  /// Moves up until it is clear of the newer numbers in `taken`, and joins them; ends if that is too far.
  void GiveWay(std::vector<Rect>& taken);

  void Fields(FieldList& field) override;
  void FrameUpdate() override;

 private:
  void Place();

  TextEx* text = nullptr;

  Vec2 start, way;
  float width = 0;
  float lift = 0;  ///< How far newer numbers have pushed it up.
  float rise = 0;  ///< From 0 to 1.
  float stay = 0;  ///< Battle seconds left at the top.
  Action<> endAction;
};

}  // namespace Vessil::MainGame::Battle
