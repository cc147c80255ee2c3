#pragma once

#include "player/items/IItemStatusData.h"

namespace Vessil::MainGame::UI {

/// The dialogs that tell about an item, as far as the icons that open them need to know.
class IItemStatusDialogManager {
 public:
  virtual ~IItemStatusDialogManager() = default;

  /// Whether the item's kind has a dialog.
  virtual bool IsButtonEnable(int id) const = 0;
  virtual void OpenDialog(IItemStatusData& item) = 0;
};

}  // namespace Vessil::MainGame::UI
