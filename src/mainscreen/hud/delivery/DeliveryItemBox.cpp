/*
 * Alternates between waiting and letting a parcel fall, with isAppearance as the switch and
 * SetDelivery as the one place that flips it. FrameUpdate counts down the wait or moves the
 * parcel, and calls SetDelivery at the end of either. A new parcel is filled and placed before
 * OnAppearance is raised, so listeners find it complete.
 */
#include "mainscreen/hud/delivery/DeliveryItemBox.h"

#include "core/Director.h"
#include "core/utility/RandomEx.h"
#include "core/utility/TransformExtension.h"
#include "engine/scene/FieldList.h"
#include "engine/skeleton/SkeletonGraphic.h"
#include "engine/task/Time.h"
#include "engine/widgets/Button.h"
#include "rules/stages/StageDataController.h"
#include "ui/sound/SoundManager.h"

namespace Vessil::MainGame::UI {

namespace {

constexpr int GemCount = 180, YieldMinutes = 3 * 60;
constexpr float StartAbove = 200, EndBelow = 100;

}  // namespace

std::string DeliveryItemBox::ClipName(ItemType type) {
  if (type == ItemType::Gold) return "Koban";
  return type == ItemType::Matatabi ? "Matatabi" : "Gem";
}

void DeliveryItemBox::Initialize(const StageDataController& stages, Reference<bool> isBattleRunning,
                                 Action<ItemType, NumeralEx> onClick) {
  stageDataController = &stages;
  isBattle = std::move(isBattleRunning);
  button->OnClick.Clear();
  // The contents are read at the time of the tap, so this one subscription serves every later
  // parcel.
  button->OnClick.Subscribe(this, [this, onClick] { onClick(itemType, itemCount); });
  SetDelivery(false);
}

void DeliveryItemBox::SetDelivery(bool value) {
  isAppearance = value;
  button->GetNode().SetActive(value);
  if (!value) {
    // Each call with false draws a new wait, so calling it during a wait starts that wait over.
    appearanceSpanTimer = Random::Shared().Range(AppearanceSpanTime.first, AppearanceSpanTime.second);
    return;
  }
  Director::I().Sound().PlayUISe(SeDefine::AppearanceDelivery);
  FillParcel();
  PlaceParcel();
  OnAppearance.Raise();
}

void DeliveryItemBox::FillParcel() {
  itemType = RandomEx::Select(ItemTypeList);
  const OfflineRewardData yield = stageDataController->GetOfflineRewardData();
  // Gems are a fixed number, while gold and matatabi grow with the player's yield: a yield of 5
  // gold gives 5 * 180 = 900.
  itemCount = itemType == ItemType::Gem ? NumeralEx(GemCount)
                                        : (itemType == ItemType::Gold ? yield.Gold : yield.Matatabi) * YieldMinutes;
  deliveryItem->Play(ClipName(itemType), true);
}

void DeliveryItemBox::PlaceParcel() {
  // Between one and three tenths of the width to either side: clear of both the hero and the side buttons.
  const Rect area = GetNode().LocalRect();
  const float roll = Random::Shared().Value();
  // One roll picks both side and distance: 0.75 gives 0.25 * 2 * 0.2 + 0.1 = 0.2 of the width, and
  // 0.25 gives 0.1 - 0.3 = -0.2.
  const float share = roll >= 0.5f ? (roll - 0.5f) * 2 * 0.2f + 0.1f : roll * 2 * 0.2f - 0.3f;
  button->GetNode().SetLocalPosition({area.width * share, area.Max().y + StartAbove});
  underPosition = area.y - EndBelow;
}

void DeliveryItemBox::FrameUpdate() {
  if (!stageDataController) return;
  if (isAppearance) {
    // Outside battle a parcel hangs where it is, whereas the wait in the other branch runs on
    // regardless.
    if (!isBattle) return;
    AddLocalPositionY(button->GetNode(), Speed * Time::Delta());
    if (button->GetNode().LocalPosition().y < underPosition) SetDelivery(false);
  } else {
    appearanceSpanTimer -= Time::Delta();
    if (appearanceSpanTimer <= 0) SetDelivery(true);
  }
}

void DeliveryItemBox::Fields(FieldList& field) {
  field("deliveryItem", deliveryItem);
  field("button", button);
}

}  // namespace Vessil::MainGame::UI
