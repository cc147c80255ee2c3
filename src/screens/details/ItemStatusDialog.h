#pragma once

#include "mainscreen/rewards/icons/ItemIcon.h"
#include "screens/details/DetailDialog.h"

namespace Vessil::MainGame::UI {

/// Tells about an item that has no levels: a currency, a pack, a boost.
class ItemStatusDialog : public DetailDialog {
 public:
  using DetailDialog::OpenDialog;
  void OpenDialog(IItemStatusData& itemStatusData);

  void Fields(FieldList& field) override;

 private:
  ItemIcon* itemIcon = nullptr;
  TextEx* descriptionText = nullptr;
};

}  // namespace Vessil::MainGame::UI
