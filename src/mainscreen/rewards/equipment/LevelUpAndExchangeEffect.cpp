/*
 * Runs a second skeleton burst beside the level-up one and moves it from the local origin to a
 * target. StartEffect stores the target and starts both bursts; from then on each advance of the
 * exchange skeleton turns its track time into a position.
 */
#include "mainscreen/rewards/equipment/LevelUpAndExchangeEffect.h"

#include "core/localization/Localization.h"
#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"
#include "engine/skeleton/SkeletonGraphic.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

void LevelUpAndExchangeEffect::Initialize() {
  // The base class sets this flag, so testing it here keeps a second call from subscribing twice.
  if (isInitialize) return;
  exchangeEffect->OnAdvanced.Subscribe(this, [this] {
    if (const TrackEntry* entry = exchangeEffect->State().Current()) SetExchangeEffectPosition(entry->TrackTime());
  });
  LevelUpEffect::Initialize();
}

void LevelUpAndExchangeEffect::Stay() {
  LevelUpEffect::Stay();
  exchangeEffect->GetNode().SetActive(false);
  exchangeCountText->GetNode().SetActive(false);
}

void LevelUpAndExchangeEffect::StartEffect(Vec2 target, float levelUpElapsedTime, float exchangeElapsedTime,
                                           int exchangeCount) {
  exchangeEffectTargetPosition = target;
  // The smaller time decides, so the frame plays while either burst still has time left.
  if (!StartFrame(std::min(levelUpElapsedTime, exchangeElapsedTime))) return;
  StartBurst(*levelUpEffectSkeleton, levelUpElapsedTime);
  // Shown before the burst starts, because a burst that is already over hides the text at once.
  exchangeCountText->GetNode().SetActive(true);
  exchangeCountText->SetText(Localization::GetText("Common/UPlus") + std::to_string(exchangeCount));
  StartBurst(*exchangeEffect, exchangeElapsedTime, [this] { exchangeCountText->GetNode().SetActive(false); });
}

void LevelUpAndExchangeEffect::SetExchangeEffectPosition(float elapsedTime) {
  constexpr float EndAngle = ExchangeEffectAngle * DegreesToRadians;
  const float angle = EndAngle * Clamp01(elapsedTime / ExchangeEffectTime);
  // Both shares run from 0 to 1, with x ahead of y: halfway, at 42.5 degrees, they are about 0.68
  // and 0.29.
  const Vec2 share{std::sin(angle) / std::sin(EndAngle), (1 - std::cos(angle)) / (1 - std::cos(EndAngle))};
  exchangeEffect->GetNode().SetLocalPosition(exchangeEffectTargetPosition * share);
}

void LevelUpAndExchangeEffect::Fields(FieldList& field) {
  LevelUpEffect::Fields(field);
  field("exchangeEffect", exchangeEffect);
  field("exchangeCountText", exchangeCountText);
}

}  // namespace Vessil::MainGame::UI
