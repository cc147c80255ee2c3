/*
 * Draws an item as a picture over a rarity frame and links its button, if there is one, to the
 * details dialog. The item is held by pointer, and the dialog reads that pointer at the moment of
 * the tap.
 */
#include "mainscreen/rewards/icons/ItemIcon.h"

#include "core/define/Define.h"
#include "core/define/ItemKind.h"
#include "engine/assets/AssetField.h"
#include "engine/draw/Sprite.h"
#include "engine/widgets/Image.h"
#include "mainscreen/rewards/IItemStatusDialogManager.h"

namespace Vessil::MainGame::UI {

void ItemIcon::SetData(IItemStatusData* item) {
  statusData = item;
  if (commonScrollButton) commonScrollButton->SetIsEnable(item != nullptr);
  backRarityFrame->SetEnabled(item != nullptr);
  itemIcon->SetEnabled(item && item->IconSprite());
  // Without an item the old sprites stay set, but both images are already disabled.
  if (!item) return;
  itemIcon->SetSprite(item->IconSprite());
  // Special moves have round frames. Both lists are indexed by rarity, and `at` throws if a layout
  // gives too few.
  const auto& frames = Define::GetItemKind(item->Id()) == ItemKind::SpecialMove ? rarityCircleSprite : raritySprite;
  backRarityFrame->SetSprite(frames.at(static_cast<std::size_t>(item->Rarity())));
}

void ItemIcon::SetIconColor(Color color) { itemIcon->SetColor(color); }

void ItemIcon::SetGrey(bool isGrey) {
  backRarityFrame->SetGrey(isGrey);
  itemIcon->SetGrey(isGrey);
}

const Sprite* ItemIcon::BackFrame() const { return backRarityFrame->GetSprite(); }

void ItemIcon::Created() {
  // A click set before this runs is kept.
  if (!commonScrollButton || commonScrollButton->ClickCallback()) return;
  // Captures the icon and not the item, so a recycled cell opens what it holds now.
  commonScrollButton->SetClick([this] { IItemStatusDialogManager::Open(statusData); });
}

void ItemIcon::Fields(FieldList& field) {
  field("backRarityFrame", backRarityFrame);
  field("itemIcon", itemIcon);
  field("commonScrollButton", commonScrollButton, Optional{});
  field("raritySprite", raritySprite);
  field("rarityCircleSprite", rarityCircleSprite);
}

}  // namespace Vessil::MainGame::UI
