/*
 * Splits an item's amount into a count and a name and shows each in its own text.
 */
#include "shop/packs/ItemNameIcon.h"

#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

void ItemNameIcon::SetCount(const INumeralEx& amount) {
  ItemCountIcon::SetCount(amount);
  // Without item data there is no name to build, so only the base class's work is done.
  if (!StatusData()) return;
  const auto [countPart, namePart] = StatusData()->CountAndNameText(amount);
  nameText->SetText(namePart);
  countText->SetText(countPart);
  if (countPart.empty()) countText->GetNode().SetActive(false);
}

void ItemNameIcon::Fields(FieldList& field) {
  ItemCountIcon::Fields(field);
  field("nameText", nameText);
}

}  // namespace Vessil::MainGame::UI
