#pragma once

#include "battle/Forward.h"
#include "core/define/ItemType.h"
#include "core/utility/NumeralEx.h"
#include "engine/base/Handle.h"
#include "engine/base/Math.h"
#include "engine/base/OrderedMap.h"
#include "engine/scene/Component.h"

namespace Vessil::MainGame::Battle {

/// What is shown over the field: gauges, damage numbers and flying coins.
class BattleUIManager : public Component {
 public:
  void Initialize(ISoldierUnitManager& playerManager, ISoldierUnitManager& enemyManager);
  void Reflesh();

  /// The counters are the main screen's, and so are the controllers that fly icons to them.
  void SetIconControllers(MoveUIIconController& gold, MoveUIIconController& matatabi);
  /// Flies icons from a point of the canvas, which raise the item's shown count by `value` as they land. With no
  /// controller for the type, it rises at once.
  void FlyReward(ItemType type, ItemStatusData& item, const NumeralEx& value, Vec2 start) const;

  /// How far to the left something must be shown to be clear of the side buttons, which would hide what belongs to a
  /// boss. `x` is its middle's distance from the screen's left edge; all are world units.
  static float PushFromSideButtons(float x, float width);

  void Fields(FieldList& field) override;

 private:
  HitPointGaugeManager* hitPointGaugeManager = nullptr;
  DamageUIManager* damageUIManager = nullptr;
  OrderedMap<ItemType, Handle<MoveUIIconController>> battleIconManager;
};

}  // namespace Vessil::MainGame::Battle
