/*
 * Adds the option dialogs, the portrait button and the nickname dialog from the `Utility`
 * namespace to the given registry.
 */
#include "engine/scene/ComponentRegistry.h"
#include "screens/options/OptionDialog.h"

namespace Vessil::MainGame::UI {

void RegisterOptionsComponents(ComponentRegistry& registry) {
  using namespace Option;
  registry.Add<OptionDialog, SetSwitchDialog, ChangeSoundDialog, ChangeNyaDialog, NyaSelectButton>();
  registry.Add<Utility::NickNameDialog>();
}

}  // namespace Vessil::MainGame::UI
