#pragma once

#include "engine/base/Service.h"
#include "rules/items/IItemStatusData.h"

namespace Vessil::MainGame::UI {

/// The dialogs that tell about an item, as far as the icons that open them need to know. The game scene has one.
class IItemStatusDialogManager : public Service<IItemStatusDialogManager> {
 public:
  /// False for no item, and in a scene that has no such dialogs.
  static bool CanOpen(const IItemStatusData* item) { return item && !IsNull() && I().IsButtonEnable(item->Id()); }
  /// Shows the item's details over whatever is open, if it can.
  static void Open(IItemStatusData* item) {
    if (CanOpen(item)) I().OpenDialog(*item);
  }

  virtual ~IItemStatusDialogManager() = default;

  /// Whether the item's kind has a dialog.
  virtual bool IsButtonEnable(int id) const = 0;
  virtual void OpenDialog(IItemStatusData& item) = 0;
};

}  // namespace Vessil::MainGame::UI
