#pragma once

#include "battle/Forward.h"
#include "core/utility/ObjectManager.h"
#include "engine/base/Handle.h"
#include "engine/base/Random.h"

namespace Vessil::MainGame::Battle {

/// The bar of hit points over a unit's head, which shakes when a blow takes much of it. It finds its place while it is
/// drawn, so it glides with its unit and costs nothing while the field is not shown.
class HitPointGauge : public Component, public IPoolObject {
 public:
  static constexpr float MaxShakeTime = 0.5f;
  static constexpr float MaxShakeValue = 0.1f;  ///< World units.

  /// Unless `isAlwayActive`, the gauge stays hidden until the first hit.
  void SetUnit(SoldierUnitBase& unit, bool isAlwayActive);
  void GaugeUpdate();
  void Destroy();

  void ClearContent() override;
  void Fields(FieldList& field) override;
  void Draw(DrawContext& context) override;

  Event<> OnDestroy;

 private:
  void Dress(bool isHero, bool isBoss);
  void ReceaveDamage(const AttackRelay& attackRelay);
  Task<> Shake();

  Node* hitPointParent = nullptr;
  Image* hitPointGauge = nullptr;
  Image* hitPointBackGauge = nullptr;
  Image* hitPointBackFrame = nullptr;
  Node* bossImageIcon = nullptr;
  const Sprite *heroHitPointGaugeSprite = nullptr, *heroHitPointFrameSprite = nullptr;
  const Sprite *enemyHitPointGaugeSprite = nullptr, *enemyHitPointFrameSprite = nullptr;
  const Sprite *enemyBossHitPointGaugeSprite = nullptr, *enemyBossHitPointFrameSprite = nullptr;

  Handle<SoldierUnitBase> soldierUnit;
  float shakeTime = 0, shakeValue = 0;
  TaskHandle shakeRoutine;
  Random random;  ///< Its own: it is drawn from once a frame, and a fight must not depend on the frame rate.
};

}  // namespace Vessil::MainGame::Battle
