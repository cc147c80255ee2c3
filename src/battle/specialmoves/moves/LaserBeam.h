#pragma once

#include "battle/specialmoves/patterns/SkeletonAttackObject.h"
#include "battle/specialmoves/patterns/SummonerInvocation.h"

namespace Vessil::MainGame::Battle {

/// A machine flies in, level with the nearest enemy, and fires a beam down its lane for some seconds. Transformed, it
/// is a railgun.
class LaserBeamInvocation : public SummonerInvocation {
 public:
  using SummonerInvocation::SummonerInvocation;

 private:
  void Action() override;
  void Fire(float time);
  void Finish();
};

/// A beam that hits everything in it five times a second, and may hit harder the longer an enemy stays.
class LaserBeamObject : public SkeletonAttackObject {
 public:
  static constexpr std::string_view AnimationNameStart = "LaserStart", AnimationNameLoop = "LaserRoop",
                                    AnimationNameEnd = "LaserEnd";
  static constexpr std::string_view EventNameAttackStart = "AttackStart", EventNameAttackEnd = "AttackEnd";
  /// Its thickness at scale 1, in world units.
  static constexpr float ScreenLaserBeamSize = 0.2f;
  static constexpr float TickInterval = 0.2f;

  /// `updateCallback` hears the seconds left after every step, and 0 at the end.
  void Attack(Vec3 position, float time, float scale, float damageUpRate, bool isRailgun, Action<float> updateCallback);

  void Fields(FieldList& field) override;
  void ObjectUpdate() override;
  void SetSortingOrder(int order) override { SkeletonAttackObject::SetSortingOrder(order + 1); }
  /// Back in the pool, or with the scene.
  void Disabled() override { StopSound(); }

 private:
  Task<> AttackRoutine(float timer, float damageUpRate, Action<float> updateCallback);
  void StopSound();

  const SkeletonData* laserBeamData = nullptr;
  const SkeletonData* railgunData = nullptr;
  std::shared_ptr<SoundData> soundData;
  int laserBone = -1;
  bool isCollision = false;
};

}  // namespace Vessil::MainGame::Battle
