/*
 * Registers the components of the season pass: its reward and quest lists with their panels, the
 * guardian view and both dialogs.
 */
#include "engine/scene/ComponentRegistry.h"
#include "screens/pass/PassDialog.h"

namespace Vessil::MainGame::UI {

void RegisterPassComponents(ComponentRegistry& registry) {
  registry.Add<PassRewardSide, PassRewardPanel, LoopPassRewardPanel, PassRewardInfinityScroll>();
  registry.Add<PassQuestPanel, PassQuestInfinityScroll, PassGuardianView, PremiumPassPurchaseDialog, PassDialog>();
}

}  // namespace Vessil::MainGame::UI
