/*
 * Tests the rectangle left by the last SetPosition against the body's own, in world units.
 */
#include "battle/hits/AttackScreenCollision.h"

#include "battle/units/UnitCollision.h"

namespace Vessil::MainGame::Battle {

bool AttackScreenCollision::IsCollision(const UnitCollision& body) const {
  return ScreenRect().Overlaps(body.ScreenRect());
}

}  // namespace Vessil::MainGame::Battle
