/*
 * Plays the celebration of an evolution that the comrade's data already contains.
 * StartComradeAnimation resets the scene and starts a task that waits for the old look to load,
 * and only then begins the opening and the light effect. The effect's "Evolution" event swaps in
 * the new look, while a clip method shakes the text. Skip goes straight to the same final picture.
 */
#include "mainscreen/summon/comrades/ComradeEvolutionAnimation.h"

#include "core/Director.h"
#include "core/utility/MathEx.h"
#include "core/utility/SkeletonGraphicExtension.h"
#include "data/assets/SkeletonDataAssetManager.h"
#include "engine/base/Random.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "engine/skeleton/SkeletonGraphic.h"
#include "engine/task/CompletionSource.h"
#include "engine/task/Waits.h"
#include "engine/widgets/Image.h"
#include "rules/comrades/ComradeStatusData.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

namespace {

constexpr auto EffectAnimationName = "animation";

/// Fits the light to the comrade's build.
float EffectScale(ComradeType type) {
  // Types not listed keep the effect at its own size, a scale of 1.
  switch (type) {
    case ComradeType::Comrade2: return 1.05f;
    case ComradeType::Comrade3: return 0.8f;
    case ComradeType::Comrade5:
    case ComradeType::Comrade7: return 1.2f;
    case ComradeType::Comrade8: return 1.35f;
    case ComradeType::Comrade9: return 0.95f;
    case ComradeType::Comrade12: return 0.9f;
    default: return 1;
  }
}

}  // namespace

void ComradeEvolutionAnimation::StartComradeAnimation(const ComradeStatusData& comrade, Action<> onEnd,
                                                      Action<> onClose) {
  // Kept as a pointer and read again when the effect fires or the player skips, so the comrade
  // must outlive the scene.
  evolutionComradeData = &comrade;
  onEndAction = std::move(onEnd);
  effectAnimation->GetNode().SetActive(false);
  // The last showing may have left the text off its place.
  evolutionText->SetLocalPosition({});
  evolutionCountText->SetText(std::to_string(comrade.EvolutionCount()));
  sunburst->SetActive(false);

  const bool isFlying = comrade.Type() == ComradeType::Comrade12;
  Node& figure = comradeAnimation->GetNode();
  figure.SetLocalPosition({figure.LocalPosition().x, isFlying ? AnimationPhantomPosition : AnimationDefaultPosition});
  Start(this, LoadAndBegin(std::move(onClose)));
}

Task<> ComradeEvolutionAnimation::LoadAndBegin(Action<> onClose) {
  // Looks are numbered from 1, so the new count is the number of the old look.
  const CompletionSource<const SkeletonData*> loaded;
  // After a first evolution the count is 1, so this asks for look 1, the one just left behind.
  Director::I().SkeletonDataAsset().LoadCharacterSkeleton(
      evolutionComradeData->MasterData().SkeletonFileName, evolutionComradeData->EvolutionCount(), 0,
      [loaded](const SkeletonData* data) { loaded.TrySetResult(data); });
  // The task sleeps here until the load callback supplies the result. Nothing below runs earlier,
  // so the opening cannot start without the old form having been answered for.
  const SkeletonData* oldForm = co_await loaded;

  Begin(onClose, SeDefine::ComradeEvolution, 0.1f);
  SetComradeSkeletonEntry(oldForm);
  EvolutionEffect();
}

void ComradeEvolutionAnimation::EndAnimation() {
  // The caller hears of the closing before the base class starts it.
  onEndAction();
  ComradeDirection::EndAnimation();
}

void ComradeEvolutionAnimation::Skip() {
  ComradeDirection::Skip();
  // Stopping the shake midway skips its own reset, so the text is put back by hand on the next
  // line.
  evolutionTextVibration.Stop();
  evolutionText->SetLocalPosition({});
  effectAnimation->GetNode().SetActive(false);
  // The effect is hidden before it may have sent its event, so the swap is made here. If the event
  // came first, this merely sets the same look again.
  ShowNewForm();
}

void ComradeEvolutionAnimation::SetComradeSkeletonEntry(const SkeletonData* data) {
  comradeAnimation->SetData(data);
  // Null data still replaces the old figure, but there is nothing to play.
  if (data) comradeAnimation->Play("Wait", true);
  SetShadow(*comradeAnimation, *shadow);
}

void ComradeEvolutionAnimation::EvolutionEffect() {
  effectAnimation->GetNode().SetActive(true);
  effectAnimation->GetNode().SetScale(EffectScale(evolutionComradeData->Type()));
  TrackEntry* entry = effectAnimation->Play(EffectAnimationName, false);
  // Subscribed on the entry of this very play, as each showing gets its entry from a new Play
  // call.
  entry->OnEvent.Subscribe(this, [this](TrackEntry&, const SkeletonEvent& event) {
    if (event.name == "Evolution") ShowNewForm();
  });
}

void ComradeEvolutionAnimation::ShowNewForm() {
  SetComradeSkeletonEntry(evolutionComradeData->SkeletonEntry());
  sunburst->SetActive(true);
}

void ComradeEvolutionAnimation::EvolutionTextVibration() {
  // The handle is kept so that Skip can stop the shake.
  evolutionTextVibration = StartRoutine(EvolutionTextVibrationRoutine());
}

Task<> ComradeEvolutionAnimation::EvolutionTextVibrationRoutine() {
  constexpr double Seconds = 0.12, Range = 20;
  for (const double end = Time::Now() + Seconds; Time::Now() < end;) {
    const Vec2 direction = MathEx::GetVector(static_cast<float>(Random::Shared().Range(0, 360)));
    // The shake fades out in a straight line: the factor is 20 at the start, and with 0.06 of the
    // 0.12 seconds left it is 0.06 / 0.12 * 20 = 10.
    evolutionText->SetLocalPosition(direction * static_cast<float>((end - Time::Now()) / Seconds * Range));
    co_await NextFrame();
  }
  // The last frame's offset is seldom zero, so the text is set back exactly.
  evolutionText->SetLocalPosition({});
}

void ComradeEvolutionAnimation::Fields(FieldList& field) {
  ComradeDirection::Fields(field);
  field("effectAnimation", effectAnimation);
  field("comradeAnimation", comradeAnimation);
  field("shadow", shadow);
  field("sunburst", sunburst);
  field("evolutionText", evolutionText);
  field("evolutionCountText", evolutionCountText);
}

void ComradeEvolutionAnimation::ClipMethods(ClipMethodList& method) {
  method("EvolutionTextVibration", [this] { EvolutionTextVibration(); });
}

}  // namespace Vessil::MainGame::UI
