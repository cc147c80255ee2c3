/*
 * Adds the message box's component types to the registry that the caller passes in.
 */
#include "engine/scene/ComponentRegistry.h"
#include "screens/messages/MessageDialog.h"

namespace Vessil::MainGame::UI {

void RegisterMessagesComponents(ComponentRegistry& registry) {
  registry.Add<MessageDialog, MessagePanelScroll, MessagePanel, MessageDescriptionDialog, AttachmentRow>();
}

}  // namespace Vessil::MainGame::UI
