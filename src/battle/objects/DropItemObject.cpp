/*
 * Shows a dropped item as one of three sprites, starts it at a random angle and lets it fall and
 * spin. Once it is below `FadeHeight` it fades out and calls `Destroy`. `ClearContent` restores
 * the flag and the alpha that the fade has used up, so that a pooled item can drop again.
 */
#include "battle/objects/DropItemObject.h"

#include "battle/BattleUtility.h"
#include "battle/clock/BattleWaits.h"
#include "engine/assets/AssetField.h"
#include "engine/base/Random.h"
#include "engine/field/SpriteRenderer.h"

namespace Vessil::MainGame::Battle {

namespace {

constexpr float FadeHeight = -300;
constexpr float FadeSeconds = 0.5f;

}  // namespace

void DropItemObject::Fields(FieldList& field) {
  field("spriteRenderer", spriteRenderer);
  field("goldSprite", goldSprite);
  field("matatabiSprite", matatabiSprite);
  field("hiddenTreasureFragmentSprite", hiddenTreasureFragmentSprite);
}

void DropItemObject::SetDropItem(ItemType itemType, Vec3 start, Vec3 startVelocity, float spin) {
  spriteRenderer->SetSprite(itemType == ItemType::HiddenTreasureFragment ? hiddenTreasureFragmentSprite
                            : itemType == ItemType::Matatabi             ? matatabiSprite
                                                                         : goldSprite);
  SetPosition(start);
  SetVelocity(startVelocity);
  spriteRenderer->GetNode().SetRotation(Random::Shared().Range(0.f, 360.f));
  rotate = spin;
}

void DropItemObject::ObjectUpdate() {
  BattleObjectBase::ObjectUpdate();
  // The flag keeps this to one fade; without it, each further step below the line would start
  // another routine.
  if (!isFadeOut && Position().y < FadeHeight) {
    isFadeOut = true;
    StartRoutine(FadeOut());
  }
  Node& picture = spriteRenderer->GetNode();
  picture.SetRotation(picture.Rotation() + rotate * BattleUtility::I()->Time().DeltaTime());
}

Task<> DropItemObject::FadeOut() {
  // Alpha is the share of time left: with 0.125 of the 0.5 seconds to go, it is 0.25. Stopping
  // below 0 keeps the alpha from turning negative.
  for (float left = FadeSeconds; left >= 0; left -= BattleUtility::I()->Time().SpeedUpDeltaTime()) {
    spriteRenderer->SetAlpha(left / FadeSeconds);
    co_await WaitForBattleUpdate::Wait();
  }
  Destroy();
}

void DropItemObject::SetSortingOrder(int order) { spriteRenderer->SetSortingOrder(order); }

void DropItemObject::ClearContent() {
  BattleObjectBase::ClearContent();
  isFadeOut = false;
  spriteRenderer->SetAlpha(1);
}

}  // namespace Vessil::MainGame::Battle
