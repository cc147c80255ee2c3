#pragma once

#include <span>
#include <vector>

#include "engine/widgets/ScrollView.h"
#include "screens/portrait/SacredBoxOpenAnimation.h"
#include "ui/screen/TapThroughScene.h"

namespace Vessil::MainGame::UI {

/// Lays sacred boxes out in rows and opens them one after another, scrolling along if they don't fit.
class SacredBoxOpenAnimationScroll : public TapThroughScene, public PressHandler {
 public:
  static constexpr int WidthItemMaxCount = 4;
  static constexpr Vec2 AnimationIconStartPosition{102, -345}, AnimationIconPositionDistance{146, -150};

  void StartAnimation(const std::vector<const SacredTreasureStatusData*>& treasures, Action<> onCloseCallback);

  void PointerClick(const PointerEvent& event) override;
  void Fields(FieldList& field) override;

 private:
  bool IsOpening() const override { return openAnimationRoutine.IsRunning(); }
  void Skip() override;

  std::span<SacredBoxOpenAnimation* const> Boxes() const { return {boxList.data(), boxCount}; }
  void PlaceBoxes();
  Task<> OpenAnimation();
  Task<> AutoScroll();
  Task<> MoveScroll(float targetPositionY);

  ScrollView* scroll = nullptr;
  Node* tapHint = nullptr;
  std::vector<SacredBoxOpenAnimation*> boxList;  ///< The first `boxCount` are in use.
  std::size_t boxCount = 0;
  TaskHandle openAnimationRoutine, autoScrollRoutine;
};

}  // namespace Vessil::MainGame::UI
