#pragma once

#include "shop/OfferTab.h"
#include "shop/packs/SpecialItemPackPanel.h"

namespace Vessil::MainGame::UI {

/// A tab of packs, the special or the limited ones. They stand in one column by category and priority, half-width
/// cards in pairs, and those that cannot be bought now are left out.
class UISpecialContent : public OfferTab {
 public:
  static constexpr float TopOffset = 60, BottomOffset = 40, Space = 7.5f;

  void Initialize(const ScreenHost& host, bool isSpecial, Action<ShopItemType> onClick) {
    OfferTab::Initialize(host, isSpecial ? FreeGemKind::Special : FreeGemKind::Limited, std::move(onClick));
  }

  void Fields(FieldList& field) override;

 private:
  void UpdatePanels() override;
  bool IsOnOffer(const ShopData& offer) const;
  void GenerateSpecialItemPackPanel(const ShopData& offer);
  void SortingPanelPosition(const std::vector<SpecialItemPackPanel*>& shown);
  /// Null for a category without a heading.
  Node* TitleOf(ShopItemCategory category) const;

  // The children of these two are the prototypes: a card for each frame, and the decorations by name.
  Node* specialItemPackPanelFrameList = nullptr;
  Node* animationList = nullptr;
  Node* dailyGreatValueTitle = nullptr;
  Node* limitTimePackTitle = nullptr;
  Node* dungeonPackTitle = nullptr;
  Node* labPackTitle = nullptr;
  Node* noneSaleItemText = nullptr;
  std::vector<SpecialItemPackPanel*> specialItemPackPanelList;
};

}  // namespace Vessil::MainGame::UI
