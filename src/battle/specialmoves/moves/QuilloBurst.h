#pragma once

#include "battle/field/FieldManager.h"
#include "battle/specialmoves/patterns/TrackedAttackObject.h"
#include "battle/specialmoves/patterns/TrackedInvocation.h"

namespace Vessil::MainGame::Battle {

/// The hero sends up balls of spirit, one at a time, that gather over the nearest enemy and drop on it.
class QuilloBurstInvocation : public TrackedInvocation {
 public:
  using TrackedInvocation::TrackedInvocation;

 private:
  void Action() override { StartLaunches(ShotCount()); }
  void Launch() override;
  Task<> WaitBetweenLaunches() override;

  Handle<BattleObjectBase> burstInFlight;
};

/// One burst: it rises, hovers, drops and explodes. Its flight clips outlast the flight, so that it does not report
/// itself done before it has landed.
class QuilloBurstObject : public TrackedAttackObject {
 public:
  static constexpr std::string_view DefaultAttackAnimationName = "Attack", UniverseAttackAnimationName = "Attack2",
                                    DefaultLoopAnimationName = "Roop", UniverseLoopAnimationName = "Roop2";
  static constexpr float CollisionSize = FieldManager::ScreenFieldSize.x * 0.25f;

  void Attack(Vec3 start, Vec3 target, bool isUniverse, float scaleRate, Action<float> onRate);

 private:
  Task<> AttackRoutine(Vec3 target, bool isUniverse);
  Task<> FlyTo(Vec3 end, float seconds, bool isEasedOut);
  void OnAttackEvent() override;
};

}  // namespace Vessil::MainGame::Battle
