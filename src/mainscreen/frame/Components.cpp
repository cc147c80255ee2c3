/*
 * Gives the component registry the classes of the main screen's frame that layouts may name.
 */
#include "engine/scene/ComponentRegistry.h"
#include "mainscreen/frame/ChangeDialogButton.h"
#include "mainscreen/frame/ChannelButton.h"
#include "mainscreen/frame/ChannelButtonManager.h"
#include "mainscreen/frame/CharacterFigure.h"
#include "mainscreen/frame/FullScreen.h"
#include "mainscreen/frame/ScreenButton.h"
#include "mainscreen/frame/TaskDialog.h"

namespace Vessil::MainGame::UI {

void RegisterFrameComponents(ComponentRegistry& registry) {
  registry.Add<ChannelButton, ChannelButtonManager, ChangeDialogButton, ScreenButton, TaskDialog, FullScreen>();
  // The figure derives from the plain character, and both are registered because layouts use
  // either one by itself.
  registry.Add<CharacterSkeletonGraphic, CharacterFigure>();
}

}  // namespace Vessil::MainGame::UI
