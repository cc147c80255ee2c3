#pragma once

#include "mainscreen/summon/comrades/ComradeDirection.h"
#include "rules/Forward.h"

namespace Vessil::MainGame::UI {

/// A comrade evolves: light gathers around its old form, and a flash leaves the new one.
class ComradeEvolutionAnimation : public ComradeDirection {
 public:
  // The height of the comrade's feet; the one that flies is brought down.
  static constexpr float AnimationDefaultPosition = -146, AnimationPhantomPosition = -239;

  /// For a comrade that has evolved already, and whose new look is loading. `onEnd` runs as the closing begins, and
  /// `onClose` after it.
  void StartComradeAnimation(const ComradeStatusData& comrade, Action<> onEnd, Action<> onClose);
  void EndAnimation() override;

  void Fields(FieldList& field) override;
  void ClipMethods(ClipMethodList& method) override;

 private:
  Task<> LoadAndBegin(Action<> onClose);
  void Skip() override;
  void SetComradeSkeletonEntry(const SkeletonData* data);
  void EvolutionEffect();
  void ShowNewForm();
  void EvolutionTextVibration();
  Task<> EvolutionTextVibrationRoutine();

  SkeletonGraphic* effectAnimation = nullptr;
  SkeletonGraphic* comradeAnimation = nullptr;
  Image* shadow = nullptr;
  Node* sunburst = nullptr;
  Node* evolutionText = nullptr;
  TextEx* evolutionCountText = nullptr;
  Action<> onEndAction;
  const ComradeStatusData* evolutionComradeData = nullptr;
  TaskHandle evolutionTextVibration;
};

}  // namespace Vessil::MainGame::UI
