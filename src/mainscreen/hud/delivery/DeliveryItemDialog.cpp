/*
 * Shows what a parcel holds and pays it out, either through the ad button or, with ad skip, on
 * closing. GetReward and CloseDialog call each other, and isReceave, cleared by the opening that
 * takes a type and count, breaks the circle. Initialize must run before that opening, which looks
 * up the item's icon.
 */
#include "mainscreen/hud/delivery/DeliveryItemDialog.h"

#include "core/Director.h"
#include "core/clock/UserCommonManager.h"
#include "core/utility/NumberUnit.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "engine/skeleton/SkeletonGraphic.h"
#include "engine/widgets/Image.h"
#include "mainscreen/frame/CharacterSkeletonGraphic.h"
#include "mainscreen/hud/delivery/DeliveryItemBox.h"
#include "mainscreen/rewards/ItemStatusIconControllerManager.h"
#include "rules/items/ItemStatusController.h"
#include "rules/items/ItemStatusData.h"
#include "services/ads/AdButton.h"
#include "ui/sound/SoundManager.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

namespace {

constexpr float LandingSoundDelay = 0.8f;

}  // namespace

void DeliveryItemDialog::Initialize(ItemStatusIconControllerManager& iconManager, const ItemStatusController& items,
                                    Action<> onGetItem) {
  uIIconManager = &iconManager;
  itemStatusController = &items;
  onGetItemCallback = std::move(onGetItem);
  adButton->SetClickReward(AdVideo::DeliveryItem, [this] { GetReward(); });
  heroSkeletonGraphic->SetForceHeroSkeleton();
}

void DeliveryItemDialog::OpenDialog(ItemType type, NumeralEx count) {
  TaskDialog::OpenDialog();
  isReceave = false;
  itemType = type;
  itemCount = count;
  itemIconImage->SetSprite(itemStatusController->GetItemStatusData(type)->IconSprite());
  itemCountText->SetText(NumberUnit::ToReadableString(count));
  // With ad skip there is nothing to decline, so the close button is hidden.
  closeButton->GetNode().SetActive(!Director::I().UserCommon().IsAdSkip());
  // The suffix selects this dialog's variant of the clip that the box plays: gold falls as "Koban"
  // there and plays once as "Koban2" here.
  deliveryItemAnimation->Play(DeliveryItemBox::ClipName(type) + "2", false);
}

void DeliveryItemDialog::CloseDialog() {
  // With ad skip the first call goes to GetReward, which sets isReceave and calls back here; the
  // second call then passes this test and really closes.
  if (Director::I().UserCommon().IsAdSkip() && !isReceave) return GetReward();
  TaskDialog::CloseDialog();
}

void DeliveryItemDialog::GetReward() {
  // The flag is set before anything is paid, so a repeated call adds nothing and the CloseDialog
  // below cannot lead back into a second payment.
  if (std::exchange(isReceave, true)) return;
  Director::I().Sound().PlayUISe(SeDefine::CollectItem1);
  Director::I().Sound().PlayUISe(SeDefine::CollectItem2, LandingSoundDelay);
  uIIconManager->AddItemGameAndReal(Define::ItemId(itemType), itemCount,
                                    deliveryItemAnimation->GetNode().WorldPosition());
  CloseDialog();
  onGetItemCallback();
}

void DeliveryItemDialog::Fields(FieldList& field) {
  TaskDialog::Fields(field);
  field("itemIconImage", itemIconImage);
  field("itemCountText", itemCountText);
  field("adButton", adButton);
  field("heroSkeletonGraphic", heroSkeletonGraphic);
  field("deliveryItemAnimation", deliveryItemAnimation);
}

}  // namespace Vessil::MainGame::UI
