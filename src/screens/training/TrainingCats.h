#pragma once

#include <vector>

#include "mainscreen/frame/CharacterSkeletonGraphic.h"
#include "rules/PlayerDataManager.h"

namespace Vessil::MainGame::UI {

/// The hero and the coach, as they appear in the gym.
class TrainingCats : public Component {
 public:
  using AnimationType = CharacterSkeletonGraphic::AnimationType;

  static const ComradeStatusData& Coach(const PlayerDataManager& player);

  void Initialize(const PlayerDataManager& player);
  /// The hero lifts and sweats, or rests.
  void ShowHero(bool hasDumbbell, bool isLifting);
  void ShowComrade(AnimationType type, bool isShown = true);

  void Fields(FieldList& field) override;

 private:
  CharacterSkeletonGraphic* heroAnimation = nullptr;
  CharacterSkeletonGraphic* comradeAnimation = nullptr;
  Node* dumbbelImage = nullptr;
  std::vector<Node*> sweatList;
};

}  // namespace Vessil::MainGame::UI
