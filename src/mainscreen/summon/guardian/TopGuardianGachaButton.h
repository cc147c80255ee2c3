#pragma once

#include <vector>

#include "engine/animation/ClipListener.h"
#include "mainscreen/Forward.h"
#include "ui/button/CommonButton.h"

namespace Vessil::MainGame::UI {

/// The side button of the guardian summon. It bursts into colour when a pull arrives, counts the stages to the next one
/// while it is grey, and goes once this life has no more to give.
class TopGuardianGachaButton : public CommonButton, public ClipListener {
 public:
  void Initialize(const ReincarnationController& reincarnationController, const StageDataController& stages,
                  const GuardianGachaData& machine);
  /// Whether a pull is waiting; turning it on plays the burst.
  void SetActive(bool value);
  void StatusUpdate();
  /// The same, unless the burst is playing.
  void ButtonStatusUpdate();

  void Fields(FieldList& field) override;
  void ClipMethods(ClipMethodList& method) override;
  void Disabled() override;

 private:
  void AnimatorStatusUpdate();

  Animator* animator = nullptr;
  SkeletonGraphic* effect = nullptr;
  std::vector<Image*> buttonImageList;
  TextEx* progressText = nullptr;
  NoticeIcon* noticeIcon = nullptr;
  bool isActive = false, isAnimation = false;
  int maxStageId = -1;  ///< The stage before the last that grants a pull.
  const StageDataController* stageDataController = nullptr;
  const GuardianGachaData* guardianGachaData = nullptr;
};

}  // namespace Vessil::MainGame::UI
