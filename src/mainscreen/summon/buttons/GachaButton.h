#pragma once

#include "engine/base/Handle.h"
#include "rules/gacha/GachaData.h"
#include "ui/button/SelectStatusButton.h"

namespace Vessil::MainGame::UI {

/// What the buttons of paid pulls share: a label with the size of the draw, which follows the machine's boosts, and a
/// price that turns red when the player cannot pay it.
class GachaButton : public SelectStatusButton {
 public:
  using SelectStatusButton::SetClick;
  void SetClick(Action<GachaLotType> onClick) { onClickCallback = std::move(onClick); }

  void OnChangeQuantity();
  void SetLotCountText();
  void OnClickCallback();

  void Fields(FieldList& field) override;

 protected:
  void Bind(const GachaData& machine, GachaLotType lotType, Action<GachaLotType> onClick, ScrollView* scrollRect);
  virtual bool CanPay() const = 0;

  TextEx* consumptionText = nullptr;

 private:
  TextEx* countText = nullptr;
  Handle<const GachaData> gachaData;
  GachaLotType gachaLotType = GachaLotType::LowGacha;
  Action<GachaLotType> onClickCallback;
};

}  // namespace Vessil::MainGame::UI
