/*
 * Binds the shared parts to their nodes and sets them up; the clock is a plain member, so no field
 * is bound for it.
 */
#include "battle/BattleUtility.h"

#include "battle/field/FieldManager.h"
#include "battle/field/MoveCamera.h"
#include "battle/objects/BattleObjectManager.h"
#include "battle/objects/EffectManager.h"

namespace Vessil::MainGame::Battle {

void BattleUtility::Fields(FieldList& field) {
  field("moveCamera", moveCamera);
  field("fieldManager", fieldManager);
  field("battleObjectManager", battleObjectManager);
  field("effectManager", effectManager);
}

void BattleUtility::Initialize(const UserStatusManager& userStatusManager, Reference<bool> isBattleFlag) {
  isBattle = std::move(isBattleFlag);
  // It reads the camera through `BattleUtility::I()`, so the fields must be bound by now.
  fieldManager->Initialize();
  timeManager.Initialize(userStatusManager);
  battleObjectManager->Initialize();
}

}  // namespace Vessil::MainGame::Battle
