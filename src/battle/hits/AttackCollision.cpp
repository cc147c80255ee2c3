/*
 * Rebuilds the screen rectangle from its unmoved default at each move, so shifts do not add up.
 */
#include "battle/hits/AttackCollision.h"

#include "battle/field/FieldManager.h"

namespace Vessil::MainGame::Battle {

void AttackCollision::SetPosition(Vec3 value) {
  position = value;
  const Vec2 origin = FieldManager::FieldToScreenPosition(value);
  screenRect = defaultScreenRect;
  // Mirrored, edges at 1 and 3 become -3 and -1.
  screenRect.x = origin.x + (isFlip ? -defaultScreenRect.Max().x : defaultScreenRect.x);
  screenRect.y += origin.y;
}

}  // namespace Vessil::MainGame::Battle
