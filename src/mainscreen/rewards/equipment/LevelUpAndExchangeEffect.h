#pragma once

#include "engine/base/Math.h"
#include "mainscreen/rewards/equipment/LevelUpEffect.h"
#include "ui/Forward.h"

namespace Vessil::MainGame::UI {

/// Adds a second burst, which carries exchanged copies along an arc to the item that they became.
class LevelUpAndExchangeEffect : public LevelUpEffect {
 public:
  static constexpr float ExchangeEffectAngle = 85, ExchangeEffectTime = 1.f / 3;

  void Initialize() override;
  void Stay() override;
  using LevelUpEffect::StartEffect;
  /// `target` is in the effect's own space.
  void StartEffect(Vec2 target, float levelUpElapsedTime, float exchangeElapsedTime, int exchangeCount);
  void SetExchangeEffectPosition(float elapsedTime);

  void Fields(FieldList& field) override;

 private:
  SkeletonGraphic* exchangeEffect = nullptr;
  TextEx* exchangeCountText = nullptr;
  Vec2 exchangeEffectTargetPosition;
};

}  // namespace Vessil::MainGame::UI
