#pragma once

#include "core/define/ItemType.h"
#include "core/utility/NumeralEx.h"
#include "engine/base/Action.h"
#include "engine/base/Math.h"
#include "engine/scene/Component.h"

namespace Vessil::MainGame::Battle {

class DamageUIManager;
class HitPointGaugeManager;
class ISoldierUnitManager;

/// Icons that are to carry a reward from the field to its counter.
struct IconFlight {
  ItemType itemType;                  ///< Gold or matatabi.
  Vec2 start;                         ///< On the canvas.
  NumeralEx value;                    ///< Shared out between the icons.
  Action<const NumeralEx&> onArrive;  ///< With each icon's share.
  int iconCount = 2;
  float interval = 0.075f;  ///< Seconds between icons.
  bool isSe = true;
};

/// What is shown over the field: gauges, damage numbers and flying coins.
class BattleUIManager : public Component {
 public:
  void Initialize(ISoldierUnitManager& playerManager, ISoldierUnitManager& enemyManager);
  void Reflesh();

  /// The counters belong to the main screen, so it does the flying. Until it is set, rewards arrive at once.
  void SetBattleIconManager(Action<const IconFlight&> fly) { battleIconManager = std::move(fly); }
  void ValueAdditionGenerateIcon(const IconFlight& flight) const;

  void Fields(FieldList& field) override;

 private:
  HitPointGaugeManager* hitPointGaugeManager = nullptr;
  DamageUIManager* damageUIManager = nullptr;
  Action<const IconFlight&> battleIconManager;
};

}  // namespace Vessil::MainGame::Battle
