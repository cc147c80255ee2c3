/*
 * Adds an amount to the item's icon and decides whether it is worth showing. The item words its
 * own amount, so it has to be set before the count.
 */
#include "mainscreen/rewards/icons/ItemCountIcon.h"

#include "core/define/Define.h"
#include "core/define/ItemKind.h"
#include "core/define/ItemType.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

namespace {

bool IsCountedInTime(int id) {
  return ItemType{id} == ItemType::LargeGold || ItemType{id} == ItemType::LargeMatatabi ||
         Define::GetItemKind(id) == ItemKind::SpecialStatus;
}

}  // namespace

void ItemCountIcon::SetData(IItemStatusData* item, const INumeralEx& amount) {
  SetData(item);
  SetCount(amount);
}

void ItemCountIcon::SetCount(const INumeralEx& amount) {
  count = amount;
  const IItemStatusData* item = StatusData();
  // With `isOnceNoneText` set, 2 shows and 1 is hidden, unless the item is counted in time.
  countText->GetNode().SetActive(count > 1 || !isOnceNoneText || (item && IsCountedInTime(item->Id())));
  if (item) countText->SetText(item->CountText(count));
}

void ItemCountIcon::SetOnceNoneText(bool value) {
  // The amount is kept so that a change of this rule can be applied at once.
  isOnceNoneText = value;
  SetCount(count);
}

void ItemCountIcon::SetCountTextEnabled(bool isEnabled) { countText->SetEnabled(isEnabled); }

void ItemCountIcon::Fields(FieldList& field) {
  ItemIcon::Fields(field);
  field("countText", countText);
  field("isOnceNoneText", isOnceNoneText);
}

}  // namespace Vessil::MainGame::UI
