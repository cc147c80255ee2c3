/*
 * Moves the battle's camera after the hero and shakes it. `SetOffset` works out how far ahead of
 * the hero the camera should stand, `SettingCameraPosition` jumps there, and `ObjectUpdate` eases
 * towards it step by step. Shaking runs apart from this, once a frame, and moves just the child
 * node, so it does not disturb the following. `Initialize` must come first, as it stores the hero
 * that the rest reads.
 */
#include "battle/field/MoveCamera.h"

#include "battle/BattleUtility.h"
#include "battle/field/FieldManager.h"
#include "battle/sides/AllyUnitManager.h"
#include "battle/units/ComradeUnit.h"
#include "battle/units/HeroUnit.h"
#include "core/utility/MathEx.h"
#include "engine/field/Camera.h"
#include "engine/task/Waits.h"
#include "rules/comrades/ComradeStatusController.h"
#include "rules/comrades/ComradeStatusData.h"

namespace Vessil::MainGame::Battle {

namespace {

// Field units.
constexpr float LeastRoomBehindHero = 20;
constexpr float ComradeOverhang = 1.5f;
constexpr float FullSpeedDistance = 25;

}  // namespace

void MoveCamera::Fields(FieldList& field) { field("selfCamera", selfCamera); }

void MoveCamera::Initialize(Reference<bool> isShakeScreenOption, const ComradeStatusController& comradeStatusController,
                            const AllyUnitManager& allyUnitManager) {
  isShakeScreen = std::move(isShakeScreenOption);
  leaderUnit = allyUnitManager.HeroUnit();
  // The field point drawn at the screen's origin: x is 3 * 100 / 6 = 50, the middle of a field 100
  // wide.
  SetPosition(FieldManager::ScreenToFieldPosition({}, 0));
  SetOffset(allyUnitManager);
  for (const auto& comrade : comradeStatusController.ComradeStatusDataList()) {
    comrade->OnOpenCallback.Subscribe(this, [this, &allyUnitManager] { SetOffset(allyUnitManager); });
  }
}

void MoveCamera::SetPosition(Vec3 value) {
  ObjectBase::SetPosition(value);
  selfCamera->GetNode().SetPosition({});
}

void MoveCamera::SetOffset(const AllyUnitManager& allyUnitManager) {
  float room = LeastRoomBehindHero;
  for (const ComradeUnit* comrade : allyUnitManager.ComradeUnitList()) {
    room = std::max(room, std::abs(comrade->Position().x - leaderUnit->Position().x) - ComradeOverhang);
  }
  // With the furthest comrade 27.5 from the hero, the room is 26 and the offset 24. The left edge
  // then lies 26 behind the hero, and 1.5 of the distance hangs over it.
  cameraOffset = FieldManager::GameFieldSize.x * 0.5f - room;
}

void MoveCamera::SettingCameraPosition() { SetPositionX(leaderUnit->Position().x + cameraOffset); }

void MoveCamera::ObjectUpdate() {
  if (!isStop) CameraPositionAdjust();
}

void MoveCamera::CameraPositionAdjust() {
  const float diff = leaderUnit->Position().x + cameraOffset - Position().x;
  const float share = std::min(std::abs(diff) / FullSpeedDistance, 1.f);
  // Squaring the share makes the camera settle gently: 12.5 units away it moves at a quarter of
  // the hero's speed, and from 25 on at the full speed but no faster.
  const float speed = std::copysign(share * share, diff) * leaderUnit->HeroParameter().MoveSpeed();
  AddPositionX(speed * BattleUtility::I()->Time().DeltaTime());
}

void MoveCamera::Shake(float time, float value) {
  // The comparison uses the strength that the running shake began with, not what is left of it. An
  // equal one starts afresh.
  if (!isShakeScreen || (shakeTime > 0 && value < shakeValue)) return;
  shakeRoutine.Stop();
  // Both values must be set before the routine starts, since it takes its duration from them.
  shakeTime = time;
  shakeValue = value;
  shakeRoutine = StartRoutine(ShakeRoutine());
}

Task<> MoveCamera::ShakeRoutine() {
  const BattleTimeManager& clock = BattleUtility::I()->Time();
  Node& eye = selfCamera->GetNode();
  for (const float duration = shakeTime; shakeTime > 0;) {
    co_await NextFrame();
    // Without this the camera would go on jumping in new directions throughout a pause.
    if (clock.IsStop()) continue;
    shakeTime = std::max(shakeTime - clock.DeltaTime(), 0.f);
    const Vec2 direction = MathEx::GetVector(static_cast<float>(random.Range(0, 360)));
    // The shake fades evenly: a strength of 0.2 is down to 0.1 at half time. The time is clamped
    // at 0, so the last pass puts the eye back exactly at its node's origin.
    eye.SetPosition(direction * (shakeValue * shakeTime / duration));
  }
}

}  // namespace Vessil::MainGame::Battle
