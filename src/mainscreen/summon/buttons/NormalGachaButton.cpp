/*
 * Sets up a pull button priced in a currency item. SetButton fixes the price and icon for one
 * machine and draw type, then follows the item's quantity, so that each change runs
 * OnChangeQuantity again.
 */
#include "mainscreen/summon/buttons/NormalGachaButton.h"

#include "engine/scene/FieldList.h"
#include "engine/widgets/Image.h"
#include "rules/gacha/NormalGachaData.h"
#include "rules/items/ItemStatusData.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

void NormalGachaButton::SetButton(const NormalGachaData& machine, GachaLotType lotType, const ItemStatusData& currency,
                                  Action<GachaLotType> onClick, ScrollView* scrollRect) {
  // The button can be set again with another currency, so the old item must stop calling it first.
  if (itemStatusData) itemStatusData->OnChangeGameQuantityCallback.Unsubscribe(this);
  itemStatusData = &currency;
  // Read once here: a price that changes later shows only after another SetButton.
  consumptionCount = machine.GetGachaNeedGemCount(lotType);
  consumptionText->SetText(std::to_string(consumptionCount));
  itemImage->SetSprite(currency.IconSprite());
  Bind(machine, lotType, std::move(onClick), scrollRect);
  OnChangeQuantity();
  currency.OnChangeGameQuantityCallback.Subscribe(this, &NormalGachaButton::OnChangeQuantity);
}

// Holding exactly the price is enough: 300 held pays for 300, 299 does not. Without a currency
// nothing can be paid.
bool NormalGachaButton::CanPay() const { return itemStatusData && itemStatusData->Quantity() >= consumptionCount; }

void NormalGachaButton::Fields(FieldList& field) {
  GachaButton::Fields(field);
  field("itemImage", itemImage);
}

}  // namespace Vessil::MainGame::UI
