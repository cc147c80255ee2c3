#include "engine/scene/ComponentRegistry.h"
#include "screens/account/AccountDataDialog.h"
#include "screens/account/DataTransferController.h"
#include "screens/account/IdInputField.h"
#include "screens/account/IdInputFieldGroup.h"
#include "screens/account/UserDataDeleteDialog.h"

namespace Vessil::MainGame::UI {

void RegisterAccountComponents(ComponentRegistry& registry) {
  registry.Add<AccountDataDialog, DataTransferController, IdInputField, IdInputFieldGroup, UserDataDeleteDialog>();
}

}  // namespace Vessil::MainGame::UI
