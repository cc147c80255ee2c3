/*
 * Switches a bar's nodes together and records the choice, which IsActive reports to whoever ticks
 * the bar.
 */
#include "mainscreen/hud/status/BaseBattleStatus.h"

#include "engine/scene/FieldList.h"
#include "engine/scene/Node.h"

namespace Vessil::MainGame::UI {

void BaseBattleStatus::SetPanel(bool isShown) {
  isActive = isShown;
  for (Node* view : battleStatusPanelList) view->SetActive(isShown);
}

void BaseBattleStatus::Fields(FieldList& field) { field("battleStatusPanelList", battleStatusPanelList); }

}  // namespace Vessil::MainGame::UI
