#pragma once

#include "core/Namespaces.h"
#include "engine/Forward.h"
#include "engine/base/Action.h"
#include "engine/scene/Component.h"

namespace Vessil {

/// An on/off switch, written `<Switch>` in layouts. It reports its new state once its knob has slid over.
class SliderButton : public Component {
 public:
  static constexpr float AnimationTime = 0.1f;

  void SetClick(Action<bool> action) { onClickButton = std::move(action); }
  bool IsOn() const { return isOn; }
  /// Jumps, and reports nothing.
  void SetOn(bool value);
  /// Slides and reports, unless the knob is there already.
  void SetOnSlider(bool value);
  /// While set, a tap only reports the present state, and the owner decides whether it changes.
  bool IsNormalButton() const { return isNormalButton; }
  void SetIsNormalButton(bool value) { isNormalButton = value; }

  void Fields(FieldList& field) override;
  void Started() override;
  void Disabled() override;

 private:
  Task<> SliderAnimation(bool value);
  void ReleaseInput() const;

  Engine::Button* button = nullptr;
  Gauge* slider = nullptr;
  bool isOn = false, isNormalButton = false;
  Action<bool> onClickButton;
};

}  // namespace Vessil
