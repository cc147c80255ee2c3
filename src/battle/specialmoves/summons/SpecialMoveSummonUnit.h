#pragma once

#include "battle/Forward.h"
#include "battle/field/ObjectBase.h"
#include "battle/specialmoves/MoveTools.h"
#include "core/utility/ObjectManager.h"

namespace Vessil::MainGame::Battle {

/// A machine or creature that a special move calls onto the field to do its work. It has no hit points and is never a
/// target.
class SpecialMoveSummonUnit : public ObjectBase, public IPoolObject {
 public:
  enum class UnitType { None, Cannon, LaserBeamMachine, Sludge, Dragon, RailgunMachine };

  UnitType Type() const { return unitType; }
  /// Takes on the look of that kind.
  void SetUnitType(UnitType value);

  /// Without `isClear` the bones pass smoothly from the clip before, if the rig mixes.
  void SetAnimation(std::string_view name, bool loop, bool isClear, Action<> onComplete = {},
                    MoveTools::ClipEventAction onEvent = {});
  /// As it is posed now, in field units.
  Vec3 GetBonePosition(std::string_view name) const;

  /// One battle step.
  void ObjectUpdate();

  void SetPosition(Vec3 value) override;
  void ClearContent() override;
  void Fields(FieldList& field) override;

 private:
  BattleSkeletonAnimation* skeletonAnimation = nullptr;
  SpriteRenderer* shadow = nullptr;
  const SkeletonData* cannonSkeletonData = nullptr;
  const SkeletonData* laserBeamMachineSkeletonData = nullptr;
  const SkeletonData* sludgeSkeletonData = nullptr;
  const SkeletonData* dragonSkeletonData = nullptr;
  const SkeletonData* railgunMachineSkeletonData = nullptr;

  UnitType unitType = UnitType::None;
  float shadowOffsetX = 0;
  int shadowFollowBone = -1;
};

}  // namespace Vessil::MainGame::Battle
