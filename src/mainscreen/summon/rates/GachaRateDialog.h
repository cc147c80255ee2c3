/*
 * Declares one dialog with two faces, chosen by the overload of OpenDialog: two arguments show a
 * single level, three show the step from one level to another. Both end in the base's OpenDialog
 * without arguments, which the overloads here would hide if the using-declaration did not bring it
 * back.
 */
#pragma once

#include <vector>

#include "core/define/GachaType.h"
#include "engine/base/Math.h"
#include "mainscreen/Forward.h"
#include "ui/dialog/BaseDialog.h"

namespace Vessil::MainGame::UI {

/// The chance of each rarity at one level of a machine, or how the chances have changed with a new level.
class GachaRateDialog : public BaseDialog {
 public:
  static constexpr Color WeaponArmorTitleColor = Color::FromRgb(0xFF4060);
  static constexpr Color SpecialMoveTitleColor = Color::FromRgb(0x177EE5);
  static constexpr Color TacticsTitleColor = Color::FromRgb(0xC357D9);
  static constexpr Color GuardianTitleColor = Color::FromRgb(0x00BFBF);

  void Initialize(const GachaDataController& controller);
  using BaseDialog::OpenDialog;
  void OpenDialog(GachaType type, int shownLevel);
  void OpenDialog(GachaType type, int lastLevel, int nowLevel);
  void SetTitleText(GachaType type);
  CommonButton* CloseButton() const { return closeButton; }

  void Fields(FieldList& field) override;

 private:
  void SetView(GachaType type, bool isLevelChange);
  void SetRates(GachaType type, int lastLevel, int nowLevel);
  Task<> RevealRoutine();

  // SetView shows levelUpObject for a change of level, and titleObject, rateDetailObject and
  // levelChangeObject for a single level.
  Node* titleObject = nullptr;
  StatusChange* levelStatus = nullptr;
  TextEx* levelText = nullptr;
  TextEx* typeTitleText = nullptr;
  Image* typeTitleImage = nullptr;
  Node* levelUpObject = nullptr;
  Node* rateDetailObject = nullptr;
  Node* levelChangeObject = nullptr;
  std::vector<StatusChange*> rateStatusList;  ///< From the commonest rarity up.
  CommonButton* levelDownButton = nullptr;
  CommonButton* levelUpButton = nullptr;
  LayoutGroup* verticalLayoutGroup = nullptr;
  Node* weaponArmorIcons = nullptr;
  Node* specialMoveIcons = nullptr;
  Node* tacticsIcons = nullptr;
  Node* guardianIcons = nullptr;
  // This and level are what the level buttons step from. The view of a level change leaves both as
  // they were.
  GachaType gachaType = GachaType::WeaponArmor;
  int level = 1;
  // Kept so that SetView can stop the reveal.
  TaskHandle animationRoutine;
  // Not owned: it must stay alive as long as the dialog can be opened.
  const GachaDataController* gachaDataController = nullptr;
};

}  // namespace Vessil::MainGame::UI
