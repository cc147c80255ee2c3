/*
 * Declares the training tab, which ties the zoomable tree, the start button, the dialog of running
 * trainings and the start animation together. Initialize must run before Open, because it creates
 * the panels and sets the model pointers that the other methods use without a check. The selected
 * panel is the state that most of them share.
 */
#pragma once

#include <vector>

#include "engine/widgets/Button.h"
#include "mainscreen/frame/IChannelManager.h"
#include "mainscreen/rewards/icons/ItemIcon.h"
#include "screens/training/TrainingNowDialog.h"
#include "screens/training/TrainingStartAnimation.h"

namespace Vessil::MainGame::UI {

/// The training tab: the tree, and under it the button that starts the selected training.
class UITrainingContent : public Component, public IChannelContent {
 public:
  void Initialize(const PlayerDataManager& player, Action<> onClickDungeonButton);

  void Open() override;
  void Close() override;
  // Counts the dialog only while it is animating; one that merely stands open does not make this
  // true.
  bool IsOpenDialog() const override { return trainingStartAnimation->IsShown() || trainingNowDialog->IsAnimation(); }

  /// The next opening moves the selection to a training that can be started, or to the nearest thing.
  void OpenSelectPossibleReinforce() { isOpenSelectPossibleReinforce = true; }
  // Moves the mark from the former panel to this one and updates the button area.
  void SetSelectData(TrainingPanel& panel);
  /// Null before the first opening.
  TrainingData* SelectTrainingData() const;
  SelectStatusButton& StartTrainingButton() const { return *startTrainingButton; }

  void Fields(FieldList& field) override;

 private:
  void BuildTree(const MainSkillManager& skills);
  void BuildBackground(float height);
  void Subscribe(const PlayerDataManager& player);
  TrainingPanel* FindPossibleReinforce() const;
  bool CanStart(const TrainingData& training) const;

  void Refresh();
  void ButtonUpdate();
  void AnimationUpdate();
  void SetNoticeIcon();

  void OnStartTraining();
  void OpenBlackPanel();
  void CloseBlackPanel();
  // Switches the black panel and the lifted sorting orders as one, so that they cannot drift
  // apart.
  void SetPickingSecond(bool isPicking);

  ZoomMap* map = nullptr;
  TrainingPanel* panelTemplate = nullptr;
  // The first shaded band, copied for the deeper ones.
  Node* backgroundImage = nullptr;
  Node* heroIcon = nullptr;
  TextEx* heroLevelText = nullptr;
  TrainingCats* cats = nullptr;
  Node* statusParent = nullptr;
  ItemIcon* haveProteinIcon = nullptr;
  TextEx* haveProteinText = nullptr;
  SelectStatusButton* startTrainingButton = nullptr;
  Node* levelMaxObject = nullptr;
  TextEx* trainingTimeText = nullptr;
  Image* proteinIcon = nullptr;
  TextEx* useProteinText = nullptr;
  Node* shortingIcon = nullptr;
  CommonButton* dungeonButton = nullptr;
  TrainingNowDialog* trainingNowDialog = nullptr;
  TrainingStartAnimation* trainingStartAnimation = nullptr;
  Engine::Button* blackPanel = nullptr;
  NoticeIcon* noticeIcon = nullptr;

  // One for each node of the tree, children before their parent. FindPossibleReinforce settles
  // ties by this order.
  std::vector<TrainingPanel*> trainingPanelList;
  // Points to one of the panels above, or is null until something is selected.
  TrainingPanel* selectTrainingButton = nullptr;
  // Starts as true so that the first opening selects a training; Open resets it.
  bool isOpenSelectPossibleReinforce = true;
  const HeroStatusController* heroStatusController = nullptr;
  TrainingDataController* trainingController = nullptr;
  // Not const, since starting a training spends from it.
  ItemStatusData* proteinStatusData = nullptr;
  const SpecialStatusData* proteinDiscountData = nullptr;
  const SpecialStatusData* shortingData = nullptr;
};

}  // namespace Vessil::MainGame::UI
