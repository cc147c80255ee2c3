#pragma once

#include "mainscreen/summon/buttons/GachaButton.h"
#include "rules/Forward.h"

namespace Vessil::MainGame::UI {

/// Spends one of the guardian machine's tickets, written `<GuardianGachaButton>`.
class GuardianGachaButton : public GachaButton {
 public:
  void SetButton(const GuardianGachaData& machine, GachaLotType lotType, Action<GachaLotType> onClick,
                 ScrollView* scrollRect = nullptr);
  void RemainingUpdate();

 private:
  bool CanPay() const override;

  Handle<const GuardianGachaData> guardianGachaData;
};

}  // namespace Vessil::MainGame::UI
