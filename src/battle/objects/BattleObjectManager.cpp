/*
 * Keeps the list of objects in use in step with the pool: each object taken is listed and
 * subscribed to, and its `Destroy` takes it off the list and returns it under the key it came
 * from.
 */
#include "battle/objects/BattleObjectManager.h"

#include "battle/objects/ShootObjectManager.h"

namespace Vessil::MainGame::Battle {

void BattleObjectManager::Fields(FieldList& field) {
  ObjectManager::Fields(field);
  field("shootObjectManager", shootObjectManager);
}

void BattleObjectManager::Initialize() { shootObjectManager->Initialize(*this); }

void BattleObjectManager::Enlist(BattleObjectBase& object, const BattleObjectKey& key) {
  battleObjectList.push_back(&object);
  object.OnDestroyCallback.Subscribe(this, [this, key](BattleObjectBase& ended) {
    std::erase(battleObjectList, &ended);
    ReturnObject(ended, key);
  });
}

void BattleObjectManager::ObjectUpdate() {
  // Works from a copy, because an update that ends an object erases it from `battleObjectList` in
  // the middle of the loop. Objects taken as A, B, C are updated as C, B, A.
  updating.assign(battleObjectList.rbegin(), battleObjectList.rend());
  for (BattleObjectBase* object : updating) {
    if (object) object->ObjectUpdate();
  }
}

void BattleObjectManager::Reflesh() {
  battleObjectList.clear();
  AllReturn();
}

void BattleObjectManager::CreateOriginalCallback(BattleObjectBase& original, const BattleObjectKey& key) {
  original.OriginalInitialize();
  ObjectManager::CreateOriginalCallback(original, key);
}

void BattleObjectManager::CreateObjectCallback(BattleObjectBase& object, const BattleObjectKey&) {
  object.Initialize();
}

}  // namespace Vessil::MainGame::Battle
