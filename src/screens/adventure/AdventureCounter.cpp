/*
 * Keeps an item button's number and silhouette in step with the player's quantity: Initialize
 * paints both once, and a subscription repaints them at later quantity changes.
 */
#include "screens/adventure/AdventureCounter.h"

#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"

namespace Vessil::MainGame::UI {

void AdventureCounter::Initialize(const ItemStatusData& item, const AdventurePanel& area) {
  constexpr float CountingTime = 0.5f;
  itemStatusData = &item;
  panel = &area;
  SetSprite(item.IconSprite());
  SetItemIcon();
  itemText->SetNumeral(NumeralEx(item.Quantity()));
  item.OnChangeGameQuantityCallback.Subscribe(this, [this] {
    SetItemIcon();
    itemText->SetNumeralAnimation(NumeralEx(itemStatusData->Quantity()), CountingTime);
  });
}

// The subscription covers quantity changes alone. After the panel's open state changes, the caller
// has to run this again.
void AdventureCounter::SetItemIcon() {
  const bool isKnown = panel->IsOpen() || itemStatusData->Has();
  SetColor(isKnown ? Color::White() : Color::Black());
  itemText->GetNode().SetActive(isKnown);
  lockImage->SetActive(!isKnown);
}

void AdventureCounter::Fields(FieldList& field) {
  CommonButton::Fields(field);
  field("itemText", itemText);
  field("lockImage", lockImage);
}

}  // namespace Vessil::MainGame::UI
