#pragma once

#include <memory>

#include "core/Namespaces.h"
#include "engine/animation/ClipListener.h"
#include "engine/base/Action.h"
#include "engine/scene/Component.h"

namespace Engine {
class Animator;
class Button;
}  // namespace Engine

namespace Vessil {
class SoundData;
}  // namespace Vessil

namespace Vessil::MainGame::UI {

/// A full-screen celebration of a comrade. It plays its opening, waits for a tap, and plays its closing. A player who
/// has reincarnated has seen it before, and may skip the opening with a tap.
class ComradeDirection : public Component, public ClipListener {
 public:
  enum class AnimationType { None, Start, Stay, End };

  void Initialize(bool isReincarnation);
  virtual void EndAnimation() = 0;
  AnimationType State() const { return animationType; }

  void Fields(FieldList& field) override;

 protected:
  static constexpr auto AnimationNameStart = "Start", AnimationNameEnd = "End";

  void PlayStart();
  /// Hides the direction afterwards.
  void PlayEnd(Action<> onClose);
  /// Puts in place what the skipped part of the opening would have.
  virtual void Skip() = 0;

  AnimationType animationType = AnimationType::None;
  std::shared_ptr<SoundData> soundData;

 private:
  void OnClick(bool canSkip);

  Engine::Button* button = nullptr;
  Animator* animator = nullptr;
};

}  // namespace Vessil::MainGame::UI
