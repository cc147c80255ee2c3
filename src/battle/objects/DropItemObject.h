#pragma once

#include "battle/objects/BattleObjectBase.h"
#include "engine/Forward.h"

namespace Vessil::MainGame::Battle {

/// A coin or the like, knocked out of an enemy. It is only a picture: it tumbles off the screen and grants nothing.
class DropItemObject : public BattleObjectBase {
 public:
  enum class ItemType { Gold, Matatabi, HiddenTreasureFragment };

  /// `spin` is in degrees a second.
  void SetDropItem(ItemType itemType, Vec3 start, Vec3 startVelocity, float spin);

  float Gravity() const override { return ObjectBase::Gravity() * 10; }
  void Initialize() override { SetGravity(true); }
  void ObjectUpdate() override;
  void SetSortingOrder(int order) override;
  void ClearContent() override;
  void Fields(FieldList& field) override;

 private:
  Task<> FadeOut();

  SpriteRenderer* spriteRenderer = nullptr;
  const Sprite* goldSprite = nullptr;
  const Sprite* matatabiSprite = nullptr;
  const Sprite* hiddenTreasureFragmentSprite = nullptr;
  bool isFadeOut = false;
  float rotate = 0;
};

}  // namespace Vessil::MainGame::Battle
