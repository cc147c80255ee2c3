/*
 * Fills one grid cell with a levelled item and resets what an earlier item left in it. SetData
 * binds the item, then sets covers, tint, progress and marks, and last lets the effects take up
 * the item's history. SetIconMode instead strips the cell down to a picture that takes no clicks.
 * Presses and clicks are passed to the scroll button, which Initialize connects to its scroll
 * view.
 */
#include "mainscreen/rewards/equipment/ReinforceLevelUpItemIcon.h"

#include "core/define/Define.h"
#include "core/define/ItemKind.h"
#include "core/localization/Localization.h"
#include "engine/animation/Animator.h"
#include "engine/assets/AssetField.h"
#include "engine/draw/Sprite.h"
#include "engine/task/Time.h"
#include "engine/widgets/Image.h"
#include "mainscreen/levels/LevelStrip.h"
#include "mainscreen/rewards/equipment/LevelUpAndExchangeEffect.h"
#include "rules/families/LevelUpItemStatusData.h"
#include "ui/button/CommonScrollButton.h"
#include "ui/button/NoticeIcon.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

void ReinforceLevelUpItemIcon::Initialize(Action<> clickCallback, ScrollView* scrollRect) {
  button->SetScroll(scrollRect);
  button->SetClick(std::move(clickCallback));
}

void ReinforceLevelUpItemIcon::SetPress(Action<> pressCallback) {
  constexpr float PressSeconds = 0.15f;
  button->SetPress(PressSeconds, std::move(pressCallback));
}

bool ReinforceLevelUpItemIcon::IsPressEnabled() const { return button->IsPressEnabled(); }

void ReinforceLevelUpItemIcon::SetIsPressEnabled(bool value) { button->SetIsPressEnabled(value); }

void ReinforceLevelUpItemIcon::ButtonPointerExit() { button->CancelTouch(); }

LevelUpItemStatusData* ReinforceLevelUpItemIcon::LevelUpItemStatusData() const {
  // Null if the bound data is of another kind or there is none. The word class is needed because
  // this method's name hides the type's.
  return dynamic_cast<class LevelUpItemStatusData*>(StatusData());
}

void ReinforceLevelUpItemIcon::SetSelectCover(bool isCovered) { whiteOverCover->GetNode().SetActive(isCovered); }

void ReinforceLevelUpItemIcon::SetIconMode() {
  // A later full SetData sets the cover and the notice again, but leaves the button disabled.
  button->SetEnabled(false);
  if (GetNode().IsActiveInHierarchy()) starAnimation->Play(AnimationNameStay);
  levelUpEffect->Stay();
  SetSelectCover(false);
  possibleLevelUpIconObject->SetActive(false);
  maxPowerItemNoticeIcon->SetActive(false);
}

void ReinforceLevelUpItemIcon::SetData(class LevelUpItemStatusData& item, Marks marks, Vec2 exchangeIconPosition,
                                       const History& history) {
  // The single pointer picks the base class's overload, which binds the item.
  SetData(&item);
  blackOverCover->SetSprite(BackFrame());
  whiteOverCover->SetSprite(BackFrame());
  levelUpEffect->SetSprite(BackFrame());
  // An item not yet owned is shown as a silhouette: covered, tinted black, and without level or
  // copies.
  blackOverCover->GetNode().SetActive(!item.Has());
  SetIconColor(item.Has() ? Color::White() : Color::Black());
  ShowProgress(item);
  ShowMarks(item.Id(), marks);
  // A recycled cell must not keep the last item's effect.
  if (levelUpEffect->GetNode().IsActiveInHierarchy())
    PlayEffects(exchangeIconPosition, item.Has() ? history : History{});
}

void ReinforceLevelUpItemIcon::ShowProgress(const class LevelUpItemStatusData& item) {
  // With a maximum of 10, level 4 shows as 4, and level 10 or above shows the MAX text.
  const bool isMax = item.Level() >= item.MaxLevel();
  levelText->GetNode().Parent()->SetActive(item.Has());
  levelText->SetText(isMax ? Localization::GetText("Common/MAX") : std::to_string(item.Level()));

  levelStrip->GetNode().SetActive(item.Has());
  levelStrip->SetCopies(item);
}

void ReinforceLevelUpItemIcon::ShowMarks(int id, Marks marks) {
  const ItemKind kind = Define::GetItemKind(id);
  const bool isGear = kind == ItemKind::Weapon || kind == ItemKind::Armor;
  // The equipped mark wins: an item that is both equipped and the strongest shows no notice.
  maxPowerItemNoticeIcon->SetActive(marks.isMaxStatus && !marks.isEquipment);
  SetSelectCover(marks.isSelectCover);
  // Special moves have a round frame; every other kind shares the plain one.
  equipmentFrame->SetSprite(kind == ItemKind::SpecialMove ? equipmentFrameCircleSprite : equipmentFrameSprite);
  equipmentFrame->GetNode().SetActive(marks.isEquipment);
  equipmentText->GetNode().SetActive(marks.isEquipment);
  equipmentText->SetText(Localization::GetText(isGear ? "Common/EquipmentNow" : "Common/SetNow"));
  iconShadow->SetSprite(BackFrame());
  // The shadow gives way to the equipment frame, so just one of the two is shown.
  iconShadow->SetEnabled(!marks.isEquipment);
}

void ReinforceLevelUpItemIcon::PlayEffects(Vec2 exchangeIconPosition, const History& history) {
  // Subtracts as doubles and narrows only the difference, so precision holds however long the game
  // has run.
  const auto since = [](double time) { return static_cast<float>(Time::RealNow() - time); };
  const float sinceLevelUp = since(history.levelUpTime);
  // The burst's target is in the effect's own space, so the strip's world position is converted
  // first. With the strip at (0, -60) and the next cell at (150, 0), the burst ends at (150, -60),
  // on the next cell's strip.
  const Vec2 gauge = levelUpEffect->GetNode().LocalToWorld().Inverse() * levelStrip->GetNode().WorldPosition();
  levelUpEffect->StartEffect(exchangeIconPosition + gauge, sinceLevelUp, since(history.exchangeTime),
                             history.exchangeCount);
  PlayLevelStar(*starAnimation, sinceLevelUp);
}

void ReinforceLevelUpItemIcon::Fields(FieldList& field) {
  ItemIcon::Fields(field);
  field("button", button);
  field("blackOverCover", blackOverCover);
  field("whiteOverCover", whiteOverCover);
  field("levelStrip", levelStrip);
  field("levelText", levelText);
  field("possibleLevelUpIconObject", possibleLevelUpIconObject);
  field("maxPowerItemNoticeIcon", maxPowerItemNoticeIcon);
  field("equipmentText", equipmentText);
  field("equipmentFrame", equipmentFrame);
  field("equipmentFrameSprite", equipmentFrameSprite);
  field("equipmentFrameCircleSprite", equipmentFrameCircleSprite);
  field("levelUpEffect", levelUpEffect);
  field("starAnimation", starAnimation);
  field("iconShadow", iconShadow);
}

}  // namespace Vessil::MainGame::UI
