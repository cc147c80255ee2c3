#pragma once

#include <limits>

#include "engine/animation/Animator.h"
#include "engine/skeleton/SkeletonGraphic.h"
#include "mainscreen/levels/LevelStrip.h"
#include "mainscreen/rewards/equipment/LevelUpEffect.h"
#include "mainscreen/rewards/icons/ItemIcon.h"
#include "rules/sacredtreasures/SacredTreasureStatusData.h"

namespace Vessil::MainGame::UI {

/// A sacred treasure as it stands on its shelf: it floats and glows once it has been found.
class SacredTreasureIcon : public ItemIcon {
 public:
  static constexpr double Never = -std::numeric_limits<double>::infinity();
  static constexpr float NotHavePositionY = 23, HasPositionY = 27;

  /// Fills the strip with the copies that wait to become levels; hides it for a treasure not yet found.
  static void ShowCopies(LevelStrip& strip, const class SacredTreasureStatusData& treasure);

  void Initialize(Action<> clickCallback) { button->SetClick(std::move(clickCallback)); }
  void SetPress(Action<> pressCallback) { button->SetPress(0.15f, std::move(pressCallback)); }
  void ButtonPointerExit() { button->CancelTouch(); }
  using ItemIcon::SetData;
  /// `levelUpTime` is when it last gained a level, in real seconds since start-up.
  void SetData(class SacredTreasureStatusData& treasure, double levelUpTime);
  class SacredTreasureStatusData* SacredTreasureStatusData() const;
  /// Makes the cell a plain picture.
  void SetIconMode();

  void Fields(FieldList& field) override;

 private:
  void Float(bool isFloating, float y);

  CommonScrollButton* button = nullptr;
  LevelStrip* levelStrip = nullptr;
  Animator *flyAnimator = nullptr, *starAnimation = nullptr;
  Image* backEffect = nullptr;
  SkeletonGraphic* effect = nullptr;
  TextEx* levelText = nullptr;
  Node* possibleLevelUpIconObject = nullptr;
  LevelUpEffect* levelUpEffect = nullptr;
};

}  // namespace Vessil::MainGame::UI
