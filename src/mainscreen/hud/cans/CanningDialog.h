#pragma once

#include "mainscreen/Forward.h"
#include "mainscreen/frame/TaskDialog.h"

namespace Vessil::MainGame::UI {

/// The three cans, and the lasting bonus that all the videos ever watched add up to.
class CanningDialog : public TaskDialog {
 public:
  void Initialize(const CanningController& canningController, const BastetBenefitsController& benefits,
                  const UserStatusManager& userStatusManager);
  void OpenDialog() override;

  void Fields(FieldList& field) override;

 private:
  void SetBastetBeneBuffRateText();

  PointLevelGauge* videoCountGauge = nullptr;
  TextEx* bastetBenefitsAttackText = nullptr;
  TextEx* bastetBenefitsHPText = nullptr;
  CanningPanel* attackCanningPanel = nullptr;
  CanningPanel* coolTimeCanningPanel = nullptr;
  CanningPanel* dropCanningPanel = nullptr;
  const BastetBenefitsController* bastetBenefitsController = nullptr;
};

}  // namespace Vessil::MainGame::UI
