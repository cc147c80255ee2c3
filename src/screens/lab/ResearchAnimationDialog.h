#pragma once

#include <vector>

#include "engine/widgets/Image.h"
#include "mainscreen/frame/CharacterSkeletonGraphic.h"
#include "mainscreen/rewards/icons/ItemIcon.h"
#include "rules/account/UserStatusManager.h"
#include "screens/lab/ResearchPanel.h"
#include "ui/screen/TapThroughScene.h"

namespace Vessil::MainGame::UI {

/// The brew and its verdict. A tap skips the first and then the second, except that a success must mostly be seen.
class ResearchAnimationDialog : public TapThroughScene {
 public:
  void Initialize(const ComradeStatusData& comrade, const SpecialStatusData& failureRisingSuccessRateUp);
  /// For a research whose outcome has been applied already.
  void OpenDialog(const ResearchData& research, bool isSuccessful, Action<> onCloseAction);

  void Fields(FieldList& field) override;
  void Disabled() override;

 private:
  static constexpr auto AnimationNameSuccess = "Success";
  static constexpr auto AnimationSuccessFlag = "IsSuccess";

  void ShowResult(const ResearchData& research);
  void StopVerdictSound();
  bool CanSkip() const override;
  void Skip() override;

  TextEx* specialMoveName = nullptr;
  std::vector<ItemIcon*> specialMoveIconList;
  TextEx* lastLevelText = nullptr;
  TextEx* nowLevelText = nullptr;
  CharacterSkeletonGraphic* comradeAnimation = nullptr;
  TextEx* resultText = nullptr;
  TextEx* resultDetailText = nullptr;
  Image* failureRisingSuccessRateUpIcon = nullptr;
  Image* resultBackImage = nullptr;
  ResearchPanel* researchPanel = nullptr;

  const SpecialStatusData* failureRisingSuccessRateUpData = nullptr;
  bool isSuccess = false;
  std::shared_ptr<SoundData> effectSoundData;
};

}  // namespace Vessil::MainGame::UI
