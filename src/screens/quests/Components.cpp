/*
 * Registers the concrete quest components, regular and beginner; the shared bases BaseQuestPanel
 * and QuestPanelScroll are not in the lists.
 */
#include "engine/scene/ComponentRegistry.h"
#include "screens/quests/QuestDialog.h"
#include "screens/quests/beginner/BeginnerQuestDialog.h"

namespace Vessil::MainGame::UI {

void RegisterQuestComponents(ComponentRegistry& registry) {
  registry.Add<QuestRow, QuestPanel, QuestInfinityScroll, QuestDialog>();
  registry.Add<BeginnerQuestDayButton, BeginnerQuestInfinityScroll, BeginnerQuestDialog, BeginnerQuestScreen>();
}

}  // namespace Vessil::MainGame::UI
