#pragma once

#include <string_view>

#include "core/Namespaces.h"
#include "engine/base/Action.h"
#include "engine/scene/Component.h"
#include "ui/Forward.h"
#include "ui/sound/SoundCues.h"

namespace Vessil::MainGame::UI {

/// The hero turns to light and is born again, while the dialog's window grows over the screen. One skeleton clip keeps
/// the time: its named events mark the phases, and all else is a function of how far it has played, so skipping is
/// only a jump in time. Its node covers the screen.
class ReincarnationPerformance : public Component {
 public:
  /// Mutes the music and the battle, until the loading scene restores the settings.
  void Play();
  void Skip();
  /// From `Play` until the caption has settled.
  bool IsAnimation() const { return isAnimation; }

  void Fields(FieldList& field) override;

 private:
  /// Of the clip's `number`th event of that name, from 1. One that is missing counts as the clip's end.
  float EventTime(std::string_view name, int number) const;

  Task<> ScreenScaleRoutine();
  Task<> CatScaleRoutine();
  Task<> CatColorRoutine();
  Task<> BackColorRoutine();
  Task<> CompleteTextRoutine();
  /// Calls `apply` every frame with the progress from `start` to `end`, the last time with 1.
  Task<> During(float start, float end, Action<float> apply);
  Task<> During(const char* name, int from, int to, Action<float> apply);
  float Now() const;

  Node* dialogParent = nullptr;
  GradationController* backgroundGradation = nullptr;
  CanvasGroup* discriptionStatusGroup = nullptr;
  SkeletonGraphic* reincarnationAnimation = nullptr;
  SkeletonGraphic* circle1Animation = nullptr;  ///< The new life's.
  SkeletonGraphic* circle2Animation = nullptr;  ///< The old life's.
  Node* heroParent = nullptr;
  SkeletonGraphic* heroAnimation = nullptr;
  Image* heroImage = nullptr;
  Image* heroShadowImage = nullptr;
  TextEx* completeText = nullptr;
  Node* tapHint = nullptr;
  bool isAnimation = false;
  SoundCues soundDataList;
};

}  // namespace Vessil::MainGame::UI
