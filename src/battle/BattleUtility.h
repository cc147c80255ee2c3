/*
 * Gives battle code one place to reach the camera, the field, the clock, the objects and the
 * effects. The layout fills in the pointers, and `Initialize` must run before the clock or the
 * battle flag is of use.
 */
#pragma once

#include "battle/Forward.h"
#include "battle/clock/BattleTimeManager.h"
#include "core/SingletonBehaviour.h"
#include "core/utility/Reference.h"

namespace Vessil::MainGame::Battle {

/// What all battle code shares, reached through `BattleUtility::I()`.
class BattleUtility : public SingletonBehaviour<BattleUtility> {
 public:
  void Initialize(const UserStatusManager& userStatusManager, Reference<bool> isBattleFlag);

  MoveCamera& Camera() const { return *moveCamera; }
  FieldManager& Field() const { return *fieldManager; }
  BattleTimeManager& Time() { return timeManager; }
  BattleObjectManager& BattleObject() const { return *battleObjectManager; }
  EffectManager& Effect() const { return *effectManager; }
  // Asks the condition given to `Initialize`, so waiting code can poll it.
  bool IsBattle() const { return isBattle; }

  void Fields(FieldList& field) override;

 private:
  MoveCamera* moveCamera = nullptr;
  FieldManager* fieldManager = nullptr;
  BattleObjectManager* battleObjectManager = nullptr;
  EffectManager* effectManager = nullptr;
  BattleTimeManager timeManager;
  Reference<bool> isBattle;
};

}  // namespace Vessil::MainGame::Battle
