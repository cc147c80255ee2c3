#pragma once

#include "mainscreen/summon/buttons/GachaButton.h"
#include "rules/Forward.h"

namespace Vessil::MainGame::UI {

/// Pays gems for a small or a large pull, written `<NormalGachaButton>`.
class NormalGachaButton : public GachaButton {
 public:
  void SetButton(const NormalGachaData& machine, GachaLotType lotType, const ItemStatusData& currency,
                 Action<GachaLotType> onClick, ScrollView* scrollRect = nullptr);

  void Fields(FieldList& field) override;

 private:
  bool CanPay() const override;

  Image* itemImage = nullptr;
  int consumptionCount = 0;
  Handle<const ItemStatusData> itemStatusData;
};

}  // namespace Vessil::MainGame::UI
