#pragma once

#include <string_view>
#include <utility>
#include <vector>
#include "battle/Forward.h"
#include "battle/objects/BattleObjectBase.h"
#include "engine/base/Handle.h"
#include "engine/scene/ComponentRegistry.h"

namespace Vessil::MainGame::Battle {

/// The name of a class, and a number that tells differently dressed originals of it apart.
using BattleObjectKey = std::pair<std::string_view, int>;

/// The pool of all battle objects, and the list of those in use.
class BattleObjectManager : public ObjectManager<BattleObjectBase, BattleObjectKey> {
 public:
  void Initialize();

  template <std::derived_from<BattleObjectBase> T>
  T& GetBattleObject(int number = 0) {
    const BattleObjectKey key{ComponentRegistry::ClassName<T>(), number};
    T& object = GetObject<T>(key);
    Enlist(object, key);
    return object;
  }

  /// An object that strikes `opponentUnitManager` with the attacker's numbers.
  template <std::derived_from<BattleObjectBase> T>
  T& GetAttackObject(const SoldierParameterBase& soldierParameter, ISoldierUnitManager& opponentUnitManager,
                     int number = 0) {
    T& object = GetBattleObject<T>(number);
    object.SetOpponentUnitManager(soldierParameter, opponentUnitManager);
    return object;
  }

  /// In the order in which they were taken.
  const std::vector<BattleObjectBase*>& BattleObjectList() const { return battleObjectList; }
  std::vector<BattleObjectBase*> GetTermsObjects(std::predicate<BattleObjectBase&> auto terms) const {
    std::vector<BattleObjectBase*> found;
    for (BattleObjectBase* object : battleObjectList) {
      if (terms(*object)) found.push_back(object);
    }
    return found;
  }

  class ShootObjectManager& ShootObjectManager() const { return *shootObjectManager; }

  /// From the last taken to the first. An update may end any object; those that it takes wait for the next step.
  void ObjectUpdate();
  void Reflesh();

  void Fields(FieldList& field) override;

 protected:
  void CreateOriginalCallback(BattleObjectBase& original, const BattleObjectKey& key) override;
  void CreateObjectCallback(BattleObjectBase& object, const BattleObjectKey& key) override;

 private:
  void Enlist(BattleObjectBase& object, const BattleObjectKey& key);

  class ShootObjectManager* shootObjectManager = nullptr;
  std::vector<BattleObjectBase*> battleObjectList;
  std::vector<Handle<BattleObjectBase>> updating;  ///< Kept only to spare allocations.
};

}  // namespace Vessil::MainGame::Battle
