/*
 * Plays the reincarnation scene with a skeleton clip as its clock. `Play` starts the clip and five
 * routines side by side; each waits for named events in the clip and moves its own part of the
 * picture through `During`. No routine keeps time by itself, which is why `Skip` only has to move
 * the clip forward. `isAnimation` tells the dialog whether a tap may leave yet.
 */
#include "screens/home/ReincarnationPerformance.h"

#include <algorithm>
#include "core/Director.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "engine/skeleton/SkeletonGraphic.h"
#include "engine/task/Waits.h"
#include "engine/widgets/CanvasGroup.h"
#include "engine/widgets/Image.h"
#include "ui/decoration/GradationController.h"
#include "ui/sound/SoundManager.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

namespace {

constexpr auto ClipName = "animation";

// Returns `to` itself at the end, so that the last value is exact and free of rounding.
auto Blend(auto from, auto to, float t) { return t >= 1 ? to : from + (to - from) * t; }

}  // namespace

void ReincarnationPerformance::Play() {
  isAnimation = true;
  // The clip has to be playing before the routines run, because `Now` reads its current track.
  reincarnationAnimation->GetNode().SetActive(true);
  reincarnationAnimation->Play(ClipName, false);
  StartRoutine(
      WhenAll(ScreenScaleRoutine(), CatScaleRoutine(), CatColorRoutine(), BackColorRoutine(), CompleteTextRoutine()));

  SoundManager& sound = Director::I().Sound();
  sound.StopBattleSe();
  sound.StopBgm();
  soundDataList.Play({{SeDefine::Reincarnation1, 2.3333333f},
                      {SeDefine::Reincarnation2, 1.0666667f},
                      {SeDefine::Reincarnation3, 4.4666667f},
                      {SeDefine::Reincarnation4, 7.6666665f}});
}

void ReincarnationPerformance::Skip() {
  // Moves the clock past the events that the routines wait for. They are not cancelled, but run on
  // and apply their final values themselves.
  reincarnationAnimation->Advance(reincarnationAnimation->FindClip(ClipName)->duration);
  soundDataList.Stop();
  isAnimation = false;
}

float ReincarnationPerformance::Now() const { return reincarnationAnimation->State().Current()->TrackTime(); }

float ReincarnationPerformance::EventTime(std::string_view name, int number) const {
  const SkeletonClip& clip = *reincarnationAnimation->FindClip(ClipName);
  // Numbers count from 1 among events of the same name, in the clip's order: `Cat` with 3 gives
  // the third `Cat` event. The count drops only on a matching name, and if there are too few, the
  // end of the clip is used.
  for (const SkeletonEvent& event : clip.events) {
    if (event.name == name && --number == 0) return event.time;
  }
  return clip.duration;
}

Task<> ReincarnationPerformance::During(float start, float end, Action<float> apply) {
  // Applies 0 until the start, then the fraction, and finally exactly 1. From 2 to 4, a clock at 3
  // gives 0.5. If the end has already passed, only the 1 is applied. The division is reached only
  // between start and end, so an empty span cannot divide by zero.
  while (Now() < end) {
    apply(Now() <= start ? 0 : (Now() - start) / (end - start));
    co_await NextFrame();
  }
  apply(1);
}

Task<> ReincarnationPerformance::During(const char* name, int from, int to, Action<float> apply) {
  return During(EventTime(name, from), EventTime(name, to), std::move(apply));
}

Task<> ReincarnationPerformance::ScreenScaleRoutine() {
  constexpr float Zoom = 1.4f, Spare = 50;
  const Vec2 position = dialogParent->LocalPosition(), size = dialogParent->Size();
  // The panel is also scaled by `Zoom`, so the height to cover is divided by it: a node 1630 high
  // needs (1630 + 50) / 1.4 = 1200. A panel that is already taller keeps its height.
  const float coveringHeight = std::max(size.y, (GetNode().Size().y + Spare) / Zoom);
  // Switched off at once, so the texts take no taps while they fade.
  discriptionStatusGroup->SetBlocksRaycasts(false);
  co_await During("Screen", 1, 2, [&](float t) {
    dialogParent->SetScale(Blend(1.f, Zoom, t));
    dialogParent->SetLocalPosition({position.x, Blend(position.y, 0.f, t)});
    dialogParent->SetSize({size.x, Blend(size.y, coveringHeight, t)});
    discriptionStatusGroup->SetAlpha(1 - t);
  });
}

Task<> ReincarnationPerformance::CatScaleRoutine() {
  co_await During("Cat", 1, 2, [this](float t) { heroParent->SetScale(Blend(1.f, 1.05f, t)); });
  // Starts at the scale where the first span ended, so the hero does not jump.
  co_await During("Cat", 2, 4, [this](float t) { heroParent->SetScale(Blend(1.05f, 0.9f, t)); });
}

Task<> ReincarnationPerformance::CatColorRoutine() {
  // Read before anything is changed, since the fades below scale the shadow's original alpha.
  const Color shadow = heroShadowImage->GetColor(), litShadow = Color::White().WithAlpha(shadow.a);
  co_await During("Cat", 1, 2, [&](float t) {
    heroAnimation->SetWash(Color::White().WithAlpha(t));
    heroShadowImage->SetColor(Blend(shadow, litShadow, t));
  });
  co_await During("Cat", 3, 4, [&](float t) {
    heroAnimation->SetAlpha(1 - t);
    heroShadowImage->SetAlpha(shadow.a * (1 - t));
  });
  heroAnimation->SetWash(Color::Clear());

  co_await WaitUntil([this, start = EventTime("BackLight", 1)] { return Now() >= start; });
  // Switched off before its alpha returns to 1, or the hero would flash up again. `heroImage`
  // stands in for it during the appearance.
  heroAnimation->GetNode().SetActive(false);
  heroAnimation->SetAlpha(1);
  heroImage->GetNode().SetActive(true);
  circle2Animation->GetNode().SetActive(false);
  // The 0 applied until the first `Appear` event keeps the image invisible, though its node is
  // already on.
  co_await During("Appear", 1, 2, [this](float t) {
    heroImage->SetAlpha(t);
    heroShadowImage->SetColor(Color::Black().WithAlpha(0.25f * t));
    circle1Animation->SetAlpha(t);
  });
  heroImage->GetNode().SetActive(false);
  heroAnimation->GetNode().SetActive(true);
  // Drops what was left of the earlier tracks before the waiting loop begins.
  heroAnimation->State().ClearTracks();
  heroAnimation->Play("Wait", true);
}

Task<> ReincarnationPerformance::BackColorRoutine() {
  const auto brighten = [this](float t) {
    backgroundGradation->SetColor(Blend(Color::FromRgb(0x0A0A26), Color::FromRgb(0x13134D), t),
                                  Blend(Color::FromRgb(0x006A80), Color::FromRgb(0x00D5FF), t));
  };
  co_await During("BackLight", 1, 2, brighten);
  // The same blend run backwards, so the background ends in the dark colours it started from.
  co_await During("BackLight", 2, 3, [&](float t) { brighten(1 - t); });
}

Task<> ReincarnationPerformance::CompleteTextRoutine() {
  // With the event at 5 seconds, the caption lands at about 5.13 and settles at 5.2. It shrinks
  // from 3 times its size to 0.9, then springs back to 1.
  const float start = EventTime("Reincarnation", 1), landed = start + 0.13333f, settled = landed + 0.066667f;
  Node& caption = completeText->GetNode();
  caption.SetActive(true);
  co_await During(start, landed, [&](float t) {
    completeText->SetAlpha(t);
    caption.SetScale(Blend(3.f, 0.9f, t));
  });
  co_await During(landed, settled, [&](float t) { caption.SetScale(Blend(0.9f, 1.f, t)); });
  // The hint appears together with the end of `isAnimation`, when a tap on the dialog's screen
  // button leads on.
  tapHint->SetActive(true);
  isAnimation = false;
}

void ReincarnationPerformance::Fields(FieldList& field) {
  field("dialogParent", dialogParent);
  field("backgroundGradation", backgroundGradation);
  field("discriptionStatusGroup", discriptionStatusGroup);
  field("reincarnationAnimation", reincarnationAnimation);
  field("circle1Animation", circle1Animation);
  field("circle2Animation", circle2Animation);
  field("heroParent", heroParent);
  field("heroAnimation", heroAnimation);
  field("heroImage", heroImage);
  field("heroShadowImage", heroShadowImage);
  field("completeText", completeText);
  field("tapHint", tapHint);
}

}  // namespace Vessil::MainGame::UI
