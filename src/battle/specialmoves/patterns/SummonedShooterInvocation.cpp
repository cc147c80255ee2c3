/*
 * Keeps a summoned machine playing clips until its shots are spent. Perform plays one clip and,
 * when that ends, either calls itself for another or sends the machine away. Firing and finishing
 * are separate: clip events use up attackCount, while SpecialMoveUpdate ends the run once
 * AttackAmount has fallen to zero.
 */
#include "battle/specialmoves/patterns/SummonedShooterInvocation.h"

namespace Vessil::MainGame::Battle {

void SummonedShooterInvocation::StartShooter(const Shooter& shooter, int shotCount) {
  if (shotCount <= 0) return EndAction();
  attackCount = shotCount;
  ExpectLaunches(shotCount);
  MoveTools::PlaySe(shooter.appearanceSe);
  Perform(Summon(shooter.type, HeroUnit().Position() + shooter.offset), shooter, true);
}

void SummonedShooterInvocation::SpecialMoveUpdate() {
  if (AttackAmount() <= 0) EndAction();
}

void SummonedShooterInvocation::Perform(SpecialMoveSummonUnit& unit, const Shooter& shooter, bool isEntrance) {
  // The shooter is captured by value, because the caller's may be a local that is gone by the time
  // the clip ends.
  const auto next = [this, &unit, shooter] {
    // The move may have fired again, and called another machine, while this one finished its last clip.
    if (&unit != Machine()) return Summons().ReturnUnitAfter(unit, shooter.endAnimationName);
    if (attackCount > 0) return Perform(unit, shooter, false);
    Dismiss(shooter.endAnimationName);
  };
  const auto fire = [this](const std::string& event) {
    // A clip may hold more attack events than there are shots left. With 3 shots and 2 events a
    // clip, the second event of the second clip does nothing.
    if (event != "Attack" || attackCount <= 0) return;
    --attackCount;
    Shoot();
  };
  unit.SetAnimation(isEntrance ? shooter.startAnimationName : shooter.attackAnimationName, false, isEntrance,
                    Keep(next), ForThisRun(fire));
}

}  // namespace Vessil::MainGame::Battle
