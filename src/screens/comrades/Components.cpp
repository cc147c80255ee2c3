/*
 * Puts the component types of the comrade screens, from the channel itself down to its dialogs,
 * buttons and icons, into the registry it is given, a group of related types per call.
 */
#include "engine/scene/ComponentRegistry.h"
#include "screens/comrades/UIComradeStatusManager.h"
#include "screens/comrades/dialogs/ProfileDialog.h"
#include "screens/comrades/party/KnowledgeCounts.h"

namespace Vessil::MainGame::UI {

void RegisterComradeComponents(ComponentRegistry& registry) {
  registry.Add<UIComradeStatusManager, UIComradeContent, ComradeIconButton, KnowledgeCounts>();
  registry.Add<ProfileDialog, ComradeEvolutionDialog>();
  registry.Add<KnowledgeSelectDialog, EquipKnowledgeData, KnowledgeSelectButton, EquipKnowledgeButton>();
  registry.Add<UIKizunaBoostContent, KizunaBoostButton, UIGuardianContent, SelectEquipGuardianItemIcon>();
}

}  // namespace Vessil::MainGame::UI
