#pragma once

#include "engine/animation/ClipListener.h"
#include "mainscreen/frame/CharacterSkeletonGraphic.h"
#include "screens/training/TrainingPanel.h"
#include "ui/screen/TapThroughScene.h"

namespace Vessil::MainGame::UI {

/// Celebrates a collected training: the skill, its old and new value, and the level, which its clip steps up.
class TrainingCompleteDialog : public TapThroughScene, public ClipListener {
 public:
  void Initialize(const ComradeStatusData& comrade, const MainSkillManager& skills);
  /// For a training that has its new level already.
  void OpenDialog(const TrainingData& training, Action<> onCloseAction);
  void SetLevel(int level);
  void SetNowLevel() { SetLevel(trainingData->Level()); }

  void ClipMethods(ClipMethodList& method) override;
  void Fields(FieldList& field) override;

 private:
  CharacterSkeletonGraphic* heroAnimation = nullptr;
  CharacterSkeletonGraphic* comradeAnimation = nullptr;
  Image* skillIcon = nullptr;
  TextEx* skillNameText = nullptr;
  TextEx* skillValueText = nullptr;
  TextEx* skillNextValueText = nullptr;
  TextEx* skillLevel = nullptr;
  const MainSkillManager* mainSkillManager = nullptr;
  const TrainingData* trainingData = nullptr;
};

}  // namespace Vessil::MainGame::UI
