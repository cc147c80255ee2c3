/*
 * Shows the packs that can be bought now and lays them out from top to bottom. UpdatePanels
 * creates a card the first time its offer qualifies, and afterwards only hides or shows it. The
 * card list is kept sorted by category and priority, and SortingPanelPosition relies on that order
 * to put one title above each group and to pair narrow cards.
 */
#include "shop/packs/UISpecialContent.h"

#include "engine/scene/FieldList.h"
#include "rules/pass/PassController.h"

namespace Vessil::MainGame::UI {

namespace {

ShopItemCategory CategoryOf(const SpecialItemPackPanel* panel) { return panel->ShopData().MasterData().Category; }

}  // namespace

void UISpecialContent::UpdatePanels() {
  const auto offerOf = [](const SpecialItemPackPanel* panel) { return &panel->ShopData(); };
  for (const ShopData* offer : offers) {
    // Cards are matched by the offer's address, so an offer that returns to sale gets its old card
    // back and no second one.
    if (IsOnOffer(*offer) && std::ranges::count(specialItemPackPanelList, offer, offerOf) == 0) {
      GenerateSpecialItemPackPanel(*offer);
    }
  }

  std::vector<SpecialItemPackPanel*> shown;
  for (SpecialItemPackPanel* panel : specialItemPackPanelList) {
    const bool isShown = IsOnOffer(panel->ShopData());
    panel->GetNode().SetActive(isShown);
    if (!isShown) continue;
    // Only visible cards are refreshed; a hidden one catches up when it is shown again.
    panel->DataUpdate();
    shown.push_back(panel);
  }
  noneSaleItemText->SetActive(shown.empty());
  SortingPanelPosition(shown);
}

bool UISpecialContent::IsOnOffer(const ShopData& offer) const {
  // Cards outlive their offers' place in the list, so a card whose offer has left it must be ruled
  // out first.
  if (std::ranges::count(offers, &offer) == 0) return false;
  if (offer.ShopItemType() == ShopItemType::PremiumPass && playerDataManager->PassController().IsEnd()) return false;
  const IItemStatusData* needed = playerDataManager->GetItemStatusData(offer.MasterData().PossibleBuyFlagItemId);
  const IItemStatusData* barring = playerDataManager->GetItemStatusData(offer.MasterData().ImpossibleBuyFlagItemId);
  // An item that is not found sets no condition: a missing required item counts as owned, and a
  // missing barring item as not owned.
  return offer.IsPossibleBuy(!needed || needed->Has(), barring && barring->Has());
}

void UISpecialContent::GenerateSpecialItemPackPanel(const ShopData& offer) {
  const ShopMasterData& row = offer.MasterData();
  const auto frames = specialItemPackPanelFrameList->GetComponentsInChildren<SpecialItemPackPanel>();
  const auto frame = std::ranges::find(frames, row.Frame, &SpecialItemPackPanel::ShopItemFrame);
  // Without a layout for the row's frame no card is made, and the next UpdatePanels tries again.
  if (frame == frames.end()) return;

  SpecialItemPackPanel& panel = Instantiate(**frame, scroll->Content());
  const Node* animation = row.AnimationName.empty() ? nullptr : animationList->Find(row.AnimationName);
  panel.Initialize(*playerDataManager, offer, animation, [this, &offer] { onClickPurchase(offer.ShopItemType()); });
  if (offer.ShopItemType() == ShopItemType::PremiumPass) {
    const PassController& pass = playerDataManager->PassController();
    panel.SetPassData(playerDataManager->GetItemStatusData(pass.PassGuardianId()), pass.EndTime());
  }

  specialItemPackPanelList.push_back(&panel);
  // Orders by category first, then by priority. Cards equal in both keep the order in which they
  // were created. The key reads ShopData, so a card must be initialized before it joins the list.
  std::ranges::stable_sort(specialItemPackPanelList, {}, [](const SpecialItemPackPanel* each) {
    return std::pair(CategoryOf(each), each->ShopData().MasterData().SortingPriority);
  });
}

void UISpecialContent::SortingPanelPosition(const std::vector<SpecialItemPackPanel*>& shown) {
  // Grows downwards as the distance from the top, and is negated when a node is placed.
  float y = TopOffset;
  // Answers the height that the node takes.
  const auto place = [&y](Node& node, float x = 0) {
    node.SetPosition({x, -y});
    return node.Size().y;
  };

  for (Node* title : {dailyGreatValueTitle, limitTimePackTitle, dungeonPackTitle, labPackTitle})
    title->SetActive(false);
  for (std::size_t index = 0; index < shown.size(); ++index) {
    const SpecialItemPackPanel* panel = shown[index];
    // All titles were hidden above, so an inactive one means that this is the first card of its
    // category. Categories without a title just continue the column.
    if (Node* title = TitleOf(CategoryOf(panel)); title && !title->IsActiveSelf()) {
      title->SetActive(true);
      y += place(*title) + Space;
    }

    Node& node = panel->GetNode();
    const SpecialItemPackPanel* next = panel->IsHalfWidth() && index + 1 < shown.size() ? shown[index + 1] : nullptr;
    const float width = node.Size().x;
    if (next && next->IsHalfWidth() && CategoryOf(next) == CategoryOf(panel)) {
      // Advancing the index keeps the partner from being placed again. Each card is shifted by
      // half the other's width, which centres the pair: widths 300 and 200 with a space of 20 give
      // x of -110 and 160, leaving the 20 between them. The taller card sets the row's height.
      Node& partner = shown[++index]->GetNode();
      y += std::max(place(node, -(partner.Size().x + Space) / 2), place(partner, (width + Space) / 2));
    } else if (next && panel->ShopItemFrame() == ShopItemFrame::Vertical2) {
      y += std::max(place(node, -(width + Space) / 2), next->GetNode().Size().y);
    } else {
      y += place(node);
    }
    y += Space;
  }
  if (shown.empty()) y += place(*noneSaleItemText) + Space;
  // The free gems come last, below the packs or the text that stands in for them.
  y += place(freeGemPanel->GetNode());
  // Only the height follows the layout, so that scrolling reaches the last panel; the width is
  // kept.
  scroll->Content().SetSize({scroll->Content().Size().x, y + BottomOffset});
}

Node* UISpecialContent::TitleOf(ShopItemCategory category) const {
  switch (category) {
    case ShopItemCategory::DailyGreatValue: return dailyGreatValueTitle;
    case ShopItemCategory::LimitTimePack: return limitTimePackTitle;
    case ShopItemCategory::DungeonPack: return dungeonPackTitle;
    case ShopItemCategory::LabPack: return labPackTitle;
    default: return nullptr;
  }
}

void UISpecialContent::Fields(FieldList& field) {
  OfferTab::Fields(field);
  field("specialItemPackPanelFrameList", specialItemPackPanelFrameList);
  field("animationList", animationList);
  field("dailyGreatValueTitle", dailyGreatValueTitle);
  field("limitTimePackTitle", limitTimePackTitle);
  field("dungeonPackTitle", dungeonPackTitle);
  field("labPackTitle", labPackTitle);
  field("noneSaleItemText", noneSaleItemText);
}

}  // namespace Vessil::MainGame::UI
