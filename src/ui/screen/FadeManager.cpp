/*
 * Fades a full-screen image in and out by stepping its alpha in one shared routine. Each fade
 * starts from the alpha it finds, so one that follows an unfinished fade doesn't jump. The image's
 * active state, not its alpha, is what IsCovering reports.
 */
#include "ui/screen/FadeManager.h"

#include "engine/scene/FieldList.h"
#include "engine/task/Waits.h"
#include "engine/widgets/Image.h"

namespace Vessil {

void FadeManager::FadeOut(Action<> callback, float time, bool isIcon) {
  loadingIcon->SetActive(isIcon);
  StartRoutine(FadeEnumerator(std::move(callback), fadeImage->GetColor().a, 1, time, true));
}

void FadeManager::FadeIn(Action<> callback, float time) {
  StartRoutine(FadeEnumerator(std::move(callback), fadeImage->GetColor().a, 0, time, false));
  loadingIcon->SetActive(false);
}

Task<> FadeManager::FadeEnumerator(Action<> callback, float startAlpha, float endAlpha, float time, bool isActiveObj) {
  for (float elapsed = 0; elapsed < time;) {
    // Each step, since a fade that has just ended may have hidden it.
    fadeImage->GetNode().SetActive(true);
    fadeImage->SetAlpha(Lerp(startAlpha, endAlpha, elapsed / time));
    // Unscaled, so a fade still runs while the time scale is 0.
    elapsed += Time::UnscaledDelta();
    co_await NextFrame();
  }
  fadeImage->GetNode().SetActive(true);
  fadeImage->SetAlpha(endAlpha);
  // Gives the final alpha a frame on the screen before the callback runs.
  co_await NextFrame();
  callback();
  fadeImage->GetNode().SetActive(isActiveObj);
}

bool FadeManager::IsCovering() const { return fadeImage->GetNode().IsActiveSelf(); }

void FadeManager::Fields(FieldList& field) {
  field("fadeImage", fadeImage);
  field("loadingIcon", loadingIcon);
}

void FadeManager::Created() { fadeImage->GetNode().SetActive(false); }

}  // namespace Vessil
