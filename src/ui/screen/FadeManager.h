#pragma once

#include "core/Namespaces.h"
#include "engine/Forward.h"
#include "engine/base/Action.h"
#include "engine/scene/Component.h"

namespace Vessil {

/// Covers and uncovers the whole screen, in real time. A fade that starts while another runs does not cancel it.
class FadeManager : public Component {
 public:
  static constexpr float FadeTime = 0.2f;

  /// The screen stays covered until the next `FadeIn`.
  void FadeOut(Action<> callback = {}, float time = FadeTime, bool isIcon = false);
  void FadeIn(Action<> callback = {}, float time = FadeTime);
  Task<> FadeEnumerator(Action<> callback, float startAlpha, float endAlpha, float time, bool isActiveObj);
  /// From the start of a fade out to the end of the fade in.
  bool IsCovering() const;

  void Fields(FieldList& field) override;
  void Created() override;

 private:
  Image* fadeImage = nullptr;
  Node* loadingIcon = nullptr;
};

}  // namespace Vessil
