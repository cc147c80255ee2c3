#pragma once

#include "battle/field/ObjectBase.h"
#include "core/define/RarityType.h"
#include "engine/Forward.h"

namespace Vessil::MainGame::Battle {

/// A chest lying on the field, which looks the finer the rarer its treasure is.
class SacredTreasureBoxObject : public ObjectBase {
 public:
  void Set(Vessil::RarityType value);
  Vessil::RarityType RarityType() const { return rarityType; }
  Vec2 WorldPosition() const;

  void SetPosition(Vec3 value) override;
  void Fields(FieldList& field) override;

 private:
  const Sprite* normalBox = nullptr;
  const Sprite* epicBox = nullptr;
  const Sprite* ultimateBox = nullptr;
  SpriteRenderer* boxRenderer = nullptr;
  Vessil::RarityType rarityType{};
};

}  // namespace Vessil::MainGame::Battle
