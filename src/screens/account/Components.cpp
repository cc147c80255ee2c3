/*
 * Hands the account screens' component types to the engine's registry in one call.
 */
#include "engine/scene/ComponentRegistry.h"
#include "screens/account/AccountDataDialog.h"
#include "screens/account/DataTransferController.h"
#include "screens/account/IdInputField.h"
#include "screens/account/IdInputFieldGroup.h"
#include "screens/account/UserDataDeleteDialog.h"
#include "screens/account/UserIdButton.h"

namespace Vessil::MainGame::UI {

void RegisterAccountComponents(ComponentRegistry& registry) {
  // A new component of these screens has to be added to one of these lists to be registered here.
  registry.Add<AccountDataDialog, DataTransferController, IdInputField, IdInputFieldGroup, UserDataDeleteDialog>();
  registry.Add<UserIdButton>();
}

}  // namespace Vessil::MainGame::UI
