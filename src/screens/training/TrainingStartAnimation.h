#pragma once

#include "rules/PlayerDataManager.h"
#include "screens/training/TrainingPanel.h"
#include "ui/screen/TapThroughScene.h"

namespace Vessil::MainGame::UI {

/// The whistle that starts a training. It goes by itself, or at a tap.
class TrainingStartAnimation : public TapThroughScene {
 public:
  void Initialize(const PlayerDataManager& player);
  void StartAnimation(TrainingData& training, Action<> onCloseAction);

  void Fields(FieldList& field) override;

 private:
  void Skip() override { EndAnimation(); }

  TrainingPanel* trainingButton = nullptr;
};

}  // namespace Vessil::MainGame::UI
