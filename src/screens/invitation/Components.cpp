/*
 * Registers the invitation screen's three component types: the two dialogs and the panel for one
 * step.
 */
#include "engine/scene/ComponentRegistry.h"
#include "screens/invitation/FriendInvitationDialog.h"

namespace Vessil::MainGame::UI {

void RegisterInvitationComponents(ComponentRegistry& registry) {
  registry.Add<FriendInvitationDialog, FriendInvitationInputDialog, FriendRewardPanel>();
}

}  // namespace Vessil::MainGame::UI
