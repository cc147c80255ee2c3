#pragma once

#include "mainscreen/skills/SkillRequest.h"
#include "mainscreen/skills/SkillText.h"
#include "rules/tactics/TacticsStatusData.h"

namespace Vessil::MainGame::UI {

/// One link of a tactic's chain of skills.
class TacticsSkillPanel : public Component {
 public:
  static constexpr Color InactiveColor = Color::FromRgb(0x7AB1CC), ActiveColor = Color::FromRgb(0x1861F2);

  /// `isFrontValidity` is whether the chain reaches this link, and `isValidity` whether it goes on through it.
  void SetData(int level, const TacticsStatusData& tacticsStatusData, int number, bool isFrontValidity,
               bool isValidity);

  void Fields(FieldList& field) override;

 private:
  SkillRequest* skillRequest = nullptr;
  SkillText* skillText = nullptr;
  Node *lockOverlap = nullptr, *levelOpenTextPosition = nullptr;
  TextEx* levelOpenText = nullptr;
  Image *frontArrow = nullptr, *selfArrow = nullptr, *skillFrameImage = nullptr;
  Node *starCover = nullptr, *requestActiveObject = nullptr;
  const Sprite *activeSkillFrameSprite = nullptr, *inactiveSkillFrameSprite = nullptr;
};

}  // namespace Vessil::MainGame::UI
