#pragma once

#include "battle/ISoldierUnitManager.h"
#include "battle/hits/AttackObjectBase.h"
#include "battle/specialmoves/MoveTools.h"
#include "battle/units/BattleSkeletonAnimation.h"
#include "engine/field/SpriteRenderer.h"

namespace Vessil::MainGame::Battle {

/// An attack object that is one skeleton, stepped with the battle, and perhaps a shadow. At its simplest it is a
/// one-shot: it plays a clip, strikes at each of the clip's "Attack" events and is gone when the clip ends.
class SkeletonAttackObject : public AttackObjectBase {
 public:
  void Fields(FieldList& field) override;
  void OriginalInitialize() override;
  /// Moves, then advances the skeleton.
  void ObjectUpdate() override;
  void SetSortingOrder(int order) override { skeletonAnimation->SetSortingOrder(order); }
  /// Also puts back the skeleton's alpha and speed, shows the shadow and forgets who was hit.
  void ClearContent() override;

 protected:
  /// The callbacks end with the clip, so they may capture `this`.
  void Play(std::string_view clip, bool isLoop, Action<> onComplete = {}, MoveTools::ClipEventAction onEvent = {});
  /// Calls `OnAttackEvent` at each "Attack" event, and ends the object with the clip.
  void PlayOneShot(std::string_view clip);
  virtual void OnAttackEvent() {}
  /// For an `ObjectUpdate` that has work to do between moving and this.
  void AdvanceSkeleton() { skeletonAnimation->Advance(MoveTools::DeltaTime()); }
  /// The time of the playing clip over its length; it runs past 1.
  float ClipProgress() const;
  /// Sets the skeleton's speed so that the one clip and a whole number of the other fill `seconds`.
  void FitLoops(std::string_view startClip, std::string_view loopClip, float seconds);

  void Hit(SoldierUnitBase& unit) { MoveTools::Hit(unit, AttackParameter()); }
  /// One hit at `rate` times the object's attack.
  void Hit(SoldierUnitBase& unit, float rate);
  /// Hits every unit in contact, and gives them.
  UnitList HitAll();
  /// For an object that passes through its targets: the units in contact that this has not given before.
  UnitList TakeNewHitUnits();

  /// Keeps the shadow on the ground under the object, `offset` of its own units higher.
  void GroundShadow(float offset = 0);
  /// Takes a value from `from` to `to` over seconds of sped-up time, handing it to `apply` every frame.
  Task<> Fade(float from, float to, float seconds, Action<float> apply, Action<> onComplete = {});

  BattleSkeletonAnimation* skeletonAnimation = nullptr;
  float opacity = 1;                 ///< Less for what comes down on the fighters and would hide them.
  SpriteRenderer* shadow = nullptr;  ///< Null if the template has none.

 private:
  std::vector<int> hitSoldierNumberList;
};

}  // namespace Vessil::MainGame::Battle
