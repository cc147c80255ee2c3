#pragma once

#include <vector>

#include "engine/Forward.h"
#include "engine/base/Math.h"
#include "engine/scene/Component.h"
#include "rules/items/IItemStatusData.h"
#include "ui/button/CommonScrollButton.h"

namespace Vessil::MainGame::UI {

/// The picture of an item over a frame that tells its rarity, written `<ItemIcon>` in layouts. One that has a
/// button opens the item's details, unless its owner gives the button a click of its own.
class ItemIcon : public Component {
 public:
  virtual void SetData(IItemStatusData* statusData);
  IItemStatusData* StatusData() const { return statusData; }
  /// Changes nothing on screen.
  void SetStatusData(IItemStatusData* value) { statusData = value; }

  /// Tints the picture and not the frame.
  void SetIconColor(Color color);
  void SetGrey(bool isGrey);
  const Sprite* BackFrame() const;

  void Fields(FieldList& field) override;
  void Created() override;

 protected:
  Image* backRarityFrame = nullptr;
  Image* itemIcon = nullptr;
  CommonScrollButton* commonScrollButton = nullptr;

 private:
  std::vector<const Sprite*> raritySprite, rarityCircleSprite;  ///< By rarity.
  IItemStatusData* statusData = nullptr;
};

}  // namespace Vessil::MainGame::UI
