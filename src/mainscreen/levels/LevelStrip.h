#pragma once

#include <string>

#include "engine/widgets/Image.h"
#include "mainscreen/rewards/gauges/GaugeAnimation.h"
#include "rules/families/LevelUpItemStatusData.h"
#include "ui/decoration/GradationController.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

/// Rich text: a small "Lv." and the number.
std::string LevelText(int level, int wordSize);
/// The same, or "MAX".
std::string LevelText(int level, int wordSize, bool isMax);

/// A bar of what has been gathered towards the next level, written `<LevelStrip>`. It turns gold when that is enough.
class LevelStrip : public Component {
 public:
  void SetProgress(int held, int needed, bool isReady);
  /// The copies towards the item's next level or, at its highest, towards a merge.
  void SetCopies(const LevelUpItemStatusData& item);
  /// Full and gold, with no count.
  void SetMax();
  /// Flashes for a level gained; `Clear` ends that.
  void PlayLevelUp();
  void Clear();

  void Fields(FieldList& field) override;

 private:
  void Fill(float amount, bool isGold);

  Image* gaugeImage = nullptr;
  GradationController* gaugeGradation = nullptr;
  TextEx* quantityText = nullptr;
  Node* readyMark = nullptr;
  GaugeAnimation* gaugeAnimation = nullptr;
};

}  // namespace Vessil::MainGame::UI
