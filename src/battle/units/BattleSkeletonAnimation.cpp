/*
 * Advances a battle skeleton by the clock its settings choose, and reads slot boxes from its data.
 */
#include "battle/units/BattleSkeletonAnimation.h"

#include "battle/BattleUtility.h"
#include "engine/skeleton/SkeletonPose.h"

namespace Vessil::MainGame::Battle {

void BattleSkeletonAnimation::Fields(FieldList& field) {
  SkeletonAnimation::Fields(field);
  field("updateType", updateType);
  field("isNormalUpdate", isNormalUpdate);
}

Rect BattleSkeletonAnimation::GetCollision(std::string_view slotName) const {
  if (!HasSlot(slotName)) return {};
  const SkeletonData::Slot& slot = Data()->slots[Data()->FindSlot(slotName)];
  // An empty pose leaves the bones at rest, so the result does not depend on the clip playing.
  return slot.box ? SkeletonPose(*Data(), {}).BoneToSkeleton(slot.bone).Bounds(*slot.box) : Rect{};
}

// Drops every listener on these four events, whoever subscribed.
void BattleSkeletonAnimation::ClearCallback() {
  State().OnStart.Clear();
  State().OnEnd.Clear();
  State().OnComplete.Clear();
  State().OnEvent.Clear();
}

void BattleSkeletonAnimation::Animate() {
  if (isNormalUpdate) return Advance(Time::Delta());
  // Comes after the `isNormalUpdate` test, which therefore overrides even `SelfUpdate` and works
  // without a battle.
  if (updateType == UpdateType::SelfUpdate || BattleUtility::IsNull() || !BattleUtility::I()->IsBattle()) return;
  const BattleTimeManager& time = BattleUtility::I()->Time();
  Advance(updateType == UpdateType::UnscaleUpdate ? time.SpeedUpUnscaledDeltaTime() : time.SpeedUpDeltaTime());
}

}  // namespace Vessil::MainGame::Battle
