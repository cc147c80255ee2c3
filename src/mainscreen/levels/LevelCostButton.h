#pragma once

#include <string>

#include "engine/widgets/Image.h"
#include "ui/button/SelectStatusButton.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

/// A button that buys a level, with its price on it, written `<LevelCostButton>`.
class LevelCostButton : public SelectStatusButton {
 public:
  static constexpr int MaxStatus = 2;

  /// Gold with a white price, or grey with a red one. It stays enabled, so that a tap can say what is lacking.
  void ShowCost(std::string cost, bool isAffordable, const char* captionTerm = "Common/LevelUp");
  /// Disabled, and reading "MAX".
  void ShowMax();
  void SetCostIcon(const Sprite* sprite) { costIcon->SetSprite(sprite); }
  /// Until the next `ShowCost`.
  void SetCostColor(Color color) { costText->SetColor(color); }

  void Fields(FieldList& field) override;

 private:
  Image* costIcon = nullptr;
  TextEx* costText = nullptr;
};

}  // namespace Vessil::MainGame::UI
