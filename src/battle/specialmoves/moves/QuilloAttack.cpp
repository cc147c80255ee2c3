/*
 * Drops a burst of figures on the leader's position and hits the ground beneath them whenever
 * their clip raises an attack event. Initialize measures the skeleton once, and Attack turns those
 * measures into a scale, a position and a depth offset. The clip moves the figure away from its
 * object, so OnAttackEvent has PlaceCollision build the collider anew from the bone before it
 * calls HitAll.
 */
#include "battle/specialmoves/moves/QuilloAttack.h"

#include "battle/field/Sorting.h"
#include "rules/PlayerDataManager.h"
#include "rules/comrades/ComradeStatusController.h"
#include "rules/hero/HeroStatusController.h"

namespace Vessil::MainGame::Battle {

namespace {

constexpr Vec3 ToField = FieldManager::ScreenToFieldPositionRate;

}  // namespace

void QuilloAttackInvocation::Action() {
  int count = ShotCount();
  if (IsReinforce3()) {
    for (const auto& comrade : Player().ComradeStatusController().ComradeStatusDataList()) count += comrade->IsOpen();
  }
  const auto heroLevel = static_cast<float>(Player().HeroStatusController().HeroLevel());
  // Level 150 gives 1.5, and from level 300 on the scale stays at 2.
  scale = IsReinforce1() ? std::min(heroLevel / 300 + 1, 2.f) : 1;
  StartBurst(count, 0.2f);
}

void QuilloAttackInvocation::Shoot() { GetAttackObject<QuilloObject>().Attack(LeaderCenter(), scale, IsReinforce2()); }

void QuilloObject::Initialize() {
  const SkeletonData& data = *skeletonAnimation->Data();
  const SkeletonData::Slot& slot = data.slots[data.FindSlot("Collision")];
  collisionBone = slot.bone;
  collisionOffset = {slot.box->Center().x, slot.box->Center().x / 2};
  defaultScale = CollisionSize / (slot.box->width * ToField.x);
  centerXBone = data.FindBone("AssX");
}

void QuilloObject::Attack(Vec3 targetPosition, float sizeRate, bool is2Bound) {
  scale = sizeRate;
  // Turns the shadow's height within the object into field depth. It must be set before the
  // position below, and PlaceCollision and SetSortingOrder read it later.
  positionOffsetZ = defaultScale * scale * shadow->GetNode().Position().y * ToField.z;
  SetPosition({targetPosition.x - collisionOffset.x * ToField.x, 0,
               targetPosition.z - (positionOffsetZ + collisionOffset.y * ToField.z)});
  GetNode().SetScale(defaultScale * scale);
  MoveTools::PlaySe(SeDefine::QuilloAttackStart);
  PlayOneShot(is2Bound ? "animation2" : "animation");
}

void QuilloObject::OnAttackEvent() {
  MoveTools::PlaySe(SeDefine::QuilloAttackHit);
  PlaceCollision();
  if (!HitAll().empty()) MoveTools::Shake(0.05f, 0.02f);
}

void QuilloObject::PlaceCollision() {
  const Vec2 center = (collisionOffset + skeletonAnimation->BonePosition(collisionBone)) * scale;
  SetCollision(AttackFieldCollision(CollisionSize * scale, center.x * ToField.x, center.y * ToField.z + positionOffsetZ,
                                    std::numeric_limits<float>::infinity(), 0));
  // HitAll follows at once, so the new collider cannot wait for a later update to be put in place.
  SetColliderPosition(Position());
}

void QuilloObject::ObjectUpdate() {
  AttackObjectBase::ObjectUpdate();
  // Only x follows the bone. The height has to stay as it is, because Attack works out
  // positionOffsetZ from it.
  shadow->GetNode().SetPosition({skeletonAnimation->BonePosition(centerXBone).x, shadow->GetNode().Position().y});
  AdvanceSkeleton();
}

void QuilloObject::SetSortingOrder(int) {
  // Sorts by the depth of the shadow, since Attack has shifted the object's own z away from the
  // ground where the figure appears; the order passed in is ignored.
  skeletonAnimation->SetSortingOrder(Sorting::Order(Position().z + positionOffsetZ));
}

}  // namespace Vessil::MainGame::Battle
