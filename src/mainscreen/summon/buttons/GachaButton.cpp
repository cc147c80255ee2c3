/*
 * Ties a button to one machine and one kind of pull. `Bind` stores both and follows the machine's
 * draw count for the label, while `OnChangeQuantity` sets the state and the price colour by
 * `CanPay`.
 */
#include "mainscreen/summon/buttons/GachaButton.h"

#include "core/define/ColorDefine.h"
#include "engine/scene/FieldList.h"
#include "mainscreen/summon/Summoning.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

void GachaButton::Bind(const GachaData& machine, GachaLotType lotType, Action<GachaLotType> onClick,
                       ScrollView* scrollRect) {
  // Without this, the machine bound before would go on calling the button. Only a pointer is kept,
  // so a machine has to outlive its binding.
  if (gachaData) gachaData->OnChangeLotCount.Unsubscribe(this);
  gachaData = &machine;
  gachaLotType = lotType;
  onClickCallback = std::move(onClick);
  SelectStatusButton::SetClick([this] { OnClickCallback(); });
  SetScroll(scrollRect);
  SetLotCountText();
  machine.OnChangeLotCount.Subscribe(this, &GachaButton::SetLotCountText);
}

void GachaButton::OnChangeQuantity() {
  SetPossible(CanPay());
  consumptionText->SetColor(IsEnable() ? Color::White() : ColorDefine::Red);
}

void GachaButton::SetLotCountText() {
  countText->SetText(LotCountText(gachaData->GetGachaLotCount(gachaLotType)));
  countText->SetColor(gachaData->IsGachaLotUp() ? ColorDefine::Yellow2 : Color::White());
}

void GachaButton::OnClickCallback() {
  // Asked again at the click, so the pull does not rest on how the button last looked.
  if (CanPay()) onClickCallback(gachaLotType);
}

void GachaButton::Fields(FieldList& field) {
  SelectStatusButton::Fields(field);
  field("countText", countText);
  field("consumptionText", consumptionText);
}

}  // namespace Vessil::MainGame::UI
