/*
 * Draws one sacred treasure as an icon with level, copies, glow and floating motion. SetData
 * redraws the whole cell from the treasure and, if the cell is active, starts the level-up effect
 * from the time that has passed. SetIconMode then strips the cell down for use as a picture, so it
 * must follow SetData, which would set it floating again. ShowCopies is static so that the detail
 * dialog can fill its strip by the same rule.
 */
#include "screens/details/SacredTreasureIcon.h"

#include <algorithm>
#include <array>

#include "core/localization/Localization.h"
#include "core/utility/AnimatorExtension.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "engine/task/Time.h"

namespace Vessil::MainGame::UI {

namespace {

Color GlowColor(RarityType rarity) {
  // The index is the distance from Common, with lower rarities raised to 0: two steps above Common
  // takes the third colour. A rarity past the last entry makes at() throw, so a new one needs a
  // colour here.
  constexpr std::array RarityColorList{0xB8C2CC, 0xA1E5A1, 0xCCE1FF, 0xCFA1E5, 0xD9D06C, 0xFF9999, 0xF2AAF2};
  return Color::FromRgb(
      RarityColorList.at(std::max(0, static_cast<int>(rarity) - static_cast<int>(RarityType::Common))));
}

}  // namespace

void SacredTreasureIcon::ShowCopies(LevelStrip& strip, const class SacredTreasureStatusData& treasure) {
  strip.GetNode().SetActive(treasure.IsOpen());
  if (treasure.IsMaxLevel()) return strip.SetMax();
  // The first copy past the current level is enough for the next one: with quantity 3 and level 1,
  // the strip shows 2 against a need of 1.
  strip.SetProgress(treasure.Quantity() - treasure.Level(), 1, treasure.IsPossibleLevelUp());
}

void SacredTreasureIcon::SetData(class SacredTreasureStatusData& treasure, double levelUpTime) {
  SetData(&treasure);
  SetIconColor(treasure.IsOpen() ? Color::White() : Color::Black());
  levelText->GetNode().Parent()->SetActive(treasure.IsOpen());
  levelText->SetText(treasure.IsMaxLevel() ? Localization::GetText("Common/MAX") : std::to_string(treasure.Level()));
  ShowCopies(*levelStrip, treasure);
  Float(treasure.Has(), treasure.Has() ? HasPositionY : NotHavePositionY);
  backEffect->SetColor(GlowColor(treasure.Rarity()));
  effect->SetColor(GlowColor(treasure.Rarity()));

  levelUpEffect->SetSprite(BackFrame());
  // An inactive cell starts no animation; calling SetData again once it is active picks up from
  // levelUpTime.
  if (!levelUpEffect->GetNode().IsActiveInHierarchy()) return;
  // A level gained at 98.5 and drawn at 100 gives 1.5 seconds, so a redraw does not restart from
  // zero. Never is minus infinity, which makes the elapsed time plus infinity.
  const auto sinceLevelUp = static_cast<float>(Time::RealNow() - levelUpTime);
  levelUpEffect->StartEffect(sinceLevelUp);
  PlayLevelStar(*starAnimation, sinceLevelUp);
}

SacredTreasureStatusData* SacredTreasureIcon::SacredTreasureStatusData() const {
  return dynamic_cast<class SacredTreasureStatusData*>(StatusData());
}

void SacredTreasureIcon::SetIconMode() {
  button->SetEnabled(false);
  possibleLevelUpIconObject->SetActive(false);
  Float(false, NotHavePositionY);
}

void SacredTreasureIcon::Float(bool isFloating, float y) {
  Node& node = flyAnimator->GetNode();
  backEffect->GetNode().SetActive(isFloating);
  effect->GetNode().SetActive(isFloating);
  flyAnimator->SetEnabled(isFloating);
  node.SetPosition({0, y});
  // Clears any offset on the first child, so that the height comes from y alone; the node must
  // have a child.
  node.Children().front()->SetPosition({});
  // Tested after SetEnabled, so a still icon or one under an inactive node does not play.
  if (flyAnimator->IsActiveAndEnabled()) PlayUnification(*flyAnimator, "SacredTreasureIcon");
}

void SacredTreasureIcon::Fields(FieldList& field) {
  ItemIcon::Fields(field);
  field("button", button);
  field("levelStrip", levelStrip);
  field("flyAnimator", flyAnimator);
  field("backEffect", backEffect);
  field("effect", effect);
  field("levelText", levelText);
  field("possibleLevelUpIconObject", possibleLevelUpIconObject);
  field("levelUpEffect", levelUpEffect);
  field("starAnimation", starAnimation);
}

}  // namespace Vessil::MainGame::UI
