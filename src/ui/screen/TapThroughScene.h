#pragma once

#include <memory>
#include <string>

#include "core/Namespaces.h"
#include "core/define/SeDefine.h"
#include "engine/base/Action.h"
#include "engine/scene/Component.h"
#include "ui/Forward.h"

namespace Vessil::MainGame::UI {

/// Base of a celebration over the whole screen. It plays its opening, stays, and plays its closing; a tap or the back
/// key skips the first and starts the last. The opening is `startState` and whatever states follow it by themselves.
/// A hidden scene is inactive, and one that is hidden along with its parent is cancelled.
class TapThroughScene : public Component {
 public:
  enum class AnimationType { None, Start, Stay, End };

  AnimationType State() const;
  bool IsShown() const;
  /// What a tap does.
  void Advance();
  /// Plays the closing, hides the scene and calls back.
  virtual void EndAnimation();
  /// Hides the scene at once, and never calls back.
  void Cancel();

  void Fields(FieldList& field) override;
  void Created() override;
  void Disabled() override;

 protected:
  /// Shows the scene from its beginning. Skipping stops the fanfare.
  void Begin(Action<> onClose, SeDefine fanfare = SeDefine::None, float fanfareDelay = 0);
  virtual bool IsOpening() const;
  virtual bool CanSkip() const { return true; }
  /// Hurries the animator through the opening, events and all.
  virtual void Skip();

  Animator* animator = nullptr;

 private:
  void StopFanfare();
  void Finish();

  Engine::Button* button = nullptr;  ///< Without one, the scene's own input calls `Advance`.
  std::string startState = "Start";
  std::string endState = "End";  ///< Empty for a scene that just disappears.
  bool closesByItself = false;   ///< It doesn't stay for a tap.
  bool isEnding = false;
  std::shared_ptr<SoundData> soundData;
  Action<> onCloseAction;
  TaskHandle closing;
};

}  // namespace Vessil::MainGame::UI
