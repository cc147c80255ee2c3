/*
 * Plays the reveal of one item and then, if asked, its limit break or its change into something
 * else. `StartAnimation` stores the entry and two callbacks and starts a clip; the clip calls back
 * into `Vibration`, which starts the shake, and the end of the shake settles the cell and reports
 * that it is still. The end of the clip is reported separately. `Stay` and `SetData` stop a
 * running shake and put the cell straight into its face-down or face-up state, so a recycled cell
 * carries nothing over.
 */
#include "mainscreen/rewards/reveal/GetDirectionItemIcon.h"

#include "core/Director.h"
#include "core/define/ColorDefine.h"
#include "core/define/ItemKind.h"
#include "core/utility/MathEx.h"
#include "engine/assets/AssetField.h"
#include "engine/base/Random.h"
#include "engine/draw/Sprite.h"
#include "engine/task/Waits.h"
#include "engine/widgets/Image.h"
#include "mainscreen/frame/FullScreen.h"
#include "mainscreen/rewards/icons/ItemCountIcon.h"
#include "ui/animation/AnimatorCallback.h"
#include "ui/sound/SoundManager.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

namespace {

SeDefine Fanfare(RarityType rarity, bool shakes) {
  // The shake counts as well as the rarity: an Epic item with no shake goes on to the test below.
  if (rarity >= RarityType::Epic && shakes) return SeDefine::GachaRewardUltraSuperRare;
  return rarity >= RarityType::Rare ? SeDefine::GachaRewardSuperRare : SeDefine::GachaRewardRare;
}

/// Swells from 0 to 1 in the first fifth of a shake, and shrinks over the rest.
float Swell(float shareLeft) {
  // Measures the distance from the peak, 0 at the peak and 1 at both ends. With 0.9 left it is
  // 0.5, which gives 1 - 0.125 = 0.875; with 0.8 left the result is 1, and with 0.4 left it is
  // 0.875 again.
  const float fromPeak = shareLeft >= 0.8f ? (shareLeft - 0.8f) / 0.2f : 1 - shareLeft / 0.8f;
  return Clamp01(1 - fromPeak * fromPeak * fromPeak);
}

}  // namespace

void GetDirectionItemIcon::Initialize(Action<> onClick) {
  button->SetClick(std::move(onClick));
  // The number comes from the clip: 0 starts the shake, and any other value asks for the sound of
  // the rare clip.
  animator->SetFunctionCallback([this](int value) { value == 0 ? Vibration() : RareAnimationSe(); });
}

void GetDirectionItemIcon::Stay(int entryIndex) {
  index = entryIndex;
  // Cleared before `Rest`, which would otherwise light the sunburst by the rarity of the previous
  // item.
  entry.reset();
  vibrationRoutine.Stop();
  Rest(false);
  animator->Play(AnimationNameStay);
  animator->AnimationUpdate(0);
  HideOptions();
}

void GetDirectionItemIcon::SetData(int entryIndex, const ItemIconData& data, bool isButtonEnable) {
  index = entryIndex;
  vibrationRoutine.Stop();
  // Empties the member as it stops the sound, so the same sound is not stopped twice.
  if (soundData) std::exchange(soundData, nullptr)->Stop();
  ShowItem(data);
  // Follows `ShowItem`, because the sunburst and the back image depend on the new entry and its
  // frame.
  Rest(isButtonEnable);
  animator->Play(AnimationNameNormal, 0, 1);
  animator->AnimationUpdate(0);

  // Shows the outcome without playing it. If an entry has both options, the limit break wins, as
  // it does in `StartAddAnimation`.
  if (const auto* limitBreak = data.AddedItemData.FindOption<LimitBreakItemData>()) {
    limitBreakAnimation->GetNode().SetActive(true);
    limitBreakAnimation->Play(AnimationNameStay);
    limitBreakText->SetText(std::to_string(limitBreak->NowLimitBreak));
  } else if (const auto* change = data.AddedItemData.FindOption<ChangeItemData>()) {
    ShowChange(*change);
    changeItemAnimation->Play(AnimationNameStay);
  }
}

void GetDirectionItemIcon::StartAnimation(const ItemIconData& data, Action<> onStartVibration, Action<> onEnd,
                                          Action<> onAnimationEnd) {
  ShowItem(data);
  // Stays off until the shake ends in `Rest(true)`.
  button->SetIsEnable(false);
  SetSunburst(true);
  // Lifts a rare cell for its clip; `Rest` clears the order again.
  if (data.IsRareAnimation) GetNode().SetSortingOrder(SpotlightOrder(GetNode()));
  // Both callbacks are stored before the clip starts, since `Vibration` and its routine call them
  // from there.
  startVibration = std::move(onStartVibration);
  normalEndCallback = std::move(onEnd);
  animator->PlayCallback(data.IsRareAnimation ? AnimationNameRare : AnimationNameNormal, std::move(onAnimationEnd));
}

void GetDirectionItemIcon::StartAddAnimation(Action<> onEnd) {
  // Reports the end at once, so that a caller waiting on all its cells is not held up by one with
  // nothing to play.
  if (!IsAddAnimation()) return onEnd();
  const auto* limitBreak = entry->AddedItemData.FindOption<LimitBreakItemData>();
  if (!limitBreak) {
    // An entry without a limit break must hold a change here, as the result is used without a
    // test.
    ShowChange(*entry->AddedItemData.FindOption<ChangeItemData>());
    return changeItemAnimation->PlayCallback("ChangeItem", std::move(onEnd));
  }
  // The clip calls this too: 0 shows the old number and anything else the new one. The steps are
  // copied, so they do not depend on `entry` staying the same.
  const auto showStep = [this, steps = *limitBreak](int isRaised) {
    limitBreakText->SetText(std::to_string(isRaised ? steps.NowLimitBreak : steps.LastLimitBreak));
  };
  const bool isFirst = limitBreak->LastLimitBreak == 0;
  // A first limit break, from 0 to 1, shows 1 from the start. One from 1 to 2 starts with 1 and
  // leaves it to the clip to switch to 2.
  showStep(isFirst);
  limitBreakAnimation->GetNode().SetActive(true);
  limitBreakAnimation->SetFunctionCallback(showStep);
  limitBreakAnimation->PlayCallback(isFirst ? "LimitBreak1" : "LimitBreak2", std::move(onEnd));
}

void GetDirectionItemIcon::ShowItem(const ItemIconData& data) {
  entry = data;
  itemCountIcon->SetData(data.ItemStatusData, data.AddedItemData.Count);
  typeIconImage->SetSprite(TypeSprite(Define::GetItemKind(data.ItemStatusData->Id())));
  // Kinds without a mark yield a null sprite, so the image is switched off.
  typeIconImage->SetEnabled(typeIconImage->GetSprite() != nullptr);
  // The frame is known once `itemCountIcon` has its data, so this cannot move above that call.
  whiteCover->SetSprite(itemCountIcon->BackFrame());
  sunBurstNoneMask->SetColor(ColorDefine::RarityColor(data.ItemStatusData->Rarity()));
  HideOptions();
}

const Sprite* GetDirectionItemIcon::TypeSprite(ItemKind kind) const {
  const std::pair<ItemKind, const Sprite*> marks[] = {
      {ItemKind::Weapon, weaponTypeSprite},   {ItemKind::Armor, armorTypeSprite},
      {ItemKind::Common, itemTypeSprite},     {ItemKind::SpecialMove, specialMoveTypeSprite},
      {ItemKind::Tactics, tacticsTypeSprite}, {ItemKind::Guardian, guardianTypeSprite},
  };
  for (const auto& [markedKind, sprite] : marks) {
    if (markedKind == kind) return sprite;
  }
  return nullptr;
}

void GetDirectionItemIcon::HideOptions() {
  limitBreakAnimation->GetNode().SetActive(false);
  changeItemAnimation->GetNode().SetActive(false);
}

void GetDirectionItemIcon::ShowChange(const ChangeItemData& change) {
  changeItemAnimation->GetNode().SetActive(true);
  changeItemIcon->SetSprite(change.ChangeData->IconSprite());
  changeItemCountText->SetText(change.ChangeItemCount.ToString());
}

void GetDirectionItemIcon::SetSunburst(bool isAnimating) {
  // A face-down cell has no entry and so does not shine.
  const bool shines = entry && entry->ItemStatusData->Rarity() >= RarityType::Rare;
  // The two bursts exclude each other: this one runs during the reveal, and `sunBurst` stays on
  // afterwards for items of Rare or higher.
  sunBurstNoneMask->GetNode().SetActive(isAnimating);
  sunBurst->SetEnabled(!isAnimating && shines);
  if (!backImage) return;
  backImage->SetSprite(itemCountIcon->BackFrame());
  backImage->GetNode().SetActive(shines);
}

void GetDirectionItemIcon::Vibration() {
  // A callback from the clip may find the cell face down, with nothing to shake.
  if (!entry) return;
  const float range = entry->VibrationRange(), seconds = entry->VibrationTime();
  // Rare clips get their sound from `RareAnimationSe` instead, at a moment the clip chooses.
  if (!entry->IsRareAnimation) {
    soundData = Director::I().Sound().PlayUISe(Fanfare(entry->ItemStatusData->Rarity(), range > 0));
  }
  startVibration();
  vibrationRoutine.Stop();
  vibrationRoutine = StartRoutine(VibrationRoutine(range, seconds));
}

void GetDirectionItemIcon::RareAnimationSe() {
  if (entry && entry->IsRareAnimation)
    soundData = Director::I().Sound().PlayUISe(SeDefine::GachaRewardUltraSuperRareSlow);
}

Task<> GetDirectionItemIcon::VibrationRoutine(float range, float seconds) {
  // Longer shakes swell further, from 1 up to 5 times: 0.4 seconds give 2, 0.1 seconds are raised
  // to 1, and 2 seconds are cut to 5.
  const float peak = std::clamp(seconds * SunburstMaxScale, 1.f, SunburstMaxScale);
  // With a time of 0 the loop is skipped, which also avoids the division by zero, and the cell
  // still settles and reports below.
  for (float time = 0; time < seconds; time += Time::Delta()) {
    const float left = 1 - time / seconds;
    // Picks a new direction each frame, while the reach falls evenly: a range of 10 is down to 5
    // at half time.
    itemCountIcon->GetNode().SetPosition(MathEx::GetVector(Random::Shared().Range(0.f, 360.f)) * (left * range));
    sunBurstNoneMask->GetNode().SetScale(Lerp(1.f, peak, Swell(left)));
    co_await NextFrame();
  }
  // The cell is settled before the callback runs. If the routine is stopped, neither happens, so
  // whoever stops it must call `Rest`.
  Rest(true);
  normalEndCallback();
}

void GetDirectionItemIcon::Rest(bool isButtonEnable) {
  itemCountIcon->GetNode().SetPosition({});
  sunBurstNoneMask->GetNode().SetScale(1);
  SetSunburst(false);
  GetNode().SetSortingOrder(std::nullopt);
  // A button without a click stays off whatever the caller asks.
  button->SetIsEnable(isButtonEnable && button->ClickCallback());
}

void GetDirectionItemIcon::SetCountTextEnabled(bool isEnabled) { itemCountIcon->SetCountTextEnabled(isEnabled); }

IItemStatusData* GetDirectionItemIcon::StatusData() const { return itemCountIcon->StatusData(); }

Vec2 GetDirectionItemIcon::ItemIconPosition() const { return itemCountIcon->GetNode().WorldPosition(); }

void GetDirectionItemIcon::Fields(FieldList& field) {
  field("button", button);
  field("animator", animator);
  field("itemCountIcon", itemCountIcon);
  field("whiteCover", whiteCover);
  field("sunBurst", sunBurst);
  field("sunBurstNoneMask", sunBurstNoneMask);
  field("backImage", backImage, Optional{});
  field("typeIconImage", typeIconImage);
  field("weaponTypeSprite", weaponTypeSprite);
  field("armorTypeSprite", armorTypeSprite);
  field("itemTypeSprite", itemTypeSprite);
  field("specialMoveTypeSprite", specialMoveTypeSprite);
  field("tacticsTypeSprite", tacticsTypeSprite);
  field("guardianTypeSprite", guardianTypeSprite);
  field("limitBreakAnimation", limitBreakAnimation);
  field("limitBreakText", limitBreakText);
  field("changeItemAnimation", changeItemAnimation);
  field("changeItemIcon", changeItemIcon);
  field("changeItemCountText", changeItemCountText);
}

}  // namespace Vessil::MainGame::UI
