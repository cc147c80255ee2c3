#pragma once

#include "engine/animation/Animator.h"
#include "mainscreen/skills/SkillText.h"
#include "rules/research/ResearchData.h"

namespace Vessil::MainGame::UI {

/// One level of a move's research: what it brings, and whether it is done, next or still locked.
class ResearchPanel : public Component {
 public:
  void SetData(const ResearchData& research, int index, bool isAnimation);
  /// Leaves only the number and the description.
  void SetSimple();

  void Fields(FieldList& field) override;
  void Enabled() override { PlayStar(); }

 private:
  static constexpr auto AnimationNameStay = "Stay", AnimationNameBound = "Bound";

  void PlayStar() { starAnimation->Play(isBound ? AnimationNameBound : AnimationNameStay); }

  TextEx* researchLevelText = nullptr;
  SkillText* statusText = nullptr;
  Animator* starAnimation = nullptr;
  Node* completeObject = nullptr;
  Node* successRateObject = nullptr;
  TextEx* successRateText = nullptr;
  Node* lockObject = nullptr;
  Node* blackCoverObject = nullptr;
  bool isBound = false;
};

}  // namespace Vessil::MainGame::UI
