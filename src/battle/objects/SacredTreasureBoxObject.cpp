/*
 * Picks one of three chest pictures by rarity and keeps the picture's sorting order in line with
 * the chest's depth.
 */
#include "battle/objects/SacredTreasureBoxObject.h"

#include "battle/field/Sorting.h"
#include "engine/assets/AssetField.h"
#include "engine/field/SpriteRenderer.h"

namespace Vessil::MainGame::Battle {

void SacredTreasureBoxObject::Fields(FieldList& field) {
  field("normalBox", normalBox);
  field("epicBox", epicBox);
  field("ultimateBox", ultimateBox);
  field("boxRenderer", boxRenderer);
}

void SacredTreasureBoxObject::Set(Vessil::RarityType value) {
  using enum Vessil::RarityType;
  rarityType = value;
  // Rarities not named here, `None` among them, get the normal box.
  boxRenderer->SetSprite(value == Ultimate || value == God  ? ultimateBox
                         : value == Epic || value == Legend ? epicBox
                                                            : normalBox);
}

// Read from the picture's node, so it is the point where the chest is drawn.
Vec2 SacredTreasureBoxObject::WorldPosition() const { return boxRenderer->GetNode().WorldPosition(); }

void SacredTreasureBoxObject::SetPosition(Vec3 value) {
  boxRenderer->SetSortingOrder(Sorting::Order(value.z));
  ObjectBase::SetPosition(value);
}

}  // namespace Vessil::MainGame::Battle
