/*
 * Registers the components for rewards, levels and skills, grouped by kind. One function does it
 * all, and it keeps no state besides the registry passed in.
 */
#include "engine/scene/ComponentRegistry.h"
#include "mainscreen/levels/LevelCostButton.h"
#include "mainscreen/levels/LevelStrip.h"
#include "mainscreen/levels/LevelUpGlow.h"
#include "mainscreen/rewards/ItemRewardDialog.h"
#include "mainscreen/rewards/ReviewDialog.h"
#include "mainscreen/rewards/equipment/LevelUpAndExchangeEffect.h"
#include "mainscreen/rewards/equipment/ReinforceLevelUpItemIconScroll.h"
#include "mainscreen/rewards/equipment/SelectEquipItemIcon.h"
#include "mainscreen/rewards/equipment/SlotBoard.h"
#include "mainscreen/rewards/gauges/GaugeAnimation.h"
#include "mainscreen/rewards/gauges/PointControllerLevelGauge.h"
#include "mainscreen/rewards/gauges/PointLevelCard.h"
#include "mainscreen/rewards/gauges/PointLevelGauge.h"
#include "mainscreen/rewards/icons/ComradeIcon.h"
#include "mainscreen/rewards/icons/GuardianStatusIcon.h"
#include "mainscreen/rewards/icons/ItemCountIconScroll.h"
#include "mainscreen/rewards/reveal/GetDirectionItemIconScroll.h"
#include "mainscreen/skills/SkillRequest.h"
#include "mainscreen/skills/SkillText.h"

namespace Vessil::MainGame::UI {

// A component of the level or skill folders belongs here too, while `TabRow` is registered by
// `RegisterKitComponents`. `LevelUpHold` is absent because it is a plain class that its owner
// connects to a button, not a `Component`.
void RegisterRewardComponents(ComponentRegistry& registry) {
  // `ItemIcon` and `ItemCountIcon` have no include of their own above; they arrive through the
  // other headers, so dropping an include that looks unneeded can break this list.
  registry.Add<ItemIcon, ItemCountIcon, ItemCountIconScroll, ItemRewardDialog, ReviewDialog>();
  registry.Add<ComradeIcon, ComradeKnowledgeIcon, GuardianMarks, GuardianStatusIcon>();
  registry.Add<GaugeAnimation, PointLevelGauge, PointControllerLevelGauge, PointLevelCard>();
  registry.Add<GetDirectionItemIcon, GetDirectionItemIconScroll>();
  registry.Add<SelectEquipItemIcon, SlotBoard, LevelUpEffect, LevelUpAndExchangeEffect, ReinforceLevelUpItemIcon,
               ReinforceLevelUpItemIconScroll>();
  // These come from the level and skill folders rather than from the rewards.
  registry.Add<LevelStrip, LevelCostButton, LevelUpGlow, SkillText, SkillRequest, SkillRequestContent>();
}

}  // namespace Vessil::MainGame::UI
