#pragma once

#include "battle/Forward.h"
#include "battle/field/ObjectBase.h"
#include "battle/hits/AttackRelay.h"
#include "battle/hits/buffs/BuffManager.h"
#include "battle/units/UnitCollision.h"
#include "battle/units/UnitFigure.h"
#include "battle/units/parameters/SoldierParameterBase.h"
#include "core/utility/ObjectManager.h"

namespace Vessil::MainGame::Battle {

enum class UnitState { None, Movement, Attack, Dead };

/// A fighter of either side: a skeleton with a shadow and a body box. It moves, times its blows by its attack clip,
/// takes hits and dies; a subclass says whom it fights and what a blow does. Figures are drawn facing right, and one
/// that faces left has its skeleton's node mirrored.
class SoldierUnitBase : public ObjectBase, public IPoolObject {
 public:
  static constexpr std::string_view AttackAnimationName = "Attack", DeathAnimationName = "Death",
                                    RunAnimationName = "Run", AttackAnimationEventName = "Attack";

  virtual SoldierParameterBase& SoldierParameter() = 0;
  const SoldierParameterBase& SoldierParameter() const {
    return const_cast<SoldierUnitBase*>(this)->SoldierParameter();
  }
  /// The hero's is 0, a follower's its id, an enemy's the number of its summons.
  virtual int Number() const = 0;
  virtual bool IsAlive() const { return SoldierParameter().IsAlive(); }
  UnitState State() const { return state; }
  const UnitCollision& Collision() const { return collision; }
  class BuffManager& BuffManager() { return buffManager; }
  const class BuffManager& BuffManager() const { return buffManager; }
  UnitFigure& SkeletonAnimation() const { return *skeletonAnimation; }
  SpriteRenderer& Shadow() const { return *shadow; }
  int SortingOrder() const { return skeletonAnimation->SortingOrder(); }
  SortingLayer SortingLayerName() const { return skeletonAnimation->Layer(); }

  void SetPosition(Vec3 value) override;
  float Gravity() const override { return ObjectBase::Gravity() * 10; }
  /// The middle of the body box, in field units.
  Vec3 Center() const { return Position() + offset; }
  /// The middle of the body as it is posed: in field units, in world units, and in world units from the feet.
  Vec3 AnimationCenter() const;
  Vec2 WorldCenter() const;
  Vec2 WorldOffset() const { return animationWorldOffset; }
  /// From the feet to a bone as it is posed, in world units.
  Vec2 BoneOffset(int bone) const;
  Vec3 ShootPosition() const;
  /// Gaps along the lane, from the body's edge.
  float GetDistance(Vec3 point) const { return collision.GetDistance(point); }
  float GetDistance(const SoldierUnitBase& other) const { return collision.GetDistance(other.collision); }

  /// One battle step.
  virtual void ObjectUpdate();
  /// Resolves the hit. The dead ignore it.
  virtual void ReceaveAttack(AttackRelay attackRelay);
  /// Tells the listeners of a hit, and changes nothing.
  virtual void ReceaveDamageCallback(const AttackRelay& attackRelay) { OnReceaveDamageCallback.Raise(attackRelay); }
  /// Field units per second; a stronger push that is under way holds.
  virtual void SetKnockBack(float speed) { knockBack = std::max(knockBack, speed); }
  void Recovery(NumeralEx recoveryValue);
  /// Starts the hit flash.
  void Resist();
  void StartAnimation(UnitState unitState, bool loop, bool force = false);

  void ClearContent() override;
  void Fields(FieldList& field) override;
  void FrameUpdate() override;

  /// After the hit points have fallen and before the unit dies of it; for avoided hits too.
  Event<const AttackRelay&> OnReceaveDamageCallback;
  Event<const NumeralEx&> OnRecoveryCallback;
  Event<SoldierUnitBase&> OnSoldierDeadCallback;

 protected:
  /// Once the unit has its skeleton data and its parameter.
  void Initialize();
  /// Finds the bones and the attack clip in the skeleton's present data.
  void BindSkeleton();

  virtual bool IsDeadAnimationLoop() const { return false; }
  virtual float MoveSpeedRate() const { return 1; }
  /// Sets the skeleton's speed.
  virtual void AnimationUpdate();
  virtual void StartAttack();
  /// The blow, at the attack clip's event.
  virtual void Attack() {}
  /// The attack clip has come round.
  virtual void AttackCycleEnded() { StartAttack(); }
  virtual void UnitDead();

  /// What follows once a resolved hit has lowered the hit points.
  void ReactToHit(const AttackRelay& attackRelay);
  void SlashEffect(const SoldierUnitBase& target) const;
  /// Has a shot that it has just launched appear to leave the figure as it is drawn.
  void ShowAsOwn(ShootObject& shot) const;
  static void PlaySlashSound();
  static void ShakeOnBlow();
  void SetFillColor(Color color) { fillColor = color; }
  void ClearTint() { skeletonAnimation->SetWash(Color::Clear()); }
  int CenterBone() const { return centerBone; }
  void SetOffset(Vec2 worldOffset) { animationWorldOffset = worldOffset; }
  void UpdateShadowPosition();

 private:
  void AttackEvent();
  void KnockBackUpdate(float deltaTime);
  void RecoveryUpdate(float deltaTime);
  void UpdateOffset() { SetOffset(BoneOffset(centerBone)); }
  void Face(float direction);

  UnitFigure* skeletonAnimation = nullptr;
  SpriteRenderer* shadow = nullptr;
  UnitState state = UnitState::None;
  UnitCollision collision;
  int mainBone = -1, centerBone = -1, shootBone = -1;
  const SkeletonClip* attackAnimation = nullptr;
  float attackAnimationTimeScale = 1;  ///< What the attack speed asks for, before the cap.
  float surplusAttackCount = 0;        ///< Blows owed because of the cap.
  float knockBack = 0;
  float recoveryInterval = 1;  ///< Seconds since the last regeneration.
  Vec3 offset;
  Vec2 animationWorldOffset;
  Color fillColor;
  float flashTime = 0;  ///< Seconds left.
  class BuffManager buffManager;
};

}  // namespace Vessil::MainGame::Battle
