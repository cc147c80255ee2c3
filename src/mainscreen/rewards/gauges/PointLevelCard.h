#pragma once

#include <string>

#include "core/utility/NumeralEx.h"
#include "mainscreen/rewards/gauges/PointControllerLevelGauge.h"
#include "rules/families/ItemPointController.h"
#include "ui/button/SelectStatusButton.h"

namespace Vessil::MainGame::UI {

/// A factor as the percent that it adds: 1.25 reads "+25%".
std::string RateText(const NumeralEx& rate);

/// The level of a whole family and the button that raises it, written `<PointLevelCard>`. Its screen adds the labels
/// for what the level gives.
class PointLevelCard : public Component {
 public:
  /// `levelUp` runs for a tap, and over and over while the button is held.
  void Initialize(const Action<>& levelUp);
  void Bind(ItemPointController& controller);
  void Show(bool isAnimation);
  SelectStatusButton& LevelUpButton() const { return *itemPointLevelUpButton; }

  void Fields(FieldList& field) override;

 private:
  PointControllerLevelGauge* itemPointLevelGauge = nullptr;
  SelectStatusButton* itemPointLevelUpButton = nullptr;
  const ItemPointController* points = nullptr;
};

}  // namespace Vessil::MainGame::UI
