/*
 * Plays the opening of one treasure box. SetData dresses the box by the treasure's rarity and
 * closes it; StartAnimation then plays the opening, during which the clip calls StartOpen by name
 * to raise the lid flag and sound the effect. ForceAnimationComplete jumps to the end instead.
 */
#include "screens/portrait/SacredBoxOpenAnimation.h"

#include "core/Director.h"
#include "core/define/ColorDefine.h"
#include "engine/assets/AssetField.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Node.h"
#include "rules/sacredtreasures/SacredTreasureStatusController.h"
#include "ui/sound/SoundManager.h"

namespace Vessil::MainGame::UI {

void SacredBoxOpenAnimation::SetData(const SacredTreasureStatusData& treasure) {
  constexpr SeDefine Sounds[] = {SeDefine::NormalTreasureOpen, SeDefine::EpicTreasureOpen,
                                 SeDefine::UltimateTreasureOpen};
  // Rarity is mapped to a grade that indexes the sounds and both sprite lists, so it must lie
  // between 0 and 2 and each list needs an entry for it.
  const int grade = SacredTreasureStatusController::TreasureBoxList.at(treasure.Rarity());
  itemIcon->SetSprite(treasure.IconSprite());
  rarityGlow->SetColor(ColorDefine::RarityColor(treasure.Rarity()));
  boxImage->SetSprite(boxSprites.at(grade));
  openBoxImage->SetSprite(openBoxSprites.at(grade));
  seDefine = Sounds[grade];
  isLidOpen = false;
  effect->GetNode().SetActive(false);
  animator->Play("DropWait");
  // Advances no time, but applies the state just requested without waiting for the next frame.
  animator->Update(0);
}

void SacredBoxOpenAnimation::StartAnimation() {
  animator->Play(OpenState, 0, 0);
  animator->Update(0);
  effect->GetNode().SetActive(true);
  effect->Play("animation2", false);
}

void SacredBoxOpenAnimation::ForceAnimationComplete() {
  // Raised before the state is played, so a StartOpen call from the clip finds the lid already up
  // and stays silent.
  isLidOpen = true;
  effect->GetNode().SetActive(false);
  // The last argument starts the clip at its end, where StartAnimation passes 0 for its beginning.
  animator->Play(OpenState, 0, 1);
  animator->Update(0);
}

void SacredBoxOpenAnimation::StartOpen() {
  // The exchange lets the sound play once for each SetData, even if the clip calls again.
  if (!std::exchange(isLidOpen, true)) Director::I().Sound().PlayUISe(seDefine);
}

void SacredBoxOpenAnimation::ClipMethods(ClipMethodList& method) {
  method("StartOpen", [this] { StartOpen(); });
}

void SacredBoxOpenAnimation::Fields(FieldList& field) {
  field("animator", animator);
  field("itemIcon", itemIcon);
  field("rarityGlow", rarityGlow);
  field("boxImage", boxImage);
  field("openBoxImage", openBoxImage);
  field("boxSprites", boxSprites);
  field("openBoxSprites", openBoxSprites);
  field("effect", effect);
}

}  // namespace Vessil::MainGame::UI
