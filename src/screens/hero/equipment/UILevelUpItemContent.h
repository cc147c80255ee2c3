#pragma once

#include "mainscreen/frame/CharacterFigure.h"
#include "mainscreen/frame/IChannelManager.h"
#include "mainscreen/rewards/equipment/ReinforceLevelUpItemIconScroll.h"
#include "mainscreen/rewards/gauges/PointLevelCard.h"
#include "rules/gear/WeaponStatusController.h"
#include "screens/details/LevelUpItemStatusDialog.h"

namespace Vessil::MainGame::UI {

/// Base of the pages that show a family of levelled items: its grid, its point level, the button that levels all of
/// it, and what the level-up button of an item's dialog does.
class UILevelUpItemContent : public Component, public IChannelContent {
 public:
  /// The hero in the page's picture holds the equipped weapon.
  void FollowWeapon(const WeaponStatusController& controller);
  void Close() override;

  ReinforceLevelUpItemIconScroll& ReinforceIconScroll() const { return *reinforceIconScroll; }
  SelectStatusButton& AllLevelUpButton() const { return *allLevelUpButton; }
  SelectStatusButton& ItemPointLevelUpButton() const { return pointCard->LevelUpButton(); }

  void Fields(FieldList& field) override;

 protected:
  void Initialize();
  bool IsShown() const { return GetNode().IsActiveSelf(); }
  /// Shows the page, and fills its grid and its gauge from the family.
  void ShowFamily();
  void SetGauge(bool isAnimation);
  void SetAllLevelUpButton();
  /// Levels the dialog's item.
  void LevelUp();
  /// With no animation, and without its close action.
  void HideDialog();

  virtual class LevelUpItemStatusController& LevelUpItemStatusController() const = 0;
  /// The factor that the family's point level gives.
  virtual const NumeralEx& Rate() const = 0;
  virtual LevelUpItemStatusDialog& Dialog() const = 0;
  /// Null while the dialog is closed.
  virtual LevelUpItemStatusData* DialogItem() const = 0;
  /// Redraws the page's own parts after levels were gained.
  virtual void LevelsChanged() = 0;

  ReinforceLevelUpItemIconScroll* reinforceIconScroll = nullptr;

 private:
  void OnClickAllLevelUpButton();
  void SetWeapon();

  CharacterFigure* heroAnimation = nullptr;
  SelectStatusButton* allLevelUpButton = nullptr;
  PointLevelCard* pointCard = nullptr;
  TextEx* rateText = nullptr;
  const WeaponStatusController* weapons = nullptr;
};

}  // namespace Vessil::MainGame::UI
