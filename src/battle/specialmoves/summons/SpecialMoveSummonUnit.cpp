/*
 * Gives one pooled object the look of any summoned machine or creature and animates it.
 * `SetUnitType` picks the skeleton, size, layer and shadow from a table; after that the owner
 * calls `ObjectUpdate` once per battle step, which moves the pose on and draws the shadow along
 * under one bone. Moves start clips through `SetAnimation` and read bone positions from the
 * current pose, for instance to place a shot.
 */
#include "battle/specialmoves/summons/SpecialMoveSummonUnit.h"

#include "battle/field/FieldManager.h"
#include "battle/field/Sorting.h"
#include "battle/units/BattleSkeletonAnimation.h"
#include "engine/assets/AssetField.h"
#include "engine/base/Enum.h"
#include "engine/field/SpriteRenderer.h"

namespace Vessil::MainGame::Battle {

void SpecialMoveSummonUnit::Fields(FieldList& field) {
  ObjectBase::Fields(field);
  field("skeletonAnimation", skeletonAnimation);
  field("shadow", shadow);
  field("cannonSkeletonData", cannonSkeletonData);
  field("laserBeamMachineSkeletonData", laserBeamMachineSkeletonData);
  field("sludgeSkeletonData", sludgeSkeletonData);
  field("dragonSkeletonData", dragonSkeletonData);
  field("railgunMachineSkeletonData", railgunMachineSkeletonData);
}

void SpecialMoveSummonUnit::SetUnitType(UnitType value) {
  // The new type is stored even when the table has no row for it, as with `None`; the unit then
  // keeps its former look.
  if (std::exchange(unitType, value) == value) return;

  struct Look {
    UnitType type;
    const SkeletonData* data;
    float lift, scale;
    Vec2 shadowSize;
    std::string_view shadowBone;
    float shadowOffsetX;
  };
  const Look looks[] = {
      {UnitType::Cannon, cannonSkeletonData, -0.1f, 1, {1.17f, 1.6f}, "CannonMain", 0},
      {UnitType::LaserBeamMachine, laserBeamMachineSkeletonData, 0.34f, 1, {1.17f, 1.6f}, "Machine", 0.08f},
      {UnitType::Sludge, sludgeSkeletonData, 0.335f, 1, {1, 1}, "root", 0},
      {UnitType::Dragon, dragonSkeletonData, 0, 1, {2.9f, 2.9f}, "Main2", -0.19f},
      {UnitType::RailgunMachine, railgunMachineSkeletonData, 0.447f, 1.4f, {1.84f, 2}, "Machine", 0.0079f},
  };
  const Look* look = std::ranges::find(looks, value, &Look::type);
  if (look == std::end(looks)) return;

  GetNode().SetName(std::string(EnumName(value)));
  // The comrades would hide a machine, and a beast would hide them.
  const bool isBeast = value == UnitType::Dragon || value == UnitType::Sludge;
  skeletonAnimation->SetLayer(isBeast ? Sorting::Shadow : Sorting::Effect);
  // `ObjectUpdate` advances the skeleton itself. With another update type `Animate` would advance
  // it too, and clips would run too fast.
  skeletonAnimation->SetType(BattleSkeletonAnimation::UpdateType::SelfUpdate);
  skeletonAnimation->SetData(look->data);
  skeletonAnimation->GetNode().SetPosition({0, look->lift});
  skeletonAnimation->GetNode().SetScale(look->scale);
  shadow->SetSize(look->shadowSize);
  // The index belongs to the skeleton data just set, so this lookup has to follow `SetData`.
  shadowFollowBone = skeletonAnimation->FindBone(look->shadowBone);
  shadowOffsetX = look->shadowOffsetX;
}

void SpecialMoveSummonUnit::SetAnimation(std::string_view name, bool loop, bool isClear, Action<> onComplete,
                                         MoveTools::ClipEventAction onEvent) {
  if (isClear) skeletonAnimation->State().ClearTracks();
  MoveTools::PlayClip(*skeletonAnimation, name, loop, std::move(onComplete), std::move(onEvent));
}

Vec3 SpecialMoveSummonUnit::GetBonePosition(std::string_view name) const {
  const Node& figure = skeletonAnimation->GetNode();
  const Vec2 bone = skeletonAnimation->BonePosition(skeletonAnimation->FindBone(name));
  // Applies the figure's own scale and lift before converting to field units: for the railgun
  // machine a bone at (1, 2) becomes (1.4, 2 * 1.4 + 0.447 = 3.247), and only then is multiplied
  // by the rate.
  const Vec2 offset = (bone * figure.Scale() + figure.Position()) * FieldManager::ScreenToFieldPositionRate.XY();
  return Position() + Vec3{offset.x, offset.y, 0};
}

void SpecialMoveSummonUnit::ObjectUpdate() {
  skeletonAnimation->Advance(MoveTools::DeltaTime());
  // Read after the advance, so that the shadow matches this step's pose. Only x follows the bone;
  // the shadow keeps its height.
  const float boneX = skeletonAnimation->BonePosition(shadowFollowBone).x * skeletonAnimation->GetNode().Scale().x;
  shadow->GetNode().SetPosition({boneX + shadowOffsetX, shadow->GetNode().Position().y});
}

void SpecialMoveSummonUnit::SetPosition(Vec3 value) {
  ObjectBase::SetPosition(value);
  // The drawing order comes from the depth, so it must be renewed with every move.
  skeletonAnimation->SetSortingOrder(Sorting::Order(value.z));
}

void SpecialMoveSummonUnit::ClearContent() { skeletonAnimation->State().ClearTracks(); }

}  // namespace Vessil::MainGame::Battle
