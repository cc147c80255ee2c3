#pragma once

#include "core/define/ItemType.h"
#include "core/utility/NumeralEx.h"
#include "mainscreen/Forward.h"
#include "mainscreen/frame/TaskDialog.h"

namespace Vessil::MainGame::UI {

/// Offers a parcel's contents for a video. With the ad-skip pass, closing it claims them too.
class DeliveryItemDialog : public TaskDialog {
 public:
  void Initialize(ItemStatusIconControllerManager& iconManager, const ItemStatusController& items, Action<> onGetItem);

  using TaskDialog::OpenDialog;
  void OpenDialog(ItemType type, NumeralEx count);
  void CloseDialog() override;
  /// At most once per opening.
  void GetReward();

  void Fields(FieldList& field) override;

 private:
  Image* itemIconImage = nullptr;
  TextEx* itemCountText = nullptr;
  AdButton* adButton = nullptr;
  CharacterSkeletonGraphic* heroSkeletonGraphic = nullptr;
  SkeletonGraphic* deliveryItemAnimation = nullptr;
  bool isReceave = false;
  ItemStatusIconControllerManager* uIIconManager = nullptr;
  const ItemStatusController* itemStatusController = nullptr;
  ItemType itemType = ItemType::Gem;
  NumeralEx itemCount;
  Action<> onGetItemCallback;
};

}  // namespace Vessil::MainGame::UI
