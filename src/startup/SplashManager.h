#pragma once

#include <cstdint>

#include "core/Namespaces.h"
#include "engine/Forward.h"
#include "engine/base/Action.h"
#include "engine/scene/Component.h"

namespace Vessil {

/// Shows the logo between two fades, or until a tap, and goes on to the title. Every error that leads back to the top
/// comes through here, so it also lets go of whatever the last scene was blocking.
class SplashManager : public Component {
 public:
  // In seconds.
  static constexpr float WhiteInTime = 1.0f, WhiteOutTime = 0.4f, LogoViewTime = 0.4f;

  /// Reveals the logo.
  void SplashAnime1();
  /// Holds it, and covers it again.
  void SplashAnime2();
  static Task<> LinearRoutine(float start, float end, float delay, float time, Action<float> update,
                              Action<> completion);
  void ToMainMenu();
  void OnClick();

  // All from 0 to 255.
  void SetFadePanelAlpha(float alpha);
  void SetFadePanelInit(std::uint8_t red, std::uint8_t green, std::uint8_t blue, std::uint8_t alpha);
  void SetFadePanelColor(float rgb);

  void Fields(FieldList& field) override;
  void Created() override;
  void Started() override { StartRoutine(Begin()); }

 private:
  Task<> Begin();

  Image* imgFadePanel = nullptr;
  Engine::Button* skipButton = nullptr;
  std::uint8_t r = 0, g = 0, b = 0;
};

}  // namespace Vessil
