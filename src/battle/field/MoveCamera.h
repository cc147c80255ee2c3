#pragma once

#include "battle/Forward.h"
#include "battle/field/ObjectBase.h"
#include "core/utility/Reference.h"
#include "engine/base/Event.h"
#include "engine/base/Random.h"

namespace Vessil::MainGame::Battle {

/// The battle's camera. It trails a point ahead of the hero, and shakes on heavy blows.
class MoveCamera : public ObjectBase {
 public:
  void Initialize(Reference<bool> isShakeScreenOption, const ComradeStatusController& comradeStatusController,
                  const AllyUnitManager& allyUnitManager);

  Camera& Selfcamera() const { return *selfCamera; }

  /// Leaves room for the comrade that trails furthest.
  void SetOffset(const AllyUnitManager& allyUnitManager);
  /// Goes to its place at once.
  void SettingCameraPosition();
  void ObjectUpdate();
  void SetCameraStop(bool value) { isStop = value; }

  /// Seconds, and world units. A weaker shake does not interrupt a stronger one.
  void Shake(float time, float value);

  /// Also takes back what shaking has added.
  void SetPosition(Vec3 value) override;
  void Fields(FieldList& field) override;

  Event<float> OnChangeCameraScaleCallback;

 private:
  void CameraPositionAdjust();
  Task<> ShakeRoutine();

  Camera* selfCamera = nullptr;  ///< On a child node, which is what shakes.
  const HeroUnit* leaderUnit = nullptr;
  float cameraOffset = 0;  ///< Field units from the hero to the middle of the screen.
  bool isStop = false;
  Reference<bool> isShakeScreen;
  float shakeTime = 0, shakeValue = 0;
  TaskHandle shakeRoutine;
  Random random;  ///< Its own, so that the option cannot change how a fight goes.
};

}  // namespace Vessil::MainGame::Battle
