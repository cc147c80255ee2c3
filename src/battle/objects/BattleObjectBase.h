#pragma once

#include "battle/field/ObjectBase.h"
#include "core/utility/ObjectManager.h"
#include "engine/base/Event.h"

namespace Vessil::MainGame::Battle {

/// A short-lived object of the battle, such as a projectile: taken from `BattleObjectManager`, updated once a battle
/// step and given back when it ends.
class BattleObjectBase : public ObjectBase, public IPoolObject {
 public:
  void SetPosition(Vec3 value) override;

  void ClearContent() override { OnDestroyCallback.Clear(); }
  /// Once, on the hidden original that the copies are made from.
  virtual void OriginalInitialize() {}
  /// Once on each new copy, after its first `ClearContent`.
  virtual void Initialize() {}
  virtual void ObjectUpdate();
  /// Whenever the position is set.
  virtual void SetSortingOrder(int order) {}

  /// Hides the object and sends it back to its pool.
  void Destroy();

  Event<BattleObjectBase&> OnDestroyCallback;
};

}  // namespace Vessil::MainGame::Battle
