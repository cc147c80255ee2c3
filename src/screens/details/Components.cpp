/*
 * Makes the component classes of the detail screens known to the registry that the caller passes
 * in.
 */
#include "engine/scene/ComponentRegistry.h"
#include "screens/details/GuardianStatusDialog.h"
#include "screens/details/ItemStatusDialog.h"
#include "screens/details/ItemStatusDialogManager.h"
#include "screens/details/SacredTreasureIcon.h"
#include "screens/details/SacredTreasureStatusDialog.h"
#include "screens/details/SkillDetailDialog.h"
#include "screens/details/SkillDetailDialogManager.h"
#include "screens/details/SpecialMoveStatusDialog.h"
#include "screens/details/TacticsStatusDialog.h"
#include "screens/details/WeaponArmorStatusDialog.h"

namespace Vessil::MainGame::UI {

void RegisterDetailComponents(ComponentRegistry& registry) {
  // DetailArrows has no include of its own here. Its declaration comes with DetailDialog.h,
  // through GuardianStatusDialog.h. DetailDialog itself is not registered, as it serves as a base
  // for dialogs such as GuardianStatusDialog.
  registry.Add<ItemStatusDialogManager, ItemStatusDialog, WeaponArmorStatusDialog, DetailArrows>();
  registry.Add<SpecialMoveStatusDialog, SpecialMoveCategoryIcon, TacticsStatusDialog, TacticsSkillPanel>();
  registry.Add<GuardianStatusDialog, SacredTreasureStatusDialog, SacredTreasureIcon>();
  registry.Add<SkillDetailDialogManager, SkillDetailDialog, SkillDetailButton>();
}

}  // namespace Vessil::MainGame::UI
