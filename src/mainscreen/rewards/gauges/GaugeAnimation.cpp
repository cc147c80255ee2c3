/*
 * Plays a gauge's flash and the dust that its clip sets off through `PlayDust`. Dust images move
 * from `poolList` to `animationList` while they fly and back when they fade out, and a new one is
 * made only when the pool is empty. `Clear` runs at each enabling and brings everything back to
 * rest.
 */
#include "mainscreen/rewards/gauges/GaugeAnimation.h"

#include "engine/animation/Animator.h"
#include "engine/base/Random.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "engine/task/Waits.h"
#include "engine/widgets/Image.h"

namespace Vessil::MainGame::UI {

void GaugeAnimation::Clear() {
  // A stopped routine no longer returns its image, so the images in flight are put back into the
  // pool below.
  StopAllRoutines();
  if (GetNode().IsActiveInHierarchy()) gaugeAnimator->Play("Stay", 0, 0);
  poolList.insert(poolList.end(), animationList.begin(), animationList.end());
  animationList.clear();
  for (Image* image : poolList) image->GetNode().SetActive(false);
}

void GaugeAnimation::PlayAnimation() { gaugeAnimator->Play("Animation", 0, 0); }

void GaugeAnimation::PlayDust() {
  if (poolList.empty()) poolList.push_back(&Instantiate(*dust, *dust->GetNode().Parent()));
  StartRoutine(DustRoutine(poolList.back()));
}

Task<> GaugeAnimation::DustRoutine(Image* image) {
  constexpr float Seconds = 0.3f, FadeInSeconds = 0.066f;
  std::erase(poolList, image);
  animationList.push_back(image);
  image->GetNode().SetActive(true);
  Rect uv = image->UvRect();
  // A random offset makes each dust show another part of the texture.
  uv.x = Random::Shared().Value();
  image->SetUvRect(uv);

  for (float time = 0; time < Seconds;) {
    time += Time::Delta();
    image->GetNode().SetScale({1, 0.5f + 0.5f * time / Seconds});
    const float alpha =
        time < FadeInSeconds ? time / FadeInSeconds : 1 - (time - FadeInSeconds) / (Seconds - FadeInSeconds);
    // The alpha is 0.5 at 0.033 s, 1 at 0.066 s and 0.5 again at 0.183 s. The last frame may pass
    // 0.3 s, where it would fall below 0 without the clamp.
    image->SetColor(Color::White().WithAlpha(Clamp01(alpha)));
    co_await NextFrame();
  }
  image->GetNode().SetActive(false);
  std::erase(animationList, image);
  poolList.push_back(image);
}

void GaugeAnimation::Fields(FieldList& field) {
  field("gaugeAnimator", gaugeAnimator);
  field("dust", dust);
}

void GaugeAnimation::ClipMethods(ClipMethodList& method) {
  method("PlayDust", [this] { PlayDust(); });
}

}  // namespace Vessil::MainGame::UI
