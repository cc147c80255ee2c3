#pragma once

#include "engine/widgets/Image.h"
#include "rules/items/ItemStatusData.h"
#include "screens/adventure/AdventurePanel.h"
#include "ui/button/CommonButton.h"
#include "ui/text/NumeralText.h"

namespace Vessil::MainGame::UI {

/// How many the player has of one area's item. It is a silhouette until the area is open or the item owned.
class AdventureCounter : public CommonButton {
 public:
  void Initialize(const ItemStatusData& item, const AdventurePanel& area);
  void SetItemIcon();

  void Fields(FieldList& field) override;

 private:
  NumeralText* itemText = nullptr;
  Node* lockImage = nullptr;
  const ItemStatusData* itemStatusData = nullptr;
  const AdventurePanel* panel = nullptr;
};

}  // namespace Vessil::MainGame::UI
