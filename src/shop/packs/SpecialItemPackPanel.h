#pragma once

#include <vector>

#include "rules/PlayerDataManager.h"
#include "rules/shop/ShopData.h"
#include "shop/packs/ItemNameIcon.h"
#include "ui/button/CommonScrollButton.h"
#include "ui/decoration/GradationController.h"
#include "ui/text/CountdownText.h"

namespace Vessil::MainGame::UI {

/// The card of one pack, coloured and filled from the offer's row. Each `ShopItemFrame` has a layout of its own.
class SpecialItemPackPanel : public Component {
 public:
  /// `animation` is the decoration to copy, if there is one.
  void Initialize(const PlayerDataManager& player, const Data::ShopData& offer, const Node* animation,
                  Action<> onClick);
  /// Features the guardian that the premium pass leads to, until the season's end.
  void SetPassData(IItemStatusData* guardian, std::int64_t limitTime);
  void DataUpdate();

  Vessil::ShopItemFrame ShopItemFrame() const { return shopItemFrame; }
  bool IsHalfWidth() const {
    return shopItemFrame == ShopItemFrame::Vertical1 || shopItemFrame == ShopItemFrame::Vertical2;
  }
  const Data::ShopData& ShopData() const { return *shopData; }

  void Fields(FieldList& field) override;

 private:
  void SetColors();
  /// False if the frame has too few icons.
  bool SetItems(const PlayerDataManager& player);
  void SetLimitText(std::int64_t limitTime);

  Vessil::ShopItemFrame shopItemFrame = ShopItemFrame::Normal;
  Image* titleImage = nullptr;
  GradationController* panelGradation = nullptr;
  TextEx* titleText = nullptr;
  TextEx* discriptionText = nullptr;
  CountdownText* limitText = nullptr;
  std::vector<ItemNameIcon*> itemNameIconList;
  CommonScrollButton* saleButton = nullptr;
  Node* animationParent = nullptr;
  ItemNameIcon* mainItemIcon = nullptr;
  const Data::ShopData* shopData = nullptr;
};

}  // namespace Vessil::MainGame::UI
