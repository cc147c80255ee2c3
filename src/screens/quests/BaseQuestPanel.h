#pragma once

#include "mainscreen/rewards/gauges/GaugeAnimation.h"
#include "screens/quests/QuestPanelData.h"
#include "screens/quests/QuestRow.h"
#include "services/ads/AdButton.h"
#include "ui/decoration/GradationController.h"

namespace Vessil::MainGame::UI {

/// A row that follows a quest: its wording, its gauge and the button that claims it.
class BaseQuestPanel : public QuestRow {
 public:
  /// Null until the row is first bound.
  const std::shared_ptr<QuestPanelData>& QuestData() const { return questData; }
  void ContentReflesh();
  std::string GetText() const;
  /// Ends the gauge's flash, and the claim loop without granting.
  void StayAnimation();

  void Fields(FieldList& field) override;
  void Enabled() override;

 protected:
  /// Lets go of the quest before, and shows this one.
  void Follow(std::shared_ptr<QuestPanelData> data);
  IQuestData& Quest() const { return questData->QuestData(); }
  /// Whether a value beyond the target is told.
  virtual bool IsValueOver() const { return true; }
  virtual void ContentReflesh(bool isReceive, bool isPossibleGetReward, int value, float questValue);

  GaugeAnimation* gaugeAnimation = nullptr;
  AdButton* rewardButton = nullptr;

 private:
  Image* gaugeImage = nullptr;
  GradationController* gaugeGradation = nullptr;
  TextEx* gaugeCountText = nullptr;
  std::shared_ptr<QuestPanelData> questData;
};

}  // namespace Vessil::MainGame::UI
