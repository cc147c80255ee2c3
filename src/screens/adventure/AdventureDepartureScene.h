#pragma once

#include <vector>

#include "engine/skeleton/SkeletonGraphic.h"
#include "mainscreen/frame/CharacterSkeletonGraphic.h"
#include "rules/comrades/ComradeStatusData.h"
#include "ui/screen/TapThroughScene.h"

namespace Vessil::MainGame::UI {

/// A comrade on the road, kicking up dust.
class AdventureRunner : public Component {
 public:
  static constexpr float SmokeSpan = 0.3f;

  void StartAnimation(const ComradeStatusData& comrade, float x);
  void Fields(FieldList& field) override;

 private:
  Task<> SmokeRoutine();

  CharacterSkeletonGraphic* comradeSkeletonGraphic = nullptr;
  std::vector<SkeletonGraphic*> smokeList;  ///< Used in turn.
};

/// The comrades that depart, running side by side. It ends by itself.
class AdventureDepartureScene : public TapThroughScene {
 public:
  void Play(const std::vector<const ComradeStatusData*>& comrades, Action<> onClose);
  void Fields(FieldList& field) override;

 private:
  AdventureRunner* runnerTemplate = nullptr;  ///< The runners share the width of its parent.
  std::vector<AdventureRunner*> comradeAnimationList;
};

}  // namespace Vessil::MainGame::UI
