#pragma once

#include "battle/field/FieldManager.h"
#include "battle/specialmoves/moves/CatPunch.h"

namespace Vessil::MainGame::Battle {

/// The squeaking of one firing's rats. They share it, and it fades away when the last of them lets go.
class RatPack {
 public:
  explicit RatPack(std::shared_ptr<SoundData> soundData) : soundData(std::move(soundData)) {}
  RatPack(const RatPack&) = delete;
  ~RatPack();

  void Silence();

 private:
  std::shared_ptr<SoundData> soundData;
};

/// A pack of rats pours past the hero from behind, each in a lane of its own.
class RatsLikeTigersInvocation : public BurstInvocation {
 public:
  static constexpr float ZRandomRangeMin = FieldManager::GameFieldSize.z * 0.25f;
  static constexpr float ZRandomRangeMax = FieldManager::GameFieldSize.z - ZRandomRangeMin;
  static constexpr float AttackPositionOffsetX = -60;

  using BurstInvocation::BurstInvocation;

  void Reset() override;

 private:
  void Action() override;
  void Shoot() override;

  std::shared_ptr<SoundData> soundData;  ///< The latest pack's.
  std::shared_ptr<RatPack> pack;         ///< Held while rats are still to be released.
};

/// A rat bites the first enemy that it meets and is gone; a sergeant bites every one and runs on.
class RatObject : public SkeletonAttackObject, public ICatPunchTarget {
 public:
  static constexpr Vec2 NormalRatLocalPosition{-0.0091f, 0.0716f}, SergeantRatLocalPosition{-0.0091f, 0.2f};
  static constexpr Vec2 NormalRatShadowSize{0.28f, 0.28f}, SergeantRatShadowSize{0.8f, 0.8f};
  static constexpr float JumpDistance = 10, Speed = 40;

  struct Orders {
    float attackRange = 0;  ///< How far it runs.
    bool isPossibleJump = false, isSergeant = false;
    float hitCatPunchAttackRate = 1;
  };

  void Attack(Vec3 start, const Orders& newOrders, std::shared_ptr<RatPack> newPack);
  /// Only the first punch counts.
  void HitCatPunch() override;

  float Gravity() const override { return gravity; }
  void ObjectUpdate() override;
  void ClearContent() override;

 private:
  void StartFade(bool isFadeIn, Action<> onComplete = {});
  void Bite(SoldierUnitBase& unit);
  void BiteAndVanish(SoldierUnitBase& unit);
  void LeapAtFlyer();
  void Land();

  Orders orders;
  std::shared_ptr<RatPack> pack;
  TaskHandle fadeRoutine;
  float startPositionX = 0, gravity = 0;
  bool isHitCatPunch = false, isFadeOut = false, isDestroy = false;
};

}  // namespace Vessil::MainGame::Battle
