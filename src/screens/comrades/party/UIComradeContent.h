/*
 * Keeps one comrade as the subject of a whole tab, together with the widgets that show it and the
 * dialogs and animations that work on it. Everything turns on selectStatusData: the evolution
 * dialog and the accessor dereference it, so a comrade must have been selected before either is
 * used. That pointer, the controllers and the widgets all start as null and have to be set before
 * the tab is first opened. Hiding the tab leaves the selection as it is.
 */
#pragma once

#include <vector>

#include "mainscreen/frame/IChannelManager.h"
#include "mainscreen/levels/LevelCostButton.h"
#include "mainscreen/levels/LevelUpHold.h"
#include "mainscreen/summon/comrades/ComradeEvolutionAnimation.h"
#include "mainscreen/summon/comrades/GetComradeAnimation.h"
#include "screens/Forward.h"
#include "screens/comrades/dialogs/ComradeEvolutionDialog.h"
#include "screens/comrades/dialogs/KnowledgeSelectDialog.h"
#include "screens/comrades/party/ComradeIconButton.h"

namespace Vessil::MainGame::UI {

/// The comrade tab: one selected comrade to hire, level, teach and evolve, over the cards of all.
class UIComradeContent : public Component, public IChannelContent {
 public:
  void Initialize(PlayerDataManager& player, MoveUIIconController& kizunaIcons,
                  Action<ComradeStatusData&> onStartQuest);
  void Open() override;
  // Hides the node and nothing more. selectStatusData is not cleared, so the selection outlasts
  // the closing.
  void Close() override { GetNode().SetActive(false); }
  bool IsOpenDialog() const override;
  void AllCloseDialog();
  // Needs a selected comrade, as the null that selectStatusData starts with must not be
  // dereferenced.
  void OpenComradeEvolutionDialog() { comradeEvolutionDialog->OpenDialog(*selectStatusData); }
  /// For a comrade that has just evolved; it becomes the selected one.
  void StartComradeEvolutionAnimation(ComradeStatusData& comrade, Action<> onCloseAction);

  SelectStatusButton& ReleaseButton() const { return *releaseButton; }
  SelectStatusButton& LevelUpButton() const { return *levelUpButton; }
  SelectStatusButton& ChangeKnowledgeButton() const { return *changeKnowledgeButton; }
  // The list itself can't be changed through this reference, but the buttons in it can.
  const std::vector<ComradeIconButton*>& ComradeIconButtonList() const { return comradeIconButtonList; }
  ComradeStatusData& SelectStatusData() const { return *selectStatusData; }
  // The type is written with UI:: here and in the next two accessors because each method has the
  // name of its return type, which hides that type inside the class.
  UI::KnowledgeSelectDialog& KnowledgeSelectDialog() const { return *knowledgeSelectDialog; }
  UI::GetComradeAnimation& GetComradeAnimation() const { return *getComradeAnimation; }
  UI::ComradeEvolutionAnimation& ComradeEvolutionAnimation() const { return *comradeEvolutionAnimation; }

  void Fields(FieldList& field) override;
  // Drops a level-up hold that is still under way, so that it can't go on from its old state when
  // the tab is next enabled.
  void Disabled() override { hold.Reset(); }

 private:
  void InitializeIcons();
  void InitializeButtons(const PlayerDataManager& player);
  void SortingComradeButton();
  void SetComradeData(ComradeStatusData& comrade);
  void Release();
  bool LevelUp(int attempts);
  void FlyKizunaPoints(int count);

  // Asks for the whole hierarchy, so it is also false when a parent is hidden while this node
  // itself is still active.
  bool IsShowing() const { return GetNode().IsActiveInHierarchy(); }
  void UpdateComradeData();
  void AttackReflesh();
  void UiUpdate();
  void GoldUpdate();
  void MatatabiUpdate();
  void UpdateNoticeIcon();

  CharacterFigure* figure = nullptr;
  LevelUpGlow* reinforceEffect = nullptr;
  TextEx *nameText = nullptr, *levelText = nullptr, *evolutionCountText = nullptr;
  TextEx *attackText = nullptr, *attackSpeedText = nullptr;
  TextEx *goldText = nullptr, *matatabiText = nullptr, *kizunaPointText = nullptr, *needGoldText = nullptr;
  TextEx *openTermText = nullptr, *levelUpLockText = nullptr;
  std::vector<KnowledgeSelectButton*> knowledgeButtons;
  KnowledgeCounts* knowledgeCounts = nullptr;
  CommonButton* profileButton = nullptr;
  LevelCostButton *releaseButton = nullptr, *levelUpButton = nullptr;
  SelectStatusButton *changeKnowledgeButton = nullptr, *evolutionButton = nullptr;
  NoticeIcon* noticeIcon = nullptr;
  std::vector<ComradeIconButton*> comradeIconButtonList;
  UI::KnowledgeSelectDialog* knowledgeSelectDialog = nullptr;
  ProfileDialog* profileDialog = nullptr;
  ComradeEvolutionDialog* comradeEvolutionDialog = nullptr;
  UI::GetComradeAnimation* getComradeAnimation = nullptr;
  UI::ComradeEvolutionAnimation* comradeEvolutionAnimation = nullptr;

  // Pointer to const: the tab can read the comrades' state through it, but changes have to go
  // another way.
  const ComradeStatusController* comradeStatusController = nullptr;
  MoveUIIconController* kizunaPointIconController = nullptr;
  ComradeStatusData* selectStatusData = nullptr;
  ComradePurse purse;
  LevelUpHold hold;
};

}  // namespace Vessil::MainGame::UI
