/*
 * Fills the dialog for an item without levels from the item passed in. OpenDialog presents the
 * window and then writes name, description, icon and rarity line in one pass. It subscribes to
 * nothing itself, so a later change to the item needs another OpenDialog call.
 */
#include "screens/details/ItemStatusDialog.h"

#include "core/define/Define.h"
#include "core/define/ItemKind.h"
#include "core/define/ItemType.h"
#include "core/define/SpecialStatusType.h"
#include "core/localization/Localization.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "engine/text/Format.h"
#include "rules/items/PackItemStatusData.h"

namespace Vessil::MainGame::UI {

namespace {

/// An income pack also says what an hour is worth just now.
std::string Describe(const IItemStatusData& item) {
  const auto* pack = dynamic_cast<const PackItemStatusData*>(&item);
  const ItemType type{item.Id()};
  // The cast yields null for anything that is not a pack, so that test must precede GetCount
  // below.
  if (!pack || (type != ItemType::LargeGold && type != ItemType::LargeMatatabi)) return item.Description();
  return item.Description() + "\n\n" + Format(Localization::GetText("Common/HourCount"), 1) + ":" +
         pack->GetCount(IntegerEx(1)).ToString();
}

/// Who such a comrade is stays a surprise.
bool IsSecret(const IItemStatusData& item) {
  using enum SpecialStatusType;
  const SpecialStatusType type{item.Id()};
  // Once Has() is true, the same three ids are treated like any other item.
  return (type == Comrade10Release || type == Comrade11Release || type == Comrade12Release) && !item.Has();
}

}  // namespace

void ItemStatusDialog::OpenDialog(IItemStatusData& itemStatusData) {
  Present({});
  ShowName(itemStatusData);
  descriptionText->SetRichText(Describe(itemStatusData));
  itemIcon->SetData(&itemStatusData);
  // A secret item passes false to Tint, as the dialogs with levels do for an item not owned.
  itemIcon->SetIconColor(Tint(!IsSecret(itemStatusData)));
  rarityText->GetNode().SetActive(Define::GetItemKind(itemStatusData.Id()) == ItemKind::Common);
}

void ItemStatusDialog::Fields(FieldList& field) {
  DetailDialog::Fields(field);
  field("itemIcon", itemIcon);
  field("descriptionText", descriptionText);
}

}  // namespace Vessil::MainGame::UI
