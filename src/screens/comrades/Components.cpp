#include "engine/scene/ComponentRegistry.h"
#include "screens/comrades/dialogs/ProfileDialog.h"

namespace Vessil::MainGame::UI {

void RegisterComradeComponents(ComponentRegistry& registry) { registry.Add<ProfileDialog>(); }

}  // namespace Vessil::MainGame::UI
