/*
 * Adds the summon screen's component types to the registry that it is given: the draw panel and
 * its buttons, the guardian dialog and its buttons, the comrade animations and the rate views. The
 * types go in as template arguments, so a new one needs its header included here and its name in a
 * call.
 */
#include "engine/scene/ComponentRegistry.h"
#include "mainscreen/summon/ItemLotteryManager.h"
#include "mainscreen/summon/buttons/AdGachaButton.h"
#include "mainscreen/summon/buttons/GuardianGachaButton.h"
#include "mainscreen/summon/buttons/NormalGachaButton.h"
#include "mainscreen/summon/comrades/ComradeEvolutionAnimation.h"
#include "mainscreen/summon/comrades/GetComradeAnimation.h"
#include "mainscreen/summon/guardian/GuardianGachaDialog.h"
#include "mainscreen/summon/guardian/GuardianSlotButton.h"
#include "mainscreen/summon/guardian/TopGuardianGachaButton.h"
#include "mainscreen/summon/rates/GachaRateDialog.h"
#include "mainscreen/summon/rates/StatusChange.h"

namespace Vessil::MainGame::UI {

void RegisterSummonComponents(ComponentRegistry& registry) {
  registry.Add<ItemLotteryManager, NormalGachaButton, GuardianGachaButton, AdGachaButton>();
  registry.Add<GuardianGachaDialog, TopGuardianGachaButton, GuardianSlotButton>();
  registry.Add<GetComradeAnimation, ComradeEvolutionAnimation>();
  registry.Add<GachaRateDialog, StatusChange>();
}

}  // namespace Vessil::MainGame::UI
