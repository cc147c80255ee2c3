/*
 * Shows one lineup entry and sells it once. SetData passes the item and its price to the base
 * card, then Describe adjusts the texts to the kind of item. After payment Deliver grants the
 * goods, records the sale and turns the card to its sold look.
 */
#include "ranking/shop/RankingBattleShopPanel.h"

#include "core/define/ItemKind.h"
#include "core/localization/Localization.h"
#include "core/utility/NumberUnit.h"
#include "engine/assets/AssetField.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/FieldList.h"
#include "engine/text/Format.h"
#include "rules/gear/ArmorStatusData.h"
#include "rules/gear/WeaponStatusData.h"
#include "rules/items/ItemStatusController.h"
#include "rules/ranking/RankingBattleDataController.h"

namespace Vessil::MainGame::UI {

using Localization::GetText;

void RankingBattleShopPanel::Initialize(RewardPresenter& presenter, PlayerDataManager& player) {
  RankingBattleOfferPanel::Initialize(player);
  rewards = &presenter;
}

void RankingBattleShopPanel::SetData(const RankingShopMasterData& row, bool isSold) {
  rankingShopData = &row;
  IItemStatusData& item = *playerDataManager->GetItemStatusData(row.SaleItemId);
  // Comes before SetOffer, which ends by updating the buy button; that update asks IsOnSale, and
  // with it this flag. A reused card would otherwise be judged by its former offer.
  SetSold(isSold);
  SetOffer(item, row.SaleItemCount, *playerDataManager->ItemStatusController().GetItemStatusData(row.UseItemId),
           row.UseItemCount);
  // Follows SetOffer, because it replaces the plain item name that SetOffer has just written.
  Describe(item);
}

void RankingBattleShopPanel::Describe(const IItemStatusData& item) {
  itemTypeIconImage->SetSprite(KindMark(Define::GetItemKind(item.Id())));
  // Cards are refilled with other offers, so what ShowStatus did for an earlier weapon or armour
  // is undone first.
  descriptionText->GetNode().SetActive(true);
  statusObject->SetActive(false);

  // For these two the count goes into the name itself: a SaleItemCount of 4 puts 4 into the text.
  // Items matching no branch keep the name and description from SetOffer.
  if (item.Id() == Define::ItemId(ItemType::LargeGold)) {
    nameText->SetText(Format(GetText("Common/OfflineRewardGoldHour"), rankingShopData->SaleItemCount));
  } else if (item.Id() == Define::ItemId(ItemType::LargeMatatabi)) {
    nameText->SetText(Format(GetText("Common/OfflineRewardMatatabiHour"), rankingShopData->SaleItemCount));
  } else if (const auto* weapon = dynamic_cast<const WeaponStatusData*>(&item)) {
    ShowStatus(attackIconSprite, "Common/Attack", weapon->Attack());
  } else if (const auto* armor = dynamic_cast<const ArmorStatusData*>(&item)) {
    ShowStatus(heartIconSprite, "Common/HP", armor->HitPoint());
  }
}

// The figure takes the place of the description: one node is hidden as the other is shown.
void RankingBattleShopPanel::ShowStatus(const Sprite* icon, const char* term, float value) {
  descriptionText->GetNode().SetActive(false);
  statusObject->SetActive(true);
  statusIconImage->SetSprite(icon);
  statusNameText->SetText(GetText(term));
  statusValueText->SetText(NumberUnit::ToReadableString(value, true, true));
}

const Sprite* RankingBattleShopPanel::KindMark(ItemKind kind) const {
  switch (kind) {
    case ItemKind::Weapon: return weaponTypeIconSprite;
    case ItemKind::Armor: return armorTypeIconSprite;
    case ItemKind::SpecialMove: return specialMoveTypeIconSprite;
    case ItemKind::Tactics: return tacticsTypeIconSprite;
    // Any kind without a mark of its own gets the general item sprite, so a new kind still shows
    // something.
    default: return itemTypeIconSprite;
  }
}

// Changes just this card; the lasting record is made by SetSale in Deliver.
void RankingBattleShopPanel::SetSold(bool isSold) {
  isSale = isSold;
  alreadyBuyObject->SetActive(isSold);
  blackCoverObject->SetActive(isSold);
  buyButton->GetNode().SetActive(!isSold);
}

// Reached from BuyItem after the currency has been taken, so nothing here checks the price again.
void RankingBattleShopPanel::Deliver() {
  const AddItemData goods(rankingShopData->SaleItemId, rankingShopData->SaleItemCount);
  playerDataManager->AddItemReal(goods, PaymentType::Free);
  // Recorded under the row's Id, not the item's, so two rows selling the same item are marked
  // separately.
  playerDataManager->RankingBattleDataController().SetSale(rankingShopData->Id);
  SetSold(true);
  // Shows the same goods object that was granted, so the dialog and the grant cannot differ in
  // item or count.
  rewards->ShowRewardList(GetText("Common/GettingItem"), {goods}, {});
}

void RankingBattleShopPanel::Fields(FieldList& field) {
  RankingBattleOfferPanel::Fields(field);
  field("itemTypeIconImage", itemTypeIconImage);
  field("weaponTypeIconSprite", weaponTypeIconSprite);
  field("armorTypeIconSprite", armorTypeIconSprite);
  field("itemTypeIconSprite", itemTypeIconSprite);
  field("specialMoveTypeIconSprite", specialMoveTypeIconSprite);
  field("tacticsTypeIconSprite", tacticsTypeIconSprite);
  field("statusObject", statusObject);
  field("statusIconImage", statusIconImage);
  field("statusNameText", statusNameText);
  field("statusValueText", statusValueText);
  field("attackIconSprite", attackIconSprite);
  field("heartIconSprite", heartIconSprite);
  field("alreadyBuyObject", alreadyBuyObject);
  field("blackCoverObject", blackCoverObject);
}

}  // namespace Vessil::MainGame::UI
