/*
 * Runs the splash as a chain of routines: Begin covers the logo with an opaque panel, SplashAnime1
 * fades the panel out, SplashAnime2 waits and fades it back in, and ToMainMenu loads the next
 * scene. Each link starts the next from its completion callback, so stopping the routines also
 * stops the chain. A tap does that, and takes its own way to ToMainMenu through the screen fade.
 */
#include "startup/SplashManager.h"

#include <cmath>

#include "core/Director.h"
#include "engine/scene/FieldList.h"
#include "engine/task/Waits.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Image.h"
#include "ui/screen/FadeManager.h"
#include "ui/screen/OverlayManager.h"
#include "ui/screen/SceneManager.h"

namespace Vessil {
namespace {

constexpr float Full = 255;

// Rounds to the nearest whole number, so 191.25 becomes 191. The value has to lie between 0 and
// 255, because the last cast keeps just the low eight bits.
std::uint8_t ToByte(float value) { return static_cast<std::uint8_t>(SaturatingCast<int>(std::nearbyint(value))); }

}  // namespace

void SplashManager::Created() {
  Director::I().Fade().FadeIn({}, 0);
  Director::I().Overlay().Clear();
  skipButton->OnClick.Subscribe(this, &SplashManager::OnClick);
}

Task<> SplashManager::Begin() {
  SetFadePanelInit(0, 0, 0, 255);
  co_await NextFrame();
  SplashAnime1();
}

void SplashManager::SplashAnime1() {
  StartRoutine(LinearRoutine(
      Full, 0, 0, WhiteInTime, [this](float alpha) { SetFadePanelAlpha(alpha); }, [this] { SplashAnime2(); }));
}

void SplashManager::SplashAnime2() {
  StartRoutine(LinearRoutine(
      0, Full, LogoViewTime, WhiteOutTime, [this](float alpha) { SetFadePanelAlpha(alpha); },
      [this] { ToMainMenu(); }));
}

// Calls `update` once a frame with a value between `start` and `end`, after a delay in which it is
// not called. From 255 to 0 in 1 second, a timer of 0.25 gives 191.25.
Task<> SplashManager::LinearRoutine(float start, float end, float delay, float time, Action<float> update,
                                    Action<> completion) {
  if (delay > 0) co_await WaitSeconds(delay);
  for (float timer = 0; timer < time; timer += Time::Delta()) {
    update(Lerp(start, end, timer / time));
    co_await NextFrame();
  }
  // The loop stops short of `end`, so the exact value is set here. A `time` of 0 skips the loop
  // and comes straight to this.
  update(end);
  completion();
}

void SplashManager::ToMainMenu() { Director::I().Scene().LoadScene(SceneName::GameLoading); }

void SplashManager::OnClick() {
  // The cover outlives this scene. Neither a second tap nor the logo's own end may leave it darkening the title.
  skipButton->SetInteractable(false);
  StopAllRoutines();
  Director::I().Fade().FadeOut(Guard(this, [this] { ToMainMenu(); }));
}

void SplashManager::SetFadePanelAlpha(float alpha) { SetFadePanelInit(r, g, b, ToByte(alpha)); }

void SplashManager::SetFadePanelInit(std::uint8_t red, std::uint8_t green, std::uint8_t blue, std::uint8_t alpha) {
  // Kept so that SetFadePanelAlpha can change the alpha alone.
  r = red;
  g = green;
  b = blue;
  imgFadePanel->SetColor({r / Full, g / Full, b / Full, alpha / Full});
}

// Paints an opaque grey and leaves the stored channels as they are, so a later SetFadePanelAlpha
// returns to the stored colour.
void SplashManager::SetFadePanelColor(float rgb) {
  const float value = ToByte(rgb) / Full;
  imgFadePanel->SetColor({value, value, value, 1});
}

void SplashManager::Fields(FieldList& field) {
  field("imgFadePanel", imgFadePanel);
  field("skipButton", skipButton);
}

}  // namespace Vessil
