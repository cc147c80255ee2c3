/*
 * Declares the kizuna tab, where one button of the tree is selected at a time and the level panel
 * always speaks of that one. Initialize builds the tree and makes the first selection, so it must
 * run before Open or SelectData. Redraw covers the whole tab, SkillUIUpdate the panel alone.
 */
#pragma once

#include <vector>

#include "mainscreen/frame/IChannelManager.h"
#include "mainscreen/levels/LevelCostButton.h"
#include "rules/Forward.h"
#include "rules/kizuna/KizunaBoostController.h"
#include "screens/comrades/kizuna/KizunaBoostButton.h"

namespace Vessil::MainGame::UI {

/// The kizuna tab: the tree of boosts on a map, over the panel that levels the selected one.
class UIKizunaBoostContent : public Component, public IChannelContent {
 public:
  void Initialize(KizunaBoostController& kizunaBoostController, const MainSkillManager& mainSkillManager);
  void Open() override;
  void Close() override;

  // Needs a selection, which Initialize provides for a tree with at least one node.
  KizunaBoostData& SelectData() const { return selectButton->KizunaBoostData(); }
  SelectStatusButton& LevelUpButton() const { return *levelUpButton; }

  void Fields(FieldList& field) override;

 private:
  void BuildTree(const MainSkillManager& mainSkillManager);
  void SelectFirstUseful();
  void OnClickButton(KizunaBoostButton& button);
  void OnLevelUp();
  void Redraw();
  void SkillUIUpdate();

  ZoomMap* map = nullptr;
  KizunaBoostButton* buttonTemplate = nullptr;
  Image* skillIconImage = nullptr;
  TextEx *pointText = nullptr, *skillNameText = nullptr, *levelText = nullptr, *valueText = nullptr;
  TextEx* hintText = nullptr;
  Node* lockImage = nullptr;
  LevelCostButton* levelUpButton = nullptr;
  NoticeIcon* noticeIcon = nullptr;

  KizunaBoostController* controller = nullptr;
  std::vector<KizunaBoostButton*> buttonList;  ///< Those with a highest level come first.
  KizunaBoostButton* selectButton = nullptr;
  // Cleared by the first Open, which picks a useful node in place of the initial selection.
  bool isFirst = true;
};

}  // namespace Vessil::MainGame::UI
