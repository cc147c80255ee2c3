#pragma once

#include <vector>

#include "rules/account/UserStatusManager.h"
#include "screens/training/ProteinRain.h"
#include "screens/training/TrainingCats.h"
#include "screens/training/TrainingCompleteDialog.h"
#include "screens/training/TrainingGauge.h"
#include "services/ads/AdButton.h"
#include "ui/button/SelectStatusButton.h"
#include "ui/dialog/BaseDialog.h"

namespace Vessil::MainGame::UI {

/// Some timer has not run out yet.
bool IsAnyUnfinished(const TrainingDataController& controller);

/// The gym, which covers the tree while trainings run: their countdowns, and the ways to finish the selected one.
class TrainingNowDialog : public BaseDialog {
 public:
  void Initialize(const PlayerDataManager& player, Action<> onAddTraining);
  bool IsAnimation() const { return trainingCompleteDialog->IsShown(); }

  void Fields(FieldList& field) override;
  void Enabled() override;
  void Disabled() override;

 private:
  /// Null while nothing is being trained.
  const TrainingTimeData* SelectData() const;
  bool HasVideoLeft() const;

  void DataUpdate();
  void CheckTraining();
  void ButtonUpdate();
  void AnimationUpdate();
  void UpdatePlusButtonNoticeIcon();

  void OnCompleteTraining();
  void OnTrainingShorting();
  void TrainingCompleteShort();

  TextEx* trainingNowText = nullptr;
  // One of each for every training that can run at once.
  std::vector<TrainingPanel*> trainingPanelList;
  std::vector<TrainingGauge*> trainingGaugeList;
  std::vector<Node*> shoritingIconList;
  TextEx* haveGemText = nullptr;
  CommonButton* plusButton = nullptr;
  NoticeIcon* plusButtonNoticeIcon = nullptr;
  AdButton* shortenTrainingButton = nullptr;
  SelectStatusButton* doneNowButton = nullptr;
  CommonButton* completeTrainingButton = nullptr;
  TrainingCats* cats = nullptr;
  ProteinRain* proteinRange = nullptr;
  TrainingCompleteDialog* trainingCompleteDialog = nullptr;

  ItemStatusData* gemStatusData = nullptr;
  const ItemStatusData* proteinStatusData = nullptr;
  const SpecialStatusData* shortingData = nullptr;
  TrainingDataController* trainingController = nullptr;
  std::size_t selectIndex = 0;
};

}  // namespace Vessil::MainGame::UI
