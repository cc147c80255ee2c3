#pragma once

#include <vector>

#include "engine/widgets/Image.h"
#include "rules/items/ItemStatusData.h"
#include "rules/skills/MainSkillManager.h"
#include "screens/training/TrainingTree.h"
#include "ui/button/CommonScrollButton.h"
#include "ui/button/NoticeIcon.h"
#include "ui/list/ZoomMap.h"

namespace Vessil::MainGame::UI {

/// The training's name with its requests, as rich text.
std::string TrainingName(const TrainingData& training);
/// "/5", or the slash and the infinity sign.
std::string TrainingLevelCap(const TrainingData& training);
/// Whether it is open, has a level left, and the protein would pay for that.
bool CanReinforce(const TrainingData& training, const ItemStatusData& protein);

/// The card of one training: a node of the tree, or the same on show elsewhere. It draws only while it is showing.
class TrainingPanel : public CommonScrollButton {
 public:
  void Initialize(const ItemStatusData& protein, const MainSkillManager& skills, Action<> clickCallback);
  /// Also takes the node's place on the map, and draws the connectors to its children.
  void SetData(const TrainingPanelData& data, ZoomMap& map);
  void SetData(Data::TrainingData& data);
  Data::TrainingData& TrainingData() const { return *trainingData; }

  void SetSelect(bool value);
  void SetTrainingNow(bool value);
  void DataUpdate();

  void Fields(FieldList& field) override;
  void Enabled() override { DataUpdate(); }

 private:
  void FrameLookUpdate(bool isUnlocked);
  void LevelUpdate(bool isUnlocked);

  Image* backFrameImage = nullptr;
  const Sprite* blueFrameSprite = nullptr;
  const Sprite* yellowLineFrameSprite = nullptr;
  const Sprite* blueLineFrameSprite = nullptr;
  Image* gaugeImage = nullptr;
  const Sprite* normalGaugeSprite = nullptr;
  const Sprite* rainbowGaugeSprite = nullptr;
  const Sprite* clearLineSprite = nullptr;
  const Sprite* dotLineSprite = nullptr;
  Image* skillIcon = nullptr;
  TextEx* skillNameText = nullptr;
  TextEx* skillValueText = nullptr;
  TextEx* skillLevel = nullptr;
  // Each of these two lies on a tag of its own.
  TextEx* trainingNowText = nullptr;
  TextEx* releaseTermText = nullptr;
  NoticeIcon* noticeIcon = nullptr;
  Node* selectImage = nullptr;

  bool isTraining = false, isSelect = false;
  Handle<Data::TrainingData> trainingData;
  const ItemStatusData* proteinStatusData = nullptr;
  const MainSkillManager* mainSkillManager = nullptr;
  std::vector<Image*> lineImageList;
};

}  // namespace Vessil::MainGame::UI
